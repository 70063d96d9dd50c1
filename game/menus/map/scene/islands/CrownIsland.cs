using System.Numerics;

namespace Tessaroon;

/// <summary>The island of the crown: a roof with one large window, for those who have done everything below.</summary>
internal static class CrownIsland
{
    private const int Stage = 8, ArrivalY = 21, AnchorY = 23, PortalY = 25;
    private const string World = "XO";

    public static void Add(MapTiles tiles)
    {
        if (!IslandWorld.On(GCNS.WorldData.IslandType.Crown).Contains(World)) return;
        var ground = new IslandGround(tiles, GCNS.WorldData.IslandType.Crown, 0, PortalY);
        ground.AddLand("island-crown", new Vector2(0, 21.88f));
        tiles.Road(0, ArrivalY, 0, PortalY - 1);
        ground.AddWorld(World, -1, AnchorY, new Vector2(0, 27.3f), IslandWindow.Large);
        if (Persistence.IsWorldComplete(World)) ground.AddTrial(World, 1, AnchorY, TileIcons.Faster);
        tiles.Border(0, ArrivalY, PositionState.CrownIsland, phase: 1);
        QuorBase.levelSelect.crownEntranceGem = IslandGem.AddEntrance(
            tiles, scnLevelSelect.CrownEntrance, scnLevelSelect.CrownExit, IslandIcons.Crown, "levelSelect.crownIsland", Stage);
        QuorBase.levelSelect.crownExitGem =
            IslandGem.Add(tiles, 0, ArrivalY - 1, TileIcons.WayOut, scnLevelSelect.CrownEntrance, isUp: false);
    }
}
