namespace Tessaroon;

/// <summary>
/// The folders and files of <see cref="FileWindow"/>. To keys and game pads it is one control: arrows move the mark, and Return
/// opens what is marked, like a second press.
/// </summary>
internal sealed class FileList : Control
{
    private RowList rows = null!;
    private IReadOnlyList<FolderEntry> entries = [];
    private int marked = -1;

    public event Action<FolderEntry>? MarkMoved, Opened;

    /// <summary>The name of the file that is marked.</summary>
    public string? MarkedFile => marked >= 0 && !entries[marked].IsFolder ? entries[marked].Name : null;

    public static FileList Make(RectTransform area)
    {
        Image plate = Widgets.Plate(area, Color.White, KitLook.Corner);
        ControlColors colors = Widgets.ButtonColors with { Highlighted = Palette.Field, Pressed = Palette.Field };
        var list = (FileList)area.Object.Add(new FileList { Graphic = plate, Colors = colors });
        // Within the edge that shows the focus.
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

    /// <summary>False at the end of the list.</summary>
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
        // The first thing in a folder that was opened.
        if (marked < 0) MoveMark(1);
    }

    private void FillRow(RectTransform row, int index) =>
        row.Get<FileRow>()!.Show(entries[index], isMarked: index == marked, () => Press(index));

    /// <summary>A folder opens at once, a file by a second press.</summary>
    private void Press(int index)
    {
        // What the first click of a double click has brought below the pointer was not meant.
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
