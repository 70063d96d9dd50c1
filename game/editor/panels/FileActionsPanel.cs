/*
 * Shows the file's name as a button in the top bar and slides a menu of file commands out below
 * it. Make builds both: the menu lies in a clipped area that is inactive while closed, and the
 * name goes into the bar that is passed in. Show moves the menu and switches the area on and off
 * around the slide, and a row closes the menu before it runs its command. ShowName and the row for
 * the recent file shorten long names to the space they have.
 */
namespace Tessaroon;

/// <summary>The name of the open file, and the file menu that opens below it.</summary>
public sealed class FileActionsPanel : QuorBase
{
    private const int SortingOrder = 10;
    /// <summary>
    /// Top places the menu just below the bar, which is 60 high.
    /// </summary>
    private const float Width = 300, RowHeight = 52, SlideSeconds = 0.25f, Top = -64;
    /// <summary>Maximum width of the file's name, to keep it clear of the play buttons, and the space around the name.</summary>
    private const float MaxNameWidth = 420, NameLeftPadding = 44, NameRightPadding = 38;

    private RectTransform menu = null!, nameButton = null!;
    private Image arrow = null!;
    private Text recentText = null!;

    public Text FileName { get; private set; } = null!;
    /// <summary>
    /// Changes when a slide starts, not when it ends, so it tells where the menu is heading.
    /// </summary>
    public bool IsOpen { get; private set; }

    public static FileActionsPanel Make(Transform parent, RectTransform bar)
    {
        var panel = new FileActionsPanel();
        // The height holds nine rows of 52 and the column's padding of 8 above and below, 484 in
        // all. Adding or removing a row in AddRows means changing the 9.
        RectTransform clip =
            Widgets.Area(parent, "File Actions", Vector2.UnitY, new Vector2(30, Top), new Vector2(Width, 9 * RowHeight + 16));
        // Hides the part of the sheet that is outside the area, which makes the menu seem to come
        // out from under the bar.
        clip.Add<Clip>();
        clip.Add<Canvas>().SortingOrder = SortingOrder;
        panel.menu = SceneObject.MakeRect("Sheet", clip).RectTransform;
        panel.menu.Stretch();
        Widgets.Plate(panel.menu, Palette.Cream, KitStyle.PanelCornerRadius);
        panel.AddRows();
        panel.AddName(bar);
        // The component belongs to the clipped area, so switching its Object on or off in Show
        // affects the whole menu but not the name in the bar.
        clip.Object.Add(panel);
        clip.Object.SetActive(false);
        return panel;
    }

    /// <summary>Whether the pointer is over the menu, or over the name that opens it.</summary>
    public bool IsUnderPointer =>
        EditorInput.CheckPointerInObject(menu) || EditorInput.CheckPointerInObject(FileName.Transform.Parent!.Parent!);

    /// <param name="isChanged">Whether to add a star, which stands for unsaved changes.</param>
    public void ShowName(string name, bool isChanged)
    {
        RectTransform area = FileName.RectTransform;
        // Widened to the maximum first, because the width left by the previous, perhaps shorter,
        // name would shorten this one too much.
        area.SizeDelta = area.SizeDelta with { X = MaxNameWidth };
        // The star is added by a function around the shortened name, so it isn't cut off with the
        // rest.
        FileName.ShowTruncated(name, isChanged ? static shown => shown + "*" : null, keepsEnd: true);
        // Rounded up so that the area is not narrower than the text. A text of 100.2 gives 101,
        // and the button becomes 44 + 101 + 38 = 183 wide.
        float width = MathF.Ceiling(FileName.PreferredSize.X);
        area.SizeDelta = area.SizeDelta with { X = width };
        nameButton.SizeDelta = nameButton.SizeDelta with { X = NameLeftPadding + width + NameRightPadding };
    }

    /// <summary>Slides the menu out from under the bar, or back.</summary>
    public void Show(bool show)
    {
        // A repeated request must not restart the slide.
        if (IsOpen == show) return;
        IsOpen = show;
        arrow.Sprite = Icons.Load(show ? "chevron-up" : "chevron-down");
        // Needed before the rows are arranged and the slide begins. When closing, the area stays
        // active until the slide is over.
        Object.SetActive(true);
        // Done at each opening, because the last file may have changed or disappeared since.
        if (show) UpdateRecentText();
        Tweens.Kill(this);
        // Raised by its own height, the sheet lies entirely above the clipped area.
        float hiddenY = menu.Size.Y;
        // Opening starts from fully hidden, while closing starts from wherever the sheet is. The
        // completion reads IsOpen, so it follows the latest request.
        if (show) menu.AnchoredPosition = new Vector2(0, hiddenY);
        Tweens.To(() => menu.AnchoredPosition, position =>
            menu.AnchoredPosition = position, new Vector2(0, show ? 0 : hiddenY), SlideSeconds)
            .WithEase(show ? Ease.OutCubic : Ease.InCubic).WithTarget(this).OnRealTime()
            .OnComplete(() => Object.SetActive(IsOpen));
    }

