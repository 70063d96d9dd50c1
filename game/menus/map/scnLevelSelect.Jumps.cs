using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Jumps carry planet and camera over the map. Where they lead depends on how far the player has come; what is closed, or not
/// there, stays silent.
/// </summary>
public sealed partial class scnLevelSelect
{
    private static readonly string[] upperRow = ["1", "2", "3", "4", "5", "6", "B"], lowerRow = ["7", "8", "9", "10", "11", "12"];
    private static readonly string[] xtraWorlds = ["XF", "XC", "XH", "PA", "XR", "RJ", "XN", "XM", "XS"],
        crownWorlds = ["XO", "XI", "XT"], lyrrixWorlds = ["MN", "ML", "MO"];

    /// <summary>How far the camera looks above the road, where the portals are.</summary>
    private const float RoadCameraY = 3;

    public void JumpWithKey(int key) => JumpAndWipeWithKey(key, wipeFirst: true);

    public void GoToCheatIsland() => instance!.JumpAndWipeWithKey(CrownExit, false);
    public void GoToLyrrixIsland() => instance!.JumpAndWipeWithKey(LyrrixExit, false);

    public void JumpAndWipeWithKey(int key, bool wipeFirst)
    {
        if (key < CrownEntrance && IsOnMovingTile) return;
        if (key == 0) GoBack(wipeFirst);
        else if (key >= CrownEntrance) JumpToWorldPortal(key.ToString(CultureInfo.InvariantCulture), false, true);
        else if (inExtraIsland) JumpOnIsland(GCNS.WorldData.IslandType.Xtra, xtraWorlds, key);
        else if (inCrownIsland) JumpOnIsland(GCNS.WorldData.IslandType.Crown, crownWorlds, key);
        else if (inLyrrixIsland) JumpOnIsland(GCNS.WorldData.IslandType.Lyrrix, lyrrixWorlds, key);
        else if ((IsInLowerRow ? lowerRow : upperRow).ElementAtOrDefault(key - 1) is { } world)
            JumpToWorldPortal(world, false, wipeFirst || planetTransform.Position.Y > 20);
    }

    /// <summary>Without a world: up or down through the parts of the map.</summary>
    public void JumpToWorldPortal(string? world, bool instant = false, bool wipeFirst = false)
    {
        if (world == null)
        {
            JumpUpOrDown(instant);
            return;
        }
        if (!responsive || DLCManager.DLCManagers.Any(manager => manager.IsDLCLevel(world))) return;
        if (GCS.FOOL_JOKER && world.EndsWith('J')) world = world[..^1];
        if (PlaceOf(world) is not { } place) return;
        if (wipeFirst) uiController.DoWhileCovered(() => JumpToWorldPortal(world, instant: true));
        else if (!IsOpen(world)) return;
        else if (planetTransform.Position.xy() is var here && IsSisterAsked(world, new Vector2((int)here.X, (int)here.Y)))
            JumpToSister(world);
        else GoToPortal(world, place, instant);
    }

    public void JumpTo(PositionState area, bool instant)
    {
        if (AnchorOf(area) is { } anchor && !PutPlanetOn(anchor)) return;
        if (area == PositionState.Origin) lastVisitedWorld = "0";
        menuPhase = area == PositionState.Origin ? 0 : 1;
        camy.positionState = area;
        camy.SetXOffset(0);
        camy.SetYOffset(0);
        if (instant) camy.ViewObjectInstant(planetTransform);
        else GlideToPlanet();
    }

    public void JumpTo(PositionState area, bool instant, bool wipeFirst)
    {
        if (!wipeFirst) JumpTo(area, instant);
        else if (AnchorOf(area) is not { } anchor || HasTile(anchor)) uiController.DoWhileCovered(() => JumpTo(area, instant));
    }

    /// <summary>From world to world, and past the ends from one row to the other.</summary>
    public void JumpHorizontal(int direction)
    {
        int stage = Persistence.GetOverallProgressStage();
        int last = stage >= 7 ? 7 : stage < 3 ? 5 : 6;
        int next = NumberOf(lastVisitedWorld) + direction;
        bool wipes;
        if (IsInLowerRow)
        {
            wipes = next < last || next >= 13;
            next = (next < last ? 12 : next >= 13 ? last : next) - 6;
        }
        else
        {
            wipes = next < 0 || next > last;
            next = next < 0 ? last : next > last ? 0 : next;
        }
        JumpAndWipeWithKey(next, wipes);
    }

