namespace Tessaroon;

/// <summary>
/// Asks for a file where the system has no dialog for it: folders and files in one list, a path that can be typed, and for saving
/// a name. The engine hands over the choice that it cannot show.
/// </summary>
public sealed class FileWindow : QuorBase
{
    private const float Width = 760, ListHeight = 340;
    private const int AboveMenus = 20000;

    private FileChoice choice = null!;
    private Popup popup = null!;
    private TextField place = null!;
    private TextField? name;
    private Text news = null!;
    private RowList list = null!;
    private FolderContent content = null!;
    /// <summary>Saving over it was asked about: the next press means it.</summary>
    private string? replaced;

    private bool IsSaving => choice.Kind == FileDialogKind.Save;

    public static void Show(FileChoice choice)
    {
        RectTransform root = SceneObject.Rect("Files").RectTransform;
        root.Add<Canvas>().SortingOrder = AboveMenus;
        var window = new FileWindow { choice = choice, popup = Popup.MakeColumn(root, "Files", Width) };
        window.Fill();
        root.Object.Add(window);
        window.popup.TakesKeys = window.popup.ClosesByEscape = true;
        window.popup.Closed += window.Leave;
        window.popup.Show();
        window.GoTo(Path.GetDirectoryName(choice.Location) ?? "");
        window.name?.Focus();
    }

    /// <summary>The scene may change under it: who waits gets an answer.</summary>
    public override void OnDestroy()
    {
        if (!choice.IsMade) choice.Answer([]);
    }

    private void Fill()
    {
        popup.AddText(choice.Title, 22, Font.Bold, Color.White);
        RectTransform way = popup.AddRow("Way", KitLook.ControlHeight);
        RectTransform up = Widgets.Area(way, "Up", new Vector2(0, 0.5f), Vector2.Zero, new Vector2(KitLook.ControlHeight));
        Widgets.IconButton(up, "chevron-up").Clicked += () => GoTo(Path.GetDirectoryName(content.Folder) ?? content.Folder);
        RectTransform path = Widgets.Filling(way, "Place");
        path.OffsetMin = new Vector2(KitLook.ControlHeight + KitLook.Gap, 0);
        place = KitFields.Make(path);
        place.Ended += GoTo;
        RectTransform area = popup.AddRow("Entries", ListHeight);
        Widgets.Plate(area, Palette.Field, KitLook.Corner);
        SmoothScrollRect scroll = SmoothScrollRect.Make(area);
        list = (RowList)scroll.scrollRect.Content.Object.Add(
            new RowList { View = scroll.scrollRect, Make = static parent => FileRow.Make(parent), Fill = FillRow });
        if (IsSaving)
        {
            name = KitFields.Make(popup.AddRow("Name", KitLook.ControlHeight));
            name.Value = Path.GetFileName(choice.Location);
            name.Confirmed += Accept;
        }
        news = popup.AddText("", 15, Font.Regular, Palette.Coral);
        Button[] buttons = popup.AddButtons(IsSaving ? "editor.save" : "editor.open", "editor.cancel");
        buttons[0].Clicked += Accept;
        buttons[1].Clicked += popup.Hide;
    }

    private void FillRow(RectTransform row, int index)
    {
        FolderEntry entry = content.Entries[index];
        row.Get<FileRow>()!.Show(entry, isChosen: entry.Name == content.Chosen, () => Press(entry));
    }

    /// <summary>A folder opens; a file is taken by a second press.</summary>
    private void Press(FolderEntry entry)
    {
        if (entry.IsFolder) GoTo(Path.Combine(content.Folder, entry.Name));
        else if (content.Chosen == entry.Name) Accept();
        else
        {
            content.Chosen = entry.Name;
            if (name != null) name.Value = entry.Name;
            list.Refresh();
        }
    }

    /// <summary>Where a folder cannot be read, the one before stays.</summary>
    private void GoTo(string folder)
    {
        news.Content = "";
        replaced = null;
        FolderContent? next = FolderContent.Read(folder, choice.Filters);
        if (next == null) news.Content = QelString.Get("fileWindow.closedFolder");
        content = next ?? content ?? FolderContent.Empty(folder);
        place.Value = content.Folder;
        list.Count = content.Entries.Count;
    }

    private void Accept()
    {
        string? path = choice.Kind == FileDialogKind.OpenFolder ? content.Folder
            : (name?.Value.Trim() ?? content.Chosen) is { Length: > 0 } file ? Path.Combine(content.Folder, file) : null;
        if (path == null) return;
        if (IsSaving && Path.GetExtension(path).Length == 0 && choice.Filters is [{ Extensions: [var usual, ..] }, ..])
            path += "." + usual;
        if (IsSaving && File.Exists(path) && replaced != path)
        {
            replaced = path;
            news.Content = QelString.Get("fileWindow.replace", ("file", Path.GetFileName(path)));
            return;
        }
        choice.Answer([path]);
        popup.Hide();
    }

    private void Leave()
    {
        if (!choice.IsMade) choice.Answer([]);
        Tweens.Call(1, () => Object.Destroy()).OnRealTime().WithTarget(this);
    }
}
