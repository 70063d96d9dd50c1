/*
 * Builds the browser's pages on the screen and stores their parts in scnCLS, which makes this the
 * place to look when one of those fields is missing. Make fills the page about the selected level
 * first: the sheet, texts, results, signs, badges and radar all hang under one "Beside" area. It
 * then adds the notices and calls EmptyListTemplate and IntroTemplate, which use MakePage for
 * pages of their own. Lines of text are placed by their baselines through AddLine and MakeStrip,
 * inside parents that set the width.
 */
namespace Tessaroon;

/// <summary>Builds the texts about the selected level, and most of the browser's other pages on the screen.</summary>
internal static class LevelPanelTemplate
{
    private const int MaxStars = 10;
    /// <summary>Height of a line's middle above the baseline, in ems.</summary>
    private const float MiddleAboveBaselineEms = 0.39f;
    private static readonly Vector2 middle = new(0.5f), leftMiddle = new(0, 0.5f);

    public static void Make(scnCLS browser)
    {
        RectTransform info = MakePage("Level Info", 0);
        browser.levelInfoCanvas = info.Object;
        RectTransform details = Widgets.StretchedArea(info, "Beside");
        browser.details = details;
        // The sheet is the background of the texts, so it is created before them.
        browser.textSheet = MakeTextSheet(details);
        RectTransform texts = Widgets.StretchedArea(details, "Texts");
        // The group covers the words and the results. Signs, badges and the radar are beside it
        // under details, so changing this group's alpha doesn't fade them.
        browser.levelInfoCanvasGroup = texts.Add<InterfaceGroup>();
        AddTexts(browser, browser.levelTexts = MakeTextParent(texts, "Words"));
        AddResults(browser, browser.levelResults = MakeTextParent(texts, "Results"));
        AddSigns(browser, details);
        browser.noResultsText = Widgets.Caption(
            details, "Nothing Found", middle, Vector2.Zero, new Vector2(372, 30), 20, TextAlign.Left, Font.SemiBold);
        browser.noResultsText.RectTransform.Pivot = leftMiddle;
        (browser.noResultsText.Color, browser.noResultsText.Content) = (Palette.Dim, QelString.Get("editor.findComment.noMatches"));
        // This disables the text component, not its object, so it is shown again through Enabled
        // rather than SetActive.
        browser.noResultsText.Enabled = false;
        AddBadges(browser, details);
        AddRadar(browser, details);
        AddLoadingTextAndEmptyList(browser);
        IntroTemplate.Make(browser);
    }

    /// <param name="order">Drawing order among the browser's pages, which are all behind the transitions between scenes.</param>
    public static RectTransform MakePage(string name, int order)
    {
        const int firstOrder = -10;
        RectTransform page = SceneObject.MakeRect(name).RectTransform;
        // A higher order is drawn in front. The orders in use, 0, 1 and 5, become -10, -9 and -5;
        // an order of 10 or more would no longer be negative.
        page.Object.Add(new Canvas { SortingOrder = firstOrder + order });
        return page;
    }

    /// <summary>Creates a strip as wide as its parent, less the margin.</summary>
    /// <param name="y">Height of the strip's middle above the parent's.</param>
    /// <param name="left">Margin on the left.</param>
    public static RectTransform MakeStrip(Transform parent, string name, float y, float height, float left = 0)
    {
        RectTransform strip = SceneObject.MakeRect(name, parent).RectTransform;
        // The anchors span the parent's width, so SizeDelta.X is the difference from that width.
        // With left = 34 the strip starts 34 further in and is 34 narrower, and its right end
        // still meets the parent's.
        strip.AnchorMin = leftMiddle;
        strip.AnchorMax = new Vector2(1, 0.5f);
        strip.Pivot = leftMiddle;
        (strip.AnchoredPosition, strip.SizeDelta) = (new Vector2(left, y), new Vector2(-left, height));
        return strip;
    }

    /// <summary>
    /// Creates a parent for several texts, which sets their width. Its left end is on the baseline of the first text.
    /// </summary>
    private static RectTransform MakeTextParent(RectTransform texts, string name)
    {
        // Both anchors are the same point, so this parent doesn't stretch with the page. Strips
        // inside it do follow its width when that changes.
        RectTransform origin = SceneObject.MakeRect(name, texts).RectTransform;
        origin.AnchorMin = middle;
        origin.AnchorMax = middle;
        origin.Pivot = leftMiddle;
        return origin;
    }

    /// <param name="distanceBelowTitle">Distance from the title's baseline down to that of this line.</param>
    private static Text AddLine(RectTransform parent, string name, float distanceBelowTitle, float size, Font font, Color color)
    {
        // Strips are placed by their middle, so the baseline is converted: the artist's line, size
        // 20 and 34 below the title, has its middle at 0.39 * 20 - 34 = -26.2. This keeps
        // baselines in place when a font size changes.
        Text text = Widgets.Label(
            MakeStrip(parent, name, MiddleAboveBaselineEms * size - distanceBelowTitle, 1.5f * size), size, TextAlign.Left, font);
        text.Color = color;
        text.MinFontSize = 0.7f * size;
        text.Wraps = false;
        return text;
    }

