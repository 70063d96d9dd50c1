using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The crown island: a roof with large windows, for players who have won the bonus world and either passed the speed trials of
/// the first six worlds or played these perfectly.
/// </summary>
internal static class CrownIsland
{
    public const int Stage = 8;
    private const int ArrivalY = 21, LaneY = 22, WorldsY = 23, PortalY = 25;

    /// <summary>In the order of the number keys, which is also that of the tiles. The first world's window is the middle one.</summary>
    private static readonly (string World, Vector2 Window)[] places =
        [("XO", new(0, 27.5f)), ("XI", new(-4.2f, 26.8f)), ("XT", new(4.2f, 26.8f))];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = Array.ConvertAll(places, static place => place.World);

    public static void Add(MapTiles tiles)
    {
        string[] worlds = IslandWorld.On(GCNS.WorldData.IslandType.Crown);
        (string World, Vector2 Window)[] here = Array.FindAll(places, place => worlds.Contains(place.World));
        if (here.Length == 0) return;
        var ground = new IslandGround(tiles, GCNS.WorldData.IslandType.Crown, 0, PortalY);
        ground.AddLand("island-crown", new Vector2(0, 21.88f));
        bool hasTrials = here.Any(static place => Persistence.IsWorldComplete(place.World));
        tiles.Road(-here.Length, LaneY, hasTrials ? here.Length : 0, LaneY);
        tiles.Road(0, ArrivalY, 0, PortalY - 1);
        for (int i = 0; i < here.Length; i++)
        {
            ground.AddWorld(here[i].World, i - here.Length, WorldsY, here[i].Window, IslandWindow.Large);
            if (hasTrials) ground.AddTrial(here[i].World, i + 1, WorldsY, TileIcons.Faster);
        }
        tiles.Border(0, ArrivalY, PositionState.CrownIsland, phase: 1);
        QuorBase.levelSelect.crownEntranceGem = IslandGem.AddEntrance(
            tiles, scnLevelSelect.CrownEntrance, scnLevelSelect.CrownExit, IslandIcons.Crown, "levelSelect.crownIsland", Stage);
        QuorBase.levelSelect.crownExitGem =
            IslandGem.Add(tiles, 0, ArrivalY - 1, TileIcons.WayOut, scnLevelSelect.CrownEntrance, isUp: false);
    }
}
