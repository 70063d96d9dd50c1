using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The Lyrrix island: two flights of stairs lead down to a world each, and meet in front of the portal. A mirror hangs below.
/// </summary>
internal static class LyrrixIsland
{
    private const int UnlockStage = 3, X = -25, TopY = 27, PortalY = 25, SideOffset = 2;

    private const string MirrorWorld = "MN";
    private const float MirrorY = 20.8f;

    /// <summary>-1 is the left side, 1 the right one.</summary>
    private static readonly (string World, int Side)[] worldLayout = [("ML", -1), ("MO", 1)];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = [MirrorWorld, .. worldLayout.Select(static entry => entry.World)];

    public static void Add(MapTiles tiles)
    {
        string[] worlds = IslandWorld.WorldsOn(GCNS.WorldData.IslandType.Lyrrix);
        if (worlds.Length == 0) return;
        var builder = new IslandBuilder(tiles, GCNS.WorldData.IslandType.Lyrrix, X, PortalY);
        builder.AddLand("island-lyrrix", new Vector2(X, 23.28f));
        tiles.Add(X, TopY);
        tiles.Add(X, PortalY - 1);
        foreach ((string world, int side) in worldLayout)
        {
            if (!worlds.Contains(world)) continue;
            foreach ((int x, int y) in new[] { (1, TopY), (1, TopY - 1), (SideOffset, TopY - 1), (SideOffset, PortalY - 1), (1, PortalY - 1) })
                tiles.Add(X + side * x, y);
            builder.AddWorld(world, X + side * SideOffset, PortalY, new Vector2(X + side * 5, PortalY), IslandWindow.LargeScale);
            if (Persistence.IsWorldComplete(world)) builder.AddTrial(world, X + side * (SideOffset + 1), PortalY - 1, TileIcons.Faster);
        }
        if (worlds.Contains(MirrorWorld)) AddMirror(builder);
        tiles.AddAreaTrigger(X, TopY, PositionState.LyrrixIsland, phase: 1);
        IslandGem.AddEntrance(tiles, scnLevelSelect.LyrrixEntrance, scnLevelSelect.LyrrixExit, IslandIcons.Stairs,
            "levelSelect.lyrrixIsland", UnlockStage);
        IslandGem.Add(tiles, X, TopY + 1, TileIcons.Exit, scnLevelSelect.LyrrixEntrance, fliesUp: true);
    }

    /// <summary>Adds the world of the mirror, whose tile is on the short path to the portal.</summary>
    private static void AddMirror(IslandBuilder builder)
    {
        builder.AddWorld(MirrorWorld, X, TopY - 1, new Vector2(X, MirrorY), IslandWindow.SmallScale);
        if (!Persistence.IsWorldComplete(MirrorWorld)) return;
        scrFloor trial = builder.AddTrial(MirrorWorld, X, PortalY - 2, TileIcons.Faster);
        // Show the best speed beside the tile, because another tile is above it and the window's title below.
        trial.Get<WorldSelectorTile>()!.bestText!.Transform.LocalPosition = new Vector3(1.3f, 0, 0);
    }
}
