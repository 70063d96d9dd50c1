namespace Tessaroon;

/// <summary>Background layers that fade over each other, except in practice mode.</summary>
public abstract class SkyPiece : StoryPiece
{
    /// <summary>Larger than the screen.</summary>
    protected static readonly Vector2 SkySize = new(26, 17);
    private static readonly string[] colorProperties = ["_Top", "_High", "_Low", "_Bottom"];

    /// <param name="colors">From the top to the horizon, see <see cref="Tint"/>.</param>
    protected static SpriteRenderer AddSky(SceneObject target, string[] colors, float opacity = 0)
    {
        SpriteRenderer sky = WorldParts.Fill(target, SkySize, "Scenery/Dusk");
        Tint(sky, colors, 0);
        SetOpacity(sky, opacity);
        return sky;
    }

    protected static SpriteRenderer AddRays(SceneObject target, Color color, Vector2 origin, float count, float rayLength)
    {
        SpriteRenderer rays = WorldParts.Fill(target, SkySize, "Scenery/Rays");
        rays.Material.SetVector("_From", new Vector4(origin, 0, 0));
        rays.Material.SetFloat("_Count", count);
        rays.Material.SetFloat("_Reach", rayLength);
        rays.Color = color;
        SetOpacity(rays, 0);
        return rays;
    }

    /// <summary>Changes the colours of a sky: two, or three with one in the middle.</summary>
    protected static void Tint(SpriteRenderer sky, string[] colors, float seconds)
    {
        Color top = Color.Hex(colors[0]), bottom = Color.Hex(colors[^1]);
        Color middle = colors.Length > 2 ? Color.Hex(colors[1]) : Color.Mix(top, bottom, 0.5f);
        Color[] gradientColors = [top, Color.Mix(top, middle, 0.6f), Color.Mix(middle, bottom, 0.4f), bottom];
        for (int i = 0; i < gradientColors.Length; i++)
            if (seconds <= 0) sky.Material.SetColor(colorProperties[i], gradientColors[i]);
            else sky.Material.ColorTo(colorProperties[i], gradientColors[i], seconds, Ease.Linear);
    }

    /// <summary>Fades a layer, and ends its previous fade. Invisible layers are disabled.</summary>
    protected void FadeTo(SpriteRenderer layer, float opacity, float seconds, float waitSeconds = 0)
    {
        if (!level.HasFullScenery) return;
        Tweens.Kill(layer);
        if (seconds <= 0)
        {
            SetOpacity(layer, opacity);
            return;
        }
        layer.Enabled = true;
        layer.FadeTo(opacity, seconds, Ease.Linear).WithDelay(waitSeconds).OnComplete(() => layer.Enabled = opacity > 0);
    }

    protected void FadeTo(List<SpriteRenderer> layers, float opacity, float seconds)
    {
        foreach (SpriteRenderer layer in layers) FadeTo(layer, opacity, seconds);
    }

    protected static void SetOpacity(SpriteRenderer layer, float opacity)
    {
        layer.SetAlpha(opacity);
        layer.Enabled = opacity > 0;
    }
}
