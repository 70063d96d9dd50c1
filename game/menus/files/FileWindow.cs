namespace Tessaroon;

/// <summary>
/// The game's own file dialog, for systems without one: a list of folders and files, a field for the path and, when saving, one
/// for the name. The engine passes it the choices that the system can't show.
/// </summary>
public sealed class FileWindow : QuorBase
{
    private const float Width = 760, ListHeight = 340;
    internal const int AboveMenus = 20000;
    /// <summary>Seconds until a held arrow key repeats, and between repeats. Game pads don't repeat by themselves.</summary>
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
    /// <summary>The existing file that the player was asked about. Confirming again replaces it.</summary>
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
        // Names are shortened to the available width, so arrange the window first.
        window.popup.Body.Get<Layout>()!.Arrange();
        window.GoTo(Path.GetDirectoryName(choice.Location) ?? "");
        (window.name ?? (Control)window.list).Focus();
    }

    /// <summary>
    /// The up and down keys move through the list and then to the next control. They even leave text fields, because game pads
    /// have no other way to do that.
    /// </summary>
    public override void Update()
    {
        // Quitting the program cancels the dialog. Hide the window then, because it would cover a question about quitting.
        if (choice.IsMade) popup.Hide();
        if (!popup.IsOpen) return;
        int step = (Input.IsHeld(KeyCode.DownArrow) ? 1 : 0) - (Input.IsHeld(KeyCode.UpArrow) ? 1 : 0);
        bool isNew = Input.WentDown(KeyCode.DownArrow) || Input.WentDown(KeyCode.UpArrow);
        if (step == 0 || (!isNew && Time.RealNow < nextRunStep)) return;
        nextRunStep = Time.RealNow + (isNew ? RunAfterSeconds : RunStepSeconds);
        if (!(list.IsFocused && list.MoveMark(step)) && isNew) popup.FocusNext(step);
    }

    /// <summary>If the scene changes, the dialog is cancelled, because code may be waiting for an answer.</summary>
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

    /// <summary>Opens a folder, or stays in the current one if it can't be read.</summary>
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
        // A double click on the button doesn't replace the file, because the player can't have read the question.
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
