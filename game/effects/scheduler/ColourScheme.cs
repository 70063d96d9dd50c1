namespace Tessaroon;

/// <summary>The colours that go together in one world.</summary>
public sealed class ColourScheme
{
    public Color colourBg = Color.Black;
    public Color colourText = Color.White;
    public Color colourTextShadow = Color.Black.WithAlpha(0.5f);
    public Color colourBarsIdle = Color.Clear;
    public Color colourBarsHit = Color.White;
    public Color colourBarsMiss = Color.Hex("FF3B3B");
}
