namespace Tessaroon;

/// <summary>Builds the pause menu: the blurred game, a chain with the buttons, and the levels of the world or pack.</summary>
public static class PauseTemplate
{
    /// <summary>In units of the canvas.</summary>
    public const float ButtonSize = 50, TextSize = 8;
    private const int OrderAboveHud = 100;
    /// <summary>How far below the chain a button's middle hangs.</summary>
    private const float DistanceBelowChain = 50;

    public static readonly Vector2 Middle = new(0.5f);
    /// <summary>Button colours without a focus edge, because the menu uses the edge to show its own focus.</summary>
    public static readonly ControlColors TintColors = KitStyle.TintColors with { BorderWidth = 0 };
    public static readonly Vector2 ReferenceSize = new(512, 288);

    /// <summary>Creates the menu, inactive and empty. The first pause builds the rest, so that scenes load faster.</summary>
    public static PauseMenu Make()
    {
        SceneObject root = SceneObject.MakeRect("Pause");
        root.SetActive(false);
        var canvas = (Canvas)root.Add(new Canvas { ReferenceSize = ReferenceSize, SortingOrder = OrderAboveHud });
        return (PauseMenu)root.Add(new PauseMenu { canvas = canvas });
    }

    /// <summary>Called by the menu when it is first shown.</summary>
    public static void AddContent(PauseMenu menu)
    {
        RectTransform root = menu.canvasRT = menu.Object.RectTransform;
        menu.background = Widgets.StretchedArea(root, "Background").Add<RawImage>();
        Widgets.Plate(Widgets.StretchedArea(root, "Shade"), Palette.Ink.WithAlpha(0.5f), cornerRadius: 0);
        RectTransform container = menu.pauseMenuContainer = Widgets.StretchedArea(root, "Menu");

        RectTransform chainArea = Widgets.Area(container, "Chain Line", Middle, new Vector2(0, 80), Vector2.Zero);
        menu.pauseMenuChain = AddChain(chainArea, carriesButtons: true);
        menu.buttonsContainer = Widgets.Area(container, "Buttons", Middle, new Vector2(0, 80), new Vector2(0, ButtonSize));

        menu.pauseLevel = PauseLevelTemplate.Make(container);
        menu.pauseMedals = MedalTemplate.Make(container);
        menu.practiceTimeline = PracticeTemplate.Make(container);
        menu.subtitle = WithOutline(Caption(container, "Subtitle", new Vector2(0, -100), new Vector2(400, 16), 12));
        menu.subtitle.Font = Font.Bold;
        menu.versionText = AddVersion(container);
        menu.debugInfo = PauseDebugTemplate.Make(container);
        menu.pausePlanetsImage = Widgets.StretchedArea(container, "Planets' Picture").Add<RawImage>();
        menu.pausePlanetsImage.TakesPointer = false;
        menu.pausePlanets = AddPlanets(container);
        menu.settingsMenu = SettingsTemplate.Make(root);
        menu.achievementsPage = AchievementsTemplate.Make(root);
    }

