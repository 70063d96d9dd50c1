namespace Tessaroon;

/// <summary>The colours of a planet's parts.</summary>
public partial class PlanetRenderer
{
    private const float RingAlpha = 0.4f;

    /// <summary>A tail is one light, so its parts fade alike.</summary>
    private static readonly MinMaxGradient fadingLight = new(Fading(1, 0.55f));
    /// <summary>Particles darken and fade, each on its own course between a clearer and a fuller one.</summary>
    private static readonly MinMaxGradient darkening = new(Fading(1, 0.4f), Fading(0.6f, 0.6f));

    /// <summary>The colours cycle through all hues.</summary>
    public bool rainbow;

    public static float rainbowHue => (float)(Time.RealNow / 5 % 1);

    /// <summary>What the strip of a hold is filled with.</summary>
    internal Color HoldColor =>
        planetGold is { IsActive: true } ? scrMisc.PlayerColorToRealColor(goldColor)
        : planetOverseer is { IsActive: true } ? scrMisc.PlayerColorToRealColor(overseerColor)
        : coreParticles.StartColor.Color;

    public Color GetPlanetColor() => sprite.color;
    public Color GetTailColor() => tailParticles.StartColor.Color;
    public void SetRainbow(bool enabled) => rainbow = enabled;

    public void SetRingColor(Color color) => ring.Color = color.WithAlpha(color.A * RingAlpha);
    public void SetFaceColor(Color color) => faceSprite.Color = color;

    public void SetCoreColor(Color color)
    {
        glow.Color = color.WithAlpha(color.A * glow.Color.A);
        SetParticleSystemColor(coreParticles, color);
    }

    public void SetPlanetColor(Color color)
    {
        rainbow = false;
        Colour(color);
    }

    public void SetTailColor(Color color)
    {
        SetParticleSystemColor(tailParticles, color);
        tailParticles.ColorOverLife = fadingLight;
        SetExplosionColor(color, Color.Clear);
    }

    internal static void SetParticleSystemColor(ParticleSystem system, Color color)
    {
        system.StartColor = color;
        system.ColorOverLife = darkening;
    }

    /// <summary>Half of the sparks take the second colour, if there is one.</summary>
    public void SetExplosionColor(Color color1, Color color2)
    {
        Color other = color2.IsNear(Color.Clear) ? color1 : color2;
        deathExplosion.StartColor = new MinMaxGradient(color1, other);
    }

    private void Colour(Color color)
    {
        sprite.color = color;
        SetRingColor(color);
        SetCoreColor(color);
        SetFaceColor(color);
    }

    private void ShowRainbow()
    {
        Color color = Color.FromHsv(rainbowHue, 1, 1);
        Colour(color);
        SetTailColor(color);
    }

    private static Gradient Fading(float brightness, float alpha)
    {
        var gradient = new Gradient();
        Color from = new(brightness, brightness, brightness);
        gradient.SetKeys([new(from, 0), new(from * 0.6f, 1)], [new(alpha, 0), new(0, 1)]);
        return gradient;
    }
}
