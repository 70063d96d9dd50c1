namespace Tessaroon;

/// <summary>
/// Creates the background in the colours of a palette, from the scene plan "palette". A separate camera draws it in shades of
/// grey, and the palette replaces each shade with a colour.
/// </summary>
public sealed class PaletteTemplate
{
    private const int ShadeCount = 64;
    /// <summary>Draws the background in front of those of the other cameras, but behind the path.</summary>
    private const float CameraDepth = -1.5f;
    private const float RingDegPerSecond = 14, HaloDegPerSecond = 5;
    private static readonly Vector2 cloudArea = new(26, 16);

    [Part] private Transform planet = null!;
    [Part] private Transform ringOuter = null!, ringInner = null!, haloOuter = null!, haloMiddle = null!, haloInner = null!;
    [Part] private List<Transform> jelly = null!;

    /// <param name="palettes">The colours of each palette, from the one for black to the one for white.</param>
    public static PaletteBG_controller Make(params Color[][] palettes)
    {
        SceneObject holder = ScenePlan.Load("palette").Object;
        new PaletteTemplate().SetUpParts(holder);
        return ApplyPalette(holder, holder, palettes);
    }

    /// <summary>Draws an object and its children with a separate camera, in the colours of the first palette.</summary>
    /// <param name="greyObject">The object to draw, in shades of grey.</param>
    /// <param name="holder">The object that gets the component for changing the palette.</param>
    /// <param name="palettes">The colours of each palette, from the one for black to the one for white.</param>
    public static PaletteBG_controller ApplyPalette(SceneObject greyObject, SceneObject holder, params Color[][] palettes)
    {
        foreach (Transform part in greyObject.GetAllInChildren<Transform>(includeInactive: true)) part.Object.Layer = Layers.Palette;

        var camera = new SceneObject("Palette Camera").Add<Camera>();
        camera.LayerMask = Layers.Mask(Layers.Palette);
        camera.Depth = CameraDepth;
        camera.Clear = ClearMode.Color;
        var background = (PaletteBG_controller)holder.Add(
            new PaletteBG_controller { paletteCam = camera, palettes = [.. palettes.Select(MakeGradientTexture)] });
        camera.Add<PaletteFilter>().palette = background.palettes[0];
        return background;
    }

    private void SetUpParts(SceneObject holder)
    {
        holder.Get<ScenePlan>()!.AssignParts(this);
        planet.Object.Add(new PalettePlanet
        {
            outerRing = ringOuter, innerRing = ringInner, outerHalo = haloOuter, middleHalo = haloMiddle, innerHalo = haloInner,
            ringRotationSpeed = RingDegPerSecond, haloRotationSpeed = HaloDegPerSecond,
        });
        // Where halos overlap each other or the clouds, they get brighter, and the palette gives them its lighter colours.
        foreach (Transform halo in (ReadOnlySpan<Transform>)[haloOuter, haloMiddle, haloInner])
            halo.Object.Add(new PaletteShaderHelper { additiveBlend = true });
        for (int i = 0; i < jelly.Count; i++)
            jelly[i].Object.Add(new PaletteJelly { jellySprite = i % 3, startAngle = 12 * (i - 1), floatAmp = 0.25f });
        holder.Add(new PaletteNebula
        {
            nebulaBack = AddCloud(holder, 3, 0.22f, -3), nebulaMid = AddCloud(holder, 5, 0.16f, -2),
            nebulaFront = AddCloud(holder, 4, 0.12f, 20),
            backScrollSpeed = new Vector2(-0.8f, 0), frontScrollSpeed = new Vector2(-2, 0.4f),
        });
    }

    private static SpriteRenderer AddCloud(SceneObject holder, float noiseCells, float brightness, int order)
    {
        var cloud = new SceneObject("Cloud", holder.Transform).Add<SpriteRenderer>();
        cloud.Sprite = WhiteSquare.Sprite;
        cloud.SharedMaterial = new Material("Scenery/Nebula");
        cloud.Material.SetFloat("_Cells", noiseCells);
        cloud.Color = Color.White.WithAlpha(brightness);
        cloud.Fill = SpriteFill.Stretched;
        cloud.Size = cloudArea;
        cloud.SortingOrder = order;
        return cloud;
    }

    private static Texture MakeGradientTexture(Color[] colors) => new(ShadeCount, 1, () =>
    {
        var pixels = new byte[4 * ShadeCount];
        for (int i = 0; i < ShadeCount; i++)
        {
            float position = (float)i / (ShadeCount - 1) * (colors.Length - 1);
            int from = Math.Min((int)position, colors.Length - 2);
            Color color = Color.Mix(colors[from], colors[from + 1], position - from);
            pixels[4 * i] = (byte)(color.R * 255);
            pixels[4 * i + 1] = (byte)(color.G * 255);
            pixels[4 * i + 2] = (byte)(color.B * 255);
            pixels[4 * i + 3] = 255;
        }
        return pixels;
    }, "Palette");
}
