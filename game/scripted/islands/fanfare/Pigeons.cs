namespace Tessaroon;

/// <summary>Pigeons that take turns pecking in the street, and fly off just before the second row of the band comes.</summary>
public sealed class Pigeons : StoryPiece
{
    private const float RowWidth = 35.2f;
    private const float FlyFrom = 104, ApartBeats = 0.25f, FlightBeats = 5, FlapsPerBeat = 4;
    /// <summary>Each pigeon pecks for half a beat, once in this many beats.</summary>
    private const int PeckEvery = 3;
    private static readonly Vector2 away = new(7, 9);

    [Part] private List<Transform> pigeon = null!;

    private PassingRow row = null!;
    private Sprite standing = null!, pecking = null!, wingsUp = null!, wingsDown = null!;
    private readonly List<SpriteRenderer> pictures = [];

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/band")!;
        (standing, pecking) = (drawing.Find("pigeon-0")!, drawing.Find("pigeon-1")!);
        (wingsUp, wingsDown) = (drawing.Find("pigeon-up")!, drawing.Find("pigeon-down")!);
        row = new PassingRow(pigeon, RowWidth, Street.GroundShare);
        for (int i = 0; i < pigeon.Count; i++)
        {
            pictures.Add(pigeon[i].Get<SpriteRenderer>()!);
            // Some pigeons face the other way.
            if (i % 3 == 1) pigeon[i].LocalScale = new Vector3(-1, 1, 1);
        }
    }

    public override void Update()
    {
        row.Pass(level.camy.Transform.Position.X);
        // With reduced effects the second row never comes, so the pigeons just stand there. At low quality there are none.
        if (IsCalm) return;
        float beat = (float)songBeat;
        for (int i = 0; i < pigeon.Count; i++)
        {
            float flown = (beat - FlyFrom - ApartBeats * (i % 5)) / FlightBeats;
            pictures[i].Sprite = Content.Newest(flown > 0 ? Flying(beat + 0.1f * i) : IsPecking(beat, i) ? pecking : standing);
            pictures[i].Enabled = flown < 1;
            if (flown > 0) Fly(pigeon[i], MathF.Min(flown, 1));
        }
    }

    private static bool IsPecking(float beat, int number) =>
        beat >= 0 && ((int)beat + number * 2) % PeckEvery == 0 && beat - MathF.Floor(beat) < 0.5f;

    private Sprite Flying(float beat) => (int)(beat * FlapsPerBeat) % 2 == 0 ? wingsUp : wingsDown;

    /// <summary>Moves the pigeon up and in the direction that it faces.</summary>
    private static void Fly(Transform pigeon, float share) =>
        pigeon.LocalPosition += new Vector3(away.X * MathF.Sign(pigeon.LocalScale.X) * share, away.Y * share * share, 0);
}
