namespace Tessaroon;

/// <summary>The texts about the selected level, and what else the browser writes on the screen itself.</summary>
internal static class LevelPanelTemplate
{
    private const int MostStars = 10;
    private static readonly Vector2 middle = new(0.5f);
    /// <summary>The left edge of the texts, from the middle of the screen.</summary>
    private const float Left = 84, Width = 252;
    /// <summary>The middle of the round window, and of the room between texts and radar.</summary>
    private const float WindowX = 484, BadgeXBesideRadar = 212;

    public static void Make(scnCLS browser)
    {
        RectTransform info = Page("Level Info", 0);
        browser.levelInfoCanvas = info.Object;
        RectTransform texts = Widgets.Filling(info, "Texts");
        browser.levelInfoCanvasGroup = texts.Add<InterfaceGroup>();
        AddTexts(browser, texts);
        AddSigns(browser, info);
        browser.nothingFound = Line(info, "Nothing Found", 12, 24, 17, Font.SemiBold, Palette.Dim);
        browser.nothingFound.Content = QelString.Get("editor.findComment.noMatches");
        browser.nothingFound.Enabled = false;
        AddBadges(browser, info);
        AddRadar(browser, info);
        AddNotices(browser);
        IntroTemplate.Make(browser);
    }

    /// <param name="name">What is on it.</param>
    /// <param name="order">Among the browser's pages, all of which lie below what covers the screen between two scenes.</param>
    public static RectTransform Page(string name, int order)
    {
        const int belowTheInterface = -10;
        RectTransform page = SceneObject.Rect(name).RectTransform;
        page.Object.Add(new Canvas { SortingOrder = belowTheInterface + order });
        return page;
    }

    private static Text Line(RectTransform parent, string name, float y, float height, float size, Font font, Color color)
    {
        RectTransform area = SceneObject.Rect(name, parent).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (middle, middle, new Vector2(0, 1));
        area.AnchoredPosition = new Vector2(Left, y);
        area.SizeDelta = new Vector2(Width, height);
        area.Add<Clip>();
        Text text = Widgets.Label(area, size, TextAlign.TopLeft, font);
        text.Color = color;
        return text;
    }

    private static void AddTexts(scnCLS browser, RectTransform texts)
    {
        // Long titles grow upwards, where there is room.
        browser.portalName = Line(texts, "Title", 320, 88, 30, Font.Bold, Color.White);
        (browser.portalName.SmallestSize, browser.portalName.Align) = (14, TextAlign.BottomLeft);
        browser.portalArtist = Line(texts, "Artist", 228, 28, 20, Font.SemiBold, Palette.Dim);
        (browser.portalArtist.SmallestSize, browser.portalArtist.Wraps) = (11, false);
        browser.portalAuthor = Line(texts, "Author", 196, 24, 15, Font.SemiBold, Palette.Dim);
        (browser.portalAuthor.SmallestSize, browser.portalAuthor.Wraps) = (9, false);
        RectTransform media = SceneObject.Rect("Media", texts).RectTransform;
        (media.AnchorMin, media.AnchorMax, media.Pivot) = (middle, middle, new Vector2(0, 1));
        (media.AnchoredPosition, media.SizeDelta) = (new Vector2(Left, 168), new Vector2(Width, 28));
        // Only those are shown for which there is room.
        media.Add<Clip>();
        var row = media.Add<Layout>();
        (row.Align, row.Gap) = (TextAlign.Left, 8);
        browser.artistMediaContainer = media;
        browser.portalDifficultyText = Line(texts, "Difficulty", 130, 22, 15, Font.SemiBold, Palette.Dim);
        AddStars(browser, texts);
        browser.portalDescription = Line(texts, "Description", 70, 92, 15, Font.Regular, Color.White);
        browser.portalDescription.SmallestSize = 8;
        browser.portalStats = Line(texts, "Statistics", -36, 150, 15, Font.SemiBold, Palette.Dim);
        browser.portalStats.LineSpacing = 1.35f;
        browser.portalFutureVersion = Line(texts, "Future Version", -200, 44, 15, Font.SemiBold, Palette.Gold);
        browser.portalFutureVersion.Object.SetActive(false);
    }

