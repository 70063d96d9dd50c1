/*
 * Assembles a whole scene in code: Build makes the camera and sky, lays three meshes of one path
 * over each other, then adds two planets and the texts. Lengths are in tiles, the length of one
 * path step, except on the canvas, and sorting layers and orders decide what covers what.
 * Afterwards looping tweens move the planets, the trail and one word through closures that hold
 * these objects.
 */
namespace Tessaroon;

/// <summary>
/// A demo of the engine: a path created at run time, sprites, lines, tweens and texts. `./probe shot DemoScene 1=demo.png` draws
/// it.
/// </summary>
public static class DemoScene
{
    public const string Name = "DemoScene";

    /// <summary>Half the height of the view. A tile is then 78 pixels long if the window is 720 pixels high.</summary>
    private const float HalfViewHeight = 360 / 78f;
    /// <summary>
    /// The still planet grows for a quarter of this, 0.6 seconds, and shrinks for as long, so two
    /// pulses fit into a round.
    /// </summary>
    private const float SecondsPerRound = 2.4f;
    private const int TrailPointCount = 33;

    private static readonly Color coral = Color.Hex("#ff5c56"), sky = Color.Hex("#38b8ff"), mint = Color.Hex("#5fe0b0");
    private static readonly Color cream = Color.Hex("#f6ecd8"), edge = Color.Hex("#cdbb9c"), ink = Color.Hex("#12142a");

    public static void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.ClearColor = ink;
        camera.Size = HalfViewHeight;
        AddSky(camera);

