namespace Tessaroon;

/// <summary>Texts on the map and on the screen: the title, the credits at the end of the path, and lines about worlds.</summary>
internal static class MapTexts
{
    private static readonly Vector2 middle = new(0.5f);

    /// <summary>Adds the game's title above the origin. It is hidden while the player is in another area.</summary>
    public static void AddTitle()
    {
        RectTransform board = WorldTexts.Area("Title", null, new Vector2(0, 3.1f), new Vector2(430, 160));
        scrLogoText logo = LogoTemplate.Make(board);
        Text subtitle = WorldTexts.AddTo(
            Widgets.Area(board, "Subtitle", middle, new Vector2(0, -56), new Vector2(430, 30)), 17, Palette.Dim, Font.SemiBold);
        LogoTemplate.AddSubtitle(subtitle);
        subtitle.Object.Add(new scrTextFader { typing = false });
        RectTransform hatArea = Widgets.Area(board, "Paper Hat", middle, new Vector2(148, 54), new Vector2(64));
        hatArea.LocalEulerDeg = new Vector3(0, 0, -14);
        var hatImage = hatArea.Add<Image>();
        hatImage.Sprite = Content.FindSprite("figures/far-sights/paper-hat");
        hatImage.KeepsAspect = true;
        hatImage.TakesPointer = false;
        // The paper hat is folded from a newspaper, so some languages have a picture of their own.
        hatArea.Object.Add(new scrImageByLanguage { path = "figures/hats/" });
        hatArea.Object.Add<scrImageFader>();
        hatArea.Object.Add<scrEnableIfAprilFools>();
        board.Object.Add(new scrShowOnlyInPhase
            { imageList = [logo.firstLight, logo.secondLight, logo.middleImage, logo.firstImage, logo.secondImage] });
    }

    /// <summary>
    /// Adds the name of the level that "continue" leads to, beside its gate. New players see how to walk instead.
    /// </summary>
    public static void AddContinueInfo(scrFloor gate)
    {
        SceneObject info = WorldTexts.AddBesideTile(gate).Object;
        info.Add<scrMenuContinueDisable>();
        info.Add<scrMenuContinueInfo>();
        Text farthestLevelText = WorldTexts.AddBesideTile(gate, fontSize: 12);
        farthestLevelText.Transform.LocalPosition -= new Vector3(0, 0.3f, 0);
        farthestLevelText.Color = Palette.Dim;
        farthestLevelText.Add<scrMaxLevelTracker>();
        WorldTexts.AddTileName(gate, QelString.Get("levelSelect.firstSteps")).Object.Add<ShownToNewPlayers>();
    }

    /// <summary>Adds a text that says where to find all levels of a world, because a world has a single gate for them.</summary>
    public static void AddAllLevelsHint(Vector2 position)
    {
        Text text = WorldTexts.AddTo(WorldTexts.Area("All levels", null, position, new Vector2(230, 44)), 14, Color.White);
        text.Object.Add<MenuKeyText>().textKey = "levelSelect.allLevels";
        text.Object.Add<ShownInFirstWorlds>();
    }

    /// <param name="screen">The root of the interface.</param>
    public static void AddMenuKeyHint(RectTransform screen)
    {
        RectTransform area = Widgets.Area(screen, "Menu Key", Vector2.UnitY, new Vector2(24, -16), new Vector2(320, 28));
        Text text = WorldTexts.AddTo(area, 17, Color.White, Font.SemiBold);
        text.Align = TextAlign.Left;
        text.Object.Add<MenuKeyText>().textKey = "levelSelect.menuKey";
        text.Object.Add<MenuKeyHint>();
    }

    /// <param name="screen">The root of the interface.</param>
    public static void AddDifficultyText(RectTransform screen)
    {
        RectTransform area = Widgets.Area(screen, "Counted Angle", Vector2.Zero, new Vector2(24, 98), new Vector2(120, 28));
        Text text = WorldTexts.AddTo(area, 20, Color.Clear);
        text.Align = TextAlign.Left;
        text.Add<scrDifficultyText>();
    }

