namespace Tessaroon;

/// <summary>Builds the portal of a world: sign and lights, window, results and credits.</summary>
internal static class PortalTemplate
{
    private const float WindowY = 4.1f, SignY = 6.52f, CreditX = 2.36f;
    private const float BorderRadius = 1.52f;
    private const int BorderDots = 56;

    private static readonly Material coloured = new("Sprites/Default"), grey = new("Sprites/Grey");
    private static readonly FrameSheet signs = Content.LoadDrawing("figures/signs")!;

    /// <param name="world">A key of the world table.</param>
    /// <param name="jump">The tile in front of the entrance.</param>
    /// <param name="trial">The tile in front of the speed trial's entrance.</param>
    /// <param name="entrance">The tile that leads into the world, if there is one.</param>
    /// <param name="isBelow">Whether the window is below the path, and its sign below the window.</param>
    public static scrPortal Make(string world, Vector2 jump, Vector2 trial, scrFloor? entrance, bool isBelow = false)
    {
        float side = isBelow ? -1 : 1;
        var root = new SceneObject($"Portal {world}");
        root.Transform.Position = new Vector3(jump, 0);
        SceneObject window = WorldParts.Holder(root.Transform, "Window", new Vector2(0, side * WindowY));
        window.Add(new scrGfxFloat { amplitude = 0.05f, period = 0.8f, useLocalPos = true });
        SpriteRenderer picture = WorldParts.Picture(window.Transform, "Picture", Content.FindSprite($"portals/{GCNS.OriginalOf(world)}"), 1);
        picture.SharedMaterial = coloured;

        (InterfaceGroup stats, scrMenuWorldStatsText text) = AddStats(window.Transform);
        RectTransform credits = MapWriting.Board("Credits", root.Transform, new Vector2(0, side * WindowY), new Vector2(500, 60));
        SpriteRenderer padlock = WorldParts.Picture(window.Transform, "Padlock", signs.Find("padlock"), 4);
        padlock.Object.SetActive(false);
        var portal = new scrPortal
        {
            world = world,
            jumpPositionMarker = root.Transform,
            trialPositionMarker = WorldParts.Holder(root.Transform, "Trial", trial - jump).Transform,
            sprPortal = picture, defaultMaterial = coloured, grayscale = grey,
            padlockContainer = padlock.Object, padlock1 = padlock,
            stats = stats, statsText = text,
            borderParticles = [AddBorder(picture.Transform)],
            sign = AddSign(root.Transform, side * SignY, GCNS.worldData[world].island),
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
        RectTransform board = MapWriting.Board("Stats", window, Vector2.Zero, new Vector2(210, 190));
        board.Get<Canvas>()!.SortingOrder = 3;
        // The text has an object of its own, which is hidden while the medals are shown.
        Text text = MapWriting.Write(Widgets.Filling(board, "Text"), 20, Color.White);
        text.SmallestSize = 12;
        var stats = new scrMenuWorldStatsText();
        text.Object.Add(stats);
        text.Enabled = false;
        board.Object.Add(new RoundWindowText { source = text });
        return (board.Add<InterfaceGroup>(), stats);
    }

    /// <summary>Adds a sign. Its board can move within a holder.</summary>
    /// <param name="root">The portal.</param>
    /// <param name="height">Height above the portal.</param>
    /// <param name="island">
    /// The island determines the kind of lights. Null for the level browser, whose levels belong to no world.
    /// </param>
    public static PortalSign AddSign(Transform root, float height, GCNS.WorldData.IslandType? island = null)
    {
        SceneObject holder = WorldParts.Holder(root, "Sign Holder", new Vector2(0, height));
        SceneObject board = WorldParts.Holder(holder.Transform, "Sign", Vector2.Zero);
        // The story's worlds have names instead of numbers.
        bool isWide = island == GCNS.WorldData.IslandType.Pemmel;
        RectTransform name = MapWriting.Board("Name", board.Transform, Vector2.Zero, new Vector2(isWide ? 180 : 136, 40));
        name.Get<Canvas>()!.SortingOrder = 2;
        Text text = Widgets.Label(name, 20, TextAlign.Centre);
        text.SmallestSize = 11;
        var sign = new PortalSign
        {
            sign = WorldParts.Picture(board.Transform, "Board", signs.Find(isWide ? "wide-sign" : "sign"), 1), worldName = text,
            lanterns = LightsTemplate.Add(board.Transform, island),
        };
        board.Add(sign);
        return sign;
    }

    /// <summary>A ring of dots around the window, which grows and shrinks with it.</summary>
    private static ParticleSystem AddBorder(Transform window)
    {
        ParticleSystem dots = WorldParts.Holder(window, "Border", Vector2.Zero).Add<ParticleSystem>();
        (dots.Shape, dots.ShapeRadius, dots.ShapeThickness) = (EmitterShape.Circle, BorderRadius, 0);
        dots.ArcMode = ParticleArcMode.BurstSpread;
        dots.Bursts.Add(new ParticleBurst(0, BorderDots));
        dots.PerSecond = 0;
        dots.Loops = false;
        dots.StartSeconds = float.MaxValue;
        dots.StartSize = 0.045f;
        dots.StartColor = new MinMaxGradient(Color.White.WithAlpha(0.35f));
        dots.SortingLayerName = "FloorTop";
        return dots;
    }

    /// <summary>Adds an empty credit, which is hidden until there is somebody to name.</summary>
    private static PortalCredit AddCredit(RectTransform credits, float x)
    {
        RectTransform area = Widgets.Area(credits, "Credit", new Vector2(0.5f), new Vector2(x * 72, 0), new Vector2(130, 60));
        Text Line(float y, float size, Color color)
        {
            Text line = MapWriting.Write(
                Widgets.Area(area, "Line", new Vector2(0.5f), new Vector2(0, y), new Vector2(130, 24)), size, color);
            line.SmallestSize = 9;
            return line;
        }
        var credit = new PortalCredit { titleText = Line(12, 13, Palette.Dim), peopleText = Line(-11, 15, Color.White) };
        area.Object.Add(credit);
        area.Object.SetActive(false);
        return credit;
    }
}
