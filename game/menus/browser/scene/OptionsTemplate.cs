/*
 * Lays out the browser's controls and connects them to one OptionsPanelsCLS, which receives the
 * clicks and keeps references to the panels, rows and labels it has to change. Make first adds the
 * buttons, then a sheet that closes an open panel when clicked, then the two panels with their
 * rows. A row finds its panel through the fields of that shared object, so each panel must be
 * assigned before its rows are made. The component joins the page last, when these fields are
 * filled.
 */
using Name = Tessaroon.OptionsPanelsCLS.OptionName;

namespace Tessaroon;

/// <summary>Builds the buttons and panels at the lower edge of the browser, with options for the list and the level.</summary>
internal static class OptionsTemplate
{
    private const float Width = 224, RowHeight = 44, Padding = 12, OffscreenHeight = 30, TextSize = 15;
    private const float ButtonHeight = 40, ButtonsY = 12, GradientHeight = 96;
    private const int GradientSteps = 32;
    private static readonly Texture gradientTexture = new(1, GradientSteps, DrawGradient, "Foot");

    public static void Make(scnCLS browser, SpriteRenderer sky)
    {
        RectTransform page = LevelPanelTemplate.MakePage("Options", 2);
        var panels = new OptionsPanelsCLS { bgSprite = sky };
        browser.optionsPanels = panels;
        AddButtons(browser, panels, page);

        // The sheet is created after the buttons and before the panels, so that it lies over the
        // former and under the latter. It starts fully transparent.
        RectTransform dim = Widgets.StretchedArea(page, "Dim");
        panels.fadeBackground = Widgets.Plate(dim, Palette.Ink.WithAlpha(0), 0);
        dim.Object.Add(new KorvexEventTrigger { onPointerClick = _ => panels.HideAnyPanel() });

        // The rows below are attached to this field's panel, so it can't be assigned after them.
        panels.leftPanel = MakePanel(page, isLeft: true, rows: 6, "List Panel");
        panels.leftPanelOptions =
        [
            AddSearchOption(panels), AddOption(panels, 1, Name.Difficulty, "star"), AddOption(panels, 2, Name.LastPlayed, "clock"),
            AddOption(panels, 3, Name.Song, "note"), AddOption(panels, 4, Name.Artist, "person"), AddOption(panels, 5, Name.Author, "pencil"),
        ];
        panels.rightPanel = MakePanel(page, isLeft: false, rows: 3, "Level Panel");
        panels.rightPanelOptions =
        [
            AddOption(panels, 0, Name.SpeedTrial, "faster"), AddOption(panels, 1, Name.NoFail, "no-fail"),
            AddOption(panels, 2, Name.UnlockKeyLimiter, "all-keys"), AddOption(panels, 3, Name.Delete, "trash"),
        ];
        // Added only now, so that whatever the component does on joining the page finds its
        // panels, options and labels in place.
        page.Object.Add(panels);
    }

    /// <summary>Adds the buttons at the lower edge, on a dark gradient, because tiles pass behind them.</summary>
    private static void AddButtons(scnCLS browser, OptionsPanelsCLS panels, RectTransform page)
    {
        RectTransform gradientArea = SceneObject.MakeRect("Foot", page).RectTransform;
        gradientArea.AnchorMin = Vector2.Zero;
        gradientArea.AnchorMax = Vector2.UnitX;
        gradientArea.Pivot = Vector2.Zero;
        // The anchors already span the page's width, so the 0 adds nothing to it. Only the height
        // is fixed.
        gradientArea.SizeDelta = new Vector2(0, GradientHeight);
        var gradient = gradientArea.Add<RawImage>();
        (gradient.Texture, gradient.TakesPointer) = (gradientTexture, false);

        RectTransform list = MakeButtonRow(page, "List Tools", Vector2.Zero);
        browser.listButtons = list;
        panels.listButtonsGroup = list.Add<InterfaceGroup>();
        (panels.searchButtonText, _) = AddButton(list, "search", panels.OpenSearch);
        // Both fields refer to the same text, so a change through one also shows through the
        // other.
        browser.currentSearchText = panels.searchButtonText;
        (panels.currentOrderText, panels.orderIcon) = AddButton(list, "star", panels.SelectNextOrder);
        (panels.importText, _) = AddButton(list, "import", browser.BrowseZip);
        panels.importText.Content = QelString.Get("cls.import");

        // The pivot set below puts the right edge at the page's middle, so this button extends to
        // the left while the list's buttons extend to the right.
        RectTransform level = Widgets.Area(page, "Level Tools", new Vector2(0.5f, 0), new Vector2(0, ButtonsY), new Vector2(224, ButtonHeight));
        level.Pivot = Vector2.UnitX;
        browser.levelButtons = level;
        Button options = Widgets.TextButton(level, QelString.Get("cls.panel.play"));
        var label = (Text)options.Label!;
        (label.RectTransform.OffsetMin, label.RectTransform.OffsetMax) = (new Vector2(46, 0), new Vector2(-8, 0));
        label.Align = TextAlign.Left;
        label.Font = Font.SemiBold;
        label.Size = TextSize;
        label.Wraps = false;
        Widgets.Icon(Widgets.Area(level, "Icon", new Vector2(0, 0.5f), new Vector2(15, 0), new Vector2(22)), "sliders", Color.White);
        options.TakesFocus = false;
        options.Clicked += panels.ToggleRightPanel;
    }

