using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The crown island: a roof with large windows, for players who have won the bonus world and either passed the speed trials of
/// the first six worlds or played these perfectly.
/// </summary>
internal static class CrownIsland
{
    public const int UnlockStage = 8;
    private const int ArrivalY = 21, PathY = 22, WorldsY = 23, PortalY = 25;

    /// <summary>In the order of the number keys, which is also that of the tiles. The first world's window is the middle one.</summary>
    private static readonly (string World, Vector2 Window)[] worldLayout =
        [("XO", new(0, 27.5f)), ("XI", new(-4.2f, 26.8f)), ("XT", new(4.2f, 26.8f))];

    /// <summary>In the order of the number keys.</summary>
    public static readonly string[] Worlds = Array.ConvertAll(worldLayout, static entry => entry.World);

    public static void Add(MapTiles tiles)
    {
        string[] worlds = IslandWorld.WorldsOn(GCNS.WorldData.IslandType.Crown);
        (string World, Vector2 Window)[] availableWorlds = Array.FindAll(worldLayout, entry => worlds.Contains(entry.World));
        if (availableWorlds.Length == 0) return;
        var builder = new IslandBuilder(tiles, GCNS.WorldData.IslandType.Crown, 0, PortalY);
        builder.AddLand("island-crown", new Vector2(0, 21.88f));
        bool hasTrials = availableWorlds.Any(static entry => Persistence.IsWorldComplete(entry.World));
        tiles.AddPath(-availableWorlds.Length, PathY, hasTrials ? availableWorlds.Length : 0, PathY);
        tiles.AddPath(0, ArrivalY, 0, PortalY - 1);
        for (int i = 0; i < availableWorlds.Length; i++)
        {
            builder.AddWorld(availableWorlds[i].World, i - availableWorlds.Length, WorldsY, availableWorlds[i].Window, IslandWindow.LargeScale);
            if (!hasTrials) continue;
            scrFloor trial = builder.AddTrial(availableWorlds[i].World, i + 1, WorldsY, TileIcons.Faster);
            // Keep the text, which has up to four lines, clear of the tiles below and to the left.
            Text bestText = trial.Get<WorldSelectorTile>()!.bestText!.text;
            bestText.Align = TextAlign.Bottom;
            bestText.Transform.LocalPosition = new Vector3(0.3f, 0.8f, 0);
        }
        tiles.AddAreaTrigger(0, ArrivalY, PositionState.CrownIsland, phase: 1);
        QuorBase.levelSelect.crownEntranceGem = IslandGem.AddEntrance(
            tiles, scnLevelSelect.CrownEntrance, scnLevelSelect.CrownExit, IslandIcons.Crown, "levelSelect.crownIsland", UnlockStage);
        QuorBase.levelSelect.crownExitGem =
            IslandGem.Add(tiles, 0, ArrivalY - 1, TileIcons.Exit, scnLevelSelect.CrownEntrance, fliesUp: false);
    }
}
