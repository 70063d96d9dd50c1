namespace Tessaroon;

/// <summary>
/// The browser of custom levels: a column of tiles on which the planets walk, with details of the selected level beside it. Each
/// file of the class has one task.
/// </summary>
[FrameOrder(FrameOrders.MenuKeys)]
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed partial class scnCLS : QuorBase
{
    private const float DefaultAspect = 16f / 9;

    /// <summary>X position of the planet while the list is loading or there are no levels.</summary>
    private const float HiddenPlanetX = -99;
    /// <summary>Position of the pause button, which is higher than in other scenes.</summary>
    private static readonly Vector2 pauseButtonPosition = new(-12, -16);

    /// <summary>
    /// Whether featured levels are listed instead of the player's own. Kept for when the player returns from a level.
    /// </summary>
    public static bool featuredLevelsMode;
    /// <summary>Whether the second set of featured levels is listed instead of the first.</summary>
    public static bool techFeaturedLevelsMode;

    public SceneObject initialMenu = null!, introContainer = null!, errorCanvas = null!, levelInfoCanvas = null!;
    public Text initialQuitLabel = null!, loadingText = null!;
    public Button btnIntroOk = null!;
    /// <summary>The tile beside the column that leads into the level.</summary>
    public scrFloor entranceTile = null!;
    public Image entranceSign = null!, entrancePadlock = null!;
    /// <summary>The round window with the level's picture, and the sign above it.</summary>
    public Transform portalAndSign = null!;
    public OptionsPanelsCLS optionsPanels = null!;
    public scrCamera camera = null!;

    public bool showingInitialMenu = true;
    public bool initializing = true;
    /// <summary>
    /// The frame in which the cancel key calls <see cref="ToggleSearchMode"/> instead of pausing. Read by the controller, but
    /// never set at present.
    /// </summary>
    public int lastFrameSearchModeAvailable = -1;
    private bool disablePlanets;
    /// <summary>Whether a popup that handles keys was open in the previous frame.</summary>
    private bool wasPopupOpen;

    public static scnCLS instance { get; private set; } = null!;

    private static string? LastPlayedFolder => Path.GetDirectoryName(GCS.customLevelPaths?.LastOrDefault());

    public override void OnCreate()
    {
        instance = this;
        ClearTexts();
        loadingText.Content = QelString.Get("status.loading");
        QelString.SetLocalizedFont(loadingText);
        ReadFeaturedLevels();
    }

    public override void Start()
    {
        QelInput.SetMapping("CLS");
        loadingText.Transform.ScaleTo(1.1f, 0.5f, Ease.InOutSine).WithLoops(-1, LoopKind.Yoyo);
        DisableCLS(true);
        controller.chosenPlanet.Transform.LocalMoveXY(0, 0);
        btnIntroOk.Clicked += CloseIntro;
        uiController.pauseButton.Object.RectTransform.AnchoredPosition = pauseButtonPosition;
        portalFutureVersion.Content = QelString.Get("cls.worldFutureVersion");
        introContainer.SetActive(!Persistence.displayedCLSIntro);
        if (!string.IsNullOrEmpty(Path.GetFileName(LastPlayedFolder)))
        {
            HideInitialMenu();
            Refresh(setup: true);
        }
        else StartRoutine(ShowPicturesOfOwnLevels());
        initializing = false;
    }

    public override void Update()
    {
        if (Popup.IsAnyHandlingKeys)
        {
            controller.responsive = false;
            optionsPanels.justHidPanels = wasPopupOpen = true;
            return;
        }
        if (wasPopupOpen && !errorCanvas.ActiveSelf) optionsPanels.StartRoutine(optionsPanels.EnableInputCo());
        wasPopupOpen = false;
        if (errorCanvas.ActiveSelf && !uiController.isWipingToBlack)
        {
            HandleEmptyPageKeys();
            return;
        }
        UpdateKeyLabels();
        // Ignore keys during the transition into a level, or it could still be deleted.
        if (controller is { paused: false, isCutscene: false } && !optionsPanels.searchMode && !showingInitialMenu
            && !uiController.isWipingToBlack)
        {
            if (optionsPanels.CheckInputs() || !controller.responsive) return;
            HandleWalkingKeys();
        }
        ShowSelectedLevelAfterDelay();
    }

    /// <summary>Keeps the round window on the screen while the column scrolls.</summary>
    public override void LateUpdate() => FitToWindow();

    public override void OnDestroy()
    {
        refreshTokenSource?.Cancel();
        imgHolder.Unload(onlyIfUnused: false);
    }

    /// <summary>
    /// Hides or shows everything around the column. The gems and chains at its ends are hidden in both cases, until
    /// <see cref="UpdateLevelListObjects"/> shows them.
    /// </summary>
    private void DisableCLS(bool disable)
    {
        if (disable) StopCurrentLevelSong();
        levelInfoCanvas.SetActive(!disable);
        optionsPanels.Object.SetActive(!disable);
        entranceTile.Object.SetActive(!disable);
        portalAndSign.Object.SetActive(!disable);
        foreach (SceneObject end in (ReadOnlySpan<SceneObject>)[gemTop, gemBottom, chainTop, chainBottom]) end.SetActive(false);
    }

    private void DisablePlanets(bool disable)
    {
        disablePlanets = disable;
        controller.responsive = !disable;
        if (disable) controller.chosenPlanet.Transform.MoveX(HiddenPlanetX);
    }

    /// <summary>Leaves the first menu, which only appears again when the scene is reloaded.</summary>
    private void HideInitialMenu()
    {
        DisableCLS(false);
        initialMenu.SetActive(false);
        camera.positionState = PositionState.CLS;
        controller.chosenPlanet.other.Transform.LocalMoveXY(0, 0);
        initialQuitLabel.Enabled = false;
        showingInitialMenu = false;
        optionsPanels.UpdateOrderText();
    }

    public void ToggleSearchMode(bool search) { }

    private void CloseIntro()
    {
        Persistence.displayedCLSIntro = true;
        introContainer.SetActive(false);
    }
}
