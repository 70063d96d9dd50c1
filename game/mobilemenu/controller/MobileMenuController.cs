namespace Tessaroon;

/// <summary>
/// Controls the phone menu: loads a map of screens, moves the camera between them by touch or keys, and enters levels. Used by
/// the main menu, and by the hubs of the story on phones.
/// </summary>
public sealed partial class MobileMenuController : QuorBase
{
    private const string MenuScene = GCNS.sceneLevelSelectMobile;

    public MobileMenuMap? map;
    public int selectedScreenIndex;
    /// <summary>Null until the first jump to a screen.</summary>
    public MobileMenuGroup? currentGroup;
    public MobileMenuSublevelBrowserGenerator sublevelBrowser = null!;
    public MobileMenuGrabController grabController = new();
    public MobileMenuArrow buttonUp = null!, buttonDown = null!, buttonLeft = null!, buttonRight = null!;
    /// <summary>The bars of buttons. They slide out of view while they can't be used.</summary>
    public RectTransform topButtonsContainer = null!, bottomButtonsContainer = null!;
    public InterfaceGroup buttonsCanvasGroup = null!;
    public Button buttonSpeedTrial = null!, buttonAprilFools = null!;
    public Text textSpeedTrials = null!, textAprilFools = null!;
    public Text caption = null!;
    public Transform mapContainer = null!;

    /// <summary>The controller that was created last. A phone menu is open while it exists.</summary>
    public static MobileMenuController? instance { get; private set; }

    public MobileMenuScreen currentScreen => currentGroup![selectedScreenIndex];
    private bool isInPortal => currentScreen is MobileMenuPortalScreen && sublevelBrowser.container.Object.IsActive;
    public bool pauseIsPossible => currentGroup == null || !isInPortal;
    private bool speedTrialsAvailable => Persistence.GetSpeedTrialsAvailable();
    private bool aprilFoolsAvailable => MobileMenuMap.Exists(scnMobileMenu.JokeMap) && IsAprilFools()
        && (GCS.FOOL_JOKER || Persistence.GetOverallProgressStage() > 5);

    private static Camera Camera => scrCamera.instance.camobj;

    public override void OnCreate()
    {
        if (Scenes.Loaded is [{ Name: MenuScene }, ..]) QelC.forceMobile = true;
        if (!isMobile)
        {
            Object.SetActive(false);
            return;
        }
        instance = this;
        foreach (MobileMenuArrow arrow in Arrows)
            arrow.button.Clicked += () => MoveInDirection(arrow.direction, fromKeyboard: false, playSound: true);
        lastAspectRatio = Camera.Aspect;
        SetUpModeButton(buttonSpeedTrial, textSpeedTrials, QelString.Get("levelSelect.SpeedTrial"), speedTrialsAvailable,
            ToggleSpeedTrial);
        SetUpModeButton(buttonAprilFools, textAprilFools, "???", aprilFoolsAvailable, ToggleAprilFools);
        ((Image)buttonAprilFools.Graphic!).Sprite = GCS.FOOL_JOKER ? gc.sprAprilFoolslButtonOn : gc.sprAprilFoolsButtonOff;
        QelString.SetLocalizedFont(caption);
    }

    private MobileMenuArrow[] Arrows => [buttonUp, buttonDown, buttonLeft, buttonRight];

    private static void SetUpModeButton(Button button, Text label, string text, bool isAvailable, Action toggle)
    {
        button.Clicked += toggle;
        button.Object.SetActive(isAvailable);
        label.Content = text;
        QelString.SetLocalizedFont(label);
    }

    /// <summary>Enters a built-in level, named like "1-3" or "1-X".</summary>
    public static void EnterLevel(string worldAndLevel, bool speedTrial) => controller.EnterLevel(worldAndLevel, speedTrial);

    /// <summary>Plays the sound of a secret. The song is quieter meanwhile.</summary>
    public static void PlayPuzzleSfx(SfxSound sound)
    {
        const float duckFactor = 0.25f, duckSeconds = 0.1f, gapSeconds = 0.05f, returnSeconds = 1;
        conductor.DuckSongStart(duckFactor, duckSeconds);
        AudioClip? clip = scrSfx.instance.PlaySfx(sound, MixerGroup.SfxParent);
        float seconds = (float)(clip?.Seconds ?? 0) + gapSeconds;
        Timer.Add(conductor, () => conductor.DuckSongStop(returnSeconds), seconds, ignoreTimeScale: true);
    }
}
