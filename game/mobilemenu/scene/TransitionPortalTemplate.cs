/*
 * Builds the portal as nested objects: the screen holds a container, which holds the lights, which
 * hold the glows and the sparks. The screen's root is placed by the menu's map, while the portal
 * component moves the container in LateUpdate to follow the title. The caller must set the
 * portal's screen field before Start, which reads it to look for the title.
 */
namespace Tessaroon;

/// <summary>The glowing portal between the game and its story, above the title of the phone menu.</summary>
internal static class TransitionPortalTemplate
{
    private const float LightsY = 4.6f;
    private static readonly Material glowMaterial = new("Shapes/Glow"), discMaterial = new("Shapes/Disc");

    public static MobileMenuDLCTransitionPortal Make()
    {
        MobileMenuDLCTransitionPortal portal = null!;
        World.Construct(() =>
        {
            var screen = new SceneObject("Transition Screen");
            Transform container = new SceneObject("Portal", screen.Transform).Transform;
            Transform lights = new SceneObject("Lights", container).Transform;
            // The component puts the container at the title's height, so this offset keeps the
            // lights 4.6 units above the title.
            lights.LocalPosition = new Vector3(0, LightsY, 0);
            portal = new MobileMenuDLCTransitionPortal
            {
                portalContainer = container, portalGradient = MakeGradient(),
                portalGlow = AddShape(lights, "Glow", glowMaterial, new Vector3(9, 5, 1)),
                portalGlowCenter = AddShape(lights, "Centre", discMaterial, new Vector3(2.6f, 1.3f, 1)),
                portalParticlesZephrane = AddSparks(lights, "Story", Palette.Mint),
                portalParticlesKorvex = AddSparks(lights, "Game", Palette.Sky),
            };
            screen.Add(portal);
        });
        return portal;
    }

    private static SpriteRenderer AddShape(Transform lights, string name, Material material, Vector3 size)
    {
        SpriteRenderer renderer = WorldParts.Shape(lights, name, material);
        renderer.Transform.LocalScale = size;
        return renderer;
    }

    private static Gradient MakeGradient()
    {
        var gradient = new Gradient();
        // The first and last colours match, so the cycle repeats without a jump. At a quarter of a
        // cycle per second, the key at 0.35 is reached after 1.4 seconds. The alpha here has no
        // effect, since Update sets its own.
        gradient.SetKeys([new(Palette.Mint, 0), new(Palette.Sky, 0.35f), new(Color.Hex("A05CFF"), 0.7f), new(Palette.Mint, 1)],
            [new(1, 0)]);
        return gradient;
    }

    private static ParticleSystem AddSparks(Transform lights, string name, Color color)
    {
        var sparks = new SceneObject(name, lights).Add<ParticleSystem>();
        sparks.Shape = EmitterShape.Circle;
        sparks.ShapeRadius = 1.6f;
        // The portal's Start picks which of the two systems plays, depending on the loaded scene.
        sparks.PlaysOnStart = false;
        sparks.StartColor = color;
        sparks.StartSize = MinMaxCurve.Between(0.03f, 0.09f);
        sparks.StartLifetimeSeconds = MinMaxCurve.Between(1, 2);
        sparks.VelocityY = MinMaxCurve.Between(-0.9f, -0.3f);
        sparks.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        sparks.SortingLayerName = "FloorTop";
        return sparks;
    }
}