    /// <summary>To the world in the other row; from elsewhere through the parts of the map.</summary>
    public void JumpVertical(int direction)
    {
        int number = NumberOf(lastVisitedWorld);
        if (number == 0)
        {
            verticalDirection = direction;
            JumpToWorldPortal(null);
        }
        else JumpAndWipeWithKey(lastVisitedWorld != "B" && number > 6 ? number - 6 : number, false);
    }

    /// <summary>A second jump to the same tile asks for the world's speed trial.</summary>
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

    private static int NumberOf(string world) => world == "B" ? 7 : int.TryParse(world, out int number) ? number : 0;

    /// <summary>On an island's tile to its portal, elsewhere towards the origin.</summary>
    private void GoBack(bool wipeFirst)
    {
        if (chosenplanet.currfloor.OrNull()?.Get<WorldSelectorTile>() is { } selector)
        {
            chosenplanet.MovePlanet(selector.island.portalFloor.Transform.Position.xy() - Vector2.UnitY, instant: false);
            return;
        }
        verticalDirection = -1;
        JumpToWorldPortal(null, false, wipeFirst);
    }

    private void JumpOnIsland(GCNS.WorldData.IslandType type, string[] worlds, int key)
    {
        if (worlds.ElementAtOrDefault(key - 1) is { } world && islands.TryGetValue(type, out LevelSelectIsland? island))
            JumpToIslandFloor(island, world, instant: false);
    }

    private static bool IsOpen(string world)
    {
        int stage = Persistence.GetOverallProgressStage();
        if (world == "6") return stage > 2;
        bool isLate = world == "B" || lowerRow.Contains(world) || QelUtils.IsXtra(world) && !QelUtils.IsCrownWorld(world);
        return !isLate || stage >= 5;
    }

    /// <summary>Who stands at a world and asks for it again means the one in the other row.</summary>
    private static bool IsSisterAsked(string world, Vector2 tile) =>
        !GCS.FOOL_JOKER && int.TryParse(world, out int number) && number < CrownEntrance
        && scrPortal.portals.TryGetValue(world, out scrPortal? portal)
        && new Vector2(portal.jumpPosition.X, portal.jumpPosition.Y) == tile;

    private void JumpToSister(string world)
    {
        int number = int.Parse(world, CultureInfo.InvariantCulture);
        if (number is >= 1 and <= 12) JumpToWorldPortal($"{(number <= 6 ? number + 6 : number - 6)}");
    }

    /// <summary>Null when the map has no such place.</summary>
    private static Vector2? PlaceOf(string world)
    {
        if (fixedPlaces.TryGetValue(world, out Vector2 place)) return HasTile(place) ? place : null;
        return scrPortal.portals.TryGetValue(world, out scrPortal? portal) && portal.Exists()
            ? new Vector2(portal.jumpPosition.X, portal.jumpPosition.Y)
            : null;
    }

    private static bool HasTile(Vector2 place) => scrPlanet.GetFloorAtPosition(place).Exists();

    private void GoToPortal(string world, Vector2 place, bool instant)
    {
        bool isCrown = world == $"{CrownExit}" || QelUtils.IsCrownWorld(world);
        bool isLyrrix = world == $"{LyrrixExit}" || QelUtils.IsLyrrixWorld(world);
        bool isOnIsland = isCrown || isLyrrix || QelUtils.IsXtra(world);
        if (!PutPlanetOn(place)) return;
        camy.SetXOffset(0);
        camy.SetYOffset(isOnIsland ? 0 : RoadCameraY);
        menuPhase = 1;
        if (instant) camy.ViewObjectInstant(planetTransform, includeOffset: true);
        else GlideToPlanet();
        camy.isMoveTweening = true;
        camy.positionState = place.Y <= -5 ? PositionState.DLC
            : isCrown ? PositionState.CrownIsland
            : isLyrrix ? PositionState.LyrrixIsland
            : isOnIsland ? PositionState.XtraIsland : PositionState.Levels;
        if (camy.positionState == PositionState.CrownIsland) camy.ViewVectorInstant(new Vector2(0, 21), includeOffset: true);
        if (camy.positionState == PositionState.LyrrixIsland) camy.ViewVectorInstant(new Vector2(-25, 23), includeOffset: true);
    }

    /// <summary>False where there is no tile to stand on.</summary>
    private bool PutPlanetOn(Vector2 place)
    {
        if (scrPlanet.GetFloorAtPosition(place) is not { } floor) return false;
        planetTransform.LocalMoveXY(place);
        chosenplanet.currfloor = floor;
        return true;
    }

    private void GlideToPlanet()
    {
        camy.Refocus(planetTransform);
        camy.isMoveTweening = true;
    }
}