    private static void AddTexts(scnCLS browser, RectTransform parent)
    {
        // Long titles grow upwards, where there is room.
        browser.portalName = Widgets.Label(MakeStrip(parent, "Title", -9, 88), 30, TextAlign.BottomLeft);
        // With the pivot at the bottom left, -9 is the strip's lower edge and the strip reaches up
        // to 79. The space below the baseline at 0 leaves room for descenders.
        browser.portalName.RectTransform.Pivot = Vector2.Zero;
        browser.portalName.MinFontSize = 18;
        browser.portalArtist = AddLine(parent, "Artist", 34, 20, Font.SemiBold, Palette.Dim);
        browser.portalAuthor = AddLine(parent, "Author", 64, 16, Font.SemiBold, Palette.Dim);
        // The row is at the height of the artist's line, whose middle is at -26.2. It starts with
        // no width, so with the clip nothing in it shows until it is given one.
        RectTransform media = Widgets.Area(parent, "Media", leftMiddle, new Vector2(0, -27), new Vector2(0, 28));
        // Hide the buttons that don't fit.
        media.Add<Clip>();
        var row = media.Add<Layout>();
        (row.Align, row.Gap) = (TextAlign.Left, MediaTemplate.Gap);
        browser.artistMediaContainer = media;
        browser.portalDifficultyText = AddLine(parent, "Difficulty", 104, 16, Font.SemiBold, Palette.Dim);
        // The stars are at y = -98, the same height as the difficulty text, whose middle is at
        // 0.39 * 16 - 104 = -97.76.
        AddStars(browser, parent);
        RectTransform description = MakeStrip(parent, "Description", -131, 74);
        // With the pivot at the top, the description starts at -131 and extends down to -205,
        // clear of the stars.
        description.Pivot = new Vector2(0, 1);
        browser.portalDescription = Widgets.Label(description, 16, TextAlign.TopLeft, Font.Regular);
        (browser.portalDescription.MinFontSize, browser.portalDescription.LineSpacing) = (12, 1.1f);
    }

    private static void AddStars(scnCLS browser, RectTransform parent)
    {
        const float size = 18, pitch = 22;
        RectTransform row = Widgets.Area(parent, "Stars", leftMiddle, new Vector2(0, -98), new Vector2(MaxStars * pitch, size));
        var stars = new Image[MaxStars];
        for (int i = 0; i < MaxStars; i++)
        {
            // x is the middle of each star, which is why its pivot is moved below. The middles are
            // at 11, 33 and so on up to 209, which fills the row's 220 with gaps of 4.
            RectTransform star = Widgets.Area(row, $"Star {i}", leftMiddle, new Vector2((i + 0.5f) * pitch, 0), new Vector2(size));
            star.Pivot = middle;
            stars[i] = Widgets.Icon(star, "star", Color.White);
        }
        browser.portalDifficulty = (DifficultyIndicator)row.Object.Add(new DifficultyIndicator { stars = stars });
    }

    private static void AddResults(scnCLS browser, RectTransform results)
    {
        browser.portalStats = (ResultRows)MakeStrip(results, "Statistics", 0, 0).Object.Add(new ResultRows());
        const float iconSpace = 34;
        Text futureVersion = Widgets.Label(MakeStrip(results, "Future Version", -6, 52, iconSpace), 16, TextAlign.Left, Font.SemiBold);
        (futureVersion.Color, futureVersion.MinFontSize) = (Palette.Gold, 12);
        // The icon is a child of the text, shifted left by the margin that the strip leaves free.
        // It therefore starts at the left end of the results, and is hidden and shown with the
        // text.
        Widgets.Icon(Widgets.Area(futureVersion.Transform, "Icon", leftMiddle, new Vector2(-iconSpace, 0), new Vector2(24)),
            "editor/list/locked", Palette.Gold);
        browser.portalFutureVersion = futureVersion;
        futureVersion.Object.SetActive(false);
    }

    /// <summary>The background of the level's texts in portrait windows, where they are below the column.</summary>
    private static RectTransform MakeTextSheet(RectTransform page)
    {
        RectTransform sheet = Widgets.Area(page, "Sheet", middle, Vector2.Zero, new Vector2(768, 258));
        RectTransform shade = Widgets.Area(sheet, "Shade", new Vector2(0.5f, 1), Vector2.Zero, new Vector2(3000, 800));
        // The shade is much larger than the sheet, so it must not take the pointer from what lies
        // behind it.
        Widgets.Plate(shade, Palette.Ink.WithAlpha(0.6f), 0).TakesPointer = false;
        KitStyle.PanelBackground(Widgets.StretchedArea(sheet, "Plate")).TakesPointer = false;
        return sheet;
    }

    /// <summary>Adds the signs around the level's round window: "New", and the warning about flashing lights.</summary>
    private static void AddSigns(scnCLS browser, RectTransform info)
    {
        browser.seizureWarning = MakeSign(info, "cls.seizureWarning", Vector2.Zero, "warning", Palette.Gold, 30);
        browser.newlyInstalledSign = MakeSign(info, "cls.newLevel", Vector2.Zero, "star", Palette.Sky, -30);
    }

