namespace Tessaroon;

/// <summary>Shows how others will see the level in their lists, and asks whether to export it.</summary>
public static class ExportWindow
{
    private const float PictureHeight = 280;

    public static Popup Make(scnEditor editor)
    {
        // Create the thumbnail first: if its file can't be written, no window should open.
        Texture thumbnail = Pictures.Load(editor.MakeThumbnail([]));
        Popup popup = Popup.MakeColumn(editor.popups.Transform, "Export", 560);
        popup.AddText(editor.levelData.fullCaption, 22, Font.Bold, Color.White);
        if (DescribeExportedLevels(editor.customLevel.levelPath) is { } levels) popup.AddText(levels, 17, Font.SemiBold, Palette.Dim);
        var picture = popup.AddRow("Picture", PictureHeight).Add<Image>();
        (picture.Sprite, picture.KeepsAspect) = (new Sprite(thumbnail, pixelsPerUnit: 100), true);
        Button[] buttons = popup.AddButtons("editor.export", "editor.cancel");
        foreach (Button button in buttons) button.Clicked += popup.Hide;
        buttons[0].Clicked += editor.ExportLevel;
        popup.Closed += () => Tweens.Call(1, thumbnail.Destroy).OnRealTime();
        return popup;
    }

    /// <summary>Number and names of the exported levels; null for a single one that doesn't belong to a world.</summary>
    private static string? DescribeExportedLevels(string path)
    {
        string[] levels = NamesOf(LevelWorld.PathsOf(path));
        string main = Path.Combine(Path.GetDirectoryName(path)!, LevelFiles.MainFileName);
        if (levels.Length == 1 && !NamesOf(LevelWorld.PathsOf(main, excludeMain: true)).Contains(levels[0])) return null;
        // Use brackets, because in some languages the text with the number contains a colon.
        return $"{scnCLS.FormatLevelCount(levels.Length)} ({string.Join(", ", levels)})";
    }

    private static string[] NamesOf(string[] levels) =>
        Array.ConvertAll(levels, static level => QelUtils.SafeDisplayName(Path.GetFileNameWithoutExtension(level)));
}
