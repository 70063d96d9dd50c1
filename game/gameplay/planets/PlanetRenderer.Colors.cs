/*
 * Colours one planet by pushing a single colour into its sprite, ring, glow, core particles and
 * face. A fixed colour comes in through SetPlanetColor and a cycling one through ShowRainbow; both
 * end in Colour. The tail and the death explosion share a separate colour, set by SetTailColor.
 */
namespace Tessaroon;

/// <summary>The colours of a planet's parts.</summary>
public partial class PlanetRenderer
{
    private const float RingAlpha = 0.4f;

    /// <summary>The colours cycle through all hues.</summary>
    public bool rainbow;

    /// <summary>
    /// One turn of the hues takes five seconds: at 12 s, 12 / 5 % 1 gives 0.4.
    /// </summary>
    public static float rainbowHue => (float)(Time.RealNow / 5 % 1);

    /// <summary>What the strip of a hold is filled with.</summary>
    internal Color HoldColor =>
        planetGold is { IsActive: true } ? scrMisc.PlayerColorToRealColor(goldColor)
        : planetOverseer is { IsActive: true } ? scrMisc.PlayerColorToRealColor(overseerColor)
        : coreParticles.StartColor.Color;

    public Color GetPlanetColor() => sprite.color;
    /// <summary>
    /// Gives the halved start colour that SetTailColor stored, so red set as 1 reads back as 0.5.
    /// </summary>
    public Color GetTailColor() => tailParticles.StartColor.Color;
    public void SetRainbow(bool enabled) => rainbow = enabled;

    public void SetRingColor(Color color) => ring.Color = color.WithAlpha(color.A * RingAlpha);
    public void SetFaceColor(Color color) => faceSprite.Color = color;

    public void SetCoreColor(Color color)
    {
        // Scales the glow's present alpha, so an opaque colour leaves its strength as it was.
        glow.Color = color.WithAlpha(color.A * glow.Color.A);
        coreParticles.StartColor = color;
        SetParticleSystemColor(coreParticles, color, color);
    }

    public void SetPlanetColor(Color color)
    {
        // Ends the cycling; the tail keeps its colour until SetTailColor is called.
        rainbow = false;
        Colour(color);
    }

    public void SetTailColor(Color color)
    {
        SetParticleSystemColor(tailParticles, color, new Color(color.R / 2, color.G / 2, color.B / 2, color.A));
        SetExplosionColor(color, Color.Clear);
    }

    /// <summary>Particles darken and fade, each between a clearer and a fuller course.</summary>
    public void SetParticleSystemColor(ParticleSystem system, Color baseColor, Color startColor)
    {
        // Alpha moves 40% of the way to opaque: 0.5 becomes 0.7.
        Color fuller = Darker(baseColor).WithAlpha(baseColor.A + 0.4f * (1 - baseColor.A));
        system.StartColor = startColor;
        system.ColorOverLife = new MinMaxGradient(Fading(baseColor, 0.4f), Fading(fuller, 0.6f));
    }

    /// <summary>Half of the sparks take the second colour, if there is one.</summary>
    public void SetExplosionColor(Color color1, Color color2)
    {
        // A clear second colour means none, so both ends become color1.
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
        // Goes through Colour because SetPlanetColor would switch rainbow off.
        Colour(color);
        SetTailColor(color);
    }

    private static Color Darker(Color color) => new(0.6f * color.R, 0.6f * color.G, 0.6f * color.B, color.A);

    private static Gradient Fading(Color from, float alpha)
    {
        var gradient = new Gradient();
        gradient.SetKeys([new(from, 0), new(Darker(from), 1)], [new(alpha, 0), new(0, 1)]);
        return gradient;
    }
}
