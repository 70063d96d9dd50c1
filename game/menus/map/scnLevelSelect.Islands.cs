using System.Numerics;

namespace Tessaroon;

/// <summary>On islands, number keys and game pads jump from level to level and to the portal that the levels share.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>An island and its worlds, in the order of the number keys.</summary>
    private readonly record struct IslandKeys(LevelSelectIsland Island, PositionState Area, string[] Worlds);

    /// <summary>The island that the planets are on; null elsewhere.</summary>
    private IslandKeys? KeysHere =>
        inExtraIsland ? KeysOf(GCNS.WorldData.IslandType.Xtra, PositionState.XtraIsland, XtraIsland.Worlds)
        : inCrownIsland ? KeysOf(GCNS.WorldData.IslandType.Crown, PositionState.CrownIsland, CrownIsland.Worlds)
        : inLyrrixIsland ? KeysOf(GCNS.WorldData.IslandType.Lyrrix, PositionState.LyrrixIsland, LyrrixIsland.Worlds)
        : null;

    private WorldSelectorTile? ChosenTile => chosenplanet.currfloor.OrNull()?.Get<WorldSelectorTile>();

    /// <summary>Jumps to a world's tile. Repeating the jump switches to the world's speed trial, and back.</summary>
    public static void JumpToIslandFloor(LevelSelectIsland island, string world, bool instant)
    {
        if (!controller.responsive || !island.worldTiles.TryGetValue(world, out WorldSelectorTile? tile)) return;
        scrPlanet planet = controller.chosenPlanet;
        Vector2 place = tile.Transform.Position.xy();
        if (planet.Transform.Position.xy() == place)
        {
            if (island.speedTrialToggle.Exists()) island.ToggleSpeedTrial();
            else if (island.speedTrialTiles.TryGetValue(world, out WorldSelectorTile? trial)) place =
                trial.Transform.Position.xy();
        }
        scrFloor? floor = scrPlanet.GetFloorAtPosition(place);
        if (floor.OrNull()?.Get<WorldSelectorTile>() is { Enabled: true }) planet.MovePlanet(place, instant, floor);
    }

    private IslandKeys? KeysOf(GCNS.WorldData.IslandType type, PositionState area, string[] worlds) =>
        islands.TryGetValue(type, out LevelSelectIsland? island) ? new IslandKeys(island, area, worlds) : null;

    /// <summary>Jumps to the next unlocked level, wrapping around at both ends.</summary>
    private void StepOnIsland(in IslandKeys keys, int direction)
    {
        LevelSelectIsland island = keys.Island;
        string[] open = Array.FindAll(keys.Worlds, world =>
            (island.speedTrial ? island.speedTrialTiles : island.worldTiles).GetValueOrDefault(world) is { Enabled: true });
        if (open.Length == 0) return;
        int here = Array.IndexOf(open, ChosenTile?.world), first = direction > 0 ? 0 : open.Length - 1;
        string next = here < 0 ? open[first] : open[(here + direction + open.Length) % open.Length];
        // If only one level is open, a jump to its own tile would toggle the speed trials of islands that have a toggle.
        if (next != ChosenTile?.world || !island.speedTrialToggle.Exists()) JumpToIslandFloor(island, next, instant: false);
    }

    /// <summary>Moves the planet to the tile in front of the portal.</summary>
    private void GoToIslandPortal(LevelSelectIsland island)
    {
        Vector2 place = island.portalFloor.Transform.Position.xy() - Vector2.UnitY;
        if (responsive && !IsAt(place)) chosenplanet.MovePlanet(place, instant: false);
    }
}