    private static void AddStars(scnCLS browser, RectTransform texts)
    {
        const float size = 18, pitch = 24;
        var stars = new Image[MostStars];
        for (int i = 0; i < MostStars; i++)
        {
            RectTransform star = SceneObject.Rect($"Star {i}", texts).RectTransform;
            (star.AnchorMin, star.AnchorMax) = (middle, middle);
            (star.AnchoredPosition, star.SizeDelta) = (new Vector2(Left + size / 2 + i * pitch, 95), new Vector2(size));
            stars[i] = Widgets.Icon(star, "star", Color.White);
        }
        browser.portalDifficulty = (DifficultyIndicator)texts.Object.Add(new DifficultyIndicator { stars = stars });
    }

    /// <summary>Below the window: what to know before one begins.</summary>
    private static void AddSigns(scnCLS browser, RectTransform info)
    {
        browser.seizureWarning = Sign(info, "cls.seizureWarning", new Vector2(484, -117), "warning", Palette.Gold, 30);
        browser.newlyInstalledSign = Sign(info, "cls.newLevel", new Vector2(382, 172), "star", Palette.Sky, -30);
    }

    /// <param name="swingDeg">It hangs tilted by so much when its swing is over, which its writing makes up for.</param>
    private static RectTransform Sign(RectTransform info, string key, Vector2 place, string icon, Color color, float swingDeg)
    {
        RectTransform hook = Widgets.Area(info, key, middle, place, new Vector2(200, 34));
        RectTransform sign = Widgets.Area(hook, "Sign", middle, Vector2.Zero, hook.SizeDelta);
        sign.LocalEulerDeg = new Vector3(0, 0, swingDeg);
        Widgets.Icon(Widgets.Area(sign, "Icon", new Vector2(0, 0.5f), new Vector2(18, 0), new Vector2(26)), icon, color);
        Text text = Widgets.Caption(sign, "Text", new Vector2(0, 0.5f), new Vector2(50, 0), new Vector2(150, 30), 15,
            TextAlign.Left, Font.SemiBold);
        (text.Color, text.Content) = (color, QelString.Get(key));
        hook.LocalScale = Vector3.Zero;
        return hook;
    }

    /// <summary>Under the window, or beside the radar where one is.</summary>
    public static void PlaceBadges(scnCLS browser, bool isRadarShown)
    {
        foreach (RectTransform part in (ReadOnlySpan<RectTransform>)
            [browser.badgeContainerTransform, browser.badgeText.RectTransform])
            part.SetAnchorPosX(isRadarShown ? BadgeXBesideRadar : WindowX);
    }

    private static void AddBadges(scnCLS browser, RectTransform info)
    {
        RectTransform area = Widgets.Area(info, "Badges", middle, new Vector2(WindowX, -190), new Vector2(220, 90));
        browser.badgeContainerTransform = area;
        browser.badgeContainer = info.Add<scrBadgeContainer>();
        RectTransform words = Widgets.Area(info, "Badge Text", middle, new Vector2(WindowX, -250), new Vector2(240, 24));
        Text text = Widgets.Label(words, 13, TextAlign.Centre, Font.SemiBold);
        (text.TakesPointer, text.Enabled) = (true, false);
        browser.badgeButton = (scrClickableBadgeCLS)words.Object.Add(new scrClickableBadgeCLS { text = text });
    }

    private static void AddRadar(scnCLS browser, RectTransform info)
    {
        RectTransform screen = Widgets.Area(info, "Radar", middle, new Vector2(WindowX, -200), new Vector2(196));
        browser.levelRadarCanvasGroup = screen.Add<InterfaceGroup>();
        browser.levelRadarCanvasGroup.Alpha = 0;
        browser.levelRadar = RadarTemplate.Make(screen);
        screen.Object.SetActive(false);
    }

    private static void AddNotices(scnCLS browser)
    {
        RectTransform page = Page("Notices", 1);
        browser.loadingText = Widgets.Label(
            Widgets.Area(page, "Loading", middle, Vector2.Zero, new Vector2(500, 60)), 30, TextAlign.Centre);
        browser.loadingText.Object.SetActive(false);
        RectTransform empty = Page("No Levels", 1);
        browser.errorCanvas = empty.Object;
        Text text = Widgets.Label(
            Widgets.Area(empty, "Text", middle, new Vector2(0, 40), new Vector2(620, 120)), 20, TextAlign.Centre, Font.SemiBold);
        text.Content = QelString.Get("cls.noLevels");
        RectTransform area = Widgets.Area(empty, "Import", middle, new Vector2(0, -50), new Vector2(240, 44));
        Widgets.TextButton(area, QelString.Get("cls.import"), isAccent: true).Clicked += browser.BrowseZip;
        empty.Object.SetActive(false);
    }
}
