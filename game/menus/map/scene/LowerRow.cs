namespace Tessaroon;

/// <summary>
/// The lower row, with the worlds from the seventh on. Some return to the place of the world above them. The row and the path
/// down to it appear once the sixth world is complete. Add this after <see cref="WorldRow"/>.
/// </summary>
internal static class LowerRow
{
    public const int RoadY = -12;
    /// <summary>The stage of overall progress at which the row appears.</summary>
    public const int Stage = 5;
    /// <summary>The column of the path down to the row, between the entrances to two islands.</summary>
    public const int WayX = 9;

    /// <summary>The column in front of each world, and the colour of its tiles.</summary>
    private static readonly (string World, int X, Color Land)[] places =
    [
        ("7", 5, Color.Hex("C6CCEC")), ("8", 13, Color.Hex("A5DADB")), ("9", 18, Color.Hex("FFCFA6")),
        ("10", 23, Color.Hex("C9DDF0")), ("11", 28, Color.Hex("F4E7A1")), ("12", 39, Color.Hex("FBDDD3")),
    ];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = Array.ConvertAll(places, static place => place.World);

    public static void Add(MapTiles tiles, LevelSelectCutsceneController cutscenes)
    {
        (string World, int X, Color Land)[] here = Array.FindAll(places, static place => GCNS.allWorlds.Contains(place.World));
        if (here.Length == 0) return;
        int next = Math.Min(here[0].X, WayX), end = Math.Max(here[^1].X + WorldRow.TilesBehind, WayX);
        foreach ((string world, int x, Color land) in here)
        {
            for (int last = world == here[^1].World ? end : x + WorldRow.TilesBehind; next <= last; next++)
                WorldRow.HideUntil(tiles.Add(next, RoadY, land).Object, Stage);
            cutscenes.bottomPortals.Add(WorldRow.AddWorld(tiles, world, x, RoadY, Stage));
        }
        AddWay(tiles, here[0].Land);
    }

    /// <summary>Adds the path down to the row. The camera follows the planets on it.</summary>
    private static void AddWay(MapTiles tiles, Color land)
    {
        const int top = WorldRow.RoadY - 1, bottom = RoadY + 1;
        for (int y = top; y >= bottom; y--)
            WorldRow.HideUntil(tiles.Add(WayX, y, Color.Mix(land, Palette.Cream, (float)(y - RoadY) / (top - RoadY))).Object, Stage);
        MapTiles.Light(tiles[WayX, top], Palette.Gold);
        tiles.Border(WayX, WorldRow.RoadY, PositionState.Levels, phase: 1, cameraY: 3);
        tiles.Border(WayX, top, PositionState.None, phase: 1);
        tiles.Border(WayX, bottom, PositionState.None, phase: 1);
        tiles.Border(WayX, RoadY, PositionState.DLC, phase: 1, cameraY: 3);
    }
}
