namespace Tessaroon;

/// <summary>
/// The lower row, with the worlds from the seventh on. Some return to the place of the world above them. The row and the path
/// down to it appear once the sixth world is complete. Add this after <see cref="WorldRow"/>.
/// </summary>
internal static class LowerRow
{
    public const int PathY = -12;
    /// <summary>The stage of overall progress at which the row appears.</summary>
    public const int UnlockStage = 5;
    /// <summary>The column of the path down to the row, between the entrances to two islands.</summary>
    public const int PathDownX = 9;

    /// <summary>The column in front of each world, and the colour of its tiles.</summary>
    private static readonly (string World, int X, Color TileColor)[] worldLayout =
    [
        ("7", 5, Color.Hex("C6CCEC")), ("8", 13, Color.Hex("A5DADB")), ("9", 18, Color.Hex("FFCFA6")),
        ("10", 23, Color.Hex("C9DDF0")), ("11", 28, Color.Hex("F4E7A1")), ("12", 39, Color.Hex("FBDDD3")),
    ];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = Array.ConvertAll(worldLayout, static entry => entry.World);

    public static void Add(MapTiles tiles, LevelSelectCutsceneController cutscenes)
    {
        (string World, int X, Color TileColor)[] availableWorlds = Array.FindAll(worldLayout, static entry => GCNS.allWorlds.Contains(entry.World));
        if (availableWorlds.Length == 0) return;
        int nextX = Math.Min(availableWorlds[0].X, PathDownX), endX = Math.Max(availableWorlds[^1].X + WorldRow.TilesAfterGate, PathDownX);
        foreach ((string world, int x, Color tileColor) in availableWorlds)
        {
            for (int lastX = world == availableWorlds[^1].World ? endX : x + WorldRow.TilesAfterGate; nextX <= lastX; nextX++)
                WorldRow.HideUntilStage(tiles.Add(nextX, PathY, tileColor).Object, UnlockStage);
            cutscenes.bottomPortals.Add(WorldRow.AddWorld(tiles, world, x, PathY, UnlockStage));
        }
        AddPathDown(tiles, availableWorlds[0].TileColor);
    }

    /// <summary>Adds the path down to the row. The camera follows the planets on it.</summary>
    private static void AddPathDown(MapTiles tiles, Color tileColor)
    {
        const int topY = WorldRow.PathY - 1, bottomY = PathY + 1;
        for (int y = topY; y >= bottomY; y--)
            WorldRow.HideUntilStage(tiles.Add(PathDownX, y, Color.Mix(tileColor, Palette.Cream, (float)(y - PathY) / (topY - PathY))).Object,
                UnlockStage);
        MapTiles.AddPulsingLight(tiles[PathDownX, topY], Palette.Gold);
        tiles.AddAreaTrigger(PathDownX, WorldRow.PathY, PositionState.Levels, phase: 1, cameraOffsetY: 3);
        tiles.AddAreaTrigger(PathDownX, topY, PositionState.None, phase: 1);
        tiles.AddAreaTrigger(PathDownX, bottomY, PositionState.None, phase: 1);
        tiles.AddAreaTrigger(PathDownX, PathY, PositionState.DLC, phase: 1, cameraOffsetY: 3);
    }
}
