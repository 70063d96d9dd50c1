namespace Tessaroon;

/// <summary>
/// A lampshade that wakes, shows where it will burn, and burns: whoever touches the beam is out. It runs
/// down from the shade, turned as its thing is turned.
/// </summary>
public sealed class LaserSpawner : QuorBase
{
    private const float Length = 40, Width = 0.62f, StripWidth = 0.9f, Reach = 0.4f, FlashWidth = 1.6f;
    private static readonly Color coral = Color.Hex("ff5c56");
    private static readonly Material strip = new("Scenery/Strip");

    public bool active, killsPlanets = true;
    /// <summary>Tiles that it touches come loose, see <see cref="Lasers"/>.</summary>
    public bool killsFloors;
    /// <summary>Since it was last prepared.</summary>
    public bool killedPlanet;
    public float beamWidth, planetScale;
    private SpriteRenderer beamPrepare = null!, beam = null!, core = null!;
    private readonly List<SpriteRenderer> planets = [];

    public static LaserSpawner Make(Transform parent, string name, bool killsPlanets, bool killsFloors)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/nightwatch")!;
        var thing = new SceneObject(name, parent);
        SpriteRenderer Line(string part, Color color, float width, int order)
        {
            SpriteRenderer line = WorldParts.Fill(new SceneObject(part, thing.Transform), new Vector2(width, Length));
            line.Transform.LocalPosition = new Vector3(0, -Length / 2, 0);
            (line.Color, line.SortingLayerName, line.SortingOrder) = (color, "FloorTop", order);
            return line;
        }
        var laser = new LaserSpawner
        {
            killsPlanets = killsPlanets, killsFloors = killsFloors, beamPrepare = Line("Strip", coral.WithAlpha(0), StripWidth, -3),
            beam = Line("Beam", coral, Width, -2), core = Line("Core", Color.White, Width * 0.45f, -1),
        };
        laser.beamPrepare.SharedMaterial = strip;
        SpriteRenderer shade = WorldParts.Picture(thing.Transform, "Shade", drawing.Find("shade"), 1);
        shade.Transform.LocalPosition = new Vector3(0, 0.2f, 0);
        for (int i = 0; i < 3; i++) laser.planets.Add(WorldParts.Picture(thing.Transform, "Spark", drawing.Find("spark"), 2));
        thing.Add(laser);
        thing.SetActive(false);
        return laser;
    }

    /// <summary>The strip brightens, and three small planets circle the shade.</summary>
    public void Prepare(float startup)
    {
        Object.SetActive(true);
        killedPlanet = false;
        // Else its first frame would show it burning.
        Shape();
        beamPrepare.FadeTo(0.85f, startup, Ease.Linear);
        Tweens.To(() => planetScale, value => planetScale = value, 1, startup * 0.5f).WithEase(Ease.OutSine).WithTarget(this);
    }

    public void Fire()
    {
        active = true;
        beamWidth = planetScale = FlashWidth;
        Tweens.To(() => planetScale, value => planetScale = value, 1, 0.4f).WithEase(Ease.OutSine).WithTarget(this);
        Tweens.To(() => beamWidth, value => beamWidth = value, 1, 0.4f).WithEase(Ease.OutSine).WithTarget(this);
    }

    public void End(float endtime)
    {
        active = false;
        beamPrepare.FadeTo(0, endtime * 0.25f);
        Tweens.To(() => planetScale, value => planetScale = value, 0, endtime * 0.25f).WithEase(Ease.OutSine).WithTarget(this);
        Tweens.To(() => beamWidth, value => beamWidth = value, 0, endtime * 0.25f).WithEase(Ease.OutExpo).WithTarget(this)
            .OnComplete(() => Object.SetActive(false));
    }

    public override void Update()
    {
        Shape();
        if (active && killsPlanets && !QelC.auto && controller.currentState == States.PlayerControl) Burn();
    }

    public bool Touches(Vector3 place)
    {
        Vector3 here = Transform.ToLocal(place);
        return MathF.Abs(here.X) < Reach && here.Y < 0 && here.Y > -Length;
    }

    private void Shape()
    {
        float time = (float)Time.Now;
        float pulse = controller.visualEffects == VisualEffects.Minimum ? 0 : 0.06f * MathF.Sin(time * 16 * MathF.PI);
        float width = beamWidth > 0 ? beamWidth * (1 + pulse) : 0;
        beam.Transform.LocalScale = core.Transform.LocalScale = new Vector3(width, 1, 1);
        for (int i = 0; i < planets.Count; i++)
        {
            float turn = 2 * MathF.PI * (time + i / 3f);
            planets[i].Transform.LocalScale = new Vector3(planetScale * (0.8f + 0.2f * MathF.Cos(turn)));
            planets[i].Transform.LocalPosition = new Vector3(0.6f * MathF.Sin(turn), 0.5f + 0.2f * MathF.Cos(turn), 0);
        }
    }

    private void Burn()
    {
        foreach (scrPlanet planet in controller.planetarySystem.planetList)
        {
            // Who is led out of a field cannot step aside.
            if (planet.dead || planet.iFrames > 0 || !Touches(planet.Transform.Position)) continue;
            if (controller.freeroamInvulnerability)
            {
                killedPlanet = true;
                scrSfx.instance.OrNull()?.PlaySfx(SfxSound.ModifierActivate, MixerGroup.SfxParent, 0.8f);
                End((float)conductor.crotchetAtStart * 8 / conductor.song.Pitch);
                ForgivenTouch.Mark();
                return;
            }
            planet.Die();
            if (!killedPlanet) controller.FailByHitbox("");
            killedPlanet = true;
        }
    }
}