    /// <summary>Adds the credits, which scroll beside the last tile of the path while the planet is on it.</summary>
    public static void AddCredits(int x, int y)
    {
        RectTransform board = WorldTexts.Area("Credits", null, new Vector2(x - 5.4f, y), new Vector2(460, 720));
        board.Object.Add(new Clip());
        RectTransform roll = SceneObject.MakeRect("Roll", board).RectTransform;
        roll.Pin(new Vector2(0.5f, 1), new Vector2(0, -40), new Vector2(460, 0));
        RectTransform title = Widgets.Area(roll, "Title", new Vector2(0.5f, 1), Vector2.Zero, new Vector2(460, 90));
        Text heading = Widgets.Label(title, 52, TextAlign.Top);
        heading.Content = QelString.Get("levelSelect.credits");
        QelString.SetLocalizedFont(heading);
        RectTransform body = Widgets.Area(roll, "Text", new Vector2(0.5f, 1), new Vector2(0, -90), new Vector2(460, 0));
        Text text = Widgets.Label(body, 34, TextAlign.Top, Font.SemiBold);
        board.Object.Add(new scrCreditsText
        {
            scrollSection = board, content = roll, title = title, text = text, planetsPosition = (x, y),
        });
        AddPig(null, new Vector2(x - 1.1f, y - 2.6f));
    }

    /// <summary>Adds the pig from the fair in the story, which floats beside the credits.</summary>
    public static void AddPig(Transform? parent, Vector2 position)
    {
        SpriteRenderer pig = WorldParts.Picture(parent, "Pig", Content.FindSprite("figures/pig/float-0"), 0, "Bg");
        pig.Transform.LocalPosition = new Vector3(position, 0);
        pig.Object.Add(new scrGfxFloat { amplitude = 0.15f, period = 0.8f, useLocalPos = true });
    }

    /// <param name="screen">The root of the interface.</param>
    /// <param name="flavourText">A new component, which isn't part of an object yet.</param>
    public static void AddFlavourText(RectTransform screen, LocationText flavourText)
    {
        flavourText.plate = InterfaceTemplate.AddPlate(screen);
        RectTransform area = Widgets.Area(screen, "Flavour", Vector2.Zero, new Vector2(0, 10), new Vector2(-120, 44));
        Text text = WorldTexts.AddTo(area, 20, Color.White, Font.SemiBold);
        flavourText.plate.texts = [text];
        text.Object.Add(flavourText);
    }

    /// <summary>Adds what covers the screen during the map's cutscenes and when the planets enter the story.</summary>
    public static LevelSelectCutsceneController AddCutsceneOverlay()
    {
        RectTransform screen = SceneObject.MakeRect("Curtain").RectTransform;
        screen.Add<Canvas>().SortingOrder = 1;
        RectTransform AddCover(string name, Vector2 anchorMin, Vector2 anchorMax, Color color)
        {
            RectTransform rect = SceneObject.MakeRect(name, screen).RectTransform;
            (rect.AnchorMin, rect.AnchorMax) = (anchorMin, anchorMax);
            Widgets.Plate(rect, color, cornerRadius: 0).TakesPointer = false;
            rect.Object.SetActive(false);
            return rect;
        }
        var cutsceneController = new LevelSelectCutsceneController
        {
            fade = AddCover("Fade", Vector2.Zero, Vector2.One, Color.Clear).Get<Image>()!,
            letterboxTop = AddCover("Top", new Vector2(0, 1), Vector2.One, Color.Black),
            letterboxBottom = AddCover("Bottom", Vector2.Zero, new Vector2(1, 0), Color.Black),
        };
        foreach (RectTransform bar in (ReadOnlySpan<RectTransform>)[cutsceneController.letterboxTop, cutsceneController.letterboxBottom])
            (bar.SizeDelta, bar.Pivot) = (new Vector2(0, 60), new Vector2(0.5f, 0));
        // Rotate the lower bar, so that the same animation moves both bars in.
        cutsceneController.letterboxBottom.LocalEulerDeg = new Vector3(0, 0, 180);
        screen.Object.Add(cutsceneController);
        return cutsceneController;
    }
}
