using Name = Tessaroon.OptionsPanelsCLS.OptionName;

namespace Tessaroon;

/// <summary>Builds the buttons and panels at the lower edge of the browser, with options for the list and the level.</summary>
internal static class OptionsTemplate
{
    private const float Width = 224, RowHeight = 44, Padding = 12, HiddenBelow = 30, TextSize = 15;
    private const float ToolHeight = 40, ToolsY = 12, FootHeight = 96;
    private const int FootSteps = 32;
    private static readonly Texture footShade = new(1, FootSteps, PaintFoot, "Foot");

    public static void Make(scnCLS browser, SpriteRenderer sky)
    {
        RectTransform page = LevelPanelTemplate.Page("Options", 2);
        var panels = new OptionsPanelsCLS { bgSprite = sky };
        browser.optionsPanels = panels;
        AddTools(browser, panels, page);

        RectTransform dim = Widgets.Filling(page, "Dim");
        panels.fadeBackground = Widgets.Plate(dim, Palette.Ink.WithAlpha(0), 0);
        dim.Object.Add(new KorvexEventTrigger { onPointerClick = _ => panels.HideAnyPanel() });

        panels.leftPanel = Panel(page, isLeft: true, rows: 6, "List Panel");
        panels.leftPanelOptions =
        [
            FindRow(panels), Row(panels, 1, Name.Difficulty, "star"), Row(panels, 2, Name.LastPlayed, "clock"),
            Row(panels, 3, Name.Song, "note"), Row(panels, 4, Name.Artist, "person"), Row(panels, 5, Name.Author, "pencil"),
        ];
        panels.rightPanel = Panel(page, isLeft: false, rows: 3, "Level Panel");
        panels.rightPanelOptions =
        [
            Row(panels, 0, Name.SpeedTrial, "faster"), Row(panels, 1, Name.NoFail, "no-fail"),
            Row(panels, 2, Name.UnlockKeyLimiter, "all-keys"), Row(panels, 3, Name.Delete, "trash"),
        ];
        page.Object.Add(panels);
    }

    /// <summary>Adds the buttons at the lower edge, on a dark gradient, because tiles pass behind them.</summary>
    private static void AddTools(scnCLS browser, OptionsPanelsCLS panels, RectTransform page)
    {
        RectTransform foot = SceneObject.Rect("Foot", page).RectTransform;
        (foot.AnchorMin, foot.AnchorMax, foot.Pivot) = (Vector2.Zero, Vector2.UnitX, Vector2.Zero);
        foot.SizeDelta = new Vector2(0, FootHeight);
        var dusk = foot.Add<RawImage>();
        (dusk.Texture, dusk.TakesPointer) = (footShade, false);

        RectTransform list = ToolRow(page, "List Tools", Vector2.Zero);
        browser.listTools = list;
        panels.listToolsGroup = list.Add<InterfaceGroup>();
        (panels.searchButtonText, _) = Tool(list, "search", panels.SearchByButton);
        browser.currentSearchText = panels.searchButtonText;
        (panels.currentOrderText, panels.orderIcon) = Tool(list, "star", panels.TakeNextOrder);
        (panels.importText, _) = Tool(list, "import", browser.BrowseZip);
        panels.importText.Content = QelString.Get("cls.import");

        RectTransform level = Widgets.Area(page, "Level Tools", new Vector2(0.5f, 0), new Vector2(0, ToolsY), new Vector2(224, ToolHeight));
        level.Pivot = Vector2.UnitX;
        browser.levelTools = level;
        Button options = Widgets.TextButton(level, QelString.Get("cls.panel.play"));
        var words = (Text)options.Label!;
        (words.RectTransform.OffsetMin, words.RectTransform.OffsetMax) = (new Vector2(46, 0), new Vector2(-8, 0));
        (words.Align, words.Font, words.Size, words.Wraps) = (TextAlign.Left, Font.SemiBold, TextSize, false);
        Widgets.Icon(Widgets.Area(level, "Icon", new Vector2(0, 0.5f), new Vector2(15, 0), new Vector2(22)), "sliders", Color.White);
        options.TakesFocus = false;
        options.Clicked += panels.ToggleRightPanel;
    }

