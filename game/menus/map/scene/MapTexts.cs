namespace Tessaroon;

/// <summary>Texts on the map and on the screen: the title, the credits at the end of the path, and lines about worlds.</summary>
internal static class MapTexts
{
    private static readonly Vector2 middle = new(0.5f);

    /// <summary>Adds the game's title above the origin. It is hidden while the player is in another area.</summary>
    public static void AddTitle()
    {
        RectTransform board = MapWriting.Board("Title", null, new Vector2(0, 3.1f), new Vector2(430, 160));
        scrLogoText logo = LogoTemplate.Make(board);
        Text subtitle = MapWriting.Write(
            Widgets.Area(board, "Subtitle", middle, new Vector2(0, -56), new Vector2(430, 30)), 17, Palette.Dim, Font.SemiBold);
        LogoTemplate.AddSubtitle(subtitle);
        subtitle.Object.Add(new scrTextFader { typing = false });
        RectTransform place = Widgets.Area(board, "Paper Hat", middle, new Vector2(148, 54), new Vector2(64));
        place.LocalEulerDeg = new Vector3(0, 0, -14);
        var hat = place.Add<Image>();
        (hat.Sprite, hat.KeepsAspect, hat.TakesPointer) = (Content.FindSprite("figures/far-sights/paper-hat"), true, false);
        // The paper hat is folded from a newspaper, so some languages have a picture of their own.
        place.Object.Add(new scrImageByLanguage { path = "figures/hats/" });
        place.Object.Add<scrImageFader>();
        place.Object.Add<scrEnableIfAprilFools>();
        board.Object.Add(new scrShowOnlyInPhase
            { imageList = [logo.firstLight, logo.secondLight, logo.middleImage, logo.firstImage, logo.secondImage] });
    }

    /// <summary>
    /// Adds the name of the level that "continue" leads to, beside its gate. New players see how to walk instead.
    /// </summary>
    public static void AddContinueInfo(scrFloor gate)
    {
        SceneObject info = MapWriting.Beside(gate).Object;
        info.Add<scrMenuContinueDisable>();
        info.Add<scrMenuContinueInfo>();
        Text farthest = MapWriting.Beside(gate, size: 12);
        farthest.Transform.LocalPosition -= new Vector3(0, 0.3f, 0);
        farthest.Color = Palette.Dim;
        farthest.Add<scrMaxLevelTracker>();
        MapWriting.Name(gate, QelString.Get("levelSelect.firstSteps")).Object.Add<FirstSteps>();
    }

    /// <summary>Adds a text that says where to find all levels of a world, because a world has a single gate for them.</summary>
    public static void AddWayToLevels(Vector2 place)
    {
        Text text = MapWriting.Write(MapWriting.Board("All levels", null, place, new Vector2(230, 44)), 14, Color.White);
        text.Object.Add<MenuKeyText>().textKey = "levelSelect.allLevels";
        text.Object.Add<NextSteps>();
    }

    /// <param name="screen">The root of the interface.</param>
    public static void AddMenuKey(RectTransform screen)
    {
        RectTransform area = Widgets.Area(screen, "Menu Key", Vector2.UnitY, new Vector2(24, -16), new Vector2(320, 28));
        Text text = MapWriting.Write(area, 17, Color.White, Font.SemiBold);
        text.Align = TextAlign.Left;
        text.Object.Add<MenuKeyText>().textKey = "levelSelect.menuKey";
        text.Object.Add<MenuKeyHint>();
    }

    /// <param name="screen">The root of the interface.</param>
    public static void AddDifficulty(RectTransform screen)
    {
        RectTransform area = Widgets.Area(screen, "Counted Angle", Vector2.Zero, new Vector2(24, 98), new Vector2(120, 28));
        Text text = MapWriting.Write(area, 20, Color.Clear);
        text.Align = TextAlign.Left;
        text.Add<scrDifficultyText>();
    }

    /// <summary>Adds the credits, which scroll beside the last tile of the path while the planet is on it.</summary>
    public static void AddCredits(int x, int y)
    {
        RectTransform board = MapWriting.Board("Credits", null, new Vector2(x - 5.4f, y), new Vector2(460, 720));
        board.Object.Add(new Clip());
        RectTransform roll = SceneObject.Rect("Roll", board).RectTransform;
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
    public static void AddPig(Transform? parent, Vector2 place)
    {
        SpriteRenderer pig = WorldParts.Picture(parent, "Pig", Content.FindSprite("figures/pig/float-0"), 0, "Bg");
        pig.Transform.LocalPosition = new Vector3(place, 0);
        pig.Object.Add(new scrGfxFloat { amplitude = 0.15f, period = 0.8f, useLocalPos = true });
    }

    /// <param name="screen">The root of the interface.</param>
    /// <param name="about">A new component, which isn't part of an object yet.</param>
    public static void AddFlavour(RectTransform screen, PlaceText about)
    {
        about.plate = InterfaceTemplate.AddPlate(screen);
        RectTransform area = Widgets.Area(screen, "Flavour", Vector2.Zero, new Vector2(0, 10), new Vector2(-120, 44));
        Text text = MapWriting.Write(area, 20, Color.White, Font.SemiBold);
        about.plate.texts = [text];
        text.Object.Add(about);
    }

    /// <summary>Adds what covers the screen during the map's cutscenes and when the planets enter the story.</summary>
    public static LevelSelectCutsceneController AddCurtain()
    {
        RectTransform screen = SceneObject.Rect("Curtain").RectTransform;
        screen.Add<Canvas>().SortingOrder = 1;
        RectTransform Cover(string name, Vector2 from, Vector2 to, Color color)
        {
            RectTransform rect = SceneObject.Rect(name, screen).RectTransform;
            (rect.AnchorMin, rect.AnchorMax) = (from, to);
            Widgets.Plate(rect, color, cornerRadius: 0).TakesPointer = false;
            rect.Object.SetActive(false);
            return rect;
        }
        var curtain = new LevelSelectCutsceneController
        {
            fade = Cover("Fade", Vector2.Zero, Vector2.One, Color.Clear).Get<Image>()!,
            letterboxTop = Cover("Top", new Vector2(0, 1), Vector2.One, Color.Black),
            letterboxBottom = Cover("Bottom", Vector2.Zero, new Vector2(1, 0), Color.Black),
        };
        foreach (RectTransform bar in (ReadOnlySpan<RectTransform>)[curtain.letterboxTop, curtain.letterboxBottom])
            (bar.SizeDelta, bar.Pivot) = (new Vector2(0, 60), new Vector2(0.5f, 0));
        // Rotate the lower bar, so that the same animation moves both bars in.
        curtain.letterboxBottom.LocalEulerDeg = new Vector3(0, 0, 180);
        screen.Object.Add(curtain);
        return curtain;
    }
}
