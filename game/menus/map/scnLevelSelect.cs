namespace Tessaroon;

/// <summary>
/// The world map, on which players choose levels. The planets walk from tile to tile as in a level; keys, game pads and typed
/// codes make them jump.
/// </summary>
public sealed partial class scnLevelSelect : LevelSelectBase
{
    public scrCamera mainCamera = null!;
    public LevelSelectCutsceneController? cutsceneController;
    /// <summary>The gems that lead to the crown island and back.</summary>
    public scrFloor? crownEntranceGem, crownExitGem;
    /// <summary>Each island adds itself when it is created.</summary>
    public Dictionary<GCNS.WorldData.IslandType, LevelSelectIsland> islands = [];
    /// <summary>The last world in the two rows that the planet was in front of; "0" after leaving the rows.</summary>
    public string lastVisitedWorld = "0";
    public bool playingCutscene;
    private bool isZoomedForBalloons;
    /// <summary>Whether the map should offer a calibration, because the delay of the audio output is only a guess.</summary>
    public static bool offersCalibration;

    public static new scnLevelSelect? instance => LevelSelectBase.instance.OrNull() as scnLevelSelect;

    private scrPlanet chosenplanet => controller.chosenPlanet;
    private Transform planetTransform => chosenplanet.Transform;
    private bool responsive { get => controller.responsive; set => controller.responsive = value; }
    private int menuPhase { get => controller.menuPhase; set => controller.menuPhase = value; }
    public scrCamera camy => controller.camy;

    public override void OnCreate()
    {
        base.OnCreate();
        QelC.forceMobile = false;
        GCS.useNoFail = GCS.useUnlockKeyLimiter = false;
    }

    public override void Start()
    {
        QelInput.SetMapping("LevelSelect");
        showQelOffer = false;
        ShowQelOffer(false);
        ShowQelOfferText(false);
        mainCamera.FitNarrowScreen();
        mainCamera.setCamSizeInstant(mainCamera.camsizenormal);
        progressStage = Persistence.GetOverallProgressStage();
        if (!GCS.FOOL_JOKER && GCS.worldEntrance is { } world && scrPortal.portals.ContainsKey(world))
            JumpToWorldPortal(world, instant: true);
        else ReturnToLocation();
        playingCutscene = cutsceneController.OrNull()?.CheckForCutscene() != null;
        // Only use the entrance once: players who go somewhere else from here return to where they left the map.
        GCS.worldEntrance = null;
        ColorCrownGems();
        if (offersCalibration) Notification.instance.ShowCalibration();
        offersCalibration = false;
        if (!_shouldShowAudioBufferChangeNotification) return;
        _shouldShowAudioBufferChangeNotification = false;
        Notification.instance.ShowAudioBufferChange(Persistence.audioBufferSize);
    }

    public override void Update()
    {
        CheckAudioBreak();
        UpdateQelOfferText();
        if (!HandleCheatCodes()) return;
        if (controller.paused) return;
        if (QelEditorUtils.CheckPlayerLogKeyCombo()) QelEditorUtils.OpenLogDirectory();
        RememberLocation();
        if (camy.positionState is not (PositionState.Levels or PositionState.DLC)) lastVisitedWorld = "0";
        HandleNumberKeys();
        HandleGamepad();
        HandleShortcuts();
    }

    public override void LateUpdate()
    {
        mainCamera.FitNarrowScreen();
        ZoomToFitBalloons();
    }

    public override void OnBeat() => ShowNextTvFrame();

    /// <summary>
    /// Zooms out on the Xtra island if the window is too narrow for its row of balloons. Elsewhere the zoom only returns to
    /// normal and is then left alone.
    /// </summary>
    private void ZoomToFitBalloons()
    {
        const float halfBalloonRowWidth = 8.2f, closeEnough = 0.001f, remainingPerFrame = 0.9f;
        bool isOnXtraIsland = camy.positionState == PositionState.XtraIsland;
        if (!camy.followMode || !isOnXtraIsland && !isZoomedForBalloons) return;
        float targetZoom = isOnXtraIsland ? Math.Max(halfBalloonRowWidth / (camy.camsizenormal * Window.Aspect), 1) : 1;
        float difference = (camy.zoomSize - targetZoom) * Numbers.FactorFrom60Fps(remainingPerFrame, Time.Delta);
        camy.zoomSize = MathF.Abs(difference) < closeEnough ? targetZoom : targetZoom + difference;
        isZoomedForBalloons = camy.zoomSize != 1;
    }

    private void ColorCrownGems()
    {
        if (!crownEntranceGem.Exists()) return;
        foreach (scrFloor? gem in (ReadOnlySpan<scrFloor?>)[crownEntranceGem, crownExitGem])
            gem.OrNull()?.ColorFloor(
                TrackColorType.Rainbow, new Color(1, 0.5f, 0.5f), Color.White, 8, TrackColorPulse.None, 1, -1, 0,
                Ease.Linear);
    }
}
