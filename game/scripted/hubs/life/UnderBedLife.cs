namespace Tessaroon;

/// <summary>Under the bed: the sun snores, dust follows the planets, and a torch points to the drawer once it is open.</summary>
public sealed class UnderBedLife : RoomLife
{
    private const double BeatsOfBreath = 8, BeatsOfBar = 4, BeatsOfFlicker = 1;
    private const float MoteWay = 0.5f, DustTilesPerBeat = 0.5f, DustBehind = 1.6f, DustLeft = -5.5f, DustRight = 9;
    private const int LowerRoadY = -8;
    private static readonly Color dark = Color.Hex("2A2350");
    private static readonly FrameSheet dusts = Content.LoadDrawing("figures/hub-dust")!;
    private static readonly List<Sprite> hops = dusts.Row("hop");
    private static readonly Sprite left = dusts.Find("left")!, right = dusts.Find("right")!, blink = dusts.Find("blink")!;

    [Part] private SpriteRenderer glow = null!, rays = null!, face = null!, mouth = null!;
    [Part] private SpriteRenderer beam = null!, lit = null!, motes = null!, dust = null!, dust2 = null!;
    private readonly FrameSheet room = Content.LoadDrawing("rooms/under-bed")!;
    private readonly List<(SpriteRenderer Thing, Color Color)> colors = [];
    private Sprite? asleep, awake;
    private List<Sprite> snores = [];
    private SpriteRenderer[] lights = [];
    private Vector3 motesPlace;
    private MazeLight maze = null!;
    private scrFloor? sunsGate;
    private bool isDrawerOpen;
    private double litAt = -1, wokenAt = -BeatsOfBreath, lastBeat;
    private float shownLight = -1;

    /// <summary>Starts the movement in the room.</summary>
    /// <param name="plan">The plan "hub-under-bed".</param>
    /// <param name="maze">The room is as dark as this maze.</param>
    /// <param name="sunsGate">
    /// The tile that leads into the sun's own world. Landing there wakes the sun for a moment, except with reduced effects or low
    /// quality.
    /// </param>
    /// <param name="isDrawerOpen">Whether the drawer with the puzzle rooms is open. The torch is off until then.</param>
    internal static void Begin(ScenePlan plan, MazeLight maze, scrFloor? sunsGate, bool isDrawerOpen)
    {
        var life = new UnderBedLife { maze = maze, sunsGate = sunsGate, isDrawerOpen = isDrawerOpen };
        plan.Give(life);
        foreach (SpriteRenderer thing in plan.Object.GetAllInChildren<SpriteRenderer>()) life.colors.Add((thing, thing.Color));
        plan.Object.Add(life);
    }

    public override void OnCreate()
    {
        (asleep, awake, snores) = (room.Find("asleep"), room.Find("awake"), room.Row("snore"));
        lights = [beam, lit, motes];
        motesPlace = motes.Transform.LocalPosition;
    }

    protected override void Notice()
    {
        if (sunsGate != null && controller.chosenPlanet.currfloor == sunsGate) wokenAt = Beat;
    }

    protected override void Live()
    {
        ShowLight(maze.Brightness);
        bool isAwake = !IsCalm && Beat - wokenAt < 1;
        face.Sprite = isAwake ? awake : asleep;
        mouth.Enabled = !isAwake;
        mouth.Sprite = snores[Turn(BeatsOfBreath / 2, 2)];
        bool isTorchOn = maze.Brightness > 0 && IsTorchOn();
        foreach (SpriteRenderer light in lights) light.Enabled = isTorchOn;
        glow.Enabled = rays.Enabled = maze.Brightness > 0;
        motes.Transform.LocalPosition = motesPlace + new Vector3(0, MoteWay * Wave(2 * BeatsOfBreath), 0);
        LookAround();
        lastBeat = Beat;
    }

    /// <summary>
    /// If the drawer is open, the torch flickers twice at the next bar and then stays on. With reduced effects or low quality, it
    /// doesn't flicker.
    /// </summary>
    private bool IsTorchOn()
    {
        if (!isDrawerOpen || IsCalm) return isDrawerOpen;
        if (litAt < 0) litAt = Math.Ceiling((Beat + 1) / BeatsOfBar) * BeatsOfBar;
        double since = Beat - litAt;
        return since >= BeatsOfFlicker || since >= 0 && since % 0.5 < 0.25;
    }

    /// <summary>
    /// One ball of dust sits beside the torch and looks at the planets. The other one hops after them along the lower path.
    /// </summary>
    private void LookAround()
    {
        bool isBlinking = Beat % BeatsOfBreath > BeatsOfBreath - 0.3;
        dust.Sprite = isBlinking ? blink : Towards(dust, lamps.X);
        Transform place = dust2.Transform;
        float way = lamps.X - DustBehind - place.Position.X;
        bool isHopping = !IsCalm && lamps.Y == LowerRoadY && MathF.Abs(way) > DustTilesPerBeat;
        if (isHopping)
        {
            float step = Math.Sign(way) * DustTilesPerBeat * (float)(Beat - lastBeat);
            float x = Math.Clamp(place.LocalPosition.X + step, DustLeft, DustRight);
            isHopping = x != place.LocalPosition.X;
            place.LocalMoveX(x);
        }
        dust2.Sprite = isHopping ? hops[Turn(1.0 / hops.Count, hops.Count)] : isBlinking ? blink : Towards(dust2, lamps.X);
    }

    private static Sprite Towards(SpriteRenderer who, int x) => x < who.Transform.Position.X ? left : right;

    /// <summary>Darkens the room with the maze, so that one only sees that something is there.</summary>
    private void ShowLight(float light)
    {
        if (light == shownLight) return;
        shownLight = light;
        foreach ((SpriteRenderer thing, Color color) in colors)
            thing.Color = color * Color.Mix(dark, Color.White, light);
    }
}
