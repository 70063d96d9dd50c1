namespace Tessaroon;

/// <summary>
/// The list of folders and files in <see cref="FileWindow"/>. For keyboard and game pad, it is a single control: arrows move the
/// selection, and Return opens the selected entry, like a second click.
/// </summary>
internal sealed class FileList : Control
{
    private RowList rows = null!;
    private IReadOnlyList<FolderEntry> entries = [];
    private int marked = -1;

    public event Action<FolderEntry>? MarkMoved, Opened;

    /// <summary>Name of the selected file; null if there is none.</summary>
    public string? MarkedFile => marked >= 0 && !entries[marked].IsFolder ? entries[marked].Name : null;

    public static FileList Make(RectTransform area)
    {
        Image plate = Widgets.Plate(area, Color.White, KitLook.Corner);
        ControlColors colors = Widgets.ButtonColors with { Highlighted = Palette.Field, Pressed = Palette.Field };
        var list = (FileList)area.Object.Add(new FileList { Graphic = plate, Colors = colors });
        // Leave room for the border that shows the focus.
        SmoothScrollRect scroll = SmoothScrollRect.Make(Widgets.Filling(area, "Rows", KitLook.EdgeWidth));
        list.rows = (RowList)scroll.scrollRect.Content.Object.Add(
            new RowList { View = scroll.scrollRect, Make = static parent => FileRow.Make(parent), Fill = list.FillRow });
        return list;
    }

    public void Show(IReadOnlyList<FolderEntry> content)
    {
        (entries, marked) = (content, -1);
        rows.Count = entries.Count;
    }

    /// <summary>Moves the selection. False if the list ends there.</summary>
    public bool MoveMark(int step)
    {
        int next = marked + step;
        if (next < 0 || next >= entries.Count) return false;
        Mark(next);
        rows.Show(next);
        return true;
    }

    public override void OnSubmit()
    {
        if (marked < 0) return;
        Opened?.Invoke(entries[marked]);
        // If a folder was opened, select its first entry.
        if (marked < 0) MoveMark(1);
    }

    private void FillRow(RectTransform row, int index) =>
        row.Get<FileRow>()!.Show(entries[index], isMarked: index == marked, () => Press(index));

    /// <summary>Opens a folder immediately, but a file only if it is already selected.</summary>
    private void Press(int index)
    {
        // If the first click of a double click has opened a folder, the second one wasn't meant for the entry that is now under
        // the pointer.
        if (Interface.IsSecondClick && index != marked) return;
        if (entries[index].IsFolder || index == marked) Opened?.Invoke(entries[index]);
        else Mark(index);
    }

    private void Mark(int index)
    {
        marked = index;
        rows.Refresh();
        MarkMoved?.Invoke(entries[index]);
    }
}