    public static PauseButton AddActionButton(RectTransform row, string name)
    {
        RectTransform area = SceneObject.MakeRect(name, row).RectTransform;
        area.AnchorMin = new Vector2(0, 0.5f);
        area.AnchorMax = new Vector2(0, 0.5f);
        area.Pivot = new Vector2(0, 1);
        area.SizeDelta = new Vector2(PauseMenu.pauseButtonWidth, 2 * DistanceBelowChain);
        Image shadow = AddHangingPlate(area, "Shadow", new Vector2(0, -2.5f), PauseMenu.pauseButtonWidth);
        (shadow.Color, shadow.TakesPointer) = (Color.Black.WithAlpha(0.3f), false);
        Image rectangle = AddHangingPlate(area, "Rectangle", Vector2.Zero, ButtonSize);
        rectangle.BorderWidth = 2;
        Image cord = Widgets.Plate(
            Widgets.Area(rectangle.RectTransform, "Cord", new Vector2(0.5f, 1), Vector2.Zero,
                new Vector2(1.8f, DistanceBelowChain / 2)),
            Palette.Edge, cornerRadius: 0);
        (cord.RectTransform.Pivot, cord.TakesPointer) = (new Vector2(0.5f, 0), false);
        Image icon = Widgets.Icon(
            Widgets.Area(rectangle.RectTransform, "Icon", Middle, Vector2.Zero, new Vector2(26)), "new/play", Color.White);
        var button = area.Add<Button>();
        button.TakesFocus = false;
        button.Graphic = rectangle;
        button.Colors = TintColors;
        Text label = WithOutline(Caption(area, "Label", new Vector2(0, -44), new Vector2(PauseMenu.pauseButtonWidth, 18), TextSize));
        (label.Align, label.MinFontSize) = (TextAlign.Top, 6);
        return (PauseButton)area.Object.Add(new PauseButton
        {
            button = button, rectangle = rectangle, icon = icon, shadow = shadow, label = label,
        });
    }

    public static SocialPauseButton AddSocialButton(RectTransform container, string name)
    {
        RectTransform area = Widgets.Area(container, name, Middle, new Vector2(0, -64), new Vector2(22));
        Image background = Widgets.Plate(area, Palette.Line, cornerRadius: 5);
        Image image = Widgets.Icon(Widgets.Area(area, "Icon", Middle, Vector2.Zero, new Vector2(16)), "media/" + name, Color.White);
        Text label = Caption(area, "Label", new Vector2(0, -19), new Vector2(80, 10), TextSize);
        label.Content = QelString.Get("pauseMenu.link." + name);
        var button = area.Add<Button>();
        button.TakesFocus = false;
        return (SocialPauseButton)area.Object.Add(
            new SocialPauseButton { button = button, background = background, image = image, label = label });
    }

    public static PauseMenuChain AddChain(RectTransform parent, bool carriesButtons)
    {
        RectTransform area = Widgets.Area(parent, "Chain", Middle, Vector2.Zero, Vector2.Zero);
        return (PauseMenuChain)area.Object.Add(new PauseMenuChain
        {
            modifyHeight = carriesButtons, modifyLinks = carriesButtons,
            sineWaves = carriesButtons ? [new(3, 46, 0, 0.8f), new(1, 19, 1, 1.4f)] : [new(1, 20, 0, 1.2f)],
        });
    }

    public static PauseMenuChainLink AddChainLink(RectTransform chain)
    {
        RectTransform area = Widgets.Area(chain, "Link", new Vector2(0, 0.5f), Vector2.Zero, new Vector2(22, 6));
        // Neighbouring links overlap.
        area.AnchorMin = Middle;
        area.AnchorMax = Middle;
        area.Pivot = new Vector2(0.05f, 0.5f);
        Image image = Widgets.Plate(area, Color.Clear, cornerRadius: 3);
        float grey = Chance.Range(0.75f, 1);
        image.BorderWidth = 1.8f;
        image.BorderColor = (Palette.Edge * grey).WithAlpha(1);
        image.TakesPointer = false;
        Image light = Widgets.Plate(
            Widgets.Area(area, "Light", Middle, new Vector2(0, -10), new Vector2(18)), Color.Clear, cornerRadius: 9);
        Image lantern = Widgets.Icon(
            Widgets.Area(area, "Lantern", Middle, new Vector2(0, -9), new Vector2(13)), "lantern", Color.White);
        light.TakesPointer = false;
        light.Object.SetActive(false);
        lantern.Object.SetActive(false);
        return (PauseMenuChainLink)area.Object.Add(new PauseMenuChainLink
        {
            rectTransform = area, image = image, lantern = lantern, lanternLight = light,
            canvasGroup = area.Add<InterfaceGroup>(),
        });
    }

