namespace Tessaroon;

/// <summary>Shows an image during one phase of a built-in menu level.</summary>
public sealed class scrImageFader : QuorBase
{
    public int activephase;
    public Color oricolor;
    public Image image = null!;
    public bool fadeToggle = true;
}
