namespace Tessaroon;

/// <summary>The base of scripts that let the planets jump from world to world in the story's hubs.</summary>
public abstract class HubWalk : LevelSelectBase
{
    public scrPlanet chosenplanet => controller.chosenPlanet;
    public bool responsive { get => controller.responsive; set => controller.responsive = value; }
    public int menuPhase { get => controller.menuPhase; set => controller.menuPhase = value; }
    public scrCamera camy => controller.camy;

    /// <summary>Whether number keys work: not on phones, while paused, in cutscenes, or during a hold.</summary>
    protected static bool AcceptsNumberKeys => !isMobile && !controller.paused && !controller.isCutscene && !controller.holding;

    public void JumpToWorldPortal(string? world, bool instant = false, bool wipeFirst = false)
    {
        if (!responsive) return;
        if (wipeFirst) uiController.DoWhileCovered(() => JumpToWorldPortal(world, instant: true));
        else if (FindJumpTile(world) is { } position) MovePlanetsTo(position, instant);
    }

    /// <summary>The tile to jump to for a world; null if there is nothing to jump to.</summary>
    protected virtual (int X, int Y)? FindJumpTile(string? world) => world == null ? null : TileInFrontOf(world);

    /// <summary>The tile in front of a world; (0, 0) for a world that isn't here.</summary>
    protected static (int X, int Y) TileInFrontOf(string? world) =>
        world != null && scrPortal.portals.TryGetValue(world, out scrPortal? portal) && portal.Exists()
            ? portal.jumpPosition : (0, 0);

    protected void MovePlanetsTo((int X, int Y) tile, bool instant)
    {
        var position = new Vector2(tile.X, tile.Y);
        chosenplanet.Transform.LocalMoveXY(position);
        chosenplanet.currfloor = scrPlanet.GetFloorAtPosition(position);
        menuPhase = 1;
        // Unpin the camera from the old place, or it would stay there.
        camy.positionState = PositionState.None;
        if (instant) camy.ViewObjectInstant(chosenplanet.Transform, includeOffset: true);
        else camy.Refocus(chosenplanet.Transform);
        camy.isMoveTweening = true;
    }
}
