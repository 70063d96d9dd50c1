namespace Tessaroon;

/// <summary>
/// Extras on the map, some of them only at certain times: April's jokes, news, greetings and pictures in the sky.
/// </summary>
internal static class MapExtras
{
    private static readonly Vector2 middle = new(0.5f);

    public static void Add(MapTiles tiles)
    {
        AddSwirlJokeTile(tiles);
        AddJokeMapTile(tiles);
        AddClouds();
        if (OnlineServices.NewsFeed.Length > 0) AddNews();
        AddBirthdayGreeting();
        AddDistantPicture("unknown").Add<scrDisableIfUnlockedXtra>();
        AddDistantPicture("balloon").Add<scrDisableIfNotUnlockedXtra>();
        SceneObject stars = new("Constellation");
        stars.Transform.Position = new Vector3(-7.4f, 4.7f, 0);
        stars.Add<SpriteRenderer>().SortingLayerName = "Bg";
        stars.Add<scrEnableIfCNY>();
    }

    /// <summary>
    /// Adds a distant picture in the sky: a balloon for players who have discovered the Xtra island, a question mark for others.
    /// </summary>
    private static SceneObject AddDistantPicture(string picture)
    {
        SpriteRenderer renderer = WorldParts.Picture(null, "Far Sight", Content.FindSprite($"figures/far-sights/{picture}"), 0, "Bg");
        (renderer.Transform.Position, renderer.Transform.LocalScale) = (new Vector3(-5.6f, 3.5f, 0), new Vector3(0.8f));
        renderer.Object.Add(new scrGfxFloat { amplitude = 0.08f, period = 1.6f });
        return renderer.Object;
    }

    /// <summary>
    /// Adds the tile for April's joke that reverses the direction of the planets. While it is on, swirls trail behind them.
    /// </summary>
    private static void AddSwirlJokeTile(MapTiles tiles) =>
        tiles.Add(-1, 1).Object.Add(new ffxMenuFoolSwirl { qhar = MakeTrail("Swirls", QuorBase.gc.sprIconSwirlBlue) });

    /// <summary>Adds the tile that leads to April's joke map, where the worlds are upside down.</summary>
    private static void AddJokeMapTile(MapTiles tiles) => tiles.Add(-5, -1).Object
        .Add(new ffxMenuFoolJoker { particles = MakeTrail("Caps", TileIcons.JesterCap), iconSprite = TileIcons.JesterCap });

    private static ParticleSystem MakeTrail(string name, Sprite? picture)
    {
        var trail = new SceneObject(name).Add<ParticleSystem>();
        trail.Sprite = picture;
        trail.SortingLayerName = "FloorTop";
        trail.IsInWorldSpace = true;
        trail.StartSize = MinMaxCurve.Between(0.5f, 1);
        trail.StartLifetimeSeconds = MinMaxCurve.Between(0.8f, 1.6f);
        trail.StartSpeed = MinMaxCurve.Between(0.4f, 1.2f);
        trail.TurnSpeedDeg = MinMaxCurve.Between(90, 240);
        trail.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        trail.PlaysOnStart = false;
        return trail;
    }

    /// <summary>
    /// Adds faint clouds that drift behind the paths. Once the first world is complete, they have a stronger colour in the week
    /// of Halloween.
    /// </summary>
    private static void AddClouds()
    {
        const float seconds = 40;
        var clouds = new SceneObject("Clouds").Add<ParticleSystem>();
        clouds.Transform.Position = new Vector3(20, -7, 0);
        clouds.SharedMaterial = new Material("Shapes/Glow");
        clouds.Sprite = WhiteSquare.Sprite;
        clouds.SortingLayerName = "Bg";
        (clouds.Shape, clouds.ShapeScale) = (EmitterShape.Rectangle, new Vector2(60, 24));
        clouds.StartColor = Palette.Sky.WithAlpha(0.1f);
        clouds.StartSize = MinMaxCurve.Between(4, 9);
        clouds.StartLifetimeSeconds = seconds;
        clouds.VelocityX = MinMaxCurve.Between(-0.12f, 0.12f);
        var fadeInAndOut = new Gradient();
        fadeInAndOut.SetKeys([new(Color.White, 0)], [new(0, 0), new(1, 0.08f), new(1, 0.8f), new(0, 1)]);
        clouds.ColorOverLife = new MinMaxGradient(fadeInAndOut);
        clouds.ParticlesPerSecond = 1.2f;
        clouds.Object.Add(new SetHalloweenClouds { color = Palette.Coral.WithAlpha(0.2f) });
        clouds.RestartHierarchyAt(seconds);
        new SceneObject("Clouds' Switch").Add(new HifiEnabler { objectsToActivate = [clouds.Object] });
    }

    private static void AddNews()
    {
        var holder = new SceneObject("News");
        holder.Transform.Position = new Vector3(-5.4f, -2.8f, 0);
        WorldParts.Picture(holder.Transform, "Board", Content.FindSprite("figures/signs/news"));
        SpriteRenderer loading = WorldParts.Picture(holder.Transform, "Loading", Icons.Load("waiting"), 1);
        loading.SharedMaterial = new Material("Shapes/Icon");
        loading.Transform.LocalScale = new Vector3(0.6f);

        RectTransform area = WorldTexts.Area("Text", holder.Transform, Vector2.Zero, new Vector2(380, 74));
        area.Get<Canvas>()!.SortingOrder = 2;
        Text text = Widgets.Caption(area, "Line", middle, Vector2.Zero, new Vector2(370, 70), 16);
        // The button needs a graphic of its own, because the text doesn't take the pointer.
        area.Add<Image>().Color = Color.Clear;
        area.Add<Button>().Graphic = area.Get<Image>();
        holder.Add(new NewsSign { text = text, loadingIcon = loading, button = area.Add<scrButtonURL>() });
    }

    private static void AddBirthdayGreeting()
    {
        RectTransform board = WorldTexts.Area("Birthday", null, new Vector2(0, 4.45f), new Vector2(500, 30));
        WorldTexts.AddTo(board, 20, Palette.Gold);
        var confetti = new SceneObject("Confetti", board).Add<ParticleSystem>();
        confetti.StartColor = new MinMaxGradient(Palette.Gold, Palette.Mint);
        confetti.StartSize = MinMaxCurve.Between(4, 9);
        confetti.StartSpeed = MinMaxCurve.Between(40, 160);
        confetti.StartLifetimeSeconds = MinMaxCurve.Between(1, 2);
        confetti.Gravity = 1;
        confetti.ParticlesPerSecond = 30;
        confetti.SortingLayerName = "FloorTop";
        confetti.Object.SetActive(false);
        board.Object.Add(new scrBirthdayCheck { birthdayParticles = confetti.Object });
    }
}