    /// <summary>
    /// The row's width follows its buttons. The pivot therefore decides which edge stays put: with
    /// an x of 0, the row grows to the right from the page's middle.
    /// </summary>
    private static RectTransform MakeButtonRow(RectTransform page, string name, Vector2 pivot)
    {
        RectTransform row = Widgets.Area(page, name, new Vector2(0.5f, 0), new Vector2(0, ButtonsY), new Vector2(0, ButtonHeight));
        row.Pivot = pivot;
        var layout = row.Add<Layout>();
        layout.Gap = 8;
        layout.HasAutoWidth = true;
        layout.Align = TextAlign.Left;
        return row;
    }

    /// <summary>Creates a button that is as wide as its icon and text.</summary>
    private static (Text Label, Image Icon) AddButton(RectTransform row, string icon, Action onClick)
    {
        RectTransform area = Widgets.Area(row, icon, Vector2.Zero, Vector2.Zero, new Vector2(0, ButtonHeight));
        Image plate = Widgets.Plate(area, Color.White, 10);
        var layout = area.Add<Layout>();
        layout.Gap = 6;
        layout.HasAutoWidth = true;
        layout.Align = TextAlign.Left;
        // The width results from the contents. A text 60 wide gives 12 + 22 + 6 + 60 + 12 = 112.
        layout.Padding = new Edges(12, 0);
        Image picture = Widgets.Icon(Widgets.Area(area, "Icon", Vector2.Zero, Vector2.Zero, new Vector2(22)), icon, Color.White);
        RectTransform textArea = Widgets.Area(area, "Words", Vector2.Zero, Vector2.Zero, new Vector2(0, ButtonHeight));
        Text text = Widgets.Label(textArea, TextSize, TextAlign.Left, Font.SemiBold);
        (text.Wraps, text.HasAutoWidth) = (false, true);
        var button = area.Add<Button>();
        button.Graphic = plate;
        button.Label = text;
        button.Colors = Widgets.ButtonColors;
        button.TakesFocus = false;
        button.Clicked += onClick;
        return (text, picture);
    }

    /// <summary>
    /// Fills a single column of pixels that is stretched over the page's width. The colour is the
    /// same in each row and only the opacity falls, so the fade keeps its hue.
    /// </summary>
    private static byte[] DrawGradient()
    {
        var pixels = new byte[4 * GradientSteps];
        for (int i = 0; i < GradientSteps; i++)
        {
            // Measured at the middle of the row. Rows 0 to 13 are capped at 1 and get the full
            // opacity of 230; above them it falls evenly, down to 6 in row 31.
            float fraction = Math.Min(1, (1 - (i + 0.5f) / GradientSteps) / 0.55f);
            pixels[4 * i] = (byte)(255 * Palette.Ink.R);
            pixels[4 * i + 1] = (byte)(255 * Palette.Ink.G);
            pixels[4 * i + 2] = (byte)(255 * Palette.Ink.B);
            pixels[4 * i + 3] = (byte)(230 * fraction);
        }
        return pixels;
    }

