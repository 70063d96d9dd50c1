/*
 * Builds the interface and returns the scrUIController whose fields refer to its parts. Make works
 * from back to front, because later siblings are drawn over earlier ones: first the plates, then
 * the texts, the buttons and, on a canvas of its own, the transition panel and the achievements.
 * The Add methods that take the controller create one group each and store its parts there, and
 * AssignTexts links texts and plates once both exist. Many parts start hidden, so showing them is
 * left to the scripts that hold them.
 */
namespace Tessaroon;

/// <summary>The interface of every play scene, laid out for 1280 x 720; wider windows show more at the sides.</summary>
public static class InterfaceTemplate
{
    /// <summary>
    /// Sorting order above the pause menu. If a scene is left through that menu, the wipe and new achievements must cover it.
    /// </summary>
    private const int OverlaySortingOrder = 10_000;
    private const float MinWidth = 720;

    private static readonly Vector2 topAnchor = new(0.5f, 1), centreAnchor = new(0.5f), bottomAnchor = new(0.5f, 0);

    public static scrUIController Make()
    {
        RectTransform root = SceneObject.MakeRect("Interface").RectTransform;
        var ui = new scrUIController { canvas = (Canvas)root.Object.Add(new Canvas { MinWidth = MinWidth }) };
        // The plates are created before all texts, so that they are drawn behind them. They get
        // their texts further below.
        TextPlate bottomPlate = AddPlate(root), outcomePlate = AddPlate(root), hintPlate = AddPlate(root), progressPlate = AddPlate(root),
            countdownPlate = AddPlate(root);
        ui.levelHint = AddLevelHint(root);
        AssignTexts(hintPlate, ui.levelHint.Get<Text>()!);
        AssignTexts(progressPlate, AddProgress(root));
        AddTexts(ui, root);
        AddResults(ui, root);
        AssignTexts(countdownPlate, ui.txtCountdown);
        countdownPlate.isNeeded = false;
        // These texts share a plate because they use the same place near the lower edge: two start
        // 84 units above it, the third 116.
        AssignTexts(bottomPlate, ui.txtPressToStart, ui.txtTryCalibrating, ui.txtResults);
        // Must follow AddResults, which creates the percentage text together with the component
        // that holds the new best text.
        AssignTexts(outcomePlate, ui.txtPercent, ui.txtPercent.Get<scrPercentageComplete>()!.newBestText, ui.txtCongrats, ui.txtAllStrictClear);
        AddButtons(ui, root);
        AddModifiers(ui, root);
        AddDifficulty(ui, root);
        RectTransform overlay = Widgets.StretchedArea(root, "Curtain");
        overlay.Add<Canvas>().SortingOrder = OverlaySortingOrder;
        AddTransitionPanel(ui, overlay);
        AddAchievements(ui, overlay);
        // Attached last, so that whatever the controller does on being added finds the fields
        // above set.
        root.Object.Add(ui);
        return ui;
    }

    /// <summary>Adds the hint directly below the title, because the path usually runs below that and to both sides.</summary>
    private static LevelHint AddLevelHint(RectTransform root)
    {
        // The width of -200 is relative to the anchors. Once they span the parent's width below,
        // the text is 200 units narrower than the parent: 1080 in a view of 1280, with 100 free on
        // each side. The height stays 60, as both anchors are at the top.
        Text hint = MakeHudText(root, "Level Hint", topAnchor, new Vector2(0, -72), new Vector2(-200, 60), 20, TextAlign.Top);
        // Leave room at the sides for the pause button. In narrow windows, the text wraps.
        (hint.RectTransform.AnchorMin, hint.RectTransform.AnchorMax) = (Vector2.UnitY, Vector2.One);
        return hint.Add<LevelHint>();
    }

    private static Text AddProgress(RectTransform root)
    {
        Text progress =
            MakeHudText(root, "Progress", Vector2.One, new Vector2(-34, -20), new Vector2(140, 34), 24, TextAlign.Right);
        progress.Add<ProgressText>();
        return progress;
    }

