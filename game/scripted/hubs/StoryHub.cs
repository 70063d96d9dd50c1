namespace Tessaroon;

/// <summary>
/// The base of the story's hubs. Planets walk from world to world, and each lane of the road is one picture; on phones a map of
/// screens takes the road's place.
/// </summary>
public abstract class StoryHub : HubWalk
{
    private static readonly KeyCode[] digits = [KeyCode.Alpha1, KeyCode.Alpha2, KeyCode.Alpha3, KeyCode.Alpha4, KeyCode.Alpha5];

    public scrCamera camera = null!;
    public Text exitText = null!;
    /// <summary>On phones only.</summary>
    public MobileMenuController? mobileMenu;
    private protected HubRoad road = new();
    /// <summary>What stands behind the road.</summary>
    private protected ScenePlan room = null!;

    public abstract string Song { get; }
    /// <summary>The file of its screens on phones.</summary>
    public abstract string PhoneMap { get; }
    /// <summary>The screen in the middle of that map.</summary>
    protected virtual string? CentreWorld => null;

    /// <summary>Called when the scene's stage stands, and before anything starts.</summary>
    public abstract void LayOut();

    /// <summary>Called after <see cref="LayOut"/>, on phones.</summary>
    public void OpenPhoneMap()
    {
        mobileMenu!.LoadMap(PhoneMap);
        MobileMenuMap map = mobileMenu.map!;
        if (CentreWorld != null && map.portalLUT[CentreWorld] is { visible: true } centre) map.SetMapCenter(centre);
    }

    public override void Update()
    {
        (int x, int y) = chosenplanet.cell;
        camera.positionState = controller.isCutscene ? PositionState.None : LaneAt(x, y);
        if (controller.isCutscene) camera.timer = 0;
        if (TakesKeys && WorldOfKeys() is { } world) JumpToWorldPortal(world);
    }

    public override void LateUpdate() => camera.FitNarrowScreen();

    /// <summary>On phones: glides from the road to the screens.</summary>
    /// <param name="centre">The world in their middle from now on.</param>
    public void GoToMobileMenu(string? centre = null)
    {
        const float seconds = 2;
        responsive = false;
        controller.isCutscene = true;
        LeaveCameraToScreens();
        MobileMenuMap map = mobileMenu!.map!;
        if (centre != null && map.portalLUT[centre] is { visible: true } screen) map.SetMapCenter(screen);
        mobileMenu.GlideTo(map.mapCenter, seconds);
        HubRoom.TakeToScreens(room, seconds);
    }

    /// <summary>Where the camera stays while the planets are at a tile.</summary>
    protected abstract PositionState LaneAt(int x, int y);

    /// <summary>The world of the hub's own chapter, to which "0" leads too; null where digits do nothing.</summary>
    protected virtual string? WorldOfZero => null;

    /// <summary>Hands a phone's hub over to its map of screens.</summary>
    protected void ShowPhoneMenu(MobileMenuScreen? screen)
    {
        LeaveCameraToScreens();
        responsive = false;
        if (screen != null) mobileMenu!.JumpToScreen(screen, instant: true);
        else mobileMenu!.JumpToMenuEntrance();
    }

    /// <summary>Null when the map has none to show.</summary>
    protected MobileMenuScreen? GetMobilPuzzleRoomsScreen() => mobileMenu!.map!.groupLUT.Values
        .SelectMany(static group => group.visibleScreens).FirstOrDefault(static screen => screen is PuzzleRoomsScreen);

    /// <summary>It still adapts to the size of the window.</summary>
    private void LeaveCameraToScreens() => camy.isMoveTweening = camy.isSizeTweening = false;

    private string? WorldOfKeys()
    {
        if (WorldOfZero == null) return null;
        if (Input.WentDown(KeyCode.BackQuote) || Input.WentDown(KeyCode.Alpha0)) return WorldOfZero;
        int digit = Array.FindIndex(digits, Input.WentDown) + 1;
        return digit > 0 && scrPortal.portals.ContainsKey($"T{digit}") ? $"T{digit}" : null;
    }
}
