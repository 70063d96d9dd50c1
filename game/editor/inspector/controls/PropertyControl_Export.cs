namespace Tessaroon;

/// <summary>A button that opens the window for exporting the level.</summary>
public sealed class PropertyControl_Export : PropertyControl
{
    private const float IconSize = 20;

    public Button exportButton = null!;

    public override void Setup()
    {
        exportButton = Widgets.TextButton(Area, QelString.Get("editor.export"));
        RectTransform textArea = exportButton.Label!.Object.RectTransform;
        textArea.OffsetMin += new Vector2(IconSize, 0);
        float iconX = -exportButton.Label.Object.Get<Text>()!.PreferredSize.X / 2;
        RectTransform iconArea =
            Widgets.Area(Area, "Share", new Vector2(0.5f), new Vector2(iconX, 0), new Vector2(IconSize));
        Widgets.Icon(iconArea, "editor/inspector/share", Color.White);
        exportButton.Clicked += Export;
        selectables.Add(exportButton);
    }

    /// <summary>Loads the list of artists, which says whose music may be used, before opening the window.</summary>
    private void Export()
    {
        exportButton.SetText(QelString.Get("status.loading"));
        editor.webServices.LoadAllArtists(() =>
        {
            exportButton.SetText(QelString.Get("editor.export"));
            editor.ShowExportWindow();
        });
    }

    public override void Show(LevelEvent evnt) { }
}
