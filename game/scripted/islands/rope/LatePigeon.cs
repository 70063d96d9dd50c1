/*
 * Drives a pigeon through arrival, rest, surprise and flight, timed by the turns of the first
 * rope. While a turn qualifies, Update keeps renewing the seat and the beat at which the rope will
 * start to fall. Once the turn no longer does, these two stored values alone decide what is shown,
 * so the pigeon stays where the rope last was, then flees and is parked offscreen.
 */
namespace Tessaroon;

/// <summary>
/// Later in the song, whenever the rope stays above for long, a pigeon sits down on it, and notices too late when it comes down.
/// With reduced effects or low quality it doesn't come.
/// </summary>
public sealed class LatePigeon : StoryPiece
{
    private const float FirstBeat = 44, MinTurnBeats = 2.9f, FallBeats = 1;
    private const float ArrivalBeats = 1.1f, ReactionBeats = 0.45f, FlightBeats = 2, FlapsPerBeat = 6;
    private const float FleeDropHeight = 0.9f, FlutterDistance = 0.15f, SeatFraction = 0.7f;
    private static readonly Vector2 offscreenPosition = new(13, 5);

    [Part] private Transform pigeon = null!;
    [Part] private SpriteRenderer pigeonLook = null!;

    private readonly RopeTurns turns;
    private readonly Ropes ropes;
    private Sprite sitting = null!, looking = null!, wingsUp = null!, wingsDown = null!;
    private Vector2 seatPosition;
    /// <summary>
    /// So far in the past that the pigeon starts out offscreen, as if its last flight were long
    /// over.
    /// </summary>
    private float ropeDescentBeat = -99;

    internal LatePigeon(RopeTurns turns, Ropes ropes) => (this.turns, this.ropes) = (turns, ropes);

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/band")!;
        (sitting, looking) = (drawing.Find("pigeon-0")!, drawing.Find("pigeon-1")!);
        (wingsUp, wingsDown) = (drawing.Find("pigeon-up")!, drawing.Find("pigeon-down")!);
        // Needs the sprites loaded above, and puts the pigeon in its place before the first
        // regular update.
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        RopeTurn turn = turns.TurnOf(0);
        if (!IsMotionReduced && beat > FirstBeat && turn.Beats > MinTurnBeats && turn.BeatsToStroke > FallBeats)
        {
            // Read anew in each update, so that the seat follows the moving rope.
            seatPosition = ropes.PointAt(0, SeatFraction) + new Vector2(0, 0.05f);
            (ropeDescentBeat, float arrival) = (beat + turn.BeatsToStroke - FallBeats, Motion.SmoothStep(turn.BeatsSinceStroke, 0.1f, ArrivalBeats));
            Show(Vector2.Lerp(offscreenPosition, seatPosition, arrival), arrival < 1 ? FlapFrame(beat) : sitting);
            return;
        }
        float beatsSinceFall = beat - ropeDescentBeat;
        if (beatsSinceFall is < 0 or > ReactionBeats + FlightBeats) Show(offscreenPosition, sitting);
        else if (beatsSinceFall < ReactionBeats) Show(seatPosition, beatsSinceFall < ReactionBeats / 2 ? sitting : looking);
        else Flee((beatsSinceFall - ReactionBeats) / FlightBeats, beat);
    }

    /// <summary>The pigeon drops at first, then flies away.</summary>
    private void Flee(float progress, float beat)
    {
        // The square makes the start slow: halfway through the flight, only a quarter of the way
        // is done.
        Vector2 position = seatPosition + (offscreenPosition - seatPosition) * progress * progress;
        // The drop takes the first third of the flight and is deepest, 0.9 units, at a sixth of
        // it.
        position += new Vector2(FlutterDistance * MathF.Sin(25 * beat), -FleeDropHeight * MathF.Sin(MathF.PI * MathF.Min(1, 3 * progress)));
        Show(position, FlapFrame(2 * beat));
    }

    private void Show(Vector2 position, Sprite sprite)
    {
        pigeonLook.Sprite = sprite;
        pigeon.LocalPosition = new Vector3(position, 0);
    }

    private Sprite FlapFrame(float beat) => (int)(beat * FlapsPerBeat) % 2 == 0 ? wingsUp : wingsDown;
}
