namespace Tessaroon;

/// <summary>Anything on the pause screen that can have the focus.</summary>
public abstract class GeneralPauseButton : QuorBase
{
    /// <summary>Its place in the row.</summary>
    public int index;
    /// <summary>The body, around which the planets circle.</summary>
    public RectTransform rectangleRT = null!;
    public RectTransform rectTransform = null!;

    public PauseMenu pauseMenu => controller.pauseMenu!;

    public abstract void SetFocus(bool focus);

    /// <summary>A click, or the key that stands for one.</summary>
    public abstract void Select();
}
