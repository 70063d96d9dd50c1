using Name = Tessaroon.OptionsPanelsCLS.OptionName;

namespace Tessaroon;

/// <summary>The browser's two panels of options, the lines that tell the order and the search, and the import.</summary>
internal static class OptionsTemplate
{
    private const float Width = 224, RowHeight = 44, Padding = 12, HiddenBelow = 30, TextSize = 15;

    public static void Make(scnCLS browser, SpriteRenderer sky)
    {
        RectTransform page = LevelPanelTemplate.Page("Options", 2);
        var panels = new OptionsPanelsCLS { bgSprite = sky };
        browser.optionsPanels = panels;
        panels.currentOrderText = Line(page, "Order", -30);
        browser.currentSearchText = Line(page, "Search", -56);
        RectTransform import = Widgets.Area(page, "Import", Vector2.UnitY, new Vector2(24, -92), new Vector2(190, 36));
        Button button = Widgets.TextButton(import, QelString.Get("cls.import"));
        button.TakesFocus = false;
        button.Clicked += browser.BrowseZip;

        RectTransform dim = Widgets.Filling(page, "Dim");
        panels.fadeBackground = Widgets.Plate(dim, Palette.Ink.WithAlpha(0), 0);
        dim.Object.Add(new KorvexEventTrigger { onPointerClick = _ => panels.HideAnyPanel() });

        panels.leftPanel = Panel(page, isLeft: true, rows: 6, "cls.panel.list", panels.ToggleLeftPanel);
        panels.leftPanelOptions =
        [
            FindRow(panels), Row(panels, 1, Name.Difficulty, "star"), Row(panels, 2, Name.LastPlayed, "clock"),
            Row(panels, 3, Name.Song, "note"), Row(panels, 4, Name.Artist, "person"), Row(panels, 5, Name.Author, "pencil"),
        ];
        panels.rightPanel = Panel(page, isLeft: false, rows: 3, "cls.panel.play", panels.ToggleRightPanel);
        panels.rightPanelOptions =
        [
            Row(panels, 0, Name.SpeedTrial, "faster"), Row(panels, 1, Name.NoFail, "no-fail"),
            Row(panels, 2, Name.UnlockKeyLimiter, "all-keys"), Row(panels, 3, Name.Delete, "trash"),
        ];
        page.Object.Add(panels);
    }

    private static Text Line(RectTransform page, string name, float y) => Widgets.Caption(
        page, name, Vector2.UnitY, new Vector2(24, y), new Vector2(250, 24), TextSize, TextAlign.Left, Font.SemiBold);

    /// <summary>Hidden it shows only its flap.</summary>
    private static RectTransform Panel(RectTransform page, bool isLeft, int rows, string key, Action toggle)
    {
        RectTransform panel = SceneObject.Rect(key, page).RectTransform;
        float side = isLeft ? 0 : 1;
        (panel.AnchorMin, panel.AnchorMax) = (new Vector2(side, 0), new Vector2(side, 0));
        panel.Pivot = new Vector2(side, 1);
        panel.SizeDelta = new Vector2(Width, 2 * Padding + rows * RowHeight + HiddenBelow);
        panel.AnchoredPosition = new Vector2(isLeft ? 24 : -24, 0);
        KitLook.PanelPlate(panel);
        RectTransform flap = Widgets.Area(panel, "Flap", new Vector2(0.5f, 1), new Vector2(0, 34), new Vector2(Width, 32));
        Button button = Widgets.TextButton(flap, QelString.Get(key));
        button.TakesFocus = false;
        button.Clicked += toggle;
        return panel;
    }

    private static OptionsPanelsCLS.Option Row(OptionsPanelsCLS panels, int row, Name name, string icon)
    {
        bool isLeft = name < Name.SpeedTrial;
        RectTransform area = Widgets.Area(isLeft ? panels.leftPanel : panels.rightPanel, name.ToString(), new Vector2(0.5f, 1),
            new Vector2(0, -Padding - row * RowHeight), new Vector2(Width - 20, RowHeight - 4));
        Image plate = Widgets.Plate(area, Color.Clear, 8);
        Image drawing = Widgets.Icon(
            Widgets.Area(area, "Icon", new Vector2(0, 0.5f), new Vector2(12, 0), new Vector2(26)), icon, Color.White);
        Text text = Widgets.Caption(area, "Text", new Vector2(0, 0.5f), new Vector2(46, 0), new Vector2(124, 30), TextSize,
            TextAlign.Left, Font.SemiBold);
        text.Content = QelString.Get((isLeft ? "cls.orderBy." : "cls.option.") + name);
        Image mark = Widgets.Icon(
            Widgets.Area(area, "Mark", new Vector2(1, 0.5f), new Vector2(-8, 0), new Vector2(24)), "check", Color.White);
        mark.Object.SetActive(false);
        var option = new OptionsPanelsCLS.Option
        {
            name = name, image = plate, text = text, icon = drawing, mark = mark,
            canBeUnselected = name is Name.Find or Name.SpeedTrial or Name.NoFail or Name.UnlockKeyLimiter,
        };
        area.Object.Add(new KorvexEventTrigger { onPointerClick = _ => panels.SelectOption(name, isLeft) });
        return option;
    }

    /// <summary>Its label is the empty search field.</summary>
    private static OptionsPanelsCLS.Option FindRow(OptionsPanelsCLS panels)
    {
        OptionsPanelsCLS.Option option = Row(panels, 0, Name.Find, "search");
        RectTransform area = option.text.RectTransform;
        option.text.Content = "";
        RectTransform writing = Widgets.Filling(area, "Field");
        TextField field = TextField.Make(writing, Font.SemiBold, TextSize, padding: 0);
        field.Letters.Color = Palette.Ink;
        field.Placeholder.Content = QelString.Get("cls.option.Find");
        panels.searchInputField = field;
        option.text = field.Placeholder;
        return option;
    }
}
