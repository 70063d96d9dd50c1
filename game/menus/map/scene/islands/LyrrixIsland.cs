using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The Lyrrix island: two flights of stairs lead down to a world each, and meet in front of the portal. A mirror hangs below.
/// </summary>
internal static class LyrrixIsland
{
    private const int Stage = 3, X = -25, Top = 27, PortalY = 25, Side = 2;

    private const string Mirror = "MN";
    private const float MirrorY = 20.8f;

    /// <summary>-1 is the left side, 1 the right one.</summary>
    private static readonly (string World, int Side)[] places = [("ML", -1), ("MO", 1)];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = [Mirror, .. places.Select(static place => place.World)];

    public static void Add(MapTiles tiles)
    {
        string[] worlds = IslandWorld.On(GCNS.WorldData.IslandType.Lyrrix);
        if (worlds.Length == 0) return;
        var ground = new IslandGround(tiles, GCNS.WorldData.IslandType.Lyrrix, X, PortalY);
        ground.AddLand("island-lyrrix", new Vector2(X, 23.28f));
        tiles.Add(X, Top);
        tiles.Add(X, PortalY - 1);
        foreach ((string world, int side) in places)
        {
            if (!worlds.Contains(world)) continue;
            foreach ((int x, int y) in new[] { (1, Top), (1, Top - 1), (Side, Top - 1), (Side, PortalY - 1), (1, PortalY - 1) })
                tiles.Add(X + side * x, y);
            ground.AddWorld(world, X + side * Side, PortalY, new Vector2(X + side * 5, PortalY), IslandWindow.Large);
            if (Persistence.IsWorldComplete(world)) ground.AddTrial(world, X + side * (Side + 1), PortalY - 1, TileIcons.Faster);
        }
        if (worlds.Contains(Mirror)) AddMirror(ground);
        tiles.Border(X, Top, PositionState.LyrrixIsland, phase: 1);
        IslandGem.AddEntrance(tiles, scnLevelSelect.LyrrixEntrance, scnLevelSelect.LyrrixExit, IslandIcons.Stairs,
            "levelSelect.lyrrixIsland", Stage);
        IslandGem.Add(tiles, X, Top + 1, TileIcons.WayOut, scnLevelSelect.LyrrixEntrance, isUp: true);
    }

    /// <summary>Adds the world of the mirror, whose tile is on the short path to the portal.</summary>
    private static void AddMirror(IslandGround ground)
    {
        ground.AddWorld(Mirror, X, Top - 1, new Vector2(X, MirrorY), IslandWindow.Small);
        if (!Persistence.IsWorldComplete(Mirror)) return;
        scrFloor trial = ground.AddTrial(Mirror, X, PortalY - 2, TileIcons.Faster);
        // Show the best speed beside the tile, because another tile is above it and the window's title below.
        trial.Get<WorldSelectorTile>()!.bestText!.Transform.LocalPosition = new Vector3(1.3f, 0, 0);
    }
}
