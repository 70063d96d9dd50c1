/*
 * Builds a panel with a tab and a scrollable page for each section of shortcuts. Init does all the
 * building: it groups the key table and some fixed entries by section in lines, then turns each
 * section into a tab and a page, which AddPage stores as a pair in pages. The position in pages is
 * the number that ShowTab takes, so the order in which sections are added ties tabs and pages
 * together. Side is null until Init has run, so Init must come before the panel is opened or
 * closed.
 */
namespace Tessaroon;

/// <summary>The list of the editor's keyboard shortcuts, mostly generated from the table of keys.</summary>
public sealed class ShortcutsPanel : QuorBase
{
    private const float TabWidth = 150, TabHeight = 40, LineHeight = 34;

    private readonly Dictionary<EditorTabKey, List<EditorConstants.EditorKeyShortcut>> lines = [];
    private readonly List<(Button Tab, SmoothScrollRect Page)> pages = [];

    public SidePanel Side { get; private set; } = null!;

    public void Init(EditorKeybindManager keys)
    {
        // Each section gets a list here, even if it stays empty, because the code below indexes
        // lines without checking for the key. The order of insertion also becomes the order of the
        // tabs.
        for (EditorTabKey section = EditorTabKey.BasicEditing; section <= EditorTabKey.Other; section++) lines[section] = [];
        // One key may run several actions, and each of them is added separately. Actions in the
        // section None are left out of the list.
        foreach ((EditorKeybind keybind, IReadOnlyList<EditorAction> actions) in keys)
            foreach (EditorAction action in actions)
                if (action.sectionKey != EditorTabKey.None) AddShortcut(lines[action.sectionKey], action.descriptionKey, keybind);
        AddFixedLines();
        Side = SidePanel.Make(Transform, "Shortcuts", 0.5f, new Vector2(780, 560));
        KitStyle.PanelBackground(Side.Area);
        Text title = Widgets.Label(
            Widgets.Area(Side.Area, "Title", Vector2.UnitY, new Vector2(24, -12), new Vector2(500, 40)), KitStyle.TitleSize,
                TextAlign.Left);
        title.Content = QelString.Get("editor.shortcuts.KeyboardShortcuts");
        // Closes through the editor instead of Side, because ShowShortcutsPanel also brings back
        // the inspectors and the event picker.
        Widgets.IconButton(Widgets.Area(Side.Area, "Close", Vector2.One, new Vector2(-14, -14), new Vector2(36)), "cross")
            .Clicked += () => editor.ShowShortcutsPanel(false);
        foreach (EditorTabKey section in lines.Keys) AddPage(section);
        ShowTab(0);
    }

    public void ShowTab(int index)
    {
        for (int i = 0; i < pages.Count; i++)
        {
            pages[i].Tab.Colors = i == index ? KitStyle.SelectedOptionColors : Widgets.ButtonColors;
            pages[i].Tab.Label!.Color = i == index ? Palette.Ink : Color.White;
            // Show or hide the parent of the page, because it also contains the scroll bar.
            pages[i].Page.Transform.Parent!.Object.SetActive(i == index);
            // Each switch of tabs resets the scrolling, so a page isn't reopened where it was last
            // left.
            pages[i].Page.scrollRect.Offset = Vector2.Zero;
        }
    }

    /// <summary>Adds a shortcut. A command's second key shares its line; a third one replaces the second.</summary>
    private static void AddShortcut(List<EditorConstants.EditorKeyShortcut> section, string description, EditorKeybind keybind)
    {
        // Only lines of the same section are compared, so a command listed in two sections has a
        // line in each. Binding a line's first key again with other modifiers changes nothing:
        // after Ctrl+S, Shift+S for the same command is dropped.
        int index = section.FindIndex(line => line.key == description);
        KeyModifier modifiers = keybind.modifierMask;
        if (index < 0)
            section.Add(new(description, keybind.key, KeyCode.None, modifiers.HasFlag(KeyModifier.Shift),
                modifiers.HasFlag(KeyModifier.Control),
                modifiers.HasFlag(KeyModifier.Alt), KeyModifier.None, keybind.ctrlIsCmd));
        else if (section[index].keyCode != keybind.key)
            section[index] = section[index] with { otherKeyCode = keybind.key, otherKeyModifierMask = modifiers };
    }

