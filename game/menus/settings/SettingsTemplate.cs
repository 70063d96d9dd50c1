/*
 * Builds the widgets of the settings page in code and hands them over as components whose fields
 * are already filled. Make comes first: it creates the hidden page with its panel, tab strip and
 * scrolling list, and returns the SettingsMenu that holds them. AddTab and AddRow then each append
 * one entry to the container they are given, and CentreLabel adapts a row that AddRow has
 * returned. Nothing is kept here between calls except colours and sizes, so later changes go
 * through the returned components.
 */
namespace Tessaroon;

/// <summary>The settings page: a panel that rises from below, with tabs and a list of rows.</summary>
public static class SettingsTemplate
{
    /// <summary>
    /// The panel is 24 wider than a row, which Make splits into a margin of 12 on either side.
    /// </summary>
    private const float Width = 384, RowWidth = 360, RowGap = 4, TextSize = 8;

    private static readonly Color rowColor = Palette.Ink.WithAlpha(0.35f);
    /// <summary>
    /// Selected equals Normal, so a row that stays selected after a click looks no different from
    /// the others.
    /// </summary>
    private static readonly ControlColors rowColors = new()
    {
        Normal = rowColor, Selected = rowColor, Highlighted = Palette.Line.WithAlpha(0.4f), Pressed = Palette.Ink.WithAlpha(0.5f),
    };
    /// <summary>Tabs only have a plate while they are selected, so their icons react to the pointer instead.</summary>
    private static readonly ControlColors tabColors = new() { Highlighted = new Color(1.3f, 1.3f, 1.3f) };

    public static SettingsMenu Make(RectTransform root)
    {
        RectTransform page = Widgets.StretchedArea(root, "Settings");
        // The page is switched off before its parts are added and is not switched on here, so the
        // caller receives it hidden.
        page.Object.SetActive(false);
        RectTransform panel = Widgets.Area(page, "Panel", new Vector2(0.5f, 0), Vector2.Zero, new Vector2(Width, 269));
        Image plate = Widgets.Plate(panel, Palette.Panel, cornerRadius: 10);
        (plate.BorderWidth, plate.BorderColor) = (1.2f, Palette.Line);
        RectTransform tabs = Widgets.Area(panel, "Tabs", new Vector2(0.5f, 1), new Vector2(0, -8),
            new Vector2(RowWidth, SettingsTabButton.Height));
        RectTransform list = Widgets.StretchedArea(panel, "List");
        // Keeps the top 40 units of the panel free for the tab strip, which starts 8 below the
        // edge. A taller strip needs a larger offset.
        list.OffsetMax = new Vector2(0, -40);
        // One step of the wheel moves the list by two closed rows including their gaps, so rows
        // keep their alignment while all are closed.
        ScrollView view = SmoothScrollRect.Make(list, wheelStep: 2 * (PauseSettingButton.ClosedHeight + RowGap)).scrollRect;
        RectTransform scrollbar = view.VerticalBar!.Object.RectTransform;
        (scrollbar.SizeDelta, scrollbar.AnchoredPosition) = (new Vector2(3, -12), new Vector2(-4.5f, 0));
        var layout = view.Content.Add<Layout>();
        layout.IsVertical = true;
        layout.FillsCrossAxis = true;
        // The content grows with its rows, which gives the view its scrolling range.
        layout.HasAutoHeight = true;
        layout.Gap = RowGap;
        layout.Padding = new Edges((Width - RowWidth) / 2, (Width - RowWidth) / 2, 0, 12);
        return (SettingsMenu)page.Object.Add(new SettingsMenu
        {
            settingsContainer = panel, tabButtonsContainer = tabs, scrollRect = view,
            backButton = AddArrowButton(panel, "Back", "chevron-left", new Vector2(0, 1), new Vector2(8, -8), SettingsTabButton.Height),
        });
    }

