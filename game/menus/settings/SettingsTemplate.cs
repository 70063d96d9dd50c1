namespace Tessaroon;

/// <summary>The settings page: a panel that rises from below, with tabs and a list of rows.</summary>
public static class SettingsTemplate
{
    private const float Width = 384, RowWidth = 360, RowGap = 4, TextSize = 8;

    private static readonly Color rowColor = Palette.Ink.WithAlpha(0.35f);
    private static readonly ControlColors rowColors = new()
    {
        Normal = rowColor, Selected = rowColor, Highlighted = Palette.Line.WithAlpha(0.4f), Pressed = Palette.Ink.WithAlpha(0.5f),
    };
    /// <summary>Tabs only have a plate while they are selected, so their icons react to the pointer instead.</summary>
    private static readonly ControlColors tabColors = new() { Highlighted = new Color(1.3f, 1.3f, 1.3f) };

    public static SettingsMenu Make(RectTransform root)
    {
        RectTransform page = Widgets.Filling(root, "Settings");
        page.Object.SetActive(false);
        RectTransform panel = Widgets.Area(page, "Panel", new Vector2(0.5f, 0), Vector2.Zero, new Vector2(Width, 269));
        Image plate = Widgets.Plate(panel, Palette.Panel, cornerRadius: 10);
        (plate.BorderWidth, plate.BorderColor) = (1.2f, Palette.Line);
        RectTransform tabs = Widgets.Area(panel, "Tabs", new Vector2(0.5f, 1), new Vector2(0, -8),
            new Vector2(RowWidth, SettingsTabButton.Height));
        RectTransform list = Widgets.Filling(panel, "List");
        list.OffsetMax = new Vector2(0, -40);
        ScrollView view = SmoothScrollRect.Make(list, wheelStep: 2 * (PauseSettingButton.ClosedHeight + RowGap)).scrollRect;
        RectTransform bar = view.VerticalBar!.Object.RectTransform;
        (bar.SizeDelta, bar.AnchoredPosition) = (new Vector2(3, -12), new Vector2(-4.5f, 0));
        var column = view.Content.Add<Layout>();
        (column.IsVertical, column.FillsAcross, column.FitsHeight, column.Gap) = (true, true, true, RowGap);
        column.Padding = new Edges((Width - RowWidth) / 2, (Width - RowWidth) / 2, 0, 12);
        return (SettingsMenu)page.Object.Add(new SettingsMenu
        {
            settingsContainer = panel, tabButtonsContainer = tabs, scrollRect = view,
            backButton = Arrow(panel, "Back", "chevron-left", new Vector2(0, 1), new Vector2(8, -8), SettingsTabButton.Height),
        });
    }

    public static PauseSettingButton Row(RectTransform list, string name)
    {
        RectTransform row = SceneObject.Rect(name, list).RectTransform;
        row.SizeDelta = new Vector2(RowWidth, PauseSettingButton.ClosedHeight);
        // Anchor the row at the top, so that its position doesn't depend on the length of the list.
        row.AnchorMin = row.AnchorMax = new Vector2(0.5f, 1);
        RectTransform body = Widgets.Filling(row, "Body");
        Image plate = Widgets.Plate(body, Color.White, cornerRadius: 6);
        var button = body.Add<Button>();
        (button.TakesFocus, button.Colors) = (false, rowColors);
        RectTransform line = SceneObject.Rect("Line", body).RectTransform;
        (line.AnchorMin, line.AnchorMax, line.Pivot) = (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1));
        line.SizeDelta = new Vector2(0, PauseSettingButton.ClosedHeight);
        Text info = Caption(body, "Info", Vector2.Zero, new Vector2(12, 3), new Vector2(RowWidth - 24, 21), 6.4f, TextAlign.Left);
        (info.Color, info.Wraps, info.TakesPointer) = (Palette.Dim, true, true);
        var infoButton = info.Add<Button>();
        infoButton.TakesFocus = false;
        Text hint = Caption(line, "Confirm", new Vector2(1, 0.5f), new Vector2(-130, 0), new Vector2(70, 20), 6, TextAlign.Right);
        hint.Color = Palette.Gold;
        return (PauseSettingButton)row.Object.Add(new PauseSettingButton
        {
            rectTransform = row, rectangleRT = row, rectangle = plate, buttonContainer = body, button = button, info = info,
            infoButton = infoButton, confirmText = hint,
            label = Caption(line, "Label", new Vector2(0, 0.5f), new Vector2(12, 0), new Vector2(150, 20), TextSize,
                TextAlign.Left),
            valueLabel = Caption(
                line, "Value", new Vector2(1, 0.5f), new Vector2(-22, 0), new Vector2(88, 20), TextSize, TextAlign.Centre,
                    Font.Bold),
            leftArrow = Arrow(line, "Less", "chevron-left", new Vector2(1, 0.5f), new Vector2(-110, 0), 16),
            rightArrow = Arrow(line, "More", "chevron-right", new Vector2(1, 0.5f), new Vector2(-6, 0), 16),
        });
    }

    /// <summary>For rows that are actions, which have no value beside their name.</summary>
    public static void CentreLabel(PauseSettingButton row)
    {
        RectTransform label = row.label.RectTransform;
        label.SizeDelta = label.SizeDelta with { X = RowWidth - 2 * label.AnchoredPosition.X };
        row.label.Align = TextAlign.Centre;
    }

    public static SettingsTabButton Tab(RectTransform tabs, string name)
    {
        RectTransform area = SceneObject.Rect(name, tabs).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (PauseTemplate.Middle, PauseTemplate.Middle, new Vector2(0, 0.5f));
        area.SizeDelta = new Vector2(SettingsTabButton.Height);
        Image plate = Widgets.Plate(area, Color.Clear, cornerRadius: 6);
        plate.BorderWidth = 1.2f;
        var button = area.Add<Button>();
        button.TakesFocus = false;
        const float half = SettingsTabButton.Height / 2;
        RectTransform picture = Widgets.Area(area, "Icon", new Vector2(0, 0.5f), new Vector2(half, 0), new Vector2(13));
        picture.Pivot = PauseTemplate.Middle;
        Image icon = Widgets.Icon(picture, "pause", Color.White);
        (button.Graphic, button.Colors) = (icon, tabColors);
        return (SettingsTabButton)area.Object.Add(new SettingsTabButton
        {
            rectTransform = area, rectangleRT = area, rectangle = plate, icon = icon, button = button,
            label = Caption(
                area, "Label", new Vector2(0, 0.5f), new Vector2(22, 0), new Vector2(54, 20), TextSize, TextAlign.Centre,
                    Font.Bold),
        });
    }

    private static Button Arrow(RectTransform parent, string name, string icon, Vector2 pin, Vector2 place, float size)
    {
        RectTransform area = Widgets.Area(parent, name, pin, place, new Vector2(size));
        // The clickable area stays in place while the icon is animated.
        Widgets.Plate(area, Color.Clear, cornerRadius: 0);
        var button = area.Add<Button>();
        (button.TakesFocus, button.Graphic) = (false, Widgets.Icon(Widgets.Filling(area, "Icon"), icon, Color.White));
        return button;
    }

    private static Text Caption(RectTransform parent, string name, Vector2 pin, Vector2 place, Vector2 size, float letters,
        TextAlign align, Font? font = null)
    {
        Text text = Widgets.Caption(parent, name, pin, place, size, letters, align, font ?? Font.SemiBold);
        text.Wraps = false;
        return text;
    }
}
