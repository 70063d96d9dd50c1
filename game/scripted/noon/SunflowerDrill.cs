namespace Tessaroon;

/// <summary>
/// A crow drills sunflowers, which have to look at the clock. Whenever tiles bend, sunflowers lean after the planets instead: one
/// at first, in the end all of them, and then the crow looks too.
/// </summary>
/// <param name="pulses">Its four sunflowers move into the row, and go on stretching there.</param>
public sealed class SunflowerDrill(PulseBars pulses) : BeatScene("sunflower-drill")
{
    private const int Bar = 8, Leans = 3, Whistles = 4, WhistleBeats = 2, NobodyListens = 43, CrowLooks = 54, End = 64;
    private const float LeanDeg = 9, LeanBeats = 0.5f, CheerDeg = 4;
    /// <summary>The crow dances on the other side of the small sunflower, where no text covers it.</summary>
    private const float DanceX = -5.1f, FlightBeats = 1.5f, FlightHeight = 2.3f, HopHeight = 0.3f;

    /// <summary>The beat on which each sunflower of the row leans for the first time.</summary>
    private static readonly int[] joins = [3, 19, 35, 27];
    /// <summary>Position of the crow on each beat of two bars, one to the right, one to the left. It stops to whistle.</summary>
    private static readonly float[] march =
        [-1.6f, -1.1f, -0.6f, -0.1f, 0.4f, 0.4f, 0.4f, 0.9f, 1.4f, 0.9f, 0.4f, -0.1f, -0.6f, -0.6f, -0.6f, -1.1f];

    [Part] private Transform crow = null!;
    [Part] private SpriteRenderer line = null!, small = null!, crowBody = null!;
    [Part("place")] private List<Transform> places = null!;

    private readonly List<SpriteRenderer> row = [];
    private List<Sprite> steps = null!;
    private Sprite attention = null!, peeks = null!, caught = null!, cheers = null!, smallCaught = null!, smallCheers = null!,
        slack = null!, whistle = null!, salute = null!, dance = null!;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/sunflower-drill")!;
        steps = drawing.Row("march");
        (attention, peeks, caught, cheers) = (Frame("attention"), Frame("peeks"), Frame("caught"), Frame("cheers"));
        (smallCaught, smallCheers, slack) = (Frame("small-caught"), Frame("small-cheers"), Frame("string-slack"));
        (whistle, salute, dance) = (Frame("whistle"), Frame("salute"), Frame("dance"));
        for (int i = 0; i < places.Count; i++) TakeIn(pulses.tPulse[i], places[i]);
        // Hide the cypresses behind the row, which would make the faces of the sunflowers hard to see.
        foreach (Transform cypress in pulses.mPulse.Skip(2)) cypress.Object.SetActive(false);

        Sprite Frame(string name) => drawing.Find(name)!;
    }

    private void TakeIn(Transform flower, Transform place)
    {
        flower.SetParent(place, keepWorldPosition: false);
        (flower.LocalPosition, flower.LocalScale) = (default, Vector3.One);
        row.Add(flower.Get<SpriteRenderer>()!);
    }

    protected override void Show(float beat)
    {
        for (int i = 0; i < row.Count; i++)
        {
            row[i].Sprite = PoseOf(i, (int)MathF.Floor(beat));
            places[i].LocalEulerDeg = new Vector3(0, 0, TurnOf(i, beat));
        }
        if (beat < 0) Arrive(beat);
        else if (beat < CrowLooks) March(beat);
        else if (beat < End) Pose(salute, PlaceOf(CrowLooks), isToLeft: true);
        else Dance(beat);
        if (beat >= End) (small.Sprite, line.Sprite) = (smallCheers, slack);
    }

    protected override void ShowMiss()
    {
        foreach (SpriteRenderer flower in row) flower.Sprite = caught;
        small.Sprite = smallCaught;
    }

    /// <summary>The pose of a sunflower; it only changes on whole beats.</summary>
    private Sprite PoseOf(int flower, int beat)
    {
        if (beat >= End) return cheers;
        if (beat >= NobodyListens) return peeks;
        if (beat < joins[flower] || beat % Bar < Leans) return attention;
        return flower == 0 && IsWhistling(beat) ? caught : peeks;
    }

    /// <summary>A sunflower that has just changed its pose swings into it.</summary>
    private float TurnOf(int flower, float beat)
    {
        if (beat >= End) return IsCalm ? 0 : CheerDeg * MathF.Sin(MathF.PI * (beat + flower));
        int whole = (int)MathF.Floor(beat);
        Sprite pose = PoseOf(flower, whole);
        if (pose == PoseOf(flower, whole - 1)) return 0;
        return (pose == peeks ? -LeanDeg : LeanDeg) * (1 - Done(beat, whole, LeanBeats, Ease.OutBack));
    }

    /// <summary>
    /// During the count-in, the crow waits where it will dance, and flies towards the row just before the first beat.
    /// </summary>
    private void Arrive(float beat)
    {
        float flown = Done(beat, -FlightBeats, FlightBeats, Ease.Linear), end = PlaceOf(IsCalm ? CrowLooks : 0);
        if (flown is > 0 and < 1) Fly(DanceX, end, flown);
        else Pose(steps[(int)MathF.Floor(beat) & 1], flown > 0 ? end : DanceX, isToLeft: false);
    }

    /// <summary>The crow marches to and fro beside the row; with reduced effects, it marches on the spot.</summary>
    private void March(float beat)
    {
        int whole = (int)MathF.Floor(beat);
        Sprite picture = IsWhistling(whole) ? whistle : steps[whole & 1];
        float x = float.Lerp(PlaceOf(whole), PlaceOf(whole + 1), Done(beat, whole, 1, Ease.OutQuad));
        if (IsCalm) Pose(picture, PlaceOf(CrowLooks), isToLeft: false);
        else Pose(picture, x, isToLeft: (whole & Bar) != 0);
    }

    private void Dance(float beat)
    {
        float flown = Done(beat, End, FlightBeats, Ease.Linear), hop = IsCalm ? 0 : beat % 1;
        if (flown < 1) Fly(PlaceOf(CrowLooks), DanceX, flown);
        else Pose(dance, DanceX, isToLeft: false, HopHeight * 4 * hop * (1 - hop));
    }

    private void Fly(float from, float to, float flown) =>
        Pose(dance, float.Lerp(from, to, flown), isToLeft: to < from, FlightHeight * 4 * flown * (1 - flown));

    private void Pose(Sprite picture, float x, bool isToLeft, float height = 0)
    {
        crowBody.Sprite = picture;
        crow.LocalPosition = new Vector3(x, height, 0);
        crow.LocalScale = new Vector3(isToLeft ? -1 : 1, 1, 1);
    }

    private static bool IsWhistling(int beat) => beat % Bar is >= Whistles and < Whistles + WhistleBeats;
    private static float PlaceOf(int beat) => march[beat & (march.Length - 1)];
}
