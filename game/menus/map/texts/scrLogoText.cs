namespace Tessaroon;

/// <summary>The game's title, in two halves that have the colours of the player's planets.</summary>
public sealed class scrLogoText : QuorBase
{
    /// <summary>Factor for the saturation of the planets' colours: letters are paler.</summary>
    private const float SaturationFactor = 0.6f;

    /// <summary>The title for the current language.</summary>
    public static scrLogoText? instance { get; private set; }

    public Image firstImage = null!, firstLight = null!, secondImage = null!, secondLight = null!, middleImage = null!;
    public bool logoIsChinese;
    public Color firstColor, secondColor;

    public override void OnCreate()
    {
        if (logoIsChinese == QelString.isChinese) instance = this;
        UpdateColors();
    }

    public override void LateUpdate()
    {
        if (firstColor.IsNear(PlanetRenderer.rainbowColor)) ColorLogo(firstColor, isRed: true);
        if (secondColor.IsNear(PlanetRenderer.rainbowColor)) ColorLogo(secondColor, isRed: false);
    }

    public void UpdateColors()
    {
        LoadLogoColor(isRed: false);
        LoadLogoColor(isRed: true);
        ColorLogo(secondColor, isRed: false);
        ColorLogo(firstColor, isRed: true);
    }

    public void Enable(bool enabled)
    {
        foreach (Image image in (ReadOnlySpan<Image>)[middleImage, secondLight, secondImage, firstLight, firstImage])
            image.Enabled = enabled;
    }

    public void LoadLogoColor(bool isRed)
    {
        Color saved = Persistence.GetPlayerColor(isRed);
        // Keep the value that stands for a rainbow, whose colour changes in every frame.
        Color shown = saved.IsNear(PlanetRenderer.rainbowColor) ? saved : PlanetRenderer.ShownColor(saved);
        if (isRed) firstColor = shown;
        else secondColor = shown;
    }

    public void ColorLogo(Color col, bool isRed)
    {
        (float hue, float saturation, float value) = col.ToHsv();
        Color color = col.IsNear(PlanetRenderer.rainbowColor)
            ? Color.FromHsv(PlanetRenderer.rainbowHue, SaturationFactor, 1)
            : Color.FromHsv(hue, saturation * SaturationFactor, value);
        (Image image, Image light) = isRed ? (firstImage, firstLight) : (secondImage, secondLight);
        image.Color = color.WithAlpha(image.Color.A);
        light.Color = color.WithAlpha(light.Color.A);
    }
}
