namespace Tessaroon;

/// <summary>
/// Later in the song, whenever the rope stays above for long, a pigeon sits down on it, and notices too late when it comes down.
/// With reduced effects or low quality it doesn't come.
/// </summary>
public sealed class LatePigeon : StoryPiece
{
    private const float FirstBeat = 44, LongTurn = 2.9f, FallBeats = 1;
    private const float ComesBeats = 1.1f, ThinksBeats = 0.45f, FleesBeats = 2, FlapsPerBeat = 6;
    private const float Drop = 0.9f, Flutter = 0.15f, SeatShare = 0.7f;
    private static readonly Vector2 farAway = new(13, 5);

    [Part] private Transform pigeon = null!;
    [Part] private SpriteRenderer pigeonLook = null!;

    private readonly RopeTurns turns;
    private readonly Ropes ropes;
    private Sprite sitting = null!, looking = null!, wingsUp = null!, wingsDown = null!;
    private Vector2 seat;
    private float leftAt = -99;

    internal LatePigeon(RopeTurns turns, Ropes ropes) => (this.turns, this.ropes) = (turns, ropes);

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/band")!;
        (sitting, looking) = (drawing.Find("pigeon-0")!, drawing.Find("pigeon-1")!);
        (wingsUp, wingsDown) = (drawing.Find("pigeon-up")!, drawing.Find("pigeon-down")!);
        Update();
    }

    public override void Update()
    {
        float beat = turns.Beat;
        RopeTurn turn = turns.Turn(0);
        if (!IsCalm && beat > FirstBeat && turn.Beats > LongTurn && turn.Left > FallBeats)
        {
            seat = ropes.PointAt(0, SeatShare) + new Vector2(0, 0.05f);
            (leftAt, float comes) = (beat + turn.Left - FallBeats, Motion.Share(turn.Since, 0.1f, ComesBeats));
            Show(Vector2.Lerp(farAway, seat, comes), comes < 1 ? Flapping(beat) : sitting);
            return;
        }
        float alone = beat - leftAt;
        if (alone is < 0 or > ThinksBeats + FleesBeats) Show(farAway, sitting);
        else if (alone < ThinksBeats) Show(seat, alone < ThinksBeats / 2 ? sitting : looking);
        else Flee((alone - ThinksBeats) / FleesBeats, beat);
    }

    /// <summary>The pigeon drops at first, then flies away.</summary>
    private void Flee(float share, float beat)
    {
        Vector2 place = seat + (farAway - seat) * share * share;
        place += new Vector2(Flutter * MathF.Sin(25 * beat), -Drop * MathF.Sin(MathF.PI * MathF.Min(1, 3 * share)));
        Show(place, Flapping(2 * beat));
    }

    private void Show(Vector2 place, Sprite look)
    {
        pigeonLook.Sprite = Content.Newest(look);
        pigeon.LocalPosition = new Vector3(place, 0);
    }

    private Sprite Flapping(float beat) => (int)(beat * FlapsPerBeat) % 2 == 0 ? wingsUp : wingsDown;
}
