namespace Tessaroon;

/// <summary>The name of the open file, and the file menu that opens below it.</summary>
public sealed class FileActionsPanel : QuorBase
{
    private const int AboveInspectors = 10;
    private const float Width = 300, RowHeight = 52, SlideSeconds = 0.25f, Top = -64;
    /// <summary>Maximum width of the file's name, to keep it clear of the play buttons, and the space around the name.</summary>
    private const float MostNameWidth = 420, BeforeName = 44, AfterName = 38;

    private RectTransform sheet = null!, nameButton = null!;
    private Image arrow = null!;
    private Text recent = null!;

    public Text FileName { get; private set; } = null!;
    public bool IsOpen { get; private set; }

    public static FileActionsPanel Make(Transform parent, RectTransform bar)
    {
        var panel = new FileActionsPanel();
        RectTransform clip =
            Widgets.Area(parent, "File Actions", Vector2.UnitY, new Vector2(30, Top), new Vector2(Width, 9 * RowHeight + 16));
        clip.Add<Clip>();
        clip.Add<Canvas>().SortingOrder = AboveInspectors;
        panel.sheet = SceneObject.Rect("Sheet", clip).RectTransform;
        panel.sheet.Stretch();
        Widgets.Plate(panel.sheet, Palette.Cream, KitLook.PanelCorner);
        panel.AddRows();
        panel.AddName(bar);
        clip.Object.Add(panel);
        clip.Object.SetActive(false);
        return panel;
    }

    /// <summary>Whether the pointer is over the menu, or over the name that opens it.</summary>
    public bool IsUnderPointer =>
        EditorInput.CheckPointerInObject(sheet) || EditorInput.CheckPointerInObject(FileName.Transform.Parent!.Parent!);

    /// <param name="isChanged">Whether to add a star, which stands for unsaved changes.</param>
    public void ShowName(string name, bool isChanged)
    {
        RectTransform area = FileName.RectTransform;
        area.SizeDelta = area.SizeDelta with { X = MostNameWidth };
        FileName.ShowWhatFits(name, isChanged ? static shown => shown + "*" : null, keepsEnd: true);
        float width = MathF.Ceiling(FileName.PreferredSize.X);
        area.SizeDelta = area.SizeDelta with { X = width };
        nameButton.SizeDelta = nameButton.SizeDelta with { X = BeforeName + width + AfterName };
    }

    /// <summary>Slides the menu out from under the bar, or back.</summary>
    public void Show(bool show)
    {
        if (IsOpen == show) return;
        IsOpen = show;
        arrow.Sprite = Icons.Load(show ? "chevron-up" : "chevron-down");
        Object.SetActive(true);
        if (show) NameRecent();
        Tweens.Kill(this);
        float hidden = sheet.Size.Y;
        if (show) sheet.AnchoredPosition = new Vector2(0, hidden);
        Tweens.To(() => sheet.AnchoredPosition, place =>
            sheet.AnchoredPosition = place, new Vector2(0, show ? 0 : hidden), SlideSeconds)
            .WithEase(show ? Ease.OutCubic : Ease.InCubic).WithTarget(this).OnRealTime()
            .OnComplete(() => Object.SetActive(IsOpen));
    }

    private void AddName(RectTransform bar)
    {
        RectTransform area = Widgets.Area(bar, "File", new Vector2(0, 0.5f), new Vector2(34, 0), new Vector2(Width, 40));
        nameButton = area;
        Image plate = Widgets.Plate(area, Color.White, KitLook.Corner);
        var button = area.Add<Button>();
        (button.Graphic, button.Colors, button.TakesFocus) = (plate, KitLook.Offered, false);
        button.Clicked += () =>
        {
            if (!Interface.IsSecondClick && !editor.OpenDirectory(customLevel.levelPath)) editor.ToggleFileActionsPanel();
        };
        Widgets.Icon(Widgets.Area(area, "Folder", new Vector2(0, 0.5f), new Vector2(8, 0), new Vector2(26)), "editor/folder",
            Color.White);
        var row = SceneObject.Rect("Row", area).Add<Layout>();
        row.Object.RectTransform.Stretch();
        (row.Padding, row.Gap, row.Align) = (new Edges(BeforeName, 0, 0, 0), 6, TextAlign.Left);
        RectTransform name = SceneObject.Rect("Name", row.Transform).RectTransform;
        FileName = Widgets.Label(name, 18, TextAlign.Left, Font.SemiBold);
        (FileName.Wraps, FileName.FitsHeight) = (false, true);
        RectTransform tip = SceneObject.Rect("Arrow", row.Transform).RectTransform;
        tip.SizeDelta = new Vector2(20);
        arrow = Widgets.Icon(tip, "chevron-down", Palette.Dim);
    }

    private void AddRows()
    {
        var column = sheet.Add<Layout>();
        (column.IsVertical, column.FillsAcross, column.Padding) = (true, true, new Edges(8));
        AddRow("editor.newLevel", Combo(KeyCode.N), () => editor.NewLevel());
        AddRow("editor.open", Combo(KeyCode.O), () => editor.OpenLevel());
        recent = AddRow("editor.noRecentFile", "", () => editor.OpenRecent(true));
        AddRow("editor.openURL", Combo(KeyCode.U), () => new OpenUrlEditorAction().Execute(editor));
        AddRow("editor.save", Combo(KeyCode.S), () => editor.SaveLevel());
        AddRow("editor.saveAs", Combo(KeyCode.S, withShift: true), () => editor.SaveLevelAs(newLevel: false));
        AddRow("editor.export", "", () => editor.ShowExportWindow());
        AddRow("editor.preferences", Combo(KeyCode.P, withShift: true), () => editor.ShowPreferences());
        AddRow("editor.help", QelEditorUtils.KeyComboToString(true, false, KeyCode.H, ctrlIsCmd: false), () =>
            editor.ShowShortcutsPanel(true));
    }

    private Text AddRow(string key, string combo, Action action)
    {
        RectTransform row = SceneObject.Rect(key, sheet).RectTransform;
        row.SizeDelta = new Vector2(0, RowHeight);
        Image plate = Widgets.Plate(row, Color.White, KitLook.Corner);
        var button = row.Add<Button>();
        (button.Graphic, button.TakesFocus) = (plate, false);
        button.Colors = KitLook.Offered with { Normal = Color.White.WithAlpha(0), Highlighted = Color.White,
            Selected = Color.White.WithAlpha(0) };
        button.Clicked += () =>
        {
            Show(false);
            action();
        };
        Text text = KitLook.Writing(row, "Text", TextAlign.Left, 17, 16);
        text.Color = Palette.Ink;
        text.Content = Caption(QelString.Get(key), combo);
        return text;
    }

    private void NameRecent()
    {
        // Arrange the rows first, because the name is shortened to the width of its row.
        sheet.Get<Layout>()!.Arrange();
        string path = Persistence.GetLastOpenedLevel();
        string keys = Combo(KeyCode.O, withShift: true);
        if (!QelFile.Exists(path)) recent.Content = Caption(QelString.Get("editor.noRecentFile"), keys);
        else
            recent.ShowWhatFits(scnEditor.NameOf(path), shown =>
                Caption(QelString.Get("editor.openRecent", ("file", $"<color=#6495ED>{shown}</color>")), keys), keepsEnd: true);
    }

    private static string Combo(KeyCode key, bool withShift = false) => QelEditorUtils.KeyComboToString(true, withShift, key);
    private static string Caption(string text, string combo) =>
        combo.Length == 0 ? text : $"{text} <color=#00000077>({combo})</color>";
}
