namespace Tessaroon;

/// <summary>What covers the game while it is paused: for now a plain panel over the dimmed level.</summary>
public sealed class PauseMenu : QuorBase
{
    public SettingsMenu? settingsMenu;
    /// <summary>Shown and hidden as a whole.</summary>
    public SceneObject? overlay;

    public bool IsShown => overlay.OrNull() is { IsActive: true };

    public void Show(bool goToSettings = false) => overlay.OrNull()?.SetActive(true);

    public void Hide()
    {
        overlay.OrNull()?.SetActive(false);
        Persistence.Save(true);
    }

    /// <summary>The controller sleeps in a pause, so the way back is here.</summary>
    public override void Update()
    {
        if (IsShown && controller.paused && !controller.toggledPausedThisFrame && QelInput.cancelPress) Resume();
    }

    public void Resume()
    {
        if (controller.paused) controller.TogglePauseGame();
    }

    public void Restart()
    {
        Resume();
        if (!customLevel.Exists())
        {
            controller.Restart(fromBeginning: true);
            return;
        }
        controller.RestartProgress();
        controller.StartRoutine(controller.ResetCustomLevel(isRestart: true));
    }

    /// <summary>From levels to where they are chosen, and from there out of the game.</summary>
    public void Quit()
    {
        if (isLevelSelect || !Scenes.IsRegistered(GCNS.sceneLevelSelect))
        {
            Application.Quit();
            return;
        }
        Resume();
        controller.QuitToMainMenu();
    }
}
