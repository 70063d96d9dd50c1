/*
 * Builds the colour screen: two display planets that can be grabbed, a face to paint with, and the
 * PlanetColorSwapper that refers to them. Make assembles everything in one World.Construct call
 * and loads the planets' colours afterwards. Clouds aren't built with the screen: the swapper gets
 * MakeCloud as a delegate and receives a new cloud, with its two kinds of sparks, from each call.
 */
namespace Tessaroon;

/// <summary>The screen of the phone menu on which planets change their colours.</summary>
internal static class ColorsTemplate
{
    private const float TouchRadius = 0.6f;
    private const float FaceSize = 0.62f;
    private static readonly Material glowMaterial = new("Shapes/Glow"), discMaterial = new("Shapes/Disc");

    public static PlanetColorSwapper Make()
    {
        // Assigned inside the callback and read right after it, so this relies on World.Construct
        // running the callback before it returns.
        PlanetColorSwapper swapper = null!;
        World.Construct(() =>
        {
            var screen = new SceneObject("Colors Screen");
            swapper = new PlanetColorSwapper
            {
                colorCloudPrefab = MakeCloud,
                emojiPaintTransform = MakeFaceTarget(screen.Transform),
                colorsRedPlanet = MakePlanet("Red Planet", screen.Transform),
                colorsBluePlanet = MakePlanet("Blue Planet", screen.Transform),
            };
            screen.Add(swapper);
        });
        // The swapper holds transforms, so the renderer and the planet script are looked up on
        // them. This works because MakePlanet puts both on one object.
        foreach (Transform planet in (ReadOnlySpan<Transform>)[swapper.colorsRedPlanet, swapper.colorsBluePlanet])
            planet.Get<PlanetRenderer>()!.LoadPlanetColor(planet.Get<scrPlanet>()!.isRed);
        return swapper;
    }

    private static Transform MakePlanet(string name, Transform screen)
    {
        // The template's own object becomes the holder, so that the touch circle and the grabbable
        // move along with the picture.
        PlanetRenderer renderer = PlanetTemplate.MakeDisplayPlanet(name, screen);
        SceneObject holder = renderer.Object;
        var planet = new scrPlanet { planetRenderer = renderer, dummyPlanets = true };
        holder.Add(planet);
        holder.Add<CircleShape>().Radius = TouchRadius;
        holder.Add(new MobileMenuGrabbablePlanet { planet = planet });
        return holder.Transform;
    }

    private static Transform MakeFaceTarget(Transform screen)
    {
        var target = new SceneObject("Face", screen);
        // Faces are drawn in dark ink, so put a light disc behind them.
        SpriteRenderer head = WorldParts.Shape(target.Transform, "Head", discMaterial, layer: "Floor");
        (head.Color, head.Transform.LocalScale) = (Palette.Cream, new Vector3(FaceSize));
        // The pictures start without a sprite. EmojiPaintButton gets both renderers, and the
        // orders 1 and 2 keep the details in front of the features.
        SpriteRenderer AddPicture(string name, int order) => WorldParts.Picture(target.Transform, name, null, order, "Floor");
        target.Add(new EmojiPaintButton { faceSprite = AddPicture("Features", 1), faceDetails = AddPicture("Details", 2) });
        return target.Transform;
    }

    private static ColorCloud MakeCloud(Transform screen)
    {
        ColorCloud cloud = null!;
        World.Construct(() =>
        {
            // MakeParticles sets the circle shape, slow speed and shrinking. The lines below add
            // what differs for the cloud.
            ParticleSystem particles = MakeParticles("Cloud", screen);
            particles.SharedMaterial = glowMaterial;
            particles.Sprite = WhiteSquare.Sprite;
            particles.ShapeRadius = 0.28f;
            particles.StartSize = MinMaxCurve.Between(0.7f, 1.3f);
            particles.StartLifetimeSeconds = MinMaxCurve.Between(1.2f, 2.2f);
            // With lifetimes of 1.2 to 2.2 s, 9 particles per second keep about 11 to 20 alive at
            // a time.
            particles.ParticlesPerSecond = 9;
            cloud = (ColorCloud)particles.Object.Add(new ColorCloud
            {
                goldSparks = MakeSparks("Gold", particles.Transform, Palette.Gold),
                overseerParticles = MakeSparks("Overseer", particles.Transform, QelUtils.GetColor(PlanetColor.Overseer)),
            });
        });
        return cloud;
    }

    private static SceneObject MakeSparks(string name, Transform cloud, Color color)
    {
        ParticleSystem sparks = MakeParticles(name, cloud);
        sparks.ShapeRadius = 0.5f;
        sparks.StartColor = Color.Mix(color, Color.White, 0.4f);
        sparks.StartSize = MinMaxCurve.Between(0.03f, 0.09f);
        // Replaces the 0.02 to 0.15 from MakeParticles, so that sparks fly out faster than the
        // cloud drifts.
        sparks.StartSpeed = MinMaxCurve.Between(0.1f, 0.5f);
        sparks.SortingOrder = 100;
        // Sparks stay hidden until the object returned here is activated.
        sparks.Object.SetActive(false);
        return sparks.Object;
    }

    private static ParticleSystem MakeParticles(string name, Transform parent)
    {
        var particles = new SceneObject(name, parent).Add<ParticleSystem>();
        particles.Shape = EmitterShape.Circle;
        particles.StartSpeed = MinMaxCurve.Between(0.02f, 0.15f);
        // Particles shrink to nothing over their life, so they don't pop out of view at the end.
        particles.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        particles.SortingLayerName = "Floor";
        return particles;
    }
}
