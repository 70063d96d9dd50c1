namespace Tessaroon;

// Operations that other parts of the editor already call. Each moves to the file of its task as it is built; this file goes
// with the last one.
public sealed partial class scnEditor
{
    public Color vfxIconColor = Palette.Coral;

    private static bool IsEditingText => TextField.IsAnyEdited || TextField.WasAnyEdited || PropertiesPanel.HasKeyboard;

    public void ShowParticleEditor(LevelEvent targetEvent) { }
    public void HideParticleEditor() { }
    public void ShowExportWindow() { }
    public void ExportLevel() { }
    public void StartLevelDownload() { }
    /// <summary>An mp3 file that was chosen as the song, which must become an ogg file first.</summary>
    public string songToConvert = "";

}
