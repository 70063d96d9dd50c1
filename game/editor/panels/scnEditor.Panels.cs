namespace Tessaroon;

/// <summary>Opens and closes the panels that lie over the level, one at a time.</summary>
public sealed partial class scnEditor
{
    private InspectorPanel[] inspectorsBeforeHelp = [];

    private bool IsPanelOpen => topBar.IsFilePanelOpen || Array.Exists(SidePanels, static panel => panel.IsOpen);

    private void CloseAllPanels() => CloseAllPanelsExcept(null);

    public void ShowFileActionsPanel(bool show) => topBar.ShowFilePanel(show);
    public void ToggleFileActionsPanel() => topBar.ShowFilePanel(!topBar.IsFilePanelOpen);

    public void ToggleShortcutsPanel() => ShowShortcutsPanel(!shortcutsPanel.Side.IsOpen);

    /// <summary>Shows or hides the list of shortcuts. Inspectors closed to make room for it are reopened afterwards.</summary>
    public void ShowShortcutsPanel(bool show)
    {
        if (show == shortcutsPanel.Side.IsOpen) return;
        if (show)
        {
            CloseAllPanelsExcept(shortcutsPanel.Side);
            ShowEventPicker(false);
            inspectorsBeforeHelp = [.. new[] { settingsPanel, levelEventsPanel }.Where(static panel => panel.showInspector)];
            CloseAllInspectors();
            shortcutsPanel.ShowTab(0);
        }
        else
        {
            // By now, several tiles may be selected, or none. Then there are no events to show.
            bool hasEvents = SelectionIsSingle() || !SelectionDecorationIsEmpty();
            foreach (InspectorPanel panel in inspectorsBeforeHelp)
                if (hasEvents || !panel.floorPanel) panel.ShowInspector(true);
            ShowEventPicker(true);
        }
        shortcutsPanel.Side.Show(show);
    }

    public void ToggleFindFloorPanel()
    {
        bool show = !findPanels.FloorPanel.IsOpen;
        CloseAllPanelsExcept(findPanels.FloorPanel);
        findPanels.ShowFloorPanel(show);
    }

    public void ToggleFindCommentPanel()
    {
        SidePanel panel = findPanels.Comments.Side;
        CloseAllPanelsExcept(panel);
        if (panel.IsOpen) panel.Show(false);
        else findPanels.Comments.Open();
    }

    public void ToggleFindEventPanel()
    {
        SidePanel panel = findPanels.Events.Side;
        CloseAllPanelsExcept(panel);
        if (panel.IsOpen) panel.Show(false);
        else findPanels.Events.Open();
    }

    public void ShowPreferences()
    {
        CloseAllPanels();
        prefsMenu.Show();
    }

    public void HidePreferences() => prefsMenu.Hide();

    public void ShowParticleEditor(LevelEvent targetEvent)
    {
        ShowFileActionsPanel(false);
        particleEditor.Show(targetEvent);
    }

    public void HideParticleEditor() => particleEditor.Hide();

    public void LockPathEditing(bool locked)
    {
        lockPathEditing = locked;
        topBar.ShowLock(locked);
    }

    /// <summary>Explains a property beside its row, until the next key or click.</summary>
    public void ShowPropertyHelp(
        bool show, RectTransform? location = null, string text = "", string buttonText = "", string buttonURL = "")
    {
        if (show && location != null) propertyHelp.Show(location, text, buttonText, buttonURL);
        else propertyHelp.Hide();
    }

    /// <summary>
    /// Called when the left mouse button is pressed. Closes the file menu and the side panels, unless the pointer is over them.
    /// </summary>
    private void ClosePanelsNotUnderPointer()
    {
        if (!topBar.IsPointerOverFiles) ShowFileActionsPanel(false);
        foreach (SidePanel panel in SidePanels)
            if (!panel.IsUnderPointer) Close(panel);
    }

    private SidePanel[] SidePanels => [shortcutsPanel.Side, findPanels.FloorPanel, findPanels.Comments.Side, findPanels.Events.Side];

    private void CloseAllPanelsExcept(SidePanel? kept)
    {
        ShowFileActionsPanel(false);
        foreach (SidePanel panel in SidePanels)
            if (panel != kept) Close(panel);
    }

    private void Close(SidePanel panel)
    {
        if (panel == shortcutsPanel.Side) ShowShortcutsPanel(false);
        else panel.Show(false);
    }
}
