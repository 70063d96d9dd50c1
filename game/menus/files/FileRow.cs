namespace Tessaroon;

/// <summary>A folder or a file in the list of <see cref="FileList"/>.</summary>
internal sealed class FileRow : Component
{
    private const float IconSize = 20;

    private Button button = null!;
    private Text text = null!;
    private Image folder = null!;

    public static RectTransform Make(Transform parent)
    {
        RectTransform row = SceneObject.Rect("Row", parent).RectTransform;
        Image plate = Widgets.Plate(row, Color.White, KitLook.Corner);
        var button = row.Add<Button>();
        (button.Graphic, button.TakesFocus) = (plate, false);
        RectTransform icon = Widgets.Area(row, "Folder", new Vector2(0, 0.5f), new Vector2(KitLook.Inset, 0), new Vector2(IconSize));
        Text text = KitLook.Writing(row, "Name", TextAlign.Left, KitLook.TextSize, 2 * KitLook.Inset + IconSize);
        text.ReadsTags = false;
        row.Object.Add(new FileRow { button = button, text = text, folder = Widgets.Icon(icon, "editor/folder", Palette.Dim) });
        return row;
    }

    public void Show(FolderEntry entry, bool isMarked, Action press)
    {
        text.ShowWhatFits(entry.Name, keepsEnd: true);
        folder.Enabled = entry.IsFolder;
        button.Colors = isMarked ? KitLook.Offered with { Normal = Palette.Line } : KitLook.Offered;
        button.RemoveAllHandlers();
        button.Clicked += press;
    }
}
