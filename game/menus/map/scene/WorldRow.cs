namespace Tessaroon;

/// <summary>
/// The road of the worlds on the map: each has its gates, its window and a piece of land in its colours. Five gems bridge the gap
/// to the sixth once the first five are won, and the bonus world shows itself behind that.
/// </summary>
internal static class WorldRow
{
    public const int RoadY = -2;
    /// <summary>Stages of the whole game, from which the sixth world and the bonus world can be reached.</summary>
    public const int BridgeStage = 3, BonusStage = 6;
    private const int FirstGem = 32, Gems = 5, LandBehind = 3;
    private const float LandY = -0.75f;

    /// <summary>Where one stands before a world, and the colour of its tiles. Beside the first world two ways to islands have
    /// room.</summary>
    private static readonly (string World, int X, Color Land)[] places =
    [
        ("1", 5, Palette.Cream), ("2", 13, Color.Hex("CDEFE4")), ("3", 18, Color.Hex("FFD9B0")), ("4", 23, Color.Hex("DCE9F7")),
        ("5", 28, Color.Hex("DDE6A8")), ("6", 39, Color.Hex("F2C4F2")), ("B", 44, Color.Hex("B9A88A")),
    ];

    public static void Add(MapTiles tiles, LevelSelectCutsceneController cutscenes)
    {
        int end = 2;
        foreach ((string world, int x, Color land) in places)
        {
            if (!GCNS.allWorlds.Contains(world)) continue;
            if (world == "6") end = AddBridge(tiles, end, cutscenes);
            for (int step = end + 1; step <= x + LandBehind - 1; step++)
            {
                scrFloor tile = tiles.Add(step, RoadY, land);
                if (world == "B") HideUntil(tile.Object, BonusStage);
            }
            end = x + LandBehind - 1;
            scrPortal portal = AddWorld(tiles, world, x);
            if (world != "B") continue;
            HideUntil(portal.Object, BonusStage);
            cutscenes.bottomPortals = [portal];
        }
    }

    private static scrPortal AddWorld(MapTiles tiles, string world, int x)
    {
        scrFloor entrance = tiles.Gate(x, RoadY + 1, Portal.GoToWorldBossIfReached, TileIcons.Enter, Palette.Mint, world);
        scrFloor trial = tiles.Gate(x + 2, RoadY + 1, Portal.GoToLevelSpeedTrial, TileIcons.Faster, Palette.Coral, world + "-X");
        trial.Object.Add(new scrDisableIfWorldNotCompleteString { world = world });
        if (world == "B") HideUntil(entrance.Object, BonusStage);
        scrPortal portal = PortalTemplate.Make(world, new Vector2(x, RoadY), new Vector2(x + 2, RoadY), entrance);
        Text best = MapWriting.Write(
            MapWriting.Board("Best", trial.Transform, new Vector2(0, 0.85f), new Vector2(200, 50)), 15, Color.White);
        best.Object.Add(new scrBestMultiplierText { world = world });
        if (Content.FindSprite($"map/land-{world}") is { } drawing)
            WorldParts.Picture(portal.Transform, "Land", drawing, -1, "Floor").Transform.LocalPosition = new Vector3(0.5f, LandY, 0);
        return portal;
    }

    /// <summary>From the end of the road over the gap.</summary>
    /// <returns>The last tile before the new land.</returns>
    private static int AddBridge(MapTiles tiles, int end, LevelSelectCutsceneController cutscenes)
    {
        for (int x = end + 1; x < FirstGem; x++) tiles.Add(x, RoadY);
        for (int i = 0; i < Gems; i++)
        {
            scrFloor gem = tiles.Add(FirstGem + i, RoadY, places[i].Land);
            gem.Object.Add(new scrGem { move = false, rotateDelay = 0.2f * i });
            HideUntil(gem.Object, BridgeStage);
            cutscenes.bridgeGems.Add(gem.Transform);
        }
        return FirstGem + Gems - 1;
    }

    /// <param name="thing">It is not there before.</param>
    /// <param name="stage">Of the whole game.</param>
    public static void HideUntil(SceneObject thing, int stage) => thing.Add(new scrDisableIfWorldNotComplete { world = -stage });
}
