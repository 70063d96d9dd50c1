using System.Numerics;

namespace Tessaroon;

/// <summary>On islands, number keys and game pads jump from level to level and to the portal that the levels share.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>An island and its worlds, in the order of the number keys.</summary>
    private readonly record struct IslandNumberKeys(LevelSelectIsland Island, PositionState Area, string[] Worlds);

    /// <summary>The island that the planets are on; null elsewhere.</summary>
    private IslandNumberKeys? CurrentIslandKeys =>
        inExtraIsland ? GetIslandKeys(GCNS.WorldData.IslandType.Xtra, PositionState.XtraIsland, XtraIsland.Worlds)
        : inCrownIsland ? GetIslandKeys(GCNS.WorldData.IslandType.Crown, PositionState.CrownIsland, CrownIsland.Worlds)
        : inLyrrixIsland ? GetIslandKeys(GCNS.WorldData.IslandType.Lyrrix, PositionState.LyrrixIsland, LyrrixIsland.Worlds)
        : null;

    private WorldSelectorTile? CurrentWorldTile => chosenplanet.currfloor.OrNull()?.Get<WorldSelectorTile>();

    /// <summary>Jumps to a world's tile. Repeating the jump switches to the world's speed trial, and back.</summary>
    private static void JumpToIslandFloor(LevelSelectIsland island, string world, bool instant)
    {
        if (!controller.responsive || !island.worldTiles.TryGetValue(world, out WorldSelectorTile? tile)) return;
        scrPlanet planet = controller.chosenPlanet;
        Vector2 position = tile.Transform.Position.xy();
        if (planet.Transform.Position.xy() == position)
        {
            if (island.speedTrialToggle.Exists()) island.ToggleSpeedTrial();
            else if (island.speedTrialTiles.TryGetValue(world, out WorldSelectorTile? trialTile)) position =
                trialTile.Transform.Position.xy();
        }
        scrFloor? floor = scrPlanet.GetFloorAtPosition(position);
        if (floor.OrNull()?.Get<WorldSelectorTile>() is { Enabled: true }) planet.MovePlanet(position, instant, floor);
    }

    private IslandNumberKeys? GetIslandKeys(GCNS.WorldData.IslandType type, PositionState area, string[] worlds) =>
        islands.TryGetValue(type, out LevelSelectIsland? island) ? new IslandNumberKeys(island, area, worlds) : null;

    /// <summary>Jumps to the next unlocked level, wrapping around at both ends.</summary>
    private void JumpToNextIslandWorld(in IslandNumberKeys keys, int direction)
    {
        LevelSelectIsland island = keys.Island;
        string[] unlockedWorlds = Array.FindAll(keys.Worlds, world =>
            (island.speedTrial ? island.speedTrialTiles : island.worldTiles).GetValueOrDefault(world) is { Enabled: true });
        if (unlockedWorlds.Length == 0) return;
        int currentIndex = Array.IndexOf(unlockedWorlds, CurrentWorldTile?.world), firstIndex = direction > 0 ? 0 : unlockedWorlds.Length - 1;
        string next = currentIndex < 0 ? unlockedWorlds[firstIndex]
            : unlockedWorlds[(currentIndex + direction + unlockedWorlds.Length) % unlockedWorlds.Length];
        // If only one level is open, a jump to its own tile would toggle the speed trials of islands that have a toggle.
        if (next != CurrentWorldTile?.world || !island.speedTrialToggle.Exists()) JumpToIslandFloor(island, next, instant: false);
    }

    /// <summary>Moves the planet to the tile in front of the portal.</summary>
    private void GoToIslandPortal(LevelSelectIsland island)
    {
        Vector2 position = island.portalFloor.Transform.Position.xy() - Vector2.UnitY;
        if (responsive && !IsAt(position)) chosenplanet.MovePlanet(position, instant: false);
    }
}