    /// <summary>
    /// Adds entries for Escape, the mouse and the wheel directly, without the merging in
    /// AddShortcut. Each call gives a line of its own, below those generated from the key table.
    /// </summary>
    private void AddFixedLines()
    {
        Add(EditorTabKey.Gameplay, "ExitPlayMode", KeyCode.Escape);
        Add(EditorTabKey.Gameplay, "ExitPlayModeAtTile", KeyCode.Escape, shift: true);
        Add(EditorTabKey.SelectionAndDeletion, "MultiselectTiles", KeyCode.Mouse0, shift: true);
        Add(EditorTabKey.AdvancedEditing, "PositionTrack", KeyCode.Mouse0, alt: true);
        Add(EditorTabKey.AdvancedEditing, "RotateTileMouse", KeyCode.Mouse1);
        Add(EditorTabKey.AdvancedEditing, "RotateTileMouseFine", KeyCode.Mouse1, shift: true);
        Add(EditorTabKey.BasicEditing, "Zoom", AdditionalKeyCode.Scroll);
        Add(EditorTabKey.BasicEditing, "SpeedIndicatorScroll", AdditionalKeyCode.Scroll, control: true);
        Add(EditorTabKey.BasicEditing, "SpeedIndicatorScrollSmall", AdditionalKeyCode.Scroll, shift: true, control: true);

        void Add(EditorTabKey section, string key, KeyCode code, bool shift = false, bool control = false, bool alt = false) =>
            lines[section].Add(new(key, code, KeyCode.None, shift, control, alt));
    }

    private void AddPage(EditorTabKey section)
    {
        // Taken before the page is added, so it equals the page's later position in pages, and the
        // click handler captures it. It also places the tab: the third one, with index 2, lies at
        // -64 - 2 * 46 = -156.
        int index = pages.Count;
        RectTransform tabArea = Widgets.Area(
            Side.Area, section.ToString(), Vector2.UnitY, new Vector2(20, -64 - index * (TabHeight + 6)),
                new Vector2(TabWidth, TabHeight));
        Button tab = Widgets.TextButton(tabArea, QelString.Get("editor.shortcuts." + section));
        (tab.Label, tab.TakesFocus) = (tab.Object.GetInChildren<Text>(includeInactive: true), false);
        tab.Clicked += () => ShowTab(index);
        RectTransform area = Widgets.StretchedArea(Side.Area, "Page");
        (area.OffsetMin, area.OffsetMax) = (new Vector2(TabWidth + 44, 20), new Vector2(-20, -64));
        SmoothScrollRect page = SmoothScrollRect.Make(area);
        var column = page.scrollRect.Content.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.HasAutoHeight = true;
        foreach (EditorConstants.EditorKeyShortcut line in lines[section]) AddLine(column.Object.RectTransform, line);
        pages.Add((tab, page));
    }

    private static void AddLine(RectTransform column, EditorConstants.EditorKeyShortcut line)
    {
        RectTransform row = SceneObject.MakeRect(line.key, column).RectTransform;
        // The column stretches its rows to its own width, so only the height matters here.
        row.SizeDelta = new Vector2(0, LineHeight);
        Text text = Widgets.Label(row, KitStyle.TextSize, TextAlign.Left, Font.Regular);
        (text.Color, text.Wraps) = (Palette.Dim, false);
        var shortcutText = (scrShortcutText)row.Object.Add(new scrShortcutText
        {
            text = text, key = line.key, keyCode = line.keyCode, otherKeyCode = line.otherKeyCode, usingCtrl = line.usingCtrl,
            usingShift = line.usingShift, usingAlt = line.usingAlt, ctrlIsCmd = line.ctrlIsCmd,
            otherKeyModifierMask = line.otherKeyModifierMask,
        });
        shortcutText.SetText();
    }
}
