namespace Tessaroon;

/// <summary>
/// A lamp that wakes, shows where it will burn, and fires a beam, which is usually deadly. The beam points down from its object
/// and turns with it; the lampshade hangs on the same line, just inside the view.
/// </summary>
public sealed class LaserSpawner : QuorBase
{
    private const float Length = 40, Width = 0.62f, StripWidth = 0.9f, HitRadius = 0.4f, FlashWidth = 1.6f;
    private const float LampScale = 1.3f;
    /// <summary>The part of the view, measured from its middle, in which lamps hang.</summary>
    private static readonly Vector2 lampAreaFraction = new(0.86f, 0.7f);
    private static readonly Color beamColor = Color.Hex("ff5c56");
    private static readonly Material stripMaterial = new("Scenery/Strip");

    public bool active, killsPlanets = true;
    /// <summary>Whether tiles that the beam touches come loose, see <see cref="Lasers"/>.</summary>
    public bool killsFloors;
    /// <summary>Whether the beam has touched a planet since it was last prepared.</summary>
    public bool killedPlanet;
    public float beamWidth, planetScale;
    private SpriteRenderer beamPrepare = null!, beam = null!, core = null!, shadeRenderer = null!;
    private Sprite darkShade = null!, litShade = null!;
    private Transform lamp = null!;
    private readonly List<SpriteRenderer> orbitRingHalves = [];
    private readonly List<SpriteRenderer> planets = [];