    private void AddName(RectTransform bar)
    {
        RectTransform area = Widgets.Area(bar, "File", new Vector2(0, 0.5f), new Vector2(34, 0), new Vector2(Width, 40));
        nameButton = area;
        Image plate = Widgets.Plate(area, Color.White, KitStyle.CornerRadius);
        var button = area.Add<Button>();
        button.Graphic = plate;
        button.Colors = KitStyle.FlatButtonColors;
        button.TakesFocus = false;
        button.Clicked += () =>
        {
            // The second click of a double click is ignored, or it would undo the first. The menu
            // opens only if OpenDirectory returns false for the level's path.
            if (!Interface.IsSecondClick && !editor.OpenDirectory(customLevel.levelPath)) editor.ToggleFileActionsPanel();
        };
        Widgets.Icon(Widgets.Area(area, "Folder", new Vector2(0, 0.5f), new Vector2(8, 0), new Vector2(26)), "editor/folder",
            Color.White);
        var row = SceneObject.MakeRect("Row", area).Add<Layout>();
        row.Object.RectTransform.Stretch();
        // The folder icon ends at 8 + 26 = 34, so the text starts clear of it at 44.
        row.Padding = new Edges(NameLeftPadding, 0, 0, 0);
        row.Gap = 6;
        row.Align = TextAlign.Left;
        // IsUnderPointer goes two parents up from the label to find the whole button, so it
        // depends on this nesting of name, row and button.
        RectTransform name = SceneObject.MakeRect("Name", row.Transform).RectTransform;
        FileName = Widgets.Label(name, 18, TextAlign.Left, Font.SemiBold);
        (FileName.Wraps, FileName.HasAutoHeight) = (false, true);
        RectTransform arrowArea = SceneObject.MakeRect("Arrow", row.Transform).RectTransform;
        arrowArea.SizeDelta = new Vector2(20);
        arrow = Widgets.Icon(arrowArea, "chevron-down", Palette.Dim);
    }

    private void AddRows()
    {
        var column = menu.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.Padding = new Edges(8);
        AddRow("editor.newLevel", ShortcutText(KeyCode.N), () => editor.NewLevel());
        AddRow("editor.open", ShortcutText(KeyCode.O), () => editor.OpenLevel());
        // The only row whose text is kept, because UpdateRecentText rewrites it at each opening.
        recentText = AddRow("editor.noRecentFile", "", () => editor.OpenRecent(true));
        AddRow("editor.openURL", ShortcutText(KeyCode.U), () => new OpenUrlEditorAction().Execute(editor));
        AddRow("editor.save", ShortcutText(KeyCode.S), () => editor.SaveLevel());
        AddRow("editor.saveAs", ShortcutText(KeyCode.S, withShift: true), () => editor.SaveLevelAs(newLevel: false));
        AddRow("editor.export", "", () => editor.ShowExportWindow());
        AddRow("editor.preferences", ShortcutText(KeyCode.P, withShift: true), () => editor.ShowPreferences());
        AddRow("editor.help", QelEditorUtils.KeyComboToString(true, false, KeyCode.H, ctrlIsCmd: false), () =>
            editor.ShowShortcutsPanel(true));
    }

    private Text AddRow(string key, string shortcut, Action action)
    {
        RectTransform row = SceneObject.MakeRect(key, menu).RectTransform;
        row.SizeDelta = new Vector2(0, RowHeight);
        Image plate = Widgets.Plate(row, Color.White, KitStyle.CornerRadius);
        var button = row.Add<Button>();
        (button.Graphic, button.TakesFocus) = (plate, false);
        // Transparent until the pointer is over the row, so that the sheet shows through. Selected
        // looks like Normal, so a clicked row doesn't stay highlighted.
        button.Colors = KitStyle.FlatButtonColors with { Normal = Color.White.WithAlpha(0), Highlighted = Color.White,
            Selected = Color.White.WithAlpha(0) };
        button.Clicked += () =>
        {
            // Closes before the action, so a command that looks at the menu or opens a window
            // finds IsOpen already false.
            Show(false);
            action();
        };
        Text text = KitStyle.ControlText(row, "Text", TextAlign.Left, 17, 16);
        text.Color = Palette.Ink;
        text.Content = TextWithShortcut(QelString.Get(key), shortcut);
        return text;
    }

    private void UpdateRecentText()
    {
        // Arrange the rows first, because the name is shortened to the width of its row.
        menu.Get<Layout>()!.Arrange();
        string path = Persistence.GetLastOpenedLevel();
        string shortcut = ShortcutText(KeyCode.O, withShift: true);
        // A level that no longer exists is treated like having none. Otherwise the colour tags and
        // the shortcut are put around the name after shortening, so that neither gets cut.
        if (!QelFile.Exists(path)) recentText.Content = TextWithShortcut(QelString.Get("editor.noRecentFile"), shortcut);
        else
            recentText.ShowTruncated(scnEditor.LevelDisplayName(path), shown =>
                TextWithShortcut(QelString.Get("editor.openRecent", ("file", $"<color=#6495ED>{shown}</color>")), shortcut), keepsEnd: true);
    }

    private static string ShortcutText(KeyCode key, bool withShift = false) => QelEditorUtils.KeyComboToString(true, withShift, key);
    /// <summary>
    /// Rows without a shortcut pass an empty string and get no brackets. The tag makes the shortcut
    /// a faint black.
    /// </summary>
    private static string TextWithShortcut(string text, string shortcut) =>
        shortcut.Length == 0 ? text : $"{text} <color=#00000077>({shortcut})</color>";
}
