namespace Tessaroon;

/// <summary>Builds the portal of a world: sign and lights, window, results and credits.</summary>
internal static class PortalTemplate
{
    private const float WindowY = 4.1f, SignY = 6.52f, CreditX = 2.36f;
    private const float BorderRadius = 1.52f;
    private const int BorderDotCount = 56;

    private static readonly Material colorMaterial = new("Sprites/Default"), greyMaterial = new("Sprites/Grey");
    private static readonly FrameSheet signSheet = Content.LoadDrawing("figures/signs")!;

    /// <param name="world">A key of the world table.</param>
    /// <param name="jumpPosition">The tile in front of the entrance.</param>
    /// <param name="trialPosition">The tile in front of the speed trial's entrance.</param>
    /// <param name="entrance">The tile that leads into the world, if there is one.</param>
    /// <param name="isBelow">Whether the window is below the path, and its sign below the window.</param>
    public static scrPortal Make(string world, Vector2 jumpPosition, Vector2 trialPosition, scrFloor? entrance, bool isBelow = false)
    {
        float directionY = isBelow ? -1 : 1;
        var root = new SceneObject($"Portal {world}");
        root.Transform.Position = new Vector3(jumpPosition, 0);
        SceneObject window = WorldParts.Holder(root.Transform, "Window", new Vector2(0, directionY * WindowY));
        window.Add(new scrGfxFloat { amplitude = 0.05f, period = 0.8f, useLocalPos = true });
        SpriteRenderer picture = WorldParts.Picture(window.Transform, "Picture", Content.FindSprite($"portals/{GCNS.OriginalOf(world)}"), 1);
        picture.SharedMaterial = colorMaterial;

        (InterfaceGroup stats, scrMenuWorldStatsText text) = AddStats(window.Transform);
        RectTransform credits = WorldTexts.Area("Credits", root.Transform, new Vector2(0, directionY * WindowY), new Vector2(500, 60));
        SpriteRenderer padlock = WorldParts.Picture(window.Transform, "Padlock", signSheet.Find("padlock"), 4);
        padlock.Object.SetActive(false);
        var portal = new scrPortal
        {
            world = world,
            jumpPositionMarker = root.Transform,
            trialPositionMarker = WorldParts.Holder(root.Transform, "Trial", trialPosition - jumpPosition).Transform,
            sprPortal = picture, defaultMaterial = colorMaterial, grayscale = greyMaterial,
            padlockContainer = padlock.Object, padlock1 = padlock,
            stats = stats, statsText = text,
            borderParticles = [AddBorder(picture.Transform)],
            sign = AddSign(root.Transform, directionY * SignY, GCNS.worldData[world].island),
            creditsCanvasGroup = credits.Add<InterfaceGroup>(),
            songCredits = AddCredit(credits, -CreditX), levelCredits = AddCredit(credits, CreditX),
            portalEntrance = entrance,
        };
        text.portal = portal;
        if (world == "B") portal.sign.worldName.Object.Add<scrTextBonusColor>();
        if (GCNS.worldData[world].medalCount > 0) MedalsTemplate.Add(portal);
        root.Add(portal);
        GCNS.WorldData data = GCNS.worldData[world];
        portal.songCredits.Load(data.songCredits);
        portal.levelCredits.Load(data.levelCredits);
        return portal;
    }

    private static (InterfaceGroup, scrMenuWorldStatsText) AddStats(Transform window)
    {
        RectTransform board = WorldTexts.Area("Stats", window, Vector2.Zero, new Vector2(210, 190));
        board.Get<Canvas>()!.SortingOrder = 3;
        // The text has an object of its own, which is hidden while the medals are shown.
        Text text = WorldTexts.AddTo(Widgets.StretchedArea(board, "Text"), 20, Color.White);
        text.MinFontSize = 12;
        var stats = new scrMenuWorldStatsText();
        text.Object.Add(stats);
        text.Enabled = false;
        board.Object.Add(new RoundWindowText { source = text });
        return (board.Add<InterfaceGroup>(), stats);
    }

    /// <summary>Adds a sign. Its board can move within a holder.</summary>
    /// <param name="root">The portal.</param>
    /// <param name="y">Height above the portal.</param>
    /// <param name="island">
    /// The island determines the kind of lights. Null for the level browser, whose levels belong to no world.
    /// </param>
    public static PortalSign AddSign(Transform root, float y, GCNS.WorldData.IslandType? island = null)
    {
        SceneObject holder = WorldParts.Holder(root, "Sign Holder", new Vector2(0, y));
        SceneObject board = WorldParts.Holder(holder.Transform, "Sign", Vector2.Zero);
        // The story's worlds have names instead of numbers.
        bool isWide = island == GCNS.WorldData.IslandType.Pemmel;
        RectTransform name = WorldTexts.Area("Name", board.Transform, Vector2.Zero, new Vector2(isWide ? 180 : 136, 40));
        name.Get<Canvas>()!.SortingOrder = 2;
        Text text = Widgets.Label(name, 20, TextAlign.Centre);
        text.MinFontSize = 11;
        var sign = new PortalSign
        {
            sign = WorldParts.Picture(board.Transform, "Board", signSheet.Find(isWide ? "wide-sign" : "sign"), 1), worldName = text,
            lanterns = LightsTemplate.Add(board.Transform, island),
        };
        board.Add(sign);
        return sign;
    }

    /// <summary>A ring of dots around the window, which grows and shrinks with it.</summary>
    private static ParticleSystem AddBorder(Transform window)
    {
        ParticleSystem dots = WorldParts.Holder(window, "Border", Vector2.Zero).Add<ParticleSystem>();
        dots.Shape = EmitterShape.Circle;
        dots.ShapeRadius = BorderRadius;
        dots.ShapeThickness = 0;
        dots.ArcMode = ParticleArcMode.BurstSpread;
        dots.Bursts.Add(new ParticleBurst(0, BorderDotCount));
        dots.ParticlesPerSecond = 0;
        dots.Loops = false;
        dots.StartLifetimeSeconds = float.MaxValue;
        dots.StartSize = 0.045f;
        dots.StartColor = new MinMaxGradient(Color.White.WithAlpha(0.35f));
        dots.SortingLayerName = "FloorTop";
        return dots;
    }

    /// <summary>Adds an empty credit, which is hidden until there is somebody to name.</summary>
    private static PortalCredit AddCredit(RectTransform credits, float x)
    {
        RectTransform area = Widgets.Area(credits, "Credit", new Vector2(0.5f), new Vector2(x * 72, 0), new Vector2(130, 60));
        Text AddLine(float y, float size, Color color)
        {
            Text line = WorldTexts.AddTo(
                Widgets.Area(area, "Line", new Vector2(0.5f), new Vector2(0, y), new Vector2(130, 24)), size, color);
            line.MinFontSize = 9;
            return line;
        }
        var credit = new PortalCredit { titleText = AddLine(12, 13, Palette.Dim), peopleText = AddLine(-11, 15, Color.White) };
        area.Object.Add(credit);
        area.Object.SetActive(false);
        return credit;
    }
}
