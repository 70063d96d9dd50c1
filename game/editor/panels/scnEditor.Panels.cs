namespace Tessaroon;

/// <summary>Opens and closes the panels that lie over the level.</summary>
public sealed partial class scnEditor
{
    public void ShowFileActionsPanel(bool show) => topBar.ShowFilePanel(show);
    public void ToggleFileActionsPanel() => topBar.ShowFilePanel(!topBar.IsFilePanelOpen);

    public void LockPathEditing(bool locked)
    {
        lockPathEditing = locked;
        topBar.ShowLock(locked);
    }
}