    public static LaserSpawner Make(Transform parent, string name, bool killsPlanets, bool killsFloors)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/overseer-lamps")!;
        var root = new SceneObject(name, parent);
        SpriteRenderer AddLine(string part, Color color, float width, int order)
        {
            SpriteRenderer line = WorldParts.Fill(new SceneObject(part, root.Transform), new Vector2(width, Length));
            line.Transform.LocalPosition = new Vector3(0, -Length / 2, 0);
            line.Color = color;
            line.SortingLayerName = "FloorTop";
            line.SortingOrder = order;
            return line;
        }
        var laser = new LaserSpawner
        {
            killsPlanets = killsPlanets, killsFloors = killsFloors, beamPrepare = AddLine("Strip", beamColor.WithAlpha(0), StripWidth, -3),
            beam = AddLine("Beam", beamColor, Width, -2), core = AddLine("Core", Color.White, Width * 0.45f, -1),
        };
        laser.beamPrepare.SharedMaterial = stripMaterial;
        (laser.darkShade, laser.litShade) = (drawing.Find("shade-dark")!, drawing.Find("shade-lit")!);
        laser.lamp = WorldParts.Holder(root.Transform, "Lamp", Vector2.Zero).Transform;
        laser.lamp.LocalScale = new Vector3(LampScale, LampScale, 1);
        SpriteRenderer AddPart(string frame, int order) => WorldParts.Picture(laser.lamp, frame, drawing.Find(frame), order);
        SpriteRenderer cord = AddPart("cord", 1);
        cord.Transform.LocalPosition = new Vector3(0, 0.76f, 0);
        cord.Transform.LocalScale = new Vector3(1, 4, 1);
        laser.shadeRenderer = AddPart("shade-dark", 4);
        laser.orbitRingHalves.AddRange([AddPart("orbit-back", 2), AddPart("orbit-front", 5)]);
        for (int i = 0; i < 3; i++) laser.planets.Add(AddPart($"planet-{i}", 6));
        root.Add(laser);
        root.SetActive(false);
        return laser;
    }

    /// <summary>Wakes the lamp: a strip shows where the beam will be, and three small planets circle the shade.</summary>
    public void Prepare(float startup)
    {
        Object.SetActive(true);
        killedPlanet = false;
        shadeRenderer.Sprite = darkShade;
        // Otherwise the lamp would show its beam in the first frame.
        UpdateBeam();
        beamPrepare.FadeTo(0.85f, startup, Ease.Linear);
        Tweens.To(() => planetScale, value => planetScale = value, 1, startup * 0.5f).WithEase(Ease.OutSine).WithTarget(this);
    }

    public void Fire()
    {
        active = true;
        shadeRenderer.Sprite = litShade;
        beamWidth = planetScale = FlashWidth;
        Tweens.To(() => planetScale, value => planetScale = value, 1.15f, 0.4f).WithEase(Ease.OutSine).WithTarget(this);
        Tweens.To(() => beamWidth, value => beamWidth = value, 1, 0.4f).WithEase(Ease.OutSine).WithTarget(this);
    }

    public void End(float endtime)
    {
        active = false;
        shadeRenderer.Sprite = darkShade;
        beamPrepare.FadeTo(0, endtime * 0.25f);
        Tweens.To(() => planetScale, value => planetScale = value, 0, endtime * 0.25f).WithEase(Ease.OutSine).WithTarget(this);
        Tweens.To(() => beamWidth, value => beamWidth = value, 0, endtime * 0.25f).WithEase(Ease.OutExpo).WithTarget(this)
            .OnComplete(() => Object.SetActive(false));
    }

    public override void Update()
    {
        UpdateBeam();
        if (active && killsPlanets && !QelC.auto && controller.currentState == States.PlayerControl) HitPlanets();
    }

    public bool Touches(Vector3 position)
    {
        Vector3 localPosition = Transform.ToLocal(position);
        return MathF.Abs(localPosition.X) < HitRadius && localPosition.Y < 0 && localPosition.Y > -Length;
    }

    private void UpdateBeam()
    {
        float time = (float)Time.Now;
        float pulse = controller.visualEffects == VisualEffects.Minimum ? 0 : 0.06f * MathF.Sin(time * 16 * MathF.PI);
        float width = beamWidth > 0 ? beamWidth * (1 + pulse) : 0;
        beam.Transform.LocalScale = core.Transform.LocalScale = new Vector3(width, 1, 1);
        PositionLamp();
        foreach (SpriteRenderer half in orbitRingHalves) half.SetAlpha(MathF.Min(1, planetScale));
        float turns = time / (2 * (float)conductor.crotchetAtStart);
        for (int i = 0; i < planets.Count; i++) MoveSmallPlanet(planets[i], 2 * MathF.PI * (turns + i / 3f));
    }

    /// <summary>Moves a small planet round the shade: smaller behind it, larger in front.</summary>
    private void MoveSmallPlanet(SpriteRenderer planet, float angleRad)
    {
        (float sin, float cos) = MathF.SinCos(angleRad);
        planet.Transform.LocalScale = new Vector3(planetScale * (1.15f - 0.3f * sin));
        planet.Transform.LocalPosition = new Vector3(0.8f * cos, 0.34f + 0.22f * sin, 0);
        planet.SortingOrder = sin > 0 ? 3 : 6;
    }

    /// <summary>Hangs the lamp inside the view, because it couldn't announce anything out of sight.</summary>
    private void PositionLamp()
    {
        Camera view = controller.camy.camobj;
        Vector3 offset = Transform.Position - view.Transform.Position, down = -Transform.Up;
        Vector2 halfArea = view.HalfView * lampAreaFraction;
        float distance = MathF.Max(DistanceToEdge(offset.X, down.X, halfArea.X), DistanceToEdge(offset.Y, down.Y, halfArea.Y));
        Vector3 position = offset + distance * down;
        // While the line is still outside the view, the lamp waits at the edge.
        position = new Vector3(Math.Clamp(position.X, -halfArea.X, halfArea.X), Math.Clamp(position.Y, -halfArea.Y, halfArea.Y), 0);
        lamp.Position = view.Transform.Position with { Z = Transform.Position.Z } + position;
        foreach (SpriteRenderer line in (ReadOnlySpan<SpriteRenderer>)[beamPrepare, beam, core])
            line.Transform.LocalPosition = new Vector3(0, -distance - Length / 2, 0);

        // Distance along the line to the point that is this close to the middle of the view; 0 if the line starts that close, or
        // hardly gets nearer.
        static float DistanceToEdge(float from, float step, float halfSize) =>
            MathF.Abs(from) <= halfSize || from * step > -0.2f * MathF.Abs(from) ? 0 : (MathF.Abs(from) - halfSize) / MathF.Abs(step);
    }

    private void HitPlanets()
    {
        foreach (scrPlanet planet in controller.planetarySystem.planetList)
        {
            // Planets that are being moved out of a field can't step aside.
            if (planet.dead || planet.iFrames > 0 || !Touches(planet.Transform.Position)) continue;
            if (controller.freeroamInvulnerability || controller.currFloor is { isSafe: true })
            {
                killedPlanet = true;
                scrSfx.instance.OrNull()?.PlaySfx(SfxSound.ModifierActivate, MixerGroup.SfxParent, 0.8f);
                End((float)conductor.crotchetAtStart * 8 / conductor.song.Pitch);
                ForgivenTouch.CountMiss();
                return;
            }
            planet.Die();
            if (!killedPlanet) controller.FailByHitbox("");
            killedPlanet = true;
        }
    }
}
