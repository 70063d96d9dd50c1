namespace Tessaroon;

/// <summary>
/// Behind the paper sky: stars that are holes in the paper, bats that wake up when the planets are above them, and a sack that
/// sinks when they reach the lower path.
/// </summary>
public sealed class PaperSkyAnimation : RoomAnimation
{
    private const int LowerPathY = -7, FlightBeats = 8;
    private const float BatSwingDeg = 8, SackDrop = 0.4f, SackSeconds = 0.6f, DimAlpha = 0.6f, FlightDistance = 24, FramesPerBeat = 4;
    private static readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-bat")!;
    private static readonly Sprite sleeping = drawing.Find("sleep")!, peeking = drawing.Find("peek")!, awake = drawing.Find("awake")!;
    private static readonly List<Sprite> flying = drawing.GetFrames("fly");

    [Part] private List<SpriteRenderer> bat = [], star = [];
    [Part] private SceneObject sack = null!;
    private Vector3[] batPositions = [];
    private float sackY;
    private double flightStartBeat = -FlightBeats;
    private bool isBelow;

    /// <summary>Starts the movement in the plan "hub-paper-sky".</summary>
    public static PaperSkyAnimation AddTo(ScenePlan sky)
    {
        var animation = new PaperSkyAnimation();
        sky.AssignParts(animation);
        sky.Object.Add(animation);
        return animation;
    }

    public override void OnCreate()
    {
        batPositions = [.. bat.Select(static each => each.Transform.LocalPosition)];
        sackY = sack.Transform.LocalPosition.Y;
    }

    /// <summary>
    /// Called when the crack in the paper sky opens: the bats fly away, and are back eight beats later. With reduced effects or
    /// low quality, they stay.
    /// </summary>
    public void Startle()
    {
        if (!IsMotionReduced) flightStartBeat = Beat;
    }

    protected override void OnPlanetsLanded()
    {
        if (planetTile.Y <= LowerPathY == isBelow) return;
        isBelow = !isBelow;
        sack.Transform.MoveLocalYTo(sackY - (isBelow ? SackDrop : 0), SackSeconds, Ease.OutCubic);
    }

    protected override void Animate()
    {
        int dimmedStar = CycleIndex(1, star.Count);
        for (int i = 0; i < star.Count; i++) star[i].SetAlpha(i == dimmedStar && !IsMotionReduced ? DimAlpha : 1);
        for (int i = 0; i < bat.Count; i++) AnimateBat(bat[i], batPositions[i]);
    }

    private void AnimateBat(SpriteRenderer renderer, Vector3 restPosition)
    {
        double beatsInFlight = Beat - flightStartBeat;
        bool isFlying = beatsInFlight < FlightBeats;
        int distance = planetTile.Y == LowerPathY ? Math.Abs(planetTile.X - (int)restPosition.X) : int.MaxValue;
        renderer.Sprite = isFlying ? flying[CycleIndex(1 / FramesPerBeat, flying.Count)]
            : distance == 0 ? awake : distance == 1 ? peeking : sleeping;
        renderer.Transform.LocalEulerDeg = new Vector3(0, 0, !isFlying && distance == 0 ? BatSwingDeg * Oscillate(2) : 0);
        // Startled bats fly off to the left and back again.
        renderer.Transform.LocalPosition = restPosition
            - (isFlying ? new Vector3(FlightDistance * (float)Math.Sin(Math.PI * beatsInFlight / FlightBeats), 0, 0) : default);
    }
}
