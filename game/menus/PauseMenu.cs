namespace Tessaroon;

/// <summary>What covers the game while it is paused: for now a plain overlay.</summary>
public sealed class PauseMenu : QuorBase
{
    public SettingsMenu settingsMenu = null!;
    /// <summary>Shown and hidden as a whole.</summary>
    public SceneObject? overlay;

    public void Show(bool goToSettings = false) => overlay.OrNull()?.SetActive(true);

    public void Hide()
    {
        overlay.OrNull()?.SetActive(false);
        Persistence.Save(true);
    }
}
