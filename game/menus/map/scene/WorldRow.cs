namespace Tessaroon;

/// <summary>
/// The upper row, with the first six worlds and the bonus world. Each has its gates, a window and a piece of land in its colours.
/// Five gems bridge the gap to the sixth world once the first five are complete; the bonus world appears once all six are. See
/// also <see cref="LowerRow"/>.
/// </summary>
internal static class WorldRow
{
    public const int PathY = -2;
    /// <summary>The stages of overall progress at which the sixth world and the bonus world open.</summary>
    public const int BridgeStage = 3, BonusStage = 6;
    /// <summary>The number of a world's tiles after the one in front of its gate.</summary>
    public const int TilesAfterGate = 2;
    private const int FirstGemX = 32, GemCount = 5;
    private const float LandY = -0.75f;

    /// <summary>
    /// The column in front of each world, and the colour of its tiles. After the first world there is room for the entrances to
    /// two islands.
    /// </summary>
    private static readonly (string World, int X, Color TileColor)[] worldLayout =
    [
        ("1", 5, Palette.Cream), ("2", 13, Color.Hex("CDEFE4")), ("3", 18, Color.Hex("FFD9B0")), ("4", 23, Color.Hex("DCE9F7")),
        ("5", 28, Color.Hex("DDE6A8")), ("6", 39, Color.Hex("F2C4F2")), ("B", 44, Color.Hex("B9A88A")),
    ];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = Array.ConvertAll(worldLayout, static entry => entry.World);

    public static void Add(MapTiles tiles, LevelSelectCutsceneController cutscenes)
    {
        int endX = 2;
        foreach ((string world, int x, Color tileColor) in worldLayout)
        {
            if (!GCNS.allWorlds.Contains(world)) continue;
            if (world == "6") endX = AddBridge(tiles, endX, cutscenes);
            int stage = world == "B" ? BonusStage : 0;
            for (int tileX = endX + 1; tileX <= x + TilesAfterGate; tileX++) HideUntilStage(tiles.Add(tileX, PathY, tileColor).Object, stage);
            endX = x + TilesAfterGate;
            scrPortal portal = AddWorld(tiles, world, x, PathY, stage);
            if (world == "6") ClosedPathSigns.CoverGate(portal.portalEntrance!);
        }
    }

    /// <summary>Adds a world's gates, window and land.</summary>
    /// <param name="world">A key of the world table.</param>
    /// <param name="x">The column in front of the world.</param>
    /// <param name="stage">The stage of overall progress at which the world appears.</param>
    public static scrPortal AddWorld(MapTiles tiles, string world, int x, int pathY, int stage)
    {
        scrFloor entrance = tiles.AddGate(x, pathY + 1, Portal.GoToWorldBossIfReached, TileIcons.EnterWorld, Palette.Mint, world);
        scrFloor trialGate = tiles.AddGate(x + 2, pathY + 1, Portal.GoToLevelSpeedTrial, TileIcons.Faster, Palette.Coral, world + "-X");
        trialGate.Object.Add(new scrDisableIfWorldNotCompleteString { world = world });
        scrPortal portal = PortalTemplate.Make(world, new Vector2(x, pathY), new Vector2(x + 2, pathY), entrance);
        HideUntilStage(entrance.Object, stage);
        HideUntilStage(portal.Object, stage);
        Text bestText = WorldTexts.AddTo(
            WorldTexts.Area("Best", trialGate.Transform, new Vector2(0, 1.05f), new Vector2(130, 66)), 15, Color.White);
        bestText.Align = TextAlign.Bottom;
        bestText.Object.Add(new scrBestMultiplierText { world = world });
        if (Content.FindSprite($"map/land-{world}") is { } drawing)
            WorldParts.Picture(portal.Transform, "Land", drawing, -1, "Floor").Transform.LocalPosition = new Vector3(0.5f, LandY, 0);
        return portal;
    }

    /// <summary>Adds the path to the gap, and the gems that bridge it.</summary>
    /// <returns>The column of the last gem.</returns>
    private static int AddBridge(MapTiles tiles, int endX, LevelSelectCutsceneController cutscenes)
    {
        for (int x = endX + 1; x < FirstGemX; x++) tiles.Add(x, PathY);
        for (int i = 0; i < GemCount; i++)
        {
            scrFloor gem = tiles.Add(FirstGemX + i, PathY, worldLayout[i].TileColor);
            gem.Object.Add(new scrGem { move = false, rotateDelay = 0.2f * i });
            HideUntilStage(gem.Object, BridgeStage);
            cutscenes.bridgeGems.Add(gem.Transform);
        }
        ClosedPathSigns.AddGapSign(FirstGemX, GemCount);
        return FirstGemX + GemCount - 1;
    }

    /// <param name="stage">The stage of overall progress at which the object appears; 0 if it is always there.</param>
    public static void HideUntilStage(SceneObject target, int stage)
    {
        if (stage > 0) target.Add(new scrDisableIfWorldNotComplete { world = -stage });
    }
}
