namespace Tessaroon;

/// <summary>
/// The list of folders and files in <see cref="FileWindow"/>. For keyboard and game pad, it is a single control: arrows move the
/// selection, and Return opens the selected entry, like a second click.
/// </summary>
internal sealed class FileList : Control
{
    private VirtualList rows = null!;
    private IReadOnlyList<FolderEntry> entries = [];
    private int selectedIndex = -1;

    public event Action<FolderEntry>? SelectionChanged, Opened;

    /// <summary>Name of the selected file; null if there is none.</summary>
    public string? SelectedFile => selectedIndex >= 0 && !entries[selectedIndex].IsFolder ? entries[selectedIndex].Name : null;

    public static FileList Make(RectTransform area)
    {
        Image plate = Widgets.Plate(area, Color.White, KitStyle.CornerRadius);
        ControlColors colors = Widgets.ButtonColors with { Highlighted = Palette.Field, Pressed = Palette.Field };
        var list = (FileList)area.Object.Add(new FileList { Graphic = plate, Colors = colors });
        // Leave room for the border that shows the focus.
        SmoothScrollRect scroll = SmoothScrollRect.Make(Widgets.StretchedArea(area, "Rows", KitStyle.BorderWidth));
        list.rows = (VirtualList)scroll.scrollRect.Content.Object.Add(
            new VirtualList { View = scroll.scrollRect, CreateRow = static parent => FileRow.Make(parent), FillRow = list.FillRow });
        return list;
    }

    public void Show(IReadOnlyList<FolderEntry> content)
    {
        (entries, selectedIndex) = (content, -1);
        rows.Count = entries.Count;
    }

    /// <summary>Moves the selection. False if the list ends there.</summary>
    public bool MoveSelection(int step)
    {
        int next = selectedIndex + step;
        if (next < 0 || next >= entries.Count) return false;
        Select(next);
        rows.ScrollIntoView(next);
        return true;
    }

    public override void OnSubmit()
    {
        if (selectedIndex < 0) return;
        Opened?.Invoke(entries[selectedIndex]);
        // If a folder was opened, select its first entry.
        if (selectedIndex < 0) MoveSelection(1);
    }

    private void FillRow(RectTransform row, int index) =>
        row.Get<FileRow>()!.Show(entries[index], isSelected: index == selectedIndex, () => HandleClick(index));

    /// <summary>Opens a folder immediately, but a file only if it is already selected.</summary>
    private void HandleClick(int index)
    {
        // If the first click of a double click has opened a folder, the second one wasn't meant for the entry that is now under
        // the pointer.
        if (Interface.IsSecondClick && index != selectedIndex) return;
        if (entries[index].IsFolder || index == selectedIndex) Opened?.Invoke(entries[index]);
        else Select(index);
    }

    private void Select(int index)
    {
        selectedIndex = index;
        rows.Refresh();
        SelectionChanged?.Invoke(entries[index]);
    }
}
