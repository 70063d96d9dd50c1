namespace Tessaroon;

/// <summary>
/// The game's own file dialog, for systems without one: a list of folders and files, a field for the path and, when saving, one
/// for the name. The engine passes it the choices that the system can't show.
/// </summary>
public sealed class FileWindow : QuorBase
{
    private const float Width = 760, ListHeight = 340;
    internal const int OrderAboveMenus = 20000;
    /// <summary>Seconds until a held arrow key repeats, and between repeats. Game pads don't repeat by themselves.</summary>
    private const double RepeatDelaySeconds = 0.4, RepeatIntervalSeconds = 0.05;

    private FileChoice choice = null!;
    private Popup popup = null!;
    private TextField pathField = null!;
    private TextField? nameField;
    private Text messageText = null!;
    private FileList list = null!;
    private Button acceptButton = null!;
    private FolderContent content = null!;
    private double nextRepeatTime;
    /// <summary>The existing file that the player was asked about. Confirming again replaces it.</summary>
    private string? fileToReplace;

    private bool IsSaving => choice.Kind == FileDialogKind.Save;

    public static void Show(FileChoice choice)
    {
        RectTransform root = SceneObject.MakeRect("Files").RectTransform;
        root.Add<Canvas>().SortingOrder = OrderAboveMenus;
        var window = new FileWindow { choice = choice, popup = Popup.MakeColumn(root, "Files", Width) };
        window.AddControls();
        root.Object.Add(window);
        window.popup.HandlesKeys = window.popup.ClosesOnEscape = true;
        window.popup.Closed += window.OnClosed;
        window.popup.Show();
        // Names are shortened to the available width, so arrange the window first.
        window.popup.Body.Get<Layout>()!.Arrange();
        window.GoTo(Path.GetDirectoryName(choice.InitialPath) ?? "");
        (window.nameField ?? (Control)window.list).Focus();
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
        bool isFirstPress = Input.WentDown(KeyCode.DownArrow) || Input.WentDown(KeyCode.UpArrow);
        if (step == 0 || (!isFirstPress && Time.RealNow < nextRepeatTime)) return;
        nextRepeatTime = Time.RealNow + (isFirstPress ? RepeatDelaySeconds : RepeatIntervalSeconds);
        if (!(list.IsFocused && list.MoveSelection(step)) && isFirstPress) popup.FocusNext(step);
    }

    /// <summary>If the scene changes, the dialog is cancelled, because code may be waiting for an answer.</summary>
    public override void OnDestroy()
    {
        if (!choice.IsMade) choice.Answer([]);
    }

    private void AddControls()
    {
        popup.AddText(choice.Title, 22, Font.Bold, Color.White);
        RectTransform pathRow = popup.AddRow("Way", KitStyle.ControlHeight);
        RectTransform pathArea = Widgets.StretchedArea(pathRow, "Place");
        pathArea.OffsetMin = new Vector2(KitStyle.ControlHeight + KitStyle.Gap, 0);
        pathField = KitFields.Make(pathArea);
        pathField.ChangeCompleted += typed => GoTo(File.Exists(typed) ? Path.GetDirectoryName(typed)! : typed);
        RectTransform upArea = Widgets.Area(pathRow, "Up", new Vector2(0, 0.5f), Vector2.Zero, new Vector2(KitStyle.ControlHeight));
        Widgets.IconButton(upArea, "chevron-up").Clicked += () => GoTo(Path.GetDirectoryName(content.Folder) ?? content.Folder);
        list = FileList.Make(popup.AddRow("Entries", ListHeight));
        list.SelectionChanged += entry =>
        {
            if (nameField != null && !entry.IsFolder) nameField.Value = entry.Name;
        };
        list.Opened += Open;
        if (IsSaving)
        {
            nameField = KitFields.Make(popup.AddRow("Name", KitStyle.ControlHeight));
            nameField.Value = Path.GetFileName(choice.InitialPath);
            nameField.Submitted += Accept;
        }
        messageText = popup.AddText("", 15, Font.Regular, Palette.Coral);
        Button[] buttons = popup.AddButtons(IsSaving ? "editor.save" : "editor.open", "editor.cancel");
        acceptButton = buttons[0];
        acceptButton.Clicked += Accept;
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
        messageText.Content = "";
        fileToReplace = null;
        FolderContent? next = FolderContent.Read(folder, choice.Filters);
        if (next == null) messageText.Content = QelString.Get("fileWindow.closedFolder");
        content = next ?? content ?? FolderContent.Empty(folder);
        pathField.Value = content.Folder;
        list.Show(content.Entries);
    }

    private void Accept()
    {
        if ((nameField?.Value.Trim() ?? list.SelectedFile) is not { Length: > 0 } file) return;
        string path = Path.Combine(content.Folder, file);
        if (IsSaving && Path.GetExtension(path).Length == 0 && choice.Filters is [{ Extensions: [var defaultExtension, ..] }, ..])
            path += "." + defaultExtension;
        // A double click on the button doesn't replace the file, because the player can't have read the question.
        if (IsSaving && File.Exists(path) && (fileToReplace != path || Interface.IsSecondClick))
        {
            fileToReplace = path;
            messageText.Content = QelString.Get("fileWindow.replace", ("file", Path.GetFileName(path)));
            acceptButton.Focus();
            return;
        }
        choice.Answer([path]);
        popup.Hide();
    }

    private void OnClosed()
    {
        if (!choice.IsMade) choice.Answer([]);
        Tweens.Call(1, () => Object.Destroy()).OnRealTime().WithTarget(this);
    }
}
