namespace Tessaroon;

/// <summary>
/// The base of the story's hubs. Planets walk from world to world, and each lane of the road is one picture; on phones a map of
/// screens takes the road's place.
/// </summary>
public abstract class StoryHub : LevelSelectBase
{
    public scrCamera camera = null!;
    public Text exitText = null!;
    /// <summary>On phones only.</summary>
    public MobileMenuController? mobileMenu;
    private protected readonly HubRoad road = new();

    public scrPlanet chosenplanet => controller.chosenPlanet;
    public bool responsive { get => controller.responsive; set => controller.responsive = value; }
    public int menuPhase { get => controller.menuPhase; set => controller.menuPhase = value; }
    public scrCamera camy => controller.camy;

    /// <summary>Called when the scene's stage stands, and before anything starts.</summary>
    public abstract void LayOut();

    public override void Update()
    {
        (int x, int y) = chosenplanet.cell;
        camera.positionState = controller.isCutscene ? PositionState.None : LaneAt(x, y);
        if (controller.isCutscene) camera.timer = 0;
    }

    /// <summary>Where the camera stays while the planets are at a tile.</summary>
    protected abstract PositionState LaneAt(int x, int y);

    public void JumpToWorldPortal(string? world, bool instant = false, bool wipeFirst = false)
    {
        if (!responsive) return;
        if (wipeFirst)
        {
            Wipe(() => JumpToWorldPortal(world, instant: true));
            return;
        }
        if (PlaceOf(world) is not { } place) return;
        PutPlanetOn(place, instant);
    }

    /// <summary>Null where there is nothing to jump to.</summary>
    protected virtual (int X, int Y)? PlaceOf(string? world) => world == null ? null : PortalPlace(world);

    protected static (int X, int Y) PortalPlace(string? world) =>
        world != null && scrPortal.portals.TryGetValue(world, out scrPortal? portal) && portal.Exists()
            ? portal.jumpPosition : (0, 0);

    protected void PutPlanetOn((int X, int Y) place, bool instant)
    {
        chosenplanet.Transform.LocalMoveXY(new Vector2(place.X, place.Y));
        chosenplanet.currfloor = scrPlanet.GetFloorAtPosition(new Vector2(place.X, place.Y));
        menuPhase = 1;
        if (instant) camy.ViewObjectInstant(chosenplanet.Transform, includeOffset: true);
        else camy.Refocus(chosenplanet.Transform);
        camy.isMoveTweening = true;
    }

    /// <summary>Does something while the screen is covered; meanwhile nothing else is heard.</summary>
    private void Wipe(Action whileCovered)
    {
        responsive = false;
        uiController.WipeToBlack(WipeDirection.StartsFromRight, () =>
        {
            responsive = true;
            whileCovered();
            uiController.WipeFromBlack();
        }, () => responsive = true);
    }
}