    /// <summary>
    /// The row has two parts that react differently to its height. The main line hangs from the top
    /// edge with a fixed height, while the info text is tied to the bottom edge. A row made taller
    /// than ClosedHeight therefore gains space between them, and its name and value stay put.
    /// </summary>
    public static PauseSettingButton AddRow(RectTransform list, string name)
    {
        RectTransform row = SceneObject.MakeRect(name, list).RectTransform;
        row.SizeDelta = new Vector2(RowWidth, PauseSettingButton.ClosedHeight);
        // Anchor the row at the top, so that its position doesn't depend on the length of the list.
        row.AnchorMin = row.AnchorMax = new Vector2(0.5f, 1);
        RectTransform body = Widgets.StretchedArea(row, "Body");
        // White leaves the visible tint to the button's rowColors.
        Image plate = Widgets.Plate(body, Color.White, cornerRadius: 6);
        var button = body.Add<Button>();
        (button.TakesFocus, button.Colors) = (false, rowColors);
        RectTransform mainLine = SceneObject.MakeRect("Line", body).RectTransform;
        mainLine.AnchorMin = Vector2.UnitY;
        mainLine.AnchorMax = Vector2.One;
        mainLine.Pivot = new Vector2(0.5f, 1);
        // With the anchors at both top corners, a width of 0 means as wide as the body.
        mainLine.SizeDelta = new Vector2(0, PauseSettingButton.ClosedHeight);
        Text info = AddCaption(body, "Info", Vector2.Zero, new Vector2(12, 3), new Vector2(RowWidth - 24, 21), 6.4f, TextAlign.Left);
        info.Color = Palette.Dim;
        // AddCaption switches wrapping off, so this has to come after it.
        info.Wraps = true;
        // The text is the clickable surface of its own button, so it must receive the pointer.
        info.TakesPointer = true;
        var infoButton = info.Add<Button>();
        infoButton.TakesFocus = false;
        Text confirmText = AddCaption(mainLine, "Confirm", new Vector2(1, 0.5f), new Vector2(-130, 0), new Vector2(70, 20), 6, TextAlign.Right);
        confirmText.Color = Palette.Gold;
        // The parts on the right are measured from the right edge and adjoin: the right arrow
        // spans -22 to -6, the value -110 to -22, the left arrow -126 to -110, and the confirm
        // text ends at -130. Widening one means moving those to its left.
        return (PauseSettingButton)row.Object.Add(new PauseSettingButton
        {
            rectTransform = row, rectangleRT = row, rectangle = plate, buttonContainer = body, button = button, info = info,
            infoButton = infoButton, confirmText = confirmText,
            label = AddCaption(mainLine, "Label", new Vector2(0, 0.5f), new Vector2(12, 0), new Vector2(150, 20), TextSize,
                TextAlign.Left),
            valueLabel = AddCaption(
                mainLine, "Value", new Vector2(1, 0.5f), new Vector2(-22, 0), new Vector2(88, 20), TextSize, TextAlign.Centre,
                    Font.Bold),
            leftArrow = AddArrowButton(mainLine, "Less", "chevron-left", new Vector2(1, 0.5f), new Vector2(-110, 0), 16),
            rightArrow = AddArrowButton(mainLine, "More", "chevron-right", new Vector2(1, 0.5f), new Vector2(-6, 0), 16),
        });
    }

    /// <summary>For rows that are actions, which have no value beside their name.</summary>
    public static void CentreLabel(PauseSettingButton row)
    {
        RectTransform label = row.label.RectTransform;
        // Equal margins put the middle of the label on the middle of the row: 360 - 2 * 12 = 336,
        // from 12 to 348. This relies on the label still being anchored at the left, as AddRow
        // leaves it.
        label.SizeDelta = label.SizeDelta with { X = RowWidth - 2 * label.AnchoredPosition.X };
        row.label.Align = TextAlign.Centre;
    }

    public static SettingsTabButton AddTab(RectTransform tabs, string name)
    {
        RectTransform area = SceneObject.MakeRect(name, tabs).RectTransform;
        area.AnchorMin = PauseTemplate.Middle;
        area.AnchorMax = PauseTemplate.Middle;
        // Anchored at the middle but with its pivot on the left, a tab is positioned by its left
        // edge and grows only to the right when widened.
        area.Pivot = new Vector2(0, 0.5f);
        area.SizeDelta = new Vector2(SettingsTabButton.Height);
        Image plate = Widgets.Plate(area, Color.Clear, cornerRadius: 6);
        plate.BorderWidth = 1.2f;
        var button = area.Add<Button>();
        button.TakesFocus = false;
        const float half = SettingsTabButton.Height / 2;
        // Half the height from the left edge is the centre of the square tab. As the anchor is on
        // the left, the icon stays there if the tab gets wider.
        RectTransform iconArea = Widgets.Area(area, "Icon", new Vector2(0, 0.5f), new Vector2(half, 0), new Vector2(13));
        iconArea.Pivot = PauseTemplate.Middle;
        // The same picture for each new tab; another one has to be set through the returned icon
        // field.
        Image icon = Widgets.Icon(iconArea, "pause", Color.White);
        (button.Graphic, button.Colors) = (icon, tabColors);
        return (SettingsTabButton)area.Object.Add(new SettingsTabButton
        {
            rectTransform = area, rectangleRT = area, rectangle = plate, icon = icon, button = button,
            label = AddCaption(
                area, "Label", new Vector2(0, 0.5f), new Vector2(22, 0), new Vector2(54, 20), TextSize, TextAlign.Centre,
                    Font.Bold),
        });
    }

    /// <summary>
    /// Returns the button on the fixed square area. Its icon is a stretched child, reachable
    /// through Graphic, and can be moved or scaled without shifting that area.
    /// </summary>
    private static Button AddArrowButton(RectTransform parent, string name, string icon, Vector2 anchor, Vector2 position, float size)
    {
        RectTransform area = Widgets.Area(parent, name, anchor, position, new Vector2(size));
        // The clickable area stays in place while the icon is animated.
        Widgets.Plate(area, Color.Clear, cornerRadius: 0);
        var button = area.Add<Button>();
        (button.TakesFocus, button.Graphic) = (false, Widgets.Icon(Widgets.StretchedArea(area, "Icon"), icon, Color.White));
        return button;
    }

    /// <summary>
    /// A default argument must be a constant, so null stands for the semi-bold font.
    /// </summary>
    private static Text AddCaption(RectTransform parent, string name, Vector2 anchor, Vector2 position, Vector2 size, float fontSize,
        TextAlign align, Font? font = null)
    {
        Text text = Widgets.Caption(parent, name, anchor, position, size, fontSize, align, font ?? Font.SemiBold);
        text.Wraps = false;
        return text;
    }
}
