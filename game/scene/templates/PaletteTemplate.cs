namespace Tessaroon;

/// <summary>
/// Creates the background in the colours of a palette, from the scene plan "palette". A separate camera draws it in shades of
/// grey, and the palette replaces each shade with a colour.
/// </summary>
public sealed class PaletteTemplate
{
    private const int Shades = 64;
    /// <summary>Draws the background in front of those of the other cameras, but behind the path.</summary>
    private const float CameraDepth = -1.5f;
    private const float RingSpeedDeg = 14, HaloSpeedDeg = 5;
    private static readonly Vector2 cloudArea = new(26, 16);

    [Part] private Transform planet = null!;
    [Part] private Transform ringOuter = null!, ringInner = null!, haloOuter = null!, haloMiddle = null!, haloInner = null!;
    [Part] private List<Transform> jelly = null!;

    /// <param name="palettes">The colours of each palette, from the one for black to the one for white.</param>
    public static PaletteBG_controller Make(params Color[][] palettes)
    {
        SceneObject holder = ScenePlan.Load("palette").Object;
        new PaletteTemplate().Fill(holder);
        return Paint(holder, holder, palettes);
    }

    /// <summary>Draws an object and its children with a separate camera, in the colours of the first palette.</summary>
    /// <param name="greys">The object to draw, in shades of grey.</param>
    /// <param name="holder">The object that gets the component for changing the palette.</param>
    /// <param name="palettes">The colours of each palette, from the one for black to the one for white.</param>
    public static PaletteBG_controller Paint(SceneObject greys, SceneObject holder, params Color[][] palettes)
    {
        foreach (Transform part in greys.GetAllInChildren<Transform>(includeInactive: true)) part.Object.Layer = Layers.Palette;

        var camera = new SceneObject("Palette Camera").Add<Camera>();
        camera.LayerMask = Layers.Mask(Layers.Palette);
        camera.Depth = CameraDepth;
        camera.Clear = ClearMode.Color;
        var background = (PaletteBG_controller)holder.Add(
            new PaletteBG_controller { paletteCam = camera, palettes = [.. palettes.Select(Mix)] });
        camera.Add<PaletteFilter>().palette = background.palettes[0];
        return background;
    }

    private void Fill(SceneObject holder)
    {
        holder.Get<ScenePlan>()!.Give(this);
        planet.Object.Add(new PalettePlanet
        {
            outerRing = ringOuter, innerRing = ringInner, outerHalo = haloOuter, middleHalo = haloMiddle, innerHalo = haloInner,
            ringRotationSpeed = RingSpeedDeg, haloRotationSpeed = HaloSpeedDeg,
        });
        // Where halos overlap each other or the clouds, they get brighter, and the palette gives them its lighter colours.
        foreach (Transform halo in (ReadOnlySpan<Transform>)[haloOuter, haloMiddle, haloInner])
            halo.Object.Add(new PaletteShaderHelper { additiveBlend = true });
        for (int i = 0; i < jelly.Count; i++)
            jelly[i].Object.Add(new PaletteJelly { jellySprite = i % 3, startAngle = 12 * (i - 1), floatAmp = 0.25f });
        holder.Add(new PaletteNebula
        {
            nebulaBack = Cloud(holder, 3, 0.22f, -3), nebulaMid = Cloud(holder, 5, 0.16f, -2),
            nebulaFront = Cloud(holder, 4, 0.12f, 20),
            backScrollSpeed = new Vector2(-0.8f, 0), frontScrollSpeed = new Vector2(-2, 0.4f),
        });
    }

    private static SpriteRenderer Cloud(SceneObject holder, float cells, float brightness, int order)
    {
        var cloud = new SceneObject("Cloud", holder.Transform).Add<SpriteRenderer>();
        cloud.Sprite = Blank.Sprite;
        cloud.SharedMaterial = new Material("Scenery/Nebula");
        cloud.Material.SetFloat("_Cells", cells);
        cloud.Color = Color.White.WithAlpha(brightness);
        cloud.Fill = SpriteFill.Stretched;
        cloud.Size = cloudArea;
        cloud.SortingOrder = order;
        return cloud;
    }

    private static Texture Mix(Color[] colors) => new(Shades, 1, () =>
    {
        var pixels = new byte[4 * Shades];
        for (int i = 0; i < Shades; i++)
        {
            float at = (float)i / (Shades - 1) * (colors.Length - 1);
            int from = Math.Min((int)at, colors.Length - 2);
            Color color = Color.Mix(colors[from], colors[from + 1], at - from);
            (pixels[4 * i], pixels[4 * i + 1], pixels[4 * i + 2], pixels[4 * i + 3]) =
                ((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255);
        }
        return pixels;
    }, "Palette");
}