    private static void AddTexts(scrUIController ui, RectTransform root)
    {
        ui.txtLevelName =
            MakeHudText(root, "Level Name", topAnchor, new Vector2(0, -18), new Vector2(860, 84), 30, TextAlign.Top, isTitle: true);
        ui.txtLevelName.MinFontSize = 16;
        // Offset, status and debug message are stacked upwards from the lower left corner in steps
        // of 26 units: 24 for the line and 2 between lines.
        ui.txtOffset = MakeHudText(root, "Offset", Vector2.Zero, new Vector2(24, 20), new Vector2(300, 24), 15, TextAlign.Left);
        ui.txtOffset.Get<scrHUDText>()!.changeColor = false;
        ui.txtOffset.Add<scrOffsetText>();
        Text status = MakeHudText(root, "Status", Vector2.Zero, new Vector2(24, 46), new Vector2(400, 24), 15, TextAlign.Left);
        status.Get<scrHUDText>()!.changeColor = false;
        status.Add<scrShowIfDebug>();
        Text message = MakeHudText(root, "Debug Message", Vector2.Zero, new Vector2(24, 72), new Vector2(400, 24), 15, TextAlign.Left);
        message.DisableComponent<scrHUDText>();
        message.Add<scrDebugHUDMessage>();
        AddBeatLight(status.RectTransform);
        ui.txtDebug = MakeHudText(root, "Debug", Vector2.UnitY, new Vector2(24, -64), new Vector2(500, 200), 13, TextAlign.TopLeft);

        ui.txtCountdown = MakeHudText(root, "Countdown", centreAnchor, new Vector2(0, 190), new Vector2(1000, 90), 52, TextAlign.Centre);
        ui.txtCountdown.Add<scrCountdown>();
        ui.txtPressToStart =
            MakeHudText(root, "Press To Start", bottomAnchor, new Vector2(0, 84), new Vector2(900, 44), 24, TextAlign.Centre);
        ui.txtPressToStart.Add<scrPressToStart>();
    }

    /// <summary>
    /// Adds a light beside the status text that flashes on each beat, if debug mode was on when the scene started.
    /// </summary>
    private static void AddBeatLight(RectTransform status)
    {
        // The light is a child of the status text, so it moves and hides with it. The text starts
        // 24 units from the edge and the light at 24 - 16 = 8, just left of it.
        RectTransform area = Widgets.Area(status, "Beat Light", new Vector2(0, 0.5f), new Vector2(-16, 0), new Vector2(9));
        area.Object.Tag = "Beat";
        Image light = Widgets.Plate(area, Color.Clear, cornerRadius: 4.5f);
        light.TakesPointer = false;
        area.Object.Add(new scrOnBeatColor { image = light, colorOn = Palette.Gold, colorOff = Color.Clear, transitionDuration = 0.25f });
        area.Add<scrDisableIfNoCheat>();
    }

    internal static TextPlate AddPlate(RectTransform root)
    {
        Image plate =
            Widgets.Plate(Widgets.Area(root, "Plate", centreAnchor, Vector2.Zero, Vector2.Zero), Palette.Ink, cornerRadius: 14);
        plate.TakesPointer = false;
        var textPlate = new TextPlate { plate = plate };
        plate.Object.Add(textPlate);
        return textPlate;
    }

    /// <summary>
    /// Links both ways: the plate knows its texts, and each text's scrHUDText knows its plate. Pass
    /// only texts that have this component, as those from MakeHudText do; without it, the
    /// assignment fails with a null reference. A second call for the same plate replaces its list.
    /// </summary>
    private static void AssignTexts(TextPlate plate, params Text[] texts)
    {
        plate.texts = texts;
        foreach (Text text in texts) text.Get<scrHUDText>()!.plate = plate;
    }

    private static void AddResults(scrUIController ui, RectTransform root)
    {
        ui.txtCongrats =
            MakeHudText(root, "Congratulations", centreAnchor, new Vector2(0, 190), new Vector2(1100, 90), 52, TextAlign.Centre);
        ui.txtCongrats.MinFontSize = 24;
        ui.txtAprilCongrats =
            MakeHudText(root, "April Congratulations", centreAnchor, new Vector2(400, 265), new Vector2(400, 40), 24, TextAlign.Centre);
        ui.txtAllStrictClear =
            MakeHudText(root, "All Strict Clear", centreAnchor, new Vector2(0, 136), new Vector2(900, 36), 24, TextAlign.Centre);
        ui.txtAllStrictClear.Color = Palette.Gold;
        // Goes with the fixed colour set above, so that the text stays gold. The new best text is
        // treated the same way.
        ui.txtAllStrictClear.Get<scrHUDText>()!.changeColor = false;
        ui.txtResults = MakeHudText(root, "Results", bottomAnchor, new Vector2(0, 84), new Vector2(1200, 112), 20, TextAlign.Top);
        ui.txtResults.Font = Font.SemiBold;
        ui.txtResults.MinFontSize = 13;

        ui.txtPercent =
            MakeHudText(root, "Percent Complete", centreAnchor, new Vector2(0, 190), new Vector2(1000, 70), 52, TextAlign.Centre);
        // As a child of the percentage text, it is hidden and moved along with it. That is why the
        // list at the end of this method leaves it out.
        Text newBest = MakeHudText(
            ui.txtPercent.RectTransform, "New Best", bottomAnchor, new Vector2(0, -34), new Vector2(600, 36), 24, TextAlign.Centre);
        newBest.Color = Palette.Gold;
        newBest.Get<scrHUDText>()!.changeColor = false;
        ui.txtPercent.Object.Add(new scrPercentageComplete { newBestText = newBest });
        ui.txtTryCalibrating = MakeHudText(root, "Hint", bottomAnchor, new Vector2(0, 116), new Vector2(900, 80), 20, TextAlign.Centre);
        // Some of these texts lie where the countdown or the request to press is, so they would
        // cover those if they weren't hidden at the start.
        foreach (Text text in (ReadOnlySpan<Text>)[ui.txtCongrats, ui.txtAprilCongrats, ui.txtAllStrictClear, ui.txtResults,
            ui.txtPercent, ui.txtTryCalibrating])
            text.Object.SetActive(false);
    }

