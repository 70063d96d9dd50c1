namespace Tessaroon;

/// <summary>Anything on the pause screen that can have the focus.</summary>
public abstract class GeneralPauseButton : QuorBase
{
    /// <summary>Index in the row of buttons; in the settings, among the tabs or the rows of a tab.</summary>
    public int index;
    /// <summary>The area that the planets usually circle while the button has the focus.</summary>
    public RectTransform rectangleRT = null!;
    public RectTransform rectTransform = null!;

    public PauseMenu pauseMenu => controller.pauseMenu!;

    public abstract void SetFocus(bool focus);

    /// <summary>Activates the button, like a click.</summary>
    public abstract void Select();
}