        // Each angle is the absolute direction of a step in degrees, not a turn relative to the
        // last one. The 18 angles give 19 points.
        Vector3[] path = MakePath([0, 0, 45, 90, 0, 0, -45, -90, 0, 45, 45, 0, -60, 0, 0, 60, 0, 0]);
        // The road is 0.5 wide and the edge 0.59, so a rim of 0.045 shows on each side. The shadow
        // is as wide as the edge and only shows because it lies 0.12 lower.
        AddPath("Shadow", path, 0.59f, Color.Mix(Color.Hex("#211b3d"), Color.Black, 0.3f), 0, new Vector3(0, -0.12f, 0));
        AddPath("Edge", path, 0.59f, edge, 1, default);
        AddPath("Road", path, 0.5f, cream, 2, default);
        // The points before and after this one are both at distance 1, so the orbit, whose radius
        // is 1, passes through them.
        AddPlanets(path[6]);
        AddTexts();
    }

    private static void AddSky(Camera camera)
    {
        var skyRenderer = new SceneObject("Sky").Add<SpriteRenderer>();
        skyRenderer.Sprite = WhiteSquare.Sprite;
        skyRenderer.SharedMaterial = new Material("Scenery/Sky");
        skyRenderer.Color = Color.Hex("#2b2148");
        skyRenderer.SortingOrder = BackgroundTemplate.SkyOrder;
        skyRenderer.Add<FillsView>().camera = camera;
        Transform orbits = BackgroundTemplate.AddOrbits(parent: null);
        // Position and scale need the same factor, about 4.62 / 5 = 0.92, so that the orbits keep
        // their proportions in this view.
        orbits.Position = new Vector3(ParallaxSky.DefaultOrbitCentre, 0) * (HalfViewHeight / 5);
        orbits.LocalScale = new Vector3(HalfViewHeight / 5);
        // The fixed seed repeats the same stars on each run. Every star draws its alpha, size, x
        // and y in this order; an extra draw in between would change all that follow.
        var random = new Random(4);
        var discMaterial = new Material("Shapes/Disc");
        for (int i = 0; i < 90; i++)
        {
            var star = new SceneObject("Star").Add<SpriteRenderer>();
            star.SharedMaterial = discMaterial;
            star.Color = Color.White.WithAlpha(0.12f + 0.33f * random.NextSingle());
            SetUpSprite(star, 0.02f + 0.03f * random.NextSingle(), 1);
            // Must come after SetUpSprite, which puts the sprite into the layer "Default".
            star.SortingLayerName = "Bg";
            // The stars spread over x from -8.2 to 8.2 and y from -4.6 to 4.6, just within the
            // half height of 4.62.
            star.Transform.Position = new Vector3(16.4f * (random.NextSingle() - 0.5f), 9.2f * (random.NextSingle() - 0.5f), 0);
        }
    }

    private static Vector3[] MakePath(float[] anglesDeg)
    {
        var points = new Vector3[anglesDeg.Length + 1];
        points[0] = new Vector3(-6.67f, -0.9f, 0);
        for (int i = 0; i < anglesDeg.Length; i++)
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(anglesDeg[i]));
            // Sine and cosine make each step exactly one tile long: 45 degrees adds about (0.71,
            // 0.71).
            points[i + 1] = points[i] + new Vector3(cos, sin, 0);
        }
        return points;
    }

    private static void AddPath(string name, Vector3[] path, float width, Color color, int order, Vector3 position)
    {
        var renderer = new SceneObject(name).Add<MeshRenderer>();
        renderer.Mesh = DemoPath.MakeMesh(path, width);
        renderer.Material.SetColor("_Color", color);
        renderer.SortingLayerName = "Floor";
        renderer.SortingOrder = order;
        renderer.Transform.Position = position;
    }

    private static void AddPlanets(Vector3 centre)
    {
        SceneObject stillPlanet = AddPlanet("Still planet", coral);
        stillPlanet.Transform.Position = centre;
        SceneObject movingPlanet = AddPlanet("Moving planet", sky);
        LineRenderer trail = AddTrail();

        float orbitAngle = 0;
        // The angle falls from 0 to a full negative turn, which is clockwise. Both ends are the
        // same point on the orbit, so the loop restarts without a jump. The setter also stores the
        // angle, because the getter reads it from there.
        Tweens.To(() => orbitAngle, value => MoveTo(orbitAngle = value), -MathF.Tau, SecondsPerRound).WithLoops(-1).WithTarget(movingPlanet);
        Tweens.To(() => stillPlanet.Transform.LocalScale, value => stillPlanet.Transform.LocalScale = value, new Vector3(1.12f),
            SecondsPerRound / 4)
            .WithEase(Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo).WithTarget(stillPlanet);

        void MoveTo(float angle)
        {
            movingPlanet.Transform.Position = PointOnOrbit(centre, angle);
            // The angle falls over time, so larger angles lie behind the planet. Point 0 is on the
            // planet itself and point 32 trails by 1.6 * 32 / 33, about 1.55 radians.
            for (int i = 0; i < TrailPointCount; i++) trail.Points[i] = PointOnOrbit(centre, angle + 1.6f * i / TrailPointCount);
        }
    }

    /// <summary>
    /// The orbit has radius 1. The added 2 radians put angle 0 at about 115 degrees, up and to the
    /// left of the centre.
    /// </summary>
    private static Vector3 PointOnOrbit(Vector3 centre, float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle + 2);
        return centre + new Vector3(cos, sin, 0);
    }

    /// <summary>
    /// Glow and body sit on the same object, so moving or scaling it affects both. The body's order
    /// of 1 keeps it in front of the glow.
    /// </summary>
    private static SceneObject AddPlanet(string name, Color color)
    {
        var planet = new SceneObject(name);
        var glow = planet.Add<SpriteRenderer>();
        glow.SharedMaterial = new Material("Shapes/Glow");
        glow.Color = color.WithAlpha(0.55f);
        SetUpSprite(glow, 1.27f, 0);
        var body = planet.Add<SpriteRenderer>();
        body.SharedMaterial = new Material("Shapes/Disc");
        body.Color = color;
        SetUpSprite(body, 0.49f, 1);
        return planet;
    }

    private static void SetUpSprite(SpriteRenderer renderer, float size, int order)
    {
        renderer.Sprite = WhiteSquare.Sprite;
        renderer.Fill = SpriteFill.Stretched;
        renderer.Size = new Vector2(size);
        renderer.SortingLayerName = "Default";
        renderer.SortingOrder = order;
    }

    private static LineRenderer AddTrail()
    {
        var trail = new SceneObject("Trail").Add<LineRenderer>();
        trail.IsInWorldSpace = true;
        // MoveTo assigns the points by index, so all of them must exist before the tween first
        // runs.
        for (int i = 0; i < TrailPointCount; i++) trail.Points.Add(default);
        (trail.StartWidth, trail.EndWidth) = (0.4f, 0.02f);
        (trail.StartColor, trail.EndColor) = (sky.WithAlpha(0.6f), sky.WithAlpha(0));
        trail.SortingLayerName = "Default";
        // Below the orders 0 and 1 of glow and body in the same layer, so the trail passes behind
        // the planets.
        trail.SortingOrder = -1;
        return trail;
    }

    private static void AddTexts()
    {
        SceneObject canvas = SceneObject.MakeRect("Texts");
        canvas.Add<Canvas>();
        // The corner is a fraction of the canvas, with (0.5, 1) at the top centre and (0.5, 0) at
        // the bottom centre. The position is an offset from it with y upwards, hence -24 here and
        // 40 for the bottom line.
        AddText(canvas, "Tessaroon", 30, Font.Bold, new Vector2(0.5f, 1), new Vector2(0, -24));
        AddText(canvas, "<color=#ffffffaa>Two lamps on a paper road</color>", 15, Font.SemiBold, new Vector2(0.5f, 1),
            new Vector2(0, -70));
        AddText(canvas, "<color=#5fe0b0>Perfect</color>  Идеально  完美  完美！  パーフェクト  완벽", 20, Font.Bold, new Vector2(0.5f, 0),
            new Vector2(0, 40));

        Text word = AddText(canvas, "Perfect", 25, Font.Bold, new Vector2(0.5f), new Vector2(-145, 190));
        word.Color = mint;
        word.OutlineWidth = 2.5f;
        word.OutlineColor = ink;
        // The word swings between its starting height of 190 and 200; the ease carries it slightly
        // beyond 200 before it settles.
        Tweens.To(() => word.RectTransform.AnchoredPosition, value => word.RectTransform.AnchoredPosition = value,
            new Vector2(-145, 200), 0.6f)
            .WithEase(Ease.OutBack).WithLoops(-1, LoopKind.Yoyo).WithTarget(word);
    }

    private static Text AddText(SceneObject canvas, string content, float size, Font font, Vector2 corner, Vector2 position)
    {
        Text text = SceneObject.MakeRect(content, canvas.Transform).Add<Text>();
        text.RectTransform.Pin(corner, position, new Vector2(900, 2 * size));
        text.Content = content;
        text.Size = size;
        text.Font = font;
        return text;
    }
}
