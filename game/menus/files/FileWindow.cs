namespace Tessaroon;

/// <summary>
/// Asks for a file where the system has no dialog for it: folders and files in one list, a path that can be typed, and for saving
/// a name. The engine hands over the choice that it cannot show.
/// </summary>
public sealed class FileWindow : QuorBase
{
    private const float Width = 760, ListHeight = 340;
    internal const int AboveMenus = 20000;
    /// <summary>An arrow that is held so long runs on through the list: game pads repeat nothing by themselves.</summary>
    private const double RunAfterSeconds = 0.4, RunStepSeconds = 0.05;

    private FileChoice choice = null!;
    private Popup popup = null!;
    private TextField place = null!;
    private TextField? name;
    private Text news = null!;
    private FileList list = null!;
    private Button accept = null!;
    private FolderContent content = null!;
    private double nextRunStep;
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
        // Names are cut to the room that they have.
        window.popup.Body.Get<Layout>()!.Arrange();
        window.GoTo(Path.GetDirectoryName(choice.Location) ?? "");
        (window.name ?? (Control)window.list).Focus();
    }

    /// <summary>Up and down lead through the list and beyond it, also out of a text field: game pads have no other way.</summary>
    public override void Update()
    {
        // The program wants to end, and may have a question.
        if (choice.IsMade) popup.Hide();
        if (!popup.IsOpen) return;
        int step = (Input.IsHeld(KeyCode.DownArrow) ? 1 : 0) - (Input.IsHeld(KeyCode.UpArrow) ? 1 : 0);
        bool isNew = Input.WentDown(KeyCode.DownArrow) || Input.WentDown(KeyCode.UpArrow);
        if (step == 0 || (!isNew && Time.RealNow < nextRunStep)) return;
        nextRunStep = Time.RealNow + (isNew ? RunAfterSeconds : RunStepSeconds);
        if (!(list.IsFocused && list.MoveMark(step)) && isNew) popup.FocusNext(step);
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
        RectTransform path = Widgets.Filling(way, "Place");
        path.OffsetMin = new Vector2(KitLook.ControlHeight + KitLook.Gap, 0);
        place = KitFields.Make(path);
        place.Ended += typed => GoTo(File.Exists(typed) ? Path.GetDirectoryName(typed)! : typed);
        RectTransform up = Widgets.Area(way, "Up", new Vector2(0, 0.5f), Vector2.Zero, new Vector2(KitLook.ControlHeight));
        Widgets.IconButton(up, "chevron-up").Clicked += () => GoTo(Path.GetDirectoryName(content.Folder) ?? content.Folder);
        list = FileList.Make(popup.AddRow("Entries", ListHeight));
        list.MarkMoved += entry =>
        {
            if (name != null && !entry.IsFolder) name.Value = entry.Name;
        };
        list.Opened += Open;
        if (IsSaving)
        {
            name = KitFields.Make(popup.AddRow("Name", KitLook.ControlHeight));
            name.Value = Path.GetFileName(choice.Location);
            name.Confirmed += Accept;
        }
        news = popup.AddText("", 15, Font.Regular, Palette.Coral);
        Button[] buttons = popup.AddButtons(IsSaving ? "editor.save" : "editor.open", "editor.cancel");
        accept = buttons[0];
        accept.Clicked += Accept;
        buttons[1].Clicked += popup.Hide;
    }

    private void Open(FolderEntry entry)
    {
        if (entry.IsFolder) GoTo(Path.Combine(content.Folder, entry.Name));
        else Accept();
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
        list.Show(content.Entries);
    }

    private void Accept()
    {
        if ((name?.Value.Trim() ?? list.MarkedFile) is not { Length: > 0 } file) return;
        string path = Path.Combine(content.Folder, file);
        if (IsSaving && Path.GetExtension(path).Length == 0 && choice.Filters is [{ Extensions: [var usual, ..] }, ..])
            path += "." + usual;
        // The second click of a double click has not read the question.
        if (IsSaving && File.Exists(path) && (replaced != path || Interface.IsSecondClick))
        {
            replaced = path;
            news.Content = QelString.Get("fileWindow.replace", ("file", Path.GetFileName(path)));
            accept.Focus();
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
