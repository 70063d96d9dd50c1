using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Jumps move the planet and the camera across the map. Where they lead depends on the player's progress; jumps to places that
/// are locked or missing do nothing.
/// </summary>
public sealed partial class scnLevelSelect
{
    /// <summary>Height of the camera above the path, so that the portals are in view.</summary>
    private const float PathCameraOffsetY = 3;

    public void JumpWithKey(int key) => JumpAndWipeWithKey(key, wipeFirst: true);

    public void GoToCheatIsland() => instance!.JumpAndWipeWithKey(CrownExit, false);
    public void GoToLyrrixIsland() => instance!.JumpAndWipeWithKey(LyrrixExit, false);

    private void JumpAndWipeWithKey(int key, bool wipeFirst)
    {
        if (key < CrownEntrance && IsOnMovingTile) return;
        if (key == 0) GoBack(wipeFirst);
        else if (key >= CrownEntrance) JumpToWorldPortal(key.ToString(CultureInfo.InvariantCulture), false, true);
        else if (CurrentIslandKeys is { } keys)
        {
            if (keys.Worlds.ElementAtOrDefault(key - 1) is { } level) JumpToIslandFloor(keys.Island, level, instant: false);
        }
        else if ((IsInLowerRow ? LowerRow.Worlds : WorldRow.Worlds).ElementAtOrDefault(key - 1) is { } world)
            JumpToWorldPortal(world, false, wipeFirst || planetTransform.Position.Y > 20);
    }

    /// <summary>Jumps to a world's portal; without a world, between the areas of the map.</summary>
    public void JumpToWorldPortal(string? world, bool instant = false, bool wipeFirst = false)
    {
        if (world == null)
        {
            JumpBetweenAreas(instant);
            return;
        }
        if (!responsive || DLCManager.DLCManagers.Any(manager => manager.IsDLCLevel(world))) return;
        if (GCS.FOOL_JOKER && world.EndsWith('J')) world = world[..^1];
        if (FindJumpTile(world) is not { } position) return;
        if (wipeFirst) uiController.DoWhileCovered(() => JumpToWorldPortal(world, instant: true));
        else if (!IsOpen(world)) return;
        else if (planetTransform.Position.xy() is var currentPosition
            && ShouldJumpToOtherRow(world, new Vector2((int)currentPosition.X, (int)currentPosition.Y)))
            JumpToWorldInOtherRow(world);
        else GoToPortal(world, position, instant);
    }

    public void JumpTo(PositionState area, bool instant)
    {
        if (AnchorOf(area) is { } anchor && !TryMovePlanetTo(anchor)) return;
        menuPhase = area == PositionState.Origin ? 0 : 1;
        camy.positionState = area;
        camy.SetXOffset(0);
        camy.SetYOffset(0);
        if (instant) camy.ViewObjectInstant(planetTransform);
        else MoveCameraToPlanet();
    }

    public void JumpTo(PositionState area, bool instant, bool wipeFirst)
    {
        if (!wipeFirst) JumpTo(area, instant);
        else if (AnchorOf(area) is not { } anchor || HasTile(anchor)) uiController.DoWhileCovered(() => JumpTo(area, instant));
    }

    /// <summary>Jumps to the next world in the row, wrapping around at both ends.</summary>
    public void JumpHorizontal(int direction)
    {
        if (CurrentIslandKeys is { } keys)
        {
            JumpToNextIslandWorld(keys, direction);
            return;
        }
        bool isLower = IsInLowerRow;
        string[] row = isLower ? LowerRow.Worlds : WorldRow.Worlds;
        List<int> digits = [.. Enumerable.Range(1, row.Length).Where(digit => CanJumpTo(row[digit - 1]))];
        // Include the origin, where the upper row begins.
        if (!isLower) digits.Insert(0, 0);
        if (digits.Count == 0) return;
        int currentIndex = digits.IndexOf(Array.IndexOf(row, GCNS.OriginalOf(lastVisitedWorld)) + 1);
        int next = currentIndex < 0 && direction < 0 ? digits.Count - 1 : currentIndex + direction;
        JumpAndWipeWithKey(digits[(next + digits.Count) % digits.Count], wipeFirst: next < 0 || next >= digits.Count);
    }

    /// <summary>
    /// Jumps to the world in the other row, or first back to the last world if the planet has moved on from it. On an island, up
    /// leads to its portal, except from the point of arrival. Otherwise, jumps to the origin or, from there and other arrival
    /// points, to the next area.
    /// </summary>
    private void JumpVertical(int direction)
    {
        int number = CurrentIslandKeys == null ? NumberOf(lastVisitedWorld) : 0;
        if (CurrentIslandKeys is { } keys && direction == 1 && !IsAt(AnchorOf(keys.Area)!.Value)) GoToIslandPortal(keys.Island);
        else if (number == 0)
        {
            verticalDirection = direction;
            JumpToWorldPortal(null);
        }
        else JumpAndWipeWithKey(lastVisitedWorld != "B" && number > 6 ? number - 6 : number, false);
    }

