namespace Tessaroon;

/// <summary>Under the bed: the sun snores, dust follows the planets, and a torch points to the drawer once it is open.</summary>
public sealed class UnderBedAnimation : RoomAnimation
{
    private const double BeatsPerBreath = 8, BeatsPerBar = 4, FlickerBeats = 1;
    private const float MoteDriftDistance = 0.5f, DustTilesPerBeat = 0.5f, DustDistance = 1.6f, DustMinX = -5.5f, DustMaxX = 9;
    private const int LowerPathY = -8;
    private static readonly Color dark = Color.Hex("2A2350");
    private static readonly FrameSheet dustSheet = Content.LoadDrawing("figures/hub-dust")!;
    private static readonly List<Sprite> hopFrames = dustSheet.GetFrames("hop");
    private static readonly Sprite left = dustSheet.Find("left")!, right = dustSheet.Find("right")!, blink = dustSheet.Find("blink")!;

    [Part] private SpriteRenderer glow = null!, rays = null!, face = null!, mouth = null!;
    [Part] private SpriteRenderer beam = null!, lit = null!, motes = null!, dust = null!, dust2 = null!;
    private readonly FrameSheet roomSheet = Content.LoadDrawing("rooms/under-bed")!;
    private readonly List<(SpriteRenderer Renderer, Color Color)> colors = [];
    private Sprite? asleepFace, awakeFace;
    private List<Sprite> snoreFrames = [];
    private SpriteRenderer[] lights = [];
    private Vector3 motesPosition;
    private MazeLight maze = null!;
    private scrFloor? sunEntrance;
    private bool isDrawerOpen;
    private double torchOnBeat = -1, sunWokenBeat = -BeatsPerBreath, lastBeat;
    private float lastBrightness = -1;

    /// <summary>Starts the movement in the room.</summary>
    /// <param name="plan">The plan "hub-under-bed".</param>
    /// <param name="maze">The room is as dark as this maze.</param>
    /// <param name="sunEntrance">
    /// The tile that leads into the sun's own world. Landing there wakes the sun for a moment, except with reduced effects or low
    /// quality.
    /// </param>
    /// <param name="isDrawerOpen">Whether the drawer with the puzzle rooms is open. The torch is off until then.</param>
    internal static void AddTo(ScenePlan plan, MazeLight maze, scrFloor? sunEntrance, bool isDrawerOpen)
    {
        var animation = new UnderBedAnimation { maze = maze, sunEntrance = sunEntrance, isDrawerOpen = isDrawerOpen };
        plan.AssignParts(animation);
        foreach (SpriteRenderer renderer in plan.Object.GetAllInChildren<SpriteRenderer>()) animation.colors.Add((renderer, renderer.Color));
        plan.Object.Add(animation);
    }

    public override void OnCreate()
    {
        asleepFace = roomSheet.Find("asleep");
        awakeFace = roomSheet.Find("awake");
        snoreFrames = roomSheet.GetFrames("snore");
        lights = [beam, lit, motes];
        motesPosition = motes.Transform.LocalPosition;
    }

    protected override void OnPlanetsLanded()
    {
        if (sunEntrance != null && controller.chosenPlanet.currfloor == sunEntrance) sunWokenBeat = Beat;
    }

    protected override void Animate()
    {
        SetBrightness(maze.RoomBrightness);
        bool isAwake = !IsMotionReduced && Beat - sunWokenBeat < 1;
        face.Sprite = isAwake ? awakeFace : asleepFace;
        mouth.Enabled = !isAwake;
        mouth.Sprite = snoreFrames[CycleIndex(BeatsPerBreath / 2, 2)];
        bool isTorchOn = maze.RoomBrightness > 0 && IsTorchOn();
        foreach (SpriteRenderer light in lights) light.Enabled = isTorchOn;
        glow.Enabled = rays.Enabled = maze.RoomBrightness > 0;
        motes.Transform.LocalPosition = motesPosition + new Vector3(0, MoteDriftDistance * Oscillate(2 * BeatsPerBreath), 0);
        AnimateDust();
        lastBeat = Beat;
    }

    /// <summary>
    /// If the drawer is open, the torch flickers twice at the next bar and then stays on. With reduced effects or low quality, it
    /// doesn't flicker.
    /// </summary>
    private bool IsTorchOn()
    {
        if (!isDrawerOpen || IsMotionReduced) return isDrawerOpen;
        if (torchOnBeat < 0) torchOnBeat = Math.Ceiling((Beat + 1) / BeatsPerBar) * BeatsPerBar;
        double since = Beat - torchOnBeat;
        return since >= FlickerBeats || since >= 0 && since % 0.5 < 0.25;
    }

    /// <summary>
    /// One ball of dust sits beside the torch and looks at the planets. The other one hops after them along the lower path.
    /// </summary>
    private void AnimateDust()
    {
        bool isBlinking = Beat % BeatsPerBreath > BeatsPerBreath - 0.3;
        dust.Sprite = isBlinking ? blink : SpriteFacing(dust, planetTile.X);
        Transform dustTransform = dust2.Transform;
        float distance = planetTile.X - DustDistance - dustTransform.Position.X;
        bool isHopping = !IsMotionReduced && planetTile.Y == LowerPathY && MathF.Abs(distance) > DustTilesPerBeat;
        if (isHopping)
        {
            float step = Math.Sign(distance) * DustTilesPerBeat * (float)(Beat - lastBeat);
            float x = Math.Clamp(dustTransform.LocalPosition.X + step, DustMinX, DustMaxX);
            isHopping = x != dustTransform.LocalPosition.X;
            dustTransform.LocalMoveX(x);
        }
        dust2.Sprite = isHopping ? hopFrames[CycleIndex(1.0 / hopFrames.Count, hopFrames.Count)] : isBlinking ? blink
            : SpriteFacing(dust2, planetTile.X);
    }

    private static Sprite SpriteFacing(SpriteRenderer renderer, int x) => x < renderer.Transform.Position.X ? left : right;

    /// <summary>Darkens the room with the maze, so that one only sees that something is there.</summary>
    private void SetBrightness(float light)
    {
        if (light == lastBrightness) return;
        lastBrightness = light;
        foreach ((SpriteRenderer renderer, Color color) in colors)
            renderer.Color = color * Color.Mix(dark, Color.White, light);
    }
}
