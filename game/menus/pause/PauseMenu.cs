namespace Tessaroon;

/// <summary>
/// The pause menu of every scene in which planets walk on tiles: buttons, the levels of the current world or pack, and the
/// settings. <see cref="TakeScreenshot"/> opens it over a blurred picture of the game; the controller usually closes it.
/// </summary>
public sealed partial class PauseMenu : QuorBase, IStateReporter
{
    private const float ReferenceAspect = 16f / 9, MenuVolume = 1.5f;

    /// <summary>Colours of buttons with and without the focus.</summary>
    public Color selectedIconColor = Palette.Coral, unselectedIconColor = Color.White;
    public Color selectedLabelColor = Color.White, unselectedLabelColor = Palette.Dim;
    public Color selectedFillColor = Palette.Cream, unselectedFillColor = Palette.Panel;
    public Color unselectedBorderColor = Palette.Line;
    /// <summary>Animation of rows and tabs in the settings: seconds, distance in units of the canvas, and ease.</summary>
    public float animationTime = 0.1f, animationDistance = 12;
    public Ease animationEase = Ease.InOutQuad;

    public Canvas canvas = null!;
    public RectTransform canvasRT = null!;
    /// <summary>Shows the blurred game.</summary>
    public RawImage background = null!;
    /// <summary>
    /// Contains the buttons and everything around them. The settings and the achievements replace it when they are open.
    /// </summary>
    public RectTransform pauseMenuContainer = null!;
    /// <summary>Shows the name of the selected level.</summary>
    public Text subtitle = null!;
    public SettingsMenu settingsMenu = null!;
    public AchievementsPage achievementsPage = null!;
    public PracticeTimeline practiceTimeline = null!;
    public PauseMedals pauseMedals = null!;
    public PauseMenuChain pauseMenuChain = null!;
    public PauseLevel pauseLevel = null!;
    public PausePlanets pausePlanets = null!;
    public scrVersionText versionText = null!;
    public SceneObject debugInfo = null!;
    public RawImage pausePlanetsImage = null!;
    public RenderTexture? pausePlanetsRenderTexture;

    public bool isOnSettingsMenu;
    /// <summary>Whether the practice range or its speed was changed, so that the level must restart.</summary>
    public bool requireRestart;
    private int lastFrameVolume;
    private float lastCanvasWidth;

    static PauseMenu() => Scenes.ActiveChanged += static _ => UpdateCursorVisibility();

    public bool IsShown => Object.IsActive;
    private int currentVolume { get => scrController.volume; set => scrController.volume = value; }

    public override void OnCreate()
    {
        PauseTemplate.AddContent(this);
        GenerateButtons();
        AddSocialLinks();
        lastFrameVolume = currentVolume;
    }

    public override void OnEnable() => Window.ShowsCursor = true;
    public override void OnDisable() => UpdateCursorVisibility();
    public override void OnDestroy() => pausePlanetsRenderTexture?.Destroy();

    public override void LateUpdate()
    {
        if (currentVolume != lastFrameVolume) Persistence.globalVolume = lastFrameVolume = currentVolume;
        FitCanvas();
        UpdatePausePlanetRender();
    }

    /// <param name="selectedItem">Index of the button that has the focus at first.</param>
    public void Show(int selectedItem)
    {
        Object.SetActive(true);
        Enabled = true;
        // Complete an animation that is still running from the last pause or from before the settings were opened, or it would
        // take the focus later.
        switchSequence?.Complete();
        FitCanvas();
        RefreshLayout();
        GCS.nextSpeedRun = GCS.currentSpeedTrial;
        ShowButtons();
        isOnSettingsMenu = false;
        pauseMenuContainer.Object.SetActive(true);
        settingsMenu.Object.SetActive(false);
        achievementsPage.Object.SetActive(false);
        (selectedVerticalIndex, selectedIndex) = (0, selectedItem);
        SelectPauseButton(currentButtons[selectedItem], 1, 4, instant: true);
        UpdateButtonsContainer();
        UpdatePausePlanetRender();
        pausePlanets.UpdatePlanets();
        versionText.Init();
        debugInfo.SetActive(QelC.debug);
        practiceTimeline.Init();
        pauseMedals.Init();
        pauseLevel.Init();
        UpdateLevelDescription(null);
        if (AreMedalsShown) ShowMedals(instant: true, updateVerticalIndex: false, updateCallback: false);
    }

    public void Hide()
    {
        delayedAction?.Kill();
        delayedAction = null;
        delayedActionLevelSkip = null;
        scrSfx.instance.StopMusicVolumePreview();
        bool needsRestart = Object.ActiveSelf && settingsMenu.settingsThatRequireRestart > 0;
        Object.SetActive(false);
        if (needsRestart && isLevelEditor) LeaveAfterUnsavedCheck(RestartScene);
        // The song may already be playing, so don't wait for the disk.
        Persistence.SaveInBackground();
    }

    public void ShowSettingsMenu()
    {
        settingsMenu.Show();
        pauseMenuContainer.Object.SetActive(false);
        isOnSettingsMenu = true;
    }

