namespace Tessaroon;

/// <summary>Begins to pack the level for others.</summary>
public sealed class PropertyControl_Export : PropertyControl
{
    public Button exportButton = null!;

    public override void Setup()
    {
        exportButton = Widgets.TextButton(Area, QelString.Get("editor.export"));
        exportButton.Clicked += static () => editor.ShowExportWindow();
        selectables.Add(exportButton);
    }

    public override void Show(LevelEvent evnt) { }
}
