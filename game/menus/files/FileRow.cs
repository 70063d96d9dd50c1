/*
 * Shows one entry of the file list. Make builds the controls and stores them in the component, so
 * it has to come before Show, which can then refill the same row for another entry or selection
 * state.
 */
namespace Tessaroon;

/// <summary>A folder or a file in the list of <see cref="FileList"/>.</summary>
internal sealed class FileRow : Component
{
    private const float IconSize = 20;

    private Button button = null!;
    private Text text = null!;
    private Image folderIcon = null!;

    public static RectTransform Make(Transform parent)
    {
        RectTransform row = SceneObject.MakeRect("Row", parent).RectTransform;
        Image plate = Widgets.Plate(row, Color.White, KitStyle.CornerRadius);
        var button = row.Add<Button>();
        (button.Graphic, button.TakesFocus) = (plate, false);
        RectTransform icon = Widgets.Area(row, "Folder", new Vector2(0, 0.5f), new Vector2(KitStyle.Inset, 0), new Vector2(IconSize));
        // The left inset leaves room for the icon even when it is hidden, so file and folder names
        // line up.
        Text text = KitStyle.ControlText(row, "Name", TextAlign.Left, KitStyle.TextSize, 2 * KitStyle.Inset + IconSize);
        text.ReadsTags = false;
        row.Object.Add(new FileRow { button = button, text = text, folderIcon = Widgets.Icon(icon, "editor/folder", Palette.Dim) });
        return row;
    }

    public void Show(FolderEntry entry, bool isSelected, Action onClick)
    {
        text.ShowTruncated(entry.Name, keepsEnd: true);
        folderIcon.Enabled = entry.IsFolder;
        button.Colors = isSelected ? KitStyle.FlatButtonColors with { Normal = Palette.Line } : KitStyle.FlatButtonColors;
        // Without this, a refilled row would also run the click handlers of the entries it showed
        // before.
        button.RemoveAllHandlers();
        button.Clicked += onClick;
    }
}
