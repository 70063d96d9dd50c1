/*
 * Assembles the part of the browser's scene that presents a level and hands the pieces to the
 * browser's fields. Make builds a frame with two separate branches, one for the window and one for
 * the sign, so that each can be moved alone or both together. Inside the window, flat layers are
 * stacked by sorting order: rim 0, dark disc 1, picture 2, sparks 3. The substitute picture is
 * computed pixel by pixel and held in a static field, so repeated calls of Make share it.
 */
namespace Tessaroon;

/// <summary>The round window in which a level's picture appears, and the sign that hangs above it.</summary>
internal static class LevelWindowTemplate
{
    private const float WindowSize = 3.28f, Rim = 0.083f;
    private const int EmptyPictureSize = 384;
    private static readonly Texture emptyPicture = new(EmptyPictureSize, EmptyPictureSize, DrawEmptyPicture, "No picture");
    private static readonly Material discMaterial = new("Shapes/Disc");

    public static void Make(scnCLS browser)
    {
        Transform frame = new SceneObject("Window and Sign").Transform;
        browser.portalAndSign = frame;

        browser.portalAnchor = new SceneObject("Window Place", frame).Transform;
        Transform window = new SceneObject("Window", browser.portalAnchor).Transform;
        browser.portalContainer = window;
        // The rim is a larger disc that the next one covers except for its edge: 3.28 + 2 × 0.083
        // = 3.446 across, which leaves 0.083 visible all round.
        AddDisc(window, WindowSize + 2 * Rim, Palette.Edge, 0);
        AddDisc(window, WindowSize, Palette.Ink, 1);
        var picture = new SceneObject("Picture", window);
        picture.Transform.LocalScale = new Vector3(WindowSize, WindowSize, 1);
        var renderer = new MeshRenderer { Mesh = WhiteSquare.Quad, SortingLayerName = "Floor", SortingOrder = 2 };
        renderer.SharedMaterial = new Material("Shapes/Portal");
        picture.Add(renderer);
        browser.portalQuad = (PortalQuad)picture.Add(new PortalQuad());
        browser.portalTransitionParticle = AddSparks(window);
        browser.emptyTexture = emptyPicture;
        browser.signAnchor = new SceneObject("Hook", frame).Transform;
        browser.sign = PortalTemplate.AddSign(browser.signAnchor, 0);
        browser.portalSign = browser.sign.Transform;
    }

    private static void AddDisc(Transform window, float size, Color color, int order)
    {
        SpriteRenderer plate = WorldParts.Shape(window, "Plate", discMaterial, order);
        plate.Color = color;
        plate.Transform.LocalScale = new Vector3(size);
    }

    private static ParticleSystem AddSparks(Transform window)
    {
        var sparks = new SceneObject("Sparks", window).Add<ParticleSystem>();
        (sparks.SortingLayerName, sparks.SortingOrder) = ("Floor", 3);
        sparks.StartColor = new MinMaxGradient(Palette.Dim.WithAlpha(0.7f));
        sparks.StartSize = MinMaxCurve.Between(0.03f, 0.08f);
        sparks.StartSpeed = MinMaxCurve.Between(0.05f, 0.3f);
        sparks.StartLifetimeSeconds = MinMaxCurve.Between(0.6f, 1.2f);
        sparks.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        sparks.Shape = EmitterShape.Circle;
        sparks.ShapeRadius = WindowSize / 2;
        // As a spark lives for at most 1.2 seconds, about 48 exist at once at the most.
        sparks.ParticlesPerSecond = 40;
        return sparks;
    }

    /// <summary>Draws the picture for levels without one: a night sky with a distant planet.</summary>
    private static byte[] DrawEmptyPicture()
    {
        const int size = EmptyPictureSize;
        var pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            // The integer division yields the row. Both coordinates run from -0.5 to just below
            // 0.5, with 0 in the middle.
            Vector2 position = new Vector2(i % size, i / size) / size - new Vector2(0.5f);
            Color night = Color.Mix(Color.Hex("1A1538"), Color.Hex("3A2A68"), Numbers.Clamp01(0.5f + position.Y - position.X));
            float fromPlanet = Vector2.Distance(position, new Vector2(0.06f, -0.02f)) - 0.2f;
            // A second, shifted circle decides the lighting. The planet's middle is 0.1 from that
            // circle's middle and so is lit, but the planet's edge at (0.18, -0.18) is 0.3 away,
            // beyond 0.23, which leaves a dark crescent there.
            bool isLit = Vector2.Distance(position, new Vector2(0, 0.06f)) < 0.23f;
            // Multiplying by the size converts the distance to pixels, so the outline blends over
            // one pixel: 0.5 on the edge, 1 from half a pixel inside, 0 from half a pixel outside.
            float edge = Numbers.Clamp01(0.5f - fromPlanet * size);
            Color color = Color.Mix(night, Color.Hex(isLit ? "8C7FD0" : "5F529C"), edge);
            pixels[4 * i] = (byte)(255 * color.R);
            pixels[4 * i + 1] = (byte)(255 * color.G);
            pixels[4 * i + 2] = (byte)(255 * color.B);
            pixels[4 * i + 3] = (byte)255;
        }
        return pixels;
    }
}
