namespace Tessaroon;

/// <summary>
/// Behind the paper sky: stars that are holes in the paper, bats that wake up when the planets are above them, and a sack that
/// sinks when they reach the lower path.
/// </summary>
public sealed class PaperSkyLife : RoomLife
{
    private const int LowerRoadY = -7, BeatsAway = 8;
    private const float SwingDeg = 8, SackWay = 0.4f, SackSeconds = 0.6f, DimAlpha = 0.6f, FlightWay = 24, FramesPerBeat = 4;
    private static readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-bat")!;
    private static readonly Sprite sleeping = drawing.Find("sleep")!, peeking = drawing.Find("peek")!, awake = drawing.Find("awake")!;
    private static readonly List<Sprite> flying = drawing.Row("fly");

    [Part] private List<SpriteRenderer> bat = [], star = [];
    [Part] private SceneObject sack = null!;
    private Vector3[] seats = [];
    private float sackY;
    private double flownAt = -BeatsAway;
    private bool isBelow;

    /// <summary>Starts the movement in the plan "hub-paper-sky".</summary>
    public static PaperSkyLife Begin(ScenePlan sky)
    {
        var life = new PaperSkyLife();
        sky.Give(life);
        sky.Object.Add(life);
        return life;
    }

    public override void OnCreate()
    {
        seats = [.. bat.Select(static each => each.Transform.LocalPosition)];
        sackY = sack.Transform.LocalPosition.Y;
    }

    /// <summary>
    /// Called when the paper sky tears: the bats fly away, and are back eight beats later. With reduced effects or low quality,
    /// they stay.
    /// </summary>
    public void Startle()
    {
        if (!IsCalm) flownAt = Beat;
    }

    protected override void Notice()
    {
        if (lamps.Y <= LowerRoadY == isBelow) return;
        isBelow = !isBelow;
        sack.Transform.MoveLocalYTo(sackY - (isBelow ? SackWay : 0), SackSeconds, Ease.OutCubic);
    }

    protected override void Live()
    {
        int dim = Turn(1, star.Count);
        for (int i = 0; i < star.Count; i++) star[i].SetAlpha(i == dim && !IsCalm ? DimAlpha : 1);
        for (int i = 0; i < bat.Count; i++) Hang(bat[i], seats[i]);
    }

    private void Hang(SpriteRenderer who, Vector3 seat)
    {
        double away = Beat - flownAt;
        bool isAway = away < BeatsAway;
        int distance = lamps.Y == LowerRoadY ? Math.Abs(lamps.X - (int)seat.X) : int.MaxValue;
        who.Sprite = isAway ? flying[Turn(1 / FramesPerBeat, flying.Count)]
            : distance == 0 ? awake : distance == 1 ? peeking : sleeping;
        who.Transform.LocalEulerDeg = new Vector3(0, 0, !isAway && distance == 0 ? SwingDeg * Wave(2) : 0);
        // Startled bats fly off to the left and back again.
        who.Transform.LocalPosition = seat - (isAway ? new Vector3(FlightWay * (float)Math.Sin(Math.PI * away / BeatsAway), 0, 0) : default);
    }
}
