namespace Tessaroon;

// Operations that other parts of the editor already call. Each moves to the file of its task as it is built; this file goes
// with the last one.
public sealed partial class scnEditor
{
    // Mouse
    private void CloseFloatingPanels() { }

    public Color vfxIconColor = Palette.Coral;

    // Keys
    private static bool IsEditingText => TextField.IsAnyEdited || TextField.WasAnyEdited || PropertiesPanel.HasKeyboard;

    // The events bar and the help bubble
    public void ShowPropertyHelp(
        bool show, Transform? location = null, string text = "", string buttonText = "", string buttonURL = "") { }

    // Finding tiles
    public void SelectBookmark(int bookmarkIndex, bool selectRelative) { }
    public void SelectBookmarkOrFloor() { }
    public void ToggleFindFloorPanel() { }
    public void ToggleFindCommentPanel() { }
    public int[] SearchByComment(string text) => [];
    /// <summary>The status line of the find-tile panel.</summary>
    public void SelectFloorInfo(List<scrFloor>? floors) { }

    // Panels
    public void CloseAllPanels(SceneObject? excludedPanel = null) { }
    public void ShowShortcutsPanel(bool show) { }
    public void ToggleShortcutsPanel() { }
    public void ShowPreferences() { }
    public void HidePreferences() { }
    public void ShowParticleEditor(LevelEvent targetEvent) { }
    public void HideParticleEditor() { }

    // Files
    public void ShowExportWindow() { }
    public void ExportLevel() { }
    public void StartLevelDownload() { }
    /// <summary>An mp3 file that was chosen as the song, which must become an ogg file first.</summary>
    public string songToConvert = "";

}
