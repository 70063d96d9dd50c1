namespace Tessaroon;

/// <summary>Pigeons that take turns pecking in the street, and fly off just before the second row of the band comes.</summary>
public sealed class Pigeons : StoryPiece
{
    private const float RowWidth = 35.2f;
    private const float TakeOffBeat = 104, TakeOffGapBeats = 0.25f, FlightBeats = 5, FlapsPerBeat = 4;
    /// <summary>Each pigeon pecks for half a beat, once in this many beats.</summary>
    private const int BeatsPerPeck = 3;
    private static readonly Vector2 flightOffset = new(7, 9);

    [Part] private List<Transform> pigeon = null!;

    private ParallaxRow row = null!;
    private Sprite standing = null!, pecking = null!, wingsUp = null!, wingsDown = null!;
    private readonly List<SpriteRenderer> renderers = [];

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/band")!;
        (standing, pecking) = (drawing.Find("pigeon-0")!, drawing.Find("pigeon-1")!);
        (wingsUp, wingsDown) = (drawing.Find("pigeon-up")!, drawing.Find("pigeon-down")!);
        row = new ParallaxRow(pigeon, RowWidth, Street.GroundParallax);
        for (int i = 0; i < pigeon.Count; i++)
        {
            renderers.Add(pigeon[i].Get<SpriteRenderer>()!);
            // Some pigeons face the other way.
            if (i % 3 == 1) pigeon[i].LocalScale = new Vector3(-1, 1, 1);
        }
    }

    public override void Update()
    {
        row.Scroll(level.camy.Transform.Position.X);
        // With reduced effects the second row never comes, so the pigeons just stand there. At low quality there are none.
        if (IsMotionReduced) return;
        float beat = (float)songBeat;
        for (int i = 0; i < pigeon.Count; i++)
        {
            float flightProgress = (beat - TakeOffBeat - TakeOffGapBeats * (i % 5)) / FlightBeats;
            renderers[i].Sprite = flightProgress > 0 ? FlightFrame(beat + 0.1f * i) : IsPecking(beat, i) ? pecking : standing;
            renderers[i].Enabled = flightProgress < 1;
            if (flightProgress > 0) Fly(pigeon[i], MathF.Min(flightProgress, 1));
        }
    }

    private static bool IsPecking(float beat, int index) =>
        beat >= 0 && ((int)beat + index * 2) % BeatsPerPeck == 0 && beat - MathF.Floor(beat) < 0.5f;

    private Sprite FlightFrame(float beat) => (int)(beat * FlapsPerBeat) % 2 == 0 ? wingsUp : wingsDown;

    /// <summary>Moves the pigeon up and in the direction that it faces.</summary>
    private static void Fly(Transform pigeon, float progress) =>
        pigeon.LocalPosition += new Vector3(flightOffset.X * MathF.Sign(pigeon.LocalScale.X) * progress, flightOffset.Y * progress * progress, 0);
}