    /// <param name="tiltDeg">
    /// Tilt of the icon and the text within the sign, in degrees. The sign swings in and stops at the opposite tilt, so that the
    /// text is level.
    /// </param>
    private static RectTransform MakeSign(RectTransform info, string key, Vector2 position, string icon, Color color, float tiltDeg)
    {
        // Two nested areas keep the motions apart: the browser gets the hook to move, turn and
        // scale, while the sign inside keeps its fixed tilt. With a tilt of 30, a hook that stops
        // at -30 leaves the text level.
        RectTransform hook = Widgets.Area(info, key, middle, position, new Vector2(200, 34));
        RectTransform sign = Widgets.Area(hook, "Sign", middle, Vector2.Zero, hook.SizeDelta);
        sign.LocalEulerDeg = new Vector3(0, 0, tiltDeg);
        Widgets.Icon(Widgets.Area(sign, "Icon", new Vector2(0, 0.5f), new Vector2(18, 0), new Vector2(26)), icon, color);
        Text text = Widgets.Caption(sign, "Text", new Vector2(0, 0.5f), new Vector2(50, 0), new Vector2(150, 30), 15,
            TextAlign.Left, Font.SemiBold);
        (text.Color, text.Content) = (color, QelString.Get(key));
        (text.ShadowOffset, text.ShadowColor) = (new Vector2(0, -2), Palette.Ink.WithAlpha(0.7f));
        text.Add<AbsoluteRotationShadow>();
        // The sign can't be seen until the hook is scaled up, although its object is active.
        hook.LocalScale = Vector3.Zero;
        return hook;
    }

    private static void AddBadges(scnCLS browser, RectTransform info)
    {
        // An anchor without size, so that moving it moves the badges and their text together.
        RectTransform anchor = browser.badgeAnchor = Widgets.Area(info, "Badge Place", middle, Vector2.Zero, Vector2.Zero);
        RectTransform area = Widgets.Area(anchor, "Badges", middle, Vector2.Zero, new Vector2(220, 90));
        browser.badgeContainerTransform = area;
        // The component is on the details area, not on the area that holds the badges, which the
        // browser keeps separately.
        browser.badgeContainer = info.Add<scrBadgeContainer>();
        RectTransform textArea = Widgets.Area(anchor, "Badge Text", middle, new Vector2(0, -68), new Vector2(240, 24));
        Text text = Widgets.Label(textArea, 15, TextAlign.Centre, Font.SemiBold);
        text.MinFontSize = 11;
        (text.TakesPointer, text.Enabled) = (true, false);
        browser.badgeButton = (scrClickableBadgeCLS)textArea.Object.Add(new scrClickableBadgeCLS { text = text });
    }

    private static void AddRadar(scnCLS browser, RectTransform info)
    {
        RectTransform screen = Widgets.Area(info, "Radar", middle, Vector2.Zero, new Vector2(196));
        browser.levelRadarCanvasGroup = screen.Add<InterfaceGroup>();
        // The radar is hidden twice, by its alpha and by its inactive object. Showing it takes a
        // change to both.
        browser.levelRadarCanvasGroup.Alpha = 0;
        browser.levelRadar = RadarTemplate.Make(screen);
        AddTraitName("Speed", Vector2.UnitY, 14, TextAlign.Left);
        AddTraitName("Rhythm", Vector2.One, 14, TextAlign.Right);
        AddTraitName("Stamina", Vector2.Zero, -14, TextAlign.Left);
        AddTraitName("Tech", Vector2.UnitX, -14, TextAlign.Right);
        screen.Object.SetActive(false);

        // The corner serves as anchor and as horizontal pivot: (0, 1) is the top left and (1, 0)
        // the bottom right. A y of 14 puts a name above the top edge, -14 below the bottom edge.
        void AddTraitName(string trait, Vector2 corner, float y, TextAlign align)
        {
            RectTransform area = Widgets.Area(screen, trait, corner, Vector2.Zero, new Vector2(92, 20));
            area.Pivot = new Vector2(corner.X, 0.5f);
            // Gives 6 on the left and -6 on the right, so names are inset by 6 on both sides. With
            // a width of 92, two names on one edge meet exactly at the middle of the 196.
            area.AnchoredPosition = new Vector2(6 - 12 * corner.X, y);
            Text text = Widgets.Label(area, 14, align, Font.SemiBold);
            text.Color = Palette.Dim;
            text.Wraps = false;
            text.MinFontSize = 10;
            // The trait is also the end of the translation key, so renaming one here needs a
            // matching key.
            text.Content = QelString.Get("cls.trait." + trait);
        }
    }

    private static void AddLoadingTextAndEmptyList(scnCLS browser)
    {
        // This page stays active and the text is switched by itself. The empty list has its own
        // page with the same order.
        RectTransform page = MakePage("Notices", 1);
        browser.loadingText = Widgets.Label(
            Widgets.Area(page, "Loading", middle, Vector2.Zero, new Vector2(500, 60)), 30, TextAlign.Centre);
        browser.loadingText.Object.SetActive(false);
        EmptyListTemplate.Make(browser);
    }
}