    public void HideSettingsMenu()
    {
        bool needsRestart = settingsMenu.settingsThatRequireRestart > 0;
        // The settings may have taken a button from the row, or added one.
        RefreshLayout();
        Show(Math.Max(0, Array.IndexOf(pauseButtons, settingsButton)));
        scrSfx.instance.StopMusicVolumePreview();
        Persistence.Save(false);
        // In the editor, closing the menu restarts the scene, after a question about unsaved changes.
        if (needsRestart && !isLevelEditor) controller.Restart(fromBeginning: false);
    }

    public void ShowAchievements()
    {
        pauseMenuContainer.Object.SetActive(false);
        achievementsPage.Show();
    }

    public void HideAchievements()
    {
        Show(Math.Max(0, Array.FindIndex(pauseButtons, static button => button is PauseButton { buttonType: ButtonType.Achievements })));
        PlayMenuSfx(SfxSound.MenuStonePanelClose);
    }

    /// <summary>Called by the back button of the settings.</summary>
    public void SettingsMenu_BackButton()
    {
        if (!isOnSettingsMenu) return;
        if (isLevelEditor)
        {
            Hide();
            return;
        }
        if (settingsMenu.isSelectingTab) settingsMenu.StopBrowsingTab();
        HideSettingsMenu();
        PlayMenuSfx(SfxSound.MenuStonePanelClose);
    }

    public void PlayMenuSfx(SfxSound sound, float volume = MenuVolume) =>
        scrSfx.instance.PlaySfx(sound, MixerGroup.InterfaceParent, volume);

    /// <summary>
    /// Hides the pointer in levels if the player wants that, unless the calibration was last opened from the editor.
    /// </summary>
    private static void UpdateCursorVisibility()
    {
        if (!Persistence.GetHideCursorWhilePlaying()) return;
        bool isPlayed = controller.OrNull() is { gameworld: true } && !isEditingLevel && !isCLS;
        Window.ShowsCursor = !isPlayed || GCS.lastVisitedScene == GCNS.sceneEditor;
    }

    public void ReportState(IDictionary<string, object?> state)
    {
        if (!IsShown) return;
        state["popup"] = isOnSettingsMenu ? "Settings" : achievementsPage.IsOpen ? "Achievements" : "Pause";
        state["focus"] = isOnSettingsMenu ? settingsMenu.FocusedName
            : achievementsPage.IsOpen ? achievementsPage.FocusedName : currentPauseButton.OrNull()?.Name;
    }

    /// <summary>Updates the camera and the texture for the planets. One unit of this camera is a pixel of the screen.</summary>
    private void UpdatePausePlanetRender()
    {
        Camera camera = controller.camy.PausePlanetsCam = controller.camy.PausePlanetsCam.OrNull() ?? MakePlanetsCamera();
        camera.Transform.Position = new Vector3(Window.Width / 2f, Window.Height / 2f, -20);
        camera.Size = Window.Height / 2f;
        if (pausePlanetsRenderTexture is { } picture && (picture.Width, picture.Height) == (Window.Width, Window.Height)) return;
        pausePlanetsRenderTexture?.Destroy();
        pausePlanetsRenderTexture = new RenderTexture(Window.Width, Window.Height, "Pause Planets");
        pausePlanetsImage.Texture = camera.Target = pausePlanetsRenderTexture;
    }

    /// <summary>Creates the camera as a child of the menu, so that it is inactive while the menu is closed.</summary>
    private Camera MakePlanetsCamera() => (Camera)new SceneObject("Planets Camera", Transform).Add(
        new Camera { LayerMask = Layers.Mask(Layers.PausePlanets), Clear = ClearMode.Color, ClearColor = Color.Clear });

    /// <summary>Scales the canvas so that everything stays visible in narrow windows.</summary>
    private void FitCanvas()
    {
        canvas.MatchHeight = Window.Aspect < ReferenceAspect ? 0 : 1;
        bool isNarrow = achievementsPage.IsOpen && AchievementsTemplate.IsPortrait;
        canvas.ReferenceSize = isNarrow ? PauseTemplate.ReferenceSize with { X = AchievementsTemplate.PortraitWidth } : PauseTemplate.ReferenceSize;
        if (canvasRT.Size.X == lastCanvasWidth) return;
        lastCanvasWidth = canvasRT.Size.X;
        UpdateButtonsContainer();
    }

    private void ShowButtons()
    {
        currentButtons = [.. pauseButtons];
        buttonsContainer.SizeDelta = buttonsContainer.SizeDelta with
        {
            X = (currentButtons.Count - 1) * pauseButtonOffset + pauseButtonWidth,
        };
        pauseMenuChain.UpdateLinks();
        foreach (PauseButton button in allPauseButtons) button.Object.SetActive(false);
        for (int i = 0; i < currentButtons.Count; i++)
        {
            var button = (PauseButton)currentButtons[i];
            button.Object.SetActive(true);
            button.UpdateChainLink();
            button.rectTransform.SetAnchorPosX(pauseButtonOffset * i);
            button.index = i;
            button.SetFocus(false);
        }
    }
}
