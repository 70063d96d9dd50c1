namespace Tessaroon;

/// <summary>
/// Signs for paths that are still closed: a board above the gap between the fifth and the sixth world, and a cover on the next
/// path that leads elsewhere. The planets can't land there, and each sign disappears when its path opens. April's joke map has
/// none, because nothing ever opens there.
/// </summary>
internal static class RoadSigns
{
    private const float Pixel = MapWriting.WorldUnitsPerTextUnit;
    private const float BoardY = 2.35f, LanternsY = -0.67f, LanternsApart = 40 * Pixel;
    private const int WorldsBeforeBridge = 5;
    private const float WordsWidth = 230;

    private static readonly FrameSheet signs = Content.LoadDrawing("figures/road-signs")!;
    private static readonly FrameSheet lanterns = Content.LoadDrawing("figures/signs")!;
    /// <summary>
    /// How many of the first five worlds were complete when the map was last shown. Lanterns for worlds completed since then
    /// appear with an animation.
    /// </summary>
    private static int wonBefore = WorldsBeforeBridge;

    /// <summary>A path that opens at one stage of overall progress, and is shown as closed from an earlier stage on.</summary>
    /// <param name="Words">
    /// The middle of the text, relative to that of the tile, in the units of <see cref="MapWriting"/>.
    /// </param>
    private readonly record struct Way(Vector2 Tile, string Sign, int SeenFrom, int OpenFrom, string Name, string Asks, Vector2 Words);

    /// <summary>Adds the board above the gap after the fifth world. It follows the camera within the gap.</summary>
    /// <param name="first">The column of the first missing tile.</param>
    /// <param name="gap">The number of missing tiles.</param>
    public static void AddEndOfRoad(int first, int gap)
    {
        if (GCS.FOOL_JOKER) return;
        var end = new SceneObject("End of the Road");
        end.Add(new scrDisableIfPastProgressStage { requiredStage = WorldRow.BridgeStage });
        for (int x = first; x < first + gap; x++)
            Place(WorldParts.Picture(end.Transform, "Tile to Come", signs.Find("tile-to-come"), 0, "Floor"), x, WorldRow.RoadY);

        var board = new SceneObject("Board", end.Transform);
        board.Transform.Position = new Vector3(first + 1, WorldRow.RoadY + BoardY, 0);
        board.Add(new scrComingSoon { minX = first + 1, maxX = first + gap - 2 });
        WorldParts.Picture(board.Transform, "Plate", signs.Find("board"), 1);
        int won = Enumerable.Range(0, WorldsBeforeBridge).Count(static world => Persistence.IsWorldComplete(world));
        Write(board.Transform, new Vector2(0, 12), new Vector2(212, 30), 20, Color.White, QelString.Get("levelSelect.winFirstWorlds"));
        Write(board.Transform, new Vector2(0, -14), new Vector2(212, 22), 15, Palette.Dim, $"{won} / {WorldsBeforeBridge}");
        for (int i = 0; i < WorldsBeforeBridge; i++) AddLantern(board.Transform, i, isLit: i < won, isNew: i >= wonBefore);
        wonBefore = won;
    }

    /// <summary>Covers a world's gate in grey until the bridge to it appears.</summary>
    public static void CloseGate(scrFloor gate)
    {
        if (GCS.FOOL_JOKER) return;
        SceneObject cover = Cover(gate.Transform.Position.xy());
        cover.Add(new scrDisableIfPastProgressStage { requiredStage = WorldRow.BridgeStage });
        RectTransform padlock = MapWriting.Board("Padlock", cover.Transform, Vector2.Zero, new Vector2(28));
        padlock.Get<Canvas>()!.SortingOrder = 4;
        Widgets.Icon(padlock, "editor/list/locked", Palette.Panel);
    }

