namespace Tessaroon;

/// <summary>
/// The browser of custom levels: a column of tiles on which the planets walk, and beside it what is known of the level they
/// stand on. Each file of the class holds one of its tasks.
/// </summary>
[FrameOrder(FrameOrders.MenuKeys)]
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed partial class scnCLS : QuorBase
{
    private const float UsualAspect = 16f / 9;

    /// <summary>Where the planet waits while there is nothing to stand on.</summary>
    private const float OutOfSight = -99;
    /// <summary>Of the pause button: elsewhere it stands lower, which is where the round window is here.</summary>
    private static readonly Vector2 besideSign = new(-12, -16);

    /// <summary>Lists featured levels, not the player's own. It outlives the scene: one comes back to where one was.</summary>
    public static bool featuredLevelsMode;
    /// <summary>Of the featured ones the second set.</summary>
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
    /// <summary>The controller asks for it when a search may be left by the cancel key.</summary>
    public int lastFrameSearchModeAvailable = -1;
    private bool disablePlanets;
    /// <summary>An open question has the keys.</summary>
    private bool isAsking;

    public static scnCLS instance { get; private set; } = null!;

    private static string? PlayedFolder => Path.GetDirectoryName(GCS.customLevelPaths?.LastOrDefault());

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
        uiController.pauseButton.Object.RectTransform.AnchoredPosition = besideSign;
        portalFutureVersion.Content = QelString.Get("cls.worldFutureVersion");
        introContainer.SetActive(!Persistence.displayedCLSIntro);
        if (!string.IsNullOrEmpty(Path.GetFileName(PlayedFolder)))
        {
            HideInitialMenu();
            Refresh(setup: true);
        }
        else StartRoutine(ShowOwnWindows());
        initializing = false;
    }

    public override void Update()
    {
        if (Popup.HasKeys)
        {
            controller.responsive = false;
            optionsPanels.justHidPanels = isAsking = true;
            return;
        }
        if (isAsking && !errorCanvas.ActiveSelf) optionsPanels.StartRoutine(optionsPanels.EnableInputCo());
        isAsking = false;
        if (errorCanvas.ActiveSelf && !uiController.isWipingToBlack)
        {
            ChooseOnEmptyShelf();
            return;
        }
        FollowKeyboard();
        // Who is on the way into a level can no longer delete it.
        if (!controller.paused && !optionsPanels.searchMode && !showingInitialMenu && !uiController.isWipingToBlack)
        {
            if (optionsPanels.CheckInputs() || !controller.responsive) return;
            Walk();
        }
        ShowWaitingLevel();
    }

    /// <summary>The window stays on the screen while the column scrolls.</summary>
    public override void LateUpdate() => FitToWindow();

    public override void OnDestroy()
    {
        refreshTokenSource?.Cancel();
        imgHolder.Unload(onlyIfUnused: false);
    }

    /// <summary>Hides all that belongs to the list, or shows it again.</summary>
    public void DisableCLS(bool disable)
    {
        if (disable) StopCurrentLevelSong();
        levelInfoCanvas.SetActive(!disable);
        optionsPanels.Object.SetActive(!disable);
        entranceTile.Object.SetActive(!disable);
        portalAndSign.Object.SetActive(!disable);
        foreach (SceneObject end in (ReadOnlySpan<SceneObject>)[gemTop, gemBottom, chainTop, chainBottom]) end.SetActive(false);
    }

    public void DisablePlanets(bool disable)
    {
        disablePlanets = disable;
        controller.responsive = !disable;
        if (disable) controller.chosenPlanet.Transform.MoveX(OutOfSight);
    }

    /// <summary>The first menu does not come back while the scene lasts.</summary>
    public void HideInitialMenu()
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
