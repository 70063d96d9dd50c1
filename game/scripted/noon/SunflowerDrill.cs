namespace Tessaroon;

/// <summary>
/// A crow drills sunflowers, which have to look at the clock. Whenever tiles bend, sunflowers lean after the planets instead: one
/// at first, in the end all of them, and then the crow looks too.
/// </summary>
/// <param name="pulses">Its four sunflowers move into the row, and go on stretching there.</param>
public sealed class SunflowerDrill(PulseBars pulses) : BeatScene("sunflower-drill")
{
    private const int BeatsPerBar = 8, LeanBeatInBar = 3, WhistleBeatInBar = 4, WhistleBeats = 2, AllLeanBeat = 43, CrowLooksBeat = 54, EndBeat = 64;
    private const float LeanDeg = 9, LeanBeats = 0.5f, CheerDeg = 4;
    /// <summary>The crow dances on the other side of the small sunflower, where no text covers it.</summary>
    private const float DanceX = -5.1f, FlightBeats = 1.5f, FlightHeight = 2.3f, HopHeight = 0.3f;

    /// <summary>The beat on which each sunflower of the row leans for the first time.</summary>
    private static readonly int[] firstLeanBeats = [3, 19, 35, 27];
    /// <summary>Position of the crow on each beat of two bars, one to the right, one to the left. It stops to whistle.</summary>
    private static readonly float[] marchX =
        [-1.6f, -1.1f, -0.6f, -0.1f, 0.4f, 0.4f, 0.4f, 0.9f, 1.4f, 0.9f, 0.4f, -0.1f, -0.6f, -0.6f, -0.6f, -1.1f];

    [Part] private Transform crow = null!;
    [Part] private SpriteRenderer line = null!, small = null!, crowBody = null!;
    [Part("place")] private List<Transform> anchors = null!;

    private readonly List<SpriteRenderer> row = [];
    private List<Sprite> marchFrames = null!;
    private Sprite attention = null!, peeks = null!, caught = null!, cheers = null!, smallCaught = null!, smallCheers = null!,
        slack = null!, whistle = null!, salute = null!, dance = null!;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/sunflower-drill")!;
        marchFrames = drawing.GetFrames("march");
        attention = Frame("attention");
        peeks = Frame("peeks");
        caught = Frame("caught");
        cheers = Frame("cheers");
        smallCaught = Frame("small-caught");
        smallCheers = Frame("small-cheers");
        slack = Frame("string-slack");
        whistle = Frame("whistle");
        salute = Frame("salute");
        dance = Frame("dance");
        for (int i = 0; i < anchors.Count; i++) AddToRow(pulses.tPulse[i], anchors[i]);
        // Hide the cypresses behind the row, which would make the faces of the sunflowers hard to see.
        foreach (Transform cypress in pulses.mPulse.Skip(2)) cypress.Object.SetActive(false);

        Sprite Frame(string name) => drawing.Find(name)!;
    }

    private void AddToRow(Transform flower, Transform anchor)
    {
        flower.SetParent(anchor, keepWorldPosition: false);
        (flower.LocalPosition, flower.LocalScale) = (default, Vector3.One);
        row.Add(flower.Get<SpriteRenderer>()!);
    }

    protected override void Show(float beat)
    {
        for (int i = 0; i < row.Count; i++)
        {
            row[i].Sprite = PoseOf(i, (int)MathF.Floor(beat));
            anchors[i].LocalEulerDeg = new Vector3(0, 0, TurnDegOf(i, beat));
        }
        if (beat < 0) Arrive(beat);
        else if (beat < CrowLooksBeat) March(beat);
        else if (beat < EndBeat) SetCrow(salute, CrowX(CrowLooksBeat), facesLeft: true);
        else Dance(beat);
        if (beat >= EndBeat) (small.Sprite, line.Sprite) = (smallCheers, slack);
    }

    protected override void ShowFailure()
    {
        foreach (SpriteRenderer flower in row) flower.Sprite = caught;
        small.Sprite = smallCaught;
    }

    /// <summary>The pose of a sunflower; it only changes on whole beats.</summary>
    private Sprite PoseOf(int flower, int beat)
    {
        if (beat >= EndBeat) return cheers;
        if (beat >= AllLeanBeat) return peeks;
        if (beat < firstLeanBeats[flower] || beat % BeatsPerBar < LeanBeatInBar) return attention;
        return flower == 0 && IsWhistling(beat) ? caught : peeks;
    }

    /// <summary>A sunflower that has just changed its pose swings into it.</summary>
    private float TurnDegOf(int flower, float beat)
    {
        if (beat >= EndBeat) return IsMotionReduced ? 0 : CheerDeg * MathF.Sin(MathF.PI * (beat + flower));
        int wholeBeat = (int)MathF.Floor(beat);
        Sprite pose = PoseOf(flower, wholeBeat);
        if (pose == PoseOf(flower, wholeBeat - 1)) return 0;
        return (pose == peeks ? -LeanDeg : LeanDeg) * (1 - Progress(beat, wholeBeat, LeanBeats, Ease.OutBack));
    }

    /// <summary>
    /// During the count-in, the crow waits where it will dance, and flies towards the row just before the first beat.
    /// </summary>
    private void Arrive(float beat)
    {
        float flightProgress = Progress(beat, -FlightBeats, FlightBeats, Ease.Linear), end = CrowX(IsMotionReduced ? CrowLooksBeat : 0);
        if (flightProgress is > 0 and < 1) Fly(DanceX, end, flightProgress);
        else SetCrow(marchFrames[(int)MathF.Floor(beat) & 1], flightProgress > 0 ? end : DanceX, facesLeft: false);
    }

    /// <summary>The crow marches to and fro beside the row; with reduced effects, it marches on the spot.</summary>
    private void March(float beat)
    {
        int wholeBeat = (int)MathF.Floor(beat);
        Sprite sprite = IsWhistling(wholeBeat) ? whistle : marchFrames[wholeBeat & 1];
        float x = float.Lerp(CrowX(wholeBeat), CrowX(wholeBeat + 1), Progress(beat, wholeBeat, 1, Ease.OutQuad));
        if (IsMotionReduced) SetCrow(sprite, CrowX(CrowLooksBeat), facesLeft: false);
        else SetCrow(sprite, x, facesLeft: (wholeBeat & BeatsPerBar) != 0);
    }

    private void Dance(float beat)
    {
        float flightProgress = Progress(beat, EndBeat, FlightBeats, Ease.Linear), hop = IsMotionReduced ? 0 : beat % 1;
        if (flightProgress < 1) Fly(CrowX(CrowLooksBeat), DanceX, flightProgress);
        else SetCrow(dance, DanceX, facesLeft: false, HopHeight * 4 * hop * (1 - hop));
    }

    private void Fly(float from, float to, float flightProgress) =>
        SetCrow(dance, float.Lerp(from, to, flightProgress), facesLeft: to < from, FlightHeight * 4 * flightProgress * (1 - flightProgress));

    private void SetCrow(Sprite sprite, float x, bool facesLeft, float height = 0)
    {
        crowBody.Sprite = sprite;
        crow.LocalPosition = new Vector3(x, height, 0);
        crow.LocalScale = new Vector3(facesLeft ? -1 : 1, 1, 1);
    }

    private static bool IsWhistling(int beat) => beat % BeatsPerBar is >= WhistleBeatInBar and < WhistleBeatInBar + WhistleBeats;
    private static float CrowX(int beat) => marchX[beat & (marchX.Length - 1)];
}