    /// <summary>
    /// Adds the closed paths. Only the next one to open is visible, so that players don't see three locks at once.
    /// </summary>
    public static void AddClosedWays()
    {
        if (GCS.FOOL_JOKER) return;
        Vector2 stairs = scnLevelSelect.FixedPlace(scnLevelSelect.LyrrixEntrance) + Vector2.UnitY;
        Vector2 roof = scnLevelSelect.FixedPlace(scnLevelSelect.CrownEntrance) + Vector2.UnitY;
        var down = new Vector2(LowerRow.WayX, WorldRow.RoadY - 1);
        // There is land on both sides of this path, so its text is below the tile.
        var below = new Vector2(0, -64);
        var beside = new Vector2(48 + WordsWidth / 2, 0);
        Add(new Way(stairs, "stairs", 0, WorldRow.BridgeStage,
            QelString.Get("levelSelect.lyrrixIsland"), QelString.Get("levelSelect.winFirstWorlds"), beside));
        Add(new Way(down, "down", WorldRow.BridgeStage, LowerRow.Stage,
            QelString.Get("levelSelect.lowerWorlds"), IslandWorld.AskFor("6"), below));
        // The next world begins beside this path, so its text is above.
        Add(new Way(roof, "crown", LowerRow.Stage, CrownIsland.Stage,
            QelString.Get("levelSelect.crownIsland"), QelString.Get("levelSelect.winAllTrials"), new Vector2(94, 84)));
    }

    private static void Add(in Way way)
    {
        SceneObject tile = Cover(way.Tile);
        WorldRow.HideUntil(tile, way.SeenFrom);
        tile.Add(new scrDisableIfPastProgressStage { requiredStage = way.OpenFrom });
        WorldParts.Picture(tile.Transform, "Sign", signs.Find(way.Sign), 4);
        WorldParts.Picture(tile.Transform, "Padlock", signs.Find("padlock-small"), 5).Transform.LocalPosition =
            new Vector3(0.35f, 0.35f, 0);
        bool isBeside = way.Words.Y == 0;
        Write(tile.Transform, way.Words + new Vector2(0, 11), new Vector2(WordsWidth, 26), 17, Color.White, way.Name).Align =
            isBeside ? TextAlign.Left : TextAlign.Centre;
        Text asks = Write(
            tile.Transform, way.Words - new Vector2(0, 20), new Vector2(WordsWidth, 42), 15, Palette.Dim, way.Asks);
        // Some languages need two lines.
        (asks.Align, asks.Wraps, asks.SmallestSize) = (isBeside ? TextAlign.TopLeft : TextAlign.Top, true, 12);
    }

    private static SceneObject Cover(Vector2 tile)
    {
        SpriteRenderer cover = WorldParts.Picture(null, "Closed", signs.Find("closed"), 3);
        Place(cover, tile.X, tile.Y);
        return cover.Object;
    }

    private static void AddLantern(Transform board, int index, bool isLit, bool isNew)
    {
        // The string of a lit lantern is long and begins behind the board.
        SpriteRenderer lantern = isLit
            ? WorldParts.Picture(board, "Lantern", lanterns.Find("lantern-0"), 0)
            : WorldParts.Picture(board, "Lantern", signs.Find("lantern-off"), 2);
        lantern.Transform.LocalPosition = new Vector3((index - (WorldsBeforeBridge - 1) / 2f) * LanternsApart, LanternsY, 0);
        if (!isLit || !isNew) return;
        lantern.Transform.LocalScale = Vector3.Zero;
        lantern.Transform.ScaleTo(1, 0.3f, Ease.OutBack).WithDelay(1);
    }

    private static void Place(SpriteRenderer picture, float x, float y) => picture.Transform.Position = new Vector3(x, y, 0);

    /// <param name="place">The middle of the text, in the units of <see cref="MapWriting"/>.</param>
    private static Text Write(Transform parent, Vector2 place, Vector2 room, float size, Color color, string words)
    {
        Text text = MapWriting.Write(MapWriting.Board("Words", parent, place * Pixel, room), size, color);
        text.Object.Get<Canvas>()!.SortingOrder = 6;
        (text.Content, text.Wraps, text.SmallestSize) = (words, false, 10);
        QelString.SetLocalizedFont(text);
        return text;
    }
}