    private static RectTransform ToolRow(RectTransform page, string name, Vector2 pivot)
    {
        RectTransform row = Widgets.Area(page, name, new Vector2(0.5f, 0), new Vector2(0, ToolsY), new Vector2(0, ToolHeight));
        row.Pivot = pivot;
        var layout = row.Add<Layout>();
        (layout.Gap, layout.FitsWidth, layout.Align) = (8, true, TextAlign.Left);
        return row;
    }

    /// <summary>Creates a button that is as wide as its icon and text.</summary>
    private static (Text Words, Image Icon) Tool(RectTransform row, string icon, Action use)
    {
        RectTransform area = Widgets.Area(row, icon, Vector2.Zero, Vector2.Zero, new Vector2(0, ToolHeight));
        Image plate = Widgets.Plate(area, Color.White, 10);
        var layout = area.Add<Layout>();
        (layout.Gap, layout.FitsWidth, layout.Align, layout.Padding) = (6, true, TextAlign.Left, new Edges(12, 0));
        Image picture = Widgets.Icon(Widgets.Area(area, "Icon", Vector2.Zero, Vector2.Zero, new Vector2(22)), icon, Color.White);
        RectTransform words = Widgets.Area(area, "Words", Vector2.Zero, Vector2.Zero, new Vector2(0, ToolHeight));
        Text text = Widgets.Label(words, TextSize, TextAlign.Left, Font.SemiBold);
        (text.Wraps, text.FitsWidth) = (false, true);
        var button = area.Add<Button>();
        (button.Graphic, button.Label, button.Colors, button.TakesFocus) = (plate, text, Widgets.ButtonColors, false);
        button.Clicked += use;
        return (text, picture);
    }

    private static byte[] PaintFoot()
    {
        var pixels = new byte[4 * FootSteps];
        for (int i = 0; i < FootSteps; i++)
        {
            float share = Math.Min(1, (1 - (i + 0.5f) / FootSteps) / 0.55f);
            (pixels[4 * i], pixels[4 * i + 1], pixels[4 * i + 2], pixels[4 * i + 3]) =
                ((byte)(255 * Palette.Ink.R), (byte)(255 * Palette.Ink.G), (byte)(255 * Palette.Ink.B), (byte)(230 * share));
        }
        return pixels;
    }

    private static RectTransform Panel(RectTransform page, bool isLeft, int rows, string name)
    {
        RectTransform panel = SceneObject.Rect(name, page).RectTransform;
        panel.AnchorMin = panel.AnchorMax = new Vector2(0.5f, 0);
        panel.Pivot = new Vector2(isLeft ? 0 : 1, 1);
        panel.SizeDelta = new Vector2(Width, 2 * Padding + rows * RowHeight + HiddenBelow);
        KitLook.PanelPlate(panel);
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
        area.Object.Add(new KorvexEventTrigger
        {
            onPointerClick = _ =>
            {
                // In search mode, a click on the search row is for the text field.
                if (!panels.HasJustRisen && (name != Name.Find || !panels.searchMode)) panels.SelectOption(name, isLeft);
            },
        });
        return option;
    }

    /// <summary>Creates the row for the search. The placeholder of its text field serves as its label.</summary>
    private static OptionsPanelsCLS.Option FindRow(OptionsPanelsCLS panels)
    {
        OptionsPanelsCLS.Option option = Row(panels, 0, Name.Find, "search");
        RectTransform area = option.text.RectTransform;
        option.text.Content = "";
        RectTransform writing = Widgets.Filling(area, "Field");
        Widgets.Plate(writing, Color.Clear, 0);
        TextField field = TextField.Make(writing, Font.SemiBold, TextSize, padding: 0);
        field.Letters.Color = Palette.Ink;
        field.Placeholder.Content = QelString.Get("cls.option.Find");
        panels.searchInputField = field;
        option.text = field.Placeholder;
        return option;
    }
}
