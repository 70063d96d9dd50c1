namespace Tessaroon;

/// <summary>Opens the pause menu over a picture of the game. The picture comes with the full menu.</summary>
public sealed class TakeScreenshot : QuorBase
{
    public void ShowPauseMenu(bool goToSettings = false) => controller.pauseMenu.OrNull()?.Show(goToSettings);
}