    /// <summary>Replaces the usual lantern with one from the signs of worlds, hung in the same way.</summary>
    public static void ReplaceLantern(PauseMenuChainLink link, Sprite lantern)
    {
        const float canvasUnitsPerWorldUnit = 36;
        RectTransform area = link.lantern.RectTransform;
        (link.lantern.Sprite, area.SizeDelta) = (lantern, canvasUnitsPerWorldUnit * lantern.Size);
        link.lantern.Color = Color.White;
        area.Pivot = lantern.Pivot;
        area.AnchoredPosition = new Vector2(0, -8);
    }

    public static Text Caption(RectTransform parent, string name, Vector2 position, Vector2 size, float fontSize) =>
        Widgets.Caption(parent, name, Middle, position, size, fontSize, font: Font.SemiBold);

    /// <summary>Adds an outline, for texts on the blurred game, which may be very bright.</summary>
    public static Text WithOutline(Text text)
    {
        (text.OutlineWidth, text.OutlineColor) = (1, Palette.Ink);
        return text;
    }

    /// <summary>
    /// Makes an object and its children visible to the planets' camera. Children don't inherit a layer, and some parts of a
    /// planet are only created when it gets its colours.
    /// </summary>
    public static void ShowToPlanetsCamera(SceneObject target)
    {
        target.Layer = Layers.PausePlanets;
        foreach (Transform child in target.Transform.Children) ShowToPlanetsCamera(child.Object);
    }

    /// <summary>
    /// Adapts the particles to the paused menu. Needed after each change of colours, because gold planets, for example, have
    /// particles of their own.
    /// </summary>
    public static void SetUpParticles(PlanetRenderer planet)
    {
        const float tailParticlesPerSecond = 60;
        // A unit is a pixel here, so on large screens, the planets would move too far in a frame for particles per unit.
        planet.tailParticles.ParticlesPerUnit = 0;
        planet.tailParticles.ParticlesPerSecond = tailParticlesPerSecond;
        foreach (ParticleSystem particles in planet.Object.GetAllInChildren<ParticleSystem>(includeInactive: true))
            particles.IsOnRealTime = true;
    }

    /// <summary>Creates a plate that turns about the point where it hangs on the chain.</summary>
    private static Image AddHangingPlate(RectTransform parent, string name, Vector2 offset, float size)
    {
        RectTransform area = Widgets.Area(parent, name, new Vector2(0.5f, 1), offset, new Vector2(size));
        area.Pivot = new Vector2(0.5f, 0.5f + DistanceBelowChain / size);
        return Widgets.Plate(area, Color.White, cornerRadius: 10);
    }

    private static scrVersionText AddVersion(RectTransform container)
    {
        RectTransform area = Widgets.Area(container, "Version", Vector2.Zero, Vector2.Zero, new Vector2(60, 10));
        Text text = Widgets.Label(area, 6, TextAlign.BottomLeft, Font.SemiBold);
        text.Color = Palette.Dim;
        text.Wraps = false;
        text.TakesPointer = true;
        var version = (scrVersionText)area.Object.Add(new scrVersionText { version = area, text = text });
        var button = area.Add<Button>();
        button.TakesFocus = false;
        button.Clicked += version.UpdatePage;
        return version;
    }

    private static PausePlanets AddPlanets(RectTransform container)
    {
        RectTransform area = Widgets.Area(container, "Planets", Middle, Vector2.Zero, Vector2.Zero);
        area.LocalScale = new Vector3(20, 20, 1);
        return (PausePlanets)area.Object.Add(new PausePlanets { blue = AddPlanet("Blue", area), red = AddPlanet("Red", area) });
    }

    private static PlanetRenderer AddPlanet(string name, RectTransform parent)
    {
        const float size = 0.6f;
        PlanetRenderer planet = PlanetTemplate.MakeDisplayPlanet(name, parent);
        planet.Transform.LocalScale = new Vector3(size, size, 1);
        return planet;
    }
}
