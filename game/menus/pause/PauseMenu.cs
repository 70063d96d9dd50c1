namespace Tessaroon;

/// <summary>
/// The pause screen of every scene with planets: what can be done now, the levels around this one, and the settings.
/// <see cref="TakeScreenshot"/> opens it over a blurred picture of the game; the controller closes it.
/// </summary>
public sealed partial class PauseMenu : QuorBase, ITellsState
{
    private const float WidthOfBoards = 16f / 9, MenuVolume = 1.5f;

    /// <summary>Colours of what has the focus, and of what has not.</summary>
    public Color selectedIconColor = Palette.Coral, unselectedIconColor = Color.White;
    public Color selectedLabelColor = Color.White, unselectedLabelColor = Palette.Dim;
    public Color selectedFillColor = Palette.Cream, unselectedFillColor = Palette.Panel;
    public Color unselectedBorderColor = Palette.Line;
    /// <summary>How rows and tabs of the settings answer the focus: seconds, ease and units of the canvas.</summary>
    public float animationTime = 0.1f, animationDistance = 12;
    public Ease animationEase = Ease.InOutQuad;

    public Canvas canvas = null!;
    public RectTransform canvasRT = null!;
    /// <summary>Shows the blurred game.</summary>
    public RawImage background = null!;
    /// <summary>All but the settings page, which takes its place.</summary>
    public RectTransform pauseMenuContainer = null!;
    /// <summary>Describes the level that is chosen below.</summary>
    public Text subtitle = null!;
    public SettingsMenu settingsMenu = null!;
    public AchievementsPage achievementsPage = null!;
    public PracticeTimeline practiceTimeline = null!;
    public PauseMedals pauseMedals = null!;
    public PauseMenuChain pauseMenuChain = null!;
    public PauseLevel pauseLevel = null!;
    public PausePlanets pausePlanets = null!;
    public scrVersionText versionText = null!;
    public SceneObject testersNotes = null!;
    public RawImage pausePlanetsImage = null!;
    public RenderTexture? pausePlanetsRenderTexture;

    public bool isOnSettingsMenu;
    /// <summary>The practice range or its speed has changed.</summary>
    public bool requireRestart;
    public int lastFrameVolume;
    public float lastCanvasWidth;

    static PauseMenu() => Scenes.ActiveChanged += static _ => UpdateCursorVisibility();

    public bool IsShown => Object.IsActive;
    public int currentVolume { get => scrController.volume; set => scrController.volume = value; }

    public override void OnCreate()
    {
        PauseTemplate.Fill(this);
        GenerateButtons();
        FindSocialLinks();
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

    /// <param name="selectedItem">The button that has the focus at first.</param>
    public void Show(int selectedItem)
    {
        Object.SetActive(true);
        Enabled = true;
        // What the last pause or the settings cut short would take the focus later.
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
        testersNotes.SetActive(QelC.debug);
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
        if (needsRestart && isLevelEditor) LeaveByMenu(RestartScene);
        Persistence.Save(true);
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
        // The editor asks about unsaved changes first, when the menu closes.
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

    /// <summary>The page's own way back.</summary>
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

    /// <summary>While a level is played the pointer may be in the way.</summary>
    public static void UpdateCursorVisibility()
    {
        if (!Persistence.GetHideCursorWhilePlaying()) return;
        bool isPlayed = controller.OrNull() is { gameworld: true } && !isEditingLevel && !isCLS;
        Window.ShowsCursor = !isPlayed || GCS.lastVisitedScene == GCNS.sceneEditor;
    }

    public void TellState(IDictionary<string, object?> state)
    {
        if (!IsShown) return;
        state["popup"] = isOnSettingsMenu ? "Settings" : achievementsPage.IsOpen ? "Achievements" : "Pause";
        state["focus"] = isOnSettingsMenu ? settingsMenu.FocusedName
            : achievementsPage.IsOpen ? achievementsPage.FocusedName : currentPauseButton.OrNull()?.Name;
    }

    /// <summary>A camera of their own draws the planets, a pixel of the screen for each unit.</summary>
    public void UpdatePausePlanetRender()
    {
        Camera camera = controller.camy.PausePlanetsCam = controller.camy.PausePlanetsCam.OrNull() ?? MakePlanetsCamera();
        camera.Transform.Position = new Vector3(Window.Width / 2f, Window.Height / 2f, -20);
        camera.Size = Window.Height / 2f;
        if (pausePlanetsRenderTexture is { } picture && (picture.Width, picture.Height) == (Window.Width, Window.Height)) return;
        pausePlanetsRenderTexture?.Destroy();
        pausePlanetsRenderTexture = new RenderTexture(Window.Width, Window.Height, "Pause Planets");
        pausePlanetsImage.Texture = camera.Target = pausePlanetsRenderTexture;
    }

    /// <summary>Below the menu, so that it rests while the menu is closed; its place is that of the screen's pixels.</summary>
    private Camera MakePlanetsCamera() => (Camera)new SceneObject("Planets Camera", Transform).Add(
        new Camera { LayerMask = Layers.Mask(Layers.PausePlanets), Clear = ClearMode.Color, ClearColor = Color.Clear });

    /// <summary>All that was drawn for a wide screen stays in sight on a narrow one.</summary>
    private void FitCanvas()
    {
        canvas.MatchHeight = Window.Aspect < WidthOfBoards ? 0 : 1;
        bool isNarrow = achievementsPage.IsOpen && AchievementsTemplate.IsHigh;
        canvas.ReferenceSize = isNarrow ? PauseTemplate.Screen with { X = AchievementsTemplate.HighWidth } : PauseTemplate.Screen;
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