    private static int NumberOf(string world) => world == "B" ? 7 : int.TryParse(world, out int number) ? number : 0;

    /// <summary>
    /// Jumps from the tile of an island's world to the portal. Elsewhere, jumps to the origin or, from there and other arrival
    /// points, down to the next area.
    /// </summary>
    private void GoBack(bool wipeFirst)
    {
        if (CurrentWorldTile is { } currentTile)
        {
            GoToIslandPortal(currentTile.island);
            return;
        }
        verticalDirection = -1;
        JumpToWorldPortal(null, false, wipeFirst);
    }

    private static bool IsOpen(string world)
    {
        int stage = Persistence.GetOverallProgressStage();
        if (world == "6") return stage > 2;
        bool isUnlockedLate = world == "B" || LowerRow.Worlds.Contains(world) || QelUtils.IsXtra(world) && !QelUtils.IsCrownWorld(world);
        return !isUnlockedLate || stage >= 5;
    }

    /// <summary>
    /// Whether the jump leads to the world in the other row instead, because the planet is already at this one's portal.
    /// </summary>
    private static bool ShouldJumpToOtherRow(string world, Vector2 tile) =>
        !GCS.FOOL_JOKER && int.TryParse(world, out int number) && number < CrownEntrance
        && scrPortal.portals.TryGetValue(world, out scrPortal? portal)
        && new Vector2(portal.jumpPosition.X, portal.jumpPosition.Y) == tile;

    private void JumpToWorldInOtherRow(string world)
    {
        int number = int.Parse(world, CultureInfo.InvariantCulture);
        if (number is >= 1 and <= 12) JumpToWorldPortal($"{(number <= 6 ? number + 6 : number - 6)}");
    }

    /// <summary>
    /// The tile that a jump leads to; null if the place is missing or still hidden. On April's joke map, most worlds are missing.
    /// </summary>
    private static Vector2? FindJumpTile(string world)
    {
        if (jumpPositions.TryGetValue(world, out Vector2 position)) return HasTile(position) ? position : null;
        return scrPortal.portals.TryGetValue(world, out scrPortal? portal) && portal.Exists() && portal.Object.IsActive
            ? new Vector2(portal.jumpPosition.X, portal.jumpPosition.Y)
            : null;
    }

    private static bool CanJumpTo(string world) => IsOpen(world) && FindJumpTile(world) is { } position && HasTile(position);
    private static bool HasTile(Vector2 position) => scrPlanet.GetFloorAtPosition(position).Exists();

    private void GoToPortal(string world, Vector2 position, bool instant)
    {
        bool isCrown = world == $"{CrownExit}" || QelUtils.IsCrownWorld(world);
        bool isLyrrix = world == $"{LyrrixExit}" || QelUtils.IsLyrrixWorld(world);
        bool isOnIsland = isCrown || isLyrrix || QelUtils.IsXtra(world);
        if (!TryMovePlanetTo(position)) return;
        if (GCNS.worldData.TryGetValue(world, out GCNS.WorldData? data)) islands.GetValueOrDefault(data.island)?.OpenPortalOnArrival(
            world, GCS.speedTrialMode);
        camy.SetXOffset(0);
        camy.SetYOffset(isOnIsland ? 0 : PathCameraOffsetY);
        menuPhase = 1;
        if (instant) camy.ViewObjectInstant(planetTransform, includeOffset: true);
        else MoveCameraToPlanet();
        camy.isMoveTweening = true;
        camy.positionState = position.Y <= -5 ? PositionState.DLC
            : isCrown ? PositionState.CrownIsland
            : isLyrrix ? PositionState.LyrrixIsland
            : isOnIsland ? PositionState.XtraIsland : PositionState.Levels;
        if (camy.positionState == PositionState.CrownIsland) camy.ViewVectorInstant(new Vector2(0, 21), includeOffset: true);
        if (camy.positionState == PositionState.LyrrixIsland) camy.ViewVectorInstant(new Vector2(-25, 23), includeOffset: true);
    }

    /// <summary>Returns false if there is no tile at this position.</summary>
    private bool TryMovePlanetTo(Vector2 position)
    {
        if (scrPlanet.GetFloorAtPosition(position) is not { } floor) return false;
        planetTransform.LocalMoveXY(position);
        chosenplanet.currfloor = controller.firstFloor = floor;
        return true;
    }

    private void MoveCameraToPlanet()
    {
        camy.Refocus(planetTransform);
        camy.isMoveTweening = true;
    }
}
