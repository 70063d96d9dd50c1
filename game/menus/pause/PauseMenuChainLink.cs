namespace Tessaroon;

/// <summary>A link of a chain on the pause screen; the last ones of a world's chain carry its lanterns.</summary>
public sealed class PauseMenuChainLink : Component
{
    public RectTransform rectTransform = null!;
    public Image image = null!;
    public Image lantern = null!;
    public Image lanternLight = null!;
    public InterfaceGroup canvasGroup = null!;
}