    /// <summary>
    /// The pivot is at the panel's top and the anchor at the page's lower edge, so a new panel
    /// hangs just below the page until it is moved up.
    /// </summary>
    private static RectTransform MakePanel(RectTransform page, bool isLeft, int rows, string name)
    {
        RectTransform panel = SceneObject.MakeRect(name, page).RectTransform;
        panel.AnchorMin = panel.AnchorMax = new Vector2(0.5f, 0);
        panel.Pivot = new Vector2(isLeft ? 0 : 1, 1);
        // Six rows give 24 + 264 + 30 = 318. The last 30 extend the background below the rows and
        // their padding.
        panel.SizeDelta = new Vector2(Width, 2 * Padding + rows * RowHeight + OffscreenHeight);
        KitStyle.PanelBackground(panel);
        return panel;
    }

    /// <summary>
    /// Creates a row with its icon, text and check mark, and makes it clickable. Rows are 44 apart
    /// but 40 high, which leaves a gap of 4 between neighbours.
    /// </summary>
    private static OptionsPanelsCLS.Option AddOption(OptionsPanelsCLS panels, int row, Name name, string icon)
    {
        // Relies on the order of the enum: names for the list must be declared before SpeedTrial,
        // those for the level from it onwards. The result selects the parent panel, the text's key
        // and the side passed to SelectOption.
        bool isLeft = name < Name.SpeedTrial;
        RectTransform area = Widgets.Area(isLeft ? panels.leftPanel : panels.rightPanel, name.ToString(), new Vector2(0.5f, 1),
            new Vector2(0, -Padding - row * RowHeight), new Vector2(Width - 20, RowHeight - 4));
        Image plate = Widgets.Plate(area, Color.Clear, 8);
        Image drawing = Widgets.Icon(
            Widgets.Area(area, "Icon", new Vector2(0, 0.5f), new Vector2(12, 0), new Vector2(26)), icon, Color.White);
        // The text ends at 46 + 124 = 170, just before the mark, which starts at 204 - 8 - 24 =
        // 172.
        Text text = Widgets.Caption(area, "Text", new Vector2(0, 0.5f), new Vector2(46, 0), new Vector2(124, 30), TextSize,
            TextAlign.Left, Font.SemiBold);
        // The key contains the enum member's name, as in "cls.orderBy.Song" or
        // "cls.option.NoFail", so renaming a member requires renaming its key.
        text.Content = QelString.Get((isLeft ? "cls.orderBy." : "cls.option.") + name);
        Image mark = Widgets.Icon(
            Widgets.Area(area, "Mark", new Vector2(1, 0.5f), new Vector2(-8, 0), new Vector2(24)), "check", Color.White);
        mark.Object.SetActive(false);
        var option = new OptionsPanelsCLS.Option
        {
            name = name, image = plate, text = text, icon = drawing, mark = mark,
            canBeUnselected = name is Name.Find or Name.SpeedTrial or Name.NoFail or Name.UnlockKeyLimiter,
        };
        // The click that has just opened the panel is ignored, or it could also select the row
        // that appears under the pointer.
        area.Object.Add(new KorvexEventTrigger
        {
            onPointerClick = _ =>
            {
                // In search mode, a click on the search row is for the text field.
                if (!panels.WasJustOpenedByClick && (name != Name.Find || !panels.searchMode)) panels.SelectOption(name, isLeft);
            },
        });
        return option;
    }

    /// <summary>Creates the row for the search. The placeholder of its text field serves as its label.</summary>
    private static OptionsPanelsCLS.Option AddSearchOption(OptionsPanelsCLS panels)
    {
        OptionsPanelsCLS.Option option = AddOption(panels, 0, Name.Find, "search");
        RectTransform area = option.text.RectTransform;
        // The caption is emptied rather than removed, because its area holds the text field.
        option.text.Content = "";
        RectTransform fieldArea = Widgets.StretchedArea(area, "Field");
        Widgets.Plate(fieldArea, Color.Clear, 0);
        TextField field = TextField.Make(fieldArea, Font.SemiBold, TextSize, padding: 0);
        field.TextComponent.Color = Palette.Ink;
        field.Placeholder.Content = QelString.Get("cls.option.Find");
        panels.searchInputField = field;
        // From here on, code that changes the option's text changes the placeholder, not the empty
        // caption.
        option.text = field.Placeholder;
        return option;
    }
}
