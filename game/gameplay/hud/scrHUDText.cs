namespace Tessaroon;

/// <summary>Hides a text with the rest of the display and gives it the colours of the level.</summary>
public sealed class scrHUDText : Component
{
    public bool isTitle;
    public bool changeColor = true;
    public Graphic gui = null!;
    /// <summary>The text, where it casts a shadow.</summary>
    public Text? shadow;
}