    /// <summary>
    /// The pause button is for phones, and for players who only use the mouse. Clicking it doesn't count as a press. The buttons
    /// on the left are for testing levels.
    /// </summary>
    private static void AddButtons(scrUIController ui, RectTransform root)
    {
        ui.pauseButton =
            Widgets.IconButton(Widgets.Area(root, "Pause", Vector2.One, new Vector2(-30, -62), new Vector2(48)), "pause");
        // Don't let the button take the focus. It would react to keys that are pressed during play.
        ui.pauseButton.TakesFocus = false;
        RectTransform touchArea = Widgets.Area(ui.pauseButton.Object.RectTransform, "Thumb", centreAnchor, Vector2.Zero, new Vector2(84));
        // Invisible, but it enlarges the area for thumbs: 84 units around a button of 48 reach (84
        // - 48) / 2 = 18 further on each side. TakesPointer must stay on here, unlike for the
        // decorative plates.
        Widgets.Plate(touchArea, Color.Clear);
        RectTransform row = Widgets.Area(root, "Corner", Vector2.UnitY, new Vector2(20, -16), new Vector2(240, 44));
        var layout = row.Add<Layout>();
        layout.Align = TextAlign.Left;
        layout.Gap = 8;
        ui.autoplayButton = MakeCornerButton(row, "auto");
        // Initializers run in the order written, so the row holds the autoplay button, these two
        // buttons and then the muted icon.
        var testButtons =
            new MascotButtonController { button = MakeCornerButton(row, "auto"), beatLevelButton = MakeCornerButton(row, "finish") };
        row.Object.Add(testButtons);
        ui.mutedImage =
            Widgets.Icon(Widgets.Area(row, "Muted", Vector2.Zero, Vector2.Zero, new Vector2(40)), "muted", Palette.Dim);
        // Only the image is switched off, while its object stays active. The corner buttons
        // differ: their whole objects are inactive.
        ui.mutedImage.Enabled = false;
    }

    /// <summary>
    /// Anchor and position are zero, because the row's Layout places the button. It starts hidden,
    /// so its holder has to activate it.
    /// </summary>
    private static Button MakeCornerButton(RectTransform row, string icon)
    {
        Button button = Widgets.IconButton(Widgets.Area(row, icon, Vector2.Zero, Vector2.Zero, new Vector2(44)), icon);
        button.Object.SetActive(false);
        return button;
    }

    private static void AddModifiers(scrUIController ui, RectTransform root)
    {
        RectTransform row = Widgets.Area(root, "Modifiers", Vector2.UnitX, new Vector2(-20, 92), new Vector2(200, 40));
        ui.modifiersContainer = row.Add<Layout>();
        ui.modifiersContainer.IsReversed = true;
        ui.modifiersContainer.Align = TextAlign.Right;
        ui.noFailImage = MakeModifierIcon(row, "no-fail", Palette.Mint);
        ui.unlockKeyLimiterImage = MakeModifierIcon(row, "all-keys", Palette.Gold);
    }

    /// <summary>Creates the icon of a modifier. It has a plate, because the icons may overlap during a run.</summary>
    private static Image MakeModifierIcon(RectTransform row, string icon, Color color)
    {
        RectTransform area = Widgets.Area(row, icon, Vector2.Zero, Vector2.Zero, new Vector2(48));
        Image plate = Widgets.Plate(area, Palette.Panel, cornerRadius: 24);
        plate.TakesPointer = false;
        plate.BorderWidth = 1.5f;
        plate.BorderColor = Palette.Line;
        Widgets.Icon(Widgets.Area(area, "Icon", centreAnchor, Vector2.Zero, new Vector2(30)), icon, color);
        // The plate is returned, not the icon. The icon is its child, so deactivating the plate's
        // object hides both.
        return plate;
    }

