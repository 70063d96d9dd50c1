namespace Tessaroon;

/// <summary>
/// The base of the story's hubs, in which planets walk from world to world. On phones, a map of screens usually takes the place
/// of the path.
/// </summary>
public abstract class StoryHub : HubWalk
{
    private static readonly KeyCode[] digits = [KeyCode.Alpha1, KeyCode.Alpha2, KeyCode.Alpha3, KeyCode.Alpha4, KeyCode.Alpha5];

    public scrCamera camera = null!;
    public Text exitText = null!;
    /// <summary>The map of screens on phones, otherwise null.</summary>
    public MobileMenuController? mobileMenu;
    private protected HubPath path = new();
    /// <summary>The scenery around the path.</summary>
    private protected ScenePlan room = null!;

    public abstract string Song { get; }
    /// <summary>Name of the file that describes the map of screens on phones.</summary>
    public abstract string PhoneMap { get; }
    /// <summary>On phones: the world whose screen is placed in the middle of the room, unless that screen is hidden.</summary>
    protected virtual string? CentredWorld => null;

    /// <summary>
    /// Creates the scenery and, if needed, path and worlds. Called once the stage exists, before anything starts.
    /// </summary>
    public abstract void Build();

    /// <summary>Called after <see cref="Build"/>, on phones.</summary>
    public void OpenPhoneMap()
    {
        mobileMenu!.LoadMap(PhoneMap);
        MobileMenuMap map = mobileMenu.map!;
        if (CentredWorld != null && map.portalLUT[CentredWorld] is { visible: true } centre) map.SetMapCenter(centre);
    }

    public override void Update()
    {
        (int x, int y) = chosenplanet.cell;
        camera.positionState = controller.isCutscene ? PositionState.None : CameraStateAt(x, y);
        if (controller.isCutscene) camera.timer = 0;
        if (AcceptsNumberKeys && FindWorldForPressedKey() is { } world) JumpToWorldPortal(world);
    }

    public override void LateUpdate() => camera.FitNarrowScreen();

    /// <summary>On phones: glides from the path to the map of screens.</summary>
    /// <param name="centre">The world whose screen is placed in the middle of the room, unless that screen is hidden.</param>
    public void GoToMobileMenu(string? centre = null)
    {
        const float seconds = 2;
        responsive = false;
        controller.isCutscene = true;
        StopCameraTweens();
        MobileMenuMap map = mobileMenu!.map!;
        if (centre != null && map.portalLUT[centre] is { visible: true } screen) map.SetMapCenter(screen);
        mobileMenu.MoveToAndEnable(map.mapCenter, seconds);
        HubRoom.MoveToPhoneMap(room, seconds);
    }

    /// <summary>
    /// What the camera is pinned to while the planets are on a tile, usually the height of a lane; None where it just follows
    /// them.
    /// </summary>
    protected abstract PositionState CameraStateAt(int x, int y);

    /// <summary>The world of the hub's own chapter, to which "0" leads; null while this class ignores number keys.</summary>
    protected virtual string? WorldForZeroKey => null;

    /// <summary>On phones: shows the map of screens instead of the path.</summary>
    protected void ShowPhoneMenu(MobileMenuScreen? screen)
    {
        StopCameraTweens();
        responsive = false;
        if (screen != null) mobileMenu!.JumpToScreen(screen, instant: true);
        else mobileMenu!.JumpToMenuEntrance();
    }

    /// <summary>The screen of the puzzle rooms; null if the map doesn't show it.</summary>
    protected MobileMenuScreen? GetMobilPuzzleRoomsScreen() => mobileMenu!.map!.groupLUT.Values
        .SelectMany(static group => group.visibleScreens).FirstOrDefault(static screen => screen is PuzzleRoomsScreen);

    /// <summary>Stops the camera's own movements. It still adapts to the size of the window.</summary>
    private void StopCameraTweens() => camy.isMoveTweening = camy.isSizeTweening = false;

    private string? FindWorldForPressedKey()
    {
        if (WorldForZeroKey == null) return null;
        if (Input.WentDown(KeyCode.BackQuote) || Input.WentDown(KeyCode.Alpha0)) return WorldForZeroKey;
        int digit = Array.FindIndex(digits, Input.WentDown) + 1;
        return digit > 0 && scrPortal.portals.ContainsKey($"T{digit}") ? $"T{digit}" : null;
    }
}
