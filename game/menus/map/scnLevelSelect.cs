namespace Tessaroon;

/// <summary>
/// The world map, on which levels are chosen: the planets walk from tile to tile as in play, and keys, game pads and typed
/// codes carry them further.
/// </summary>
public sealed partial class scnLevelSelect : LevelSelectBase
{
    public scrCamera mainCamera = null!;
    public LevelSelectCutsceneController? cutsceneController;
    /// <summary>The gems that lead to the crown island and back.</summary>
    public scrFloor? crownEntranceGem, crownExitGem;
    /// <summary>Each adds itself when it starts.</summary>
    public Dictionary<GCNS.WorldData.IslandType, LevelSelectIsland> islands = [];
    /// <summary>The world on the main island where the planet last stood; "0" away from the road of the worlds.</summary>
    public string lastVisitedWorld = "0";
    public bool playingCutscene;
    private bool fitsBalloons;
    /// <summary>Set when the game starts on a sound output whose delay is only guessed.</summary>
    public static bool offersCalibration;

    public static new scnLevelSelect? instance => LevelSelectBase.instance.OrNull() as scnLevelSelect;

    public scrPlanet chosenplanet => controller.chosenPlanet;
    public Transform planetTransform => chosenplanet.Transform;
    public bool responsive { get => controller.responsive; set => controller.responsive = value; }
    public int menuPhase { get => controller.menuPhase; set => controller.menuPhase = value; }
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
        stage = Persistence.GetOverallProgressStage();
        if (!GCS.FOOL_JOKER && GCS.worldEntrance is { } world && scrPortal.portals.ContainsKey(world))
            JumpToWorldPortal(world, instant: true);
        else ReturnToPlace();
        playingCutscene = cutsceneController.OrNull()?.CheckForCutscene() != null;
        // It leads back once: whoever goes on from here returns to where he left.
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
        FollowOffer();
        if (!ReadCodes()) return;
        if (controller.paused) return;
        if (QelEditorUtils.CheckPlayerLogKeyCombo()) QelEditorUtils.OpenLogDirectory();
        RememberPlace();
        if (camy.positionState is not (PositionState.Levels or PositionState.DLC)) lastVisitedWorld = "0";
        ReadNumberKeys();
        ReadPad();
        ReadCombinations();
    }

    public override void LateUpdate()
    {
        mainCamera.FitNarrowScreen();
        FitBalloons();
    }

    public override void OnBeat() => ShowOfferFrame();

    /// <summary>Their row is wider than half of a usual screen. Elsewhere the zoom belongs to the entrance of Zephrane.</summary>
    private void FitBalloons()
    {
        const float halfRow = 8.2f, closeEnough = 0.001f, remainingPerFrame = 0.9f;
        bool isThere = camy.positionState == PositionState.XtraIsland;
        if (!camy.followMode || !isThere && !fitsBalloons) return;
        float size = isThere ? Math.Max(halfRow / (camy.camsizenormal * Window.Aspect), 1) : 1;
        float rest = (camy.zoomSize - size) * Numbers.FactorPerFrame60(remainingPerFrame, Time.Delta);
        camy.zoomSize = MathF.Abs(rest) < closeEnough ? size : size + rest;
        fitsBalloons = camy.zoomSize != 1;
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