    private static void AddDifficulty(scrUIController ui, RectTransform root)
    {
        // Starts outside the view: the right edge is 335 units beyond the right edge of the
        // screen, so with a width of 280, the left edge is still 55 beyond it. Activating the
        // selector isn't enough to make it visible; it must also be moved in.
        RectTransform selector = Widgets.Area(root, "Difficulty", Vector2.UnitX, new Vector2(335, 24), new Vector2(280, 56));
        ui.difficultyContainer = selector;
        ui.difficultyFadeContainer = selector.Add<InterfaceGroup>();
        Image plate = Widgets.Plate(selector, Palette.Panel, cornerRadius: 12);
        plate.BorderWidth = 1.5f;
        plate.BorderColor = Palette.Line;
        // Across the 280 units, the left button covers 8 to 48, the icon 58 to 90, the name 98 to
        // 226 and the right button 232 to 272. If one of them grows, the others have to move.
        ui.difficultyButtonLeft = Widgets.IconButton(
            Widgets.Area(selector, "Left", new Vector2(0, 0.5f), new Vector2(8, 0), new Vector2(40)), "chevron-left");
        ui.difficultyButtonRight = Widgets.IconButton(
            Widgets.Area(selector, "Right", new Vector2(1, 0.5f), new Vector2(-8, 0), new Vector2(40)), "chevron-right");
        ui.leftArrow = ui.difficultyButtonLeft.Object.RectTransform;
        ui.rightArrow = ui.difficultyButtonRight.Object.RectTransform;
        ui.difficultyImage = Widgets.Icon(Widgets.Area(selector, "Icon", new Vector2(0, 0.5f), new Vector2(58, 0),
            new Vector2(32)), "difficulty-normal", Color.White);
        ui.difficultyText = Widgets.Caption(
            selector, "Name", new Vector2(0, 0.5f), new Vector2(98, 0), new Vector2(128, 40), 16, TextAlign.Left);
        selector.Object.SetActive(false);
    }

    /// <summary>
    /// Called after the transition panel is added, so that achievements are visible while it covers the screen.
    /// </summary>
    private static void AddAchievements(scrUIController ui, RectTransform root)
    {
        RectTransform blackPanel = Widgets.StretchedArea(root, "Achievements' Ground");
        Widgets.Plate(blackPanel, Palette.Ink, cornerRadius: 0);
        blackPanel.Object.SetActive(false);
        RectTransform layer = Widgets.StretchedArea(root, "Achievements' Layer");
        layer.Object.SetActive(false);
        RectTransform skip = Widgets.Area(layer, "Skip", Vector2.UnitX, new Vector2(-30, 30), new Vector2(56));
        ui.achievementSkip = Widgets.IconButton(skip, "chevron-right");
        // Hidden separately from its layer, so activating the layer alone doesn't show the button.
        skip.Object.SetActive(false);
        (ui.achievementBlackPanel, ui.achievementPanel) = (blackPanel.Object, layer.Object);
    }

    private static void AddTransitionPanel(scrUIController ui, RectTransform root)
    {
        RectTransform panel = Widgets.StretchedArea(root, "Transition Panel");
        ui.transitionPanel = panel.Add<Image>();
        ui.transitionPanel.Color = Color.Black;
        // Lets clicks through to whatever the panel covers.
        ui.transitionPanel.TakesPointer = false;
        panel.Object.SetActive(false);
    }

    /// <summary>Creates a text that stays readable over the level: bold, with a soft shadow below and an outline.</summary>
    private static Text MakeHudText(RectTransform parent, string name, Vector2 anchor, Vector2 position, Vector2 size, float fontSize,
        TextAlign align, bool isTitle = false)
    {
        Text text = Widgets.Label(Widgets.Area(parent, name, anchor, position, size), fontSize, align);
        text.ShadowOffset = new Vector2(0, -0.06f * fontSize);
        text.ShadowSoftness = 0.08f * fontSize;
        // The outline grows with the font size up to 2.5 units: size 20 gets 1.8, while 30 would
        // get 2.7 and is limited. Like the shadow, it is calculated once from the given size, even
        // if MinFontSize later lets the text shrink.
        text.OutlineWidth = MathF.Min(0.09f * fontSize, 2.5f);
        text.ShadowColor = text.OutlineColor = Palette.Ink.WithAlpha(0.5f);
        text.Object.Add(new scrHUDText { isTitle = isTitle });
        return text;
    }
}
