namespace Tessaroon;

/// <summary>
/// The interface of every play scene: texts and buttons, which the controller, the countdown and the results update, and the
/// black panel that covers the screen between scenes.
/// </summary>
public sealed class scrUIController : QuorBase
{
    private static scrUIController? _instance;

    /// <summary>Number of failed runs since the program started.</summary>
    public static int deaths;

    public Canvas canvas = null!;
    public Text txtLevelName = null!;
    public Text txtOffset = null!;
    public Text txtDebug = null!;
    public Text txtCountdown = null!;
    public Text txtCongrats = null!;
    public Text txtAprilCongrats = null!;
    public Text txtAllStrictClear = null!;
    public Text txtResults = null!;
    public Text txtPercent = null!;
    public Text txtPressToStart = null!;
    public Text txtTryCalibrating = null!;
    public LevelHint levelHint = null!;
    public Button autoplayButton = null!;
    public Image mutedImage = null!;
    public Button pauseButton = null!;
    public List<Sprite> autoSprites = [];

    // The layer that shows new achievements, usually when a scene is left.
    public SceneObject? achievementPanel;
    public SceneObject? achievementBlackPanel;
    public Button? achievementSkip;

    // The difficulty selector before a run, and the icons of the modifiers above it.
    private const float SelectorShownX = -20, SelectorHiddenX = 335;
    private const float ModifierSlideSeconds = 0.5f;
    private const float HiddenModifierSpacing = -40;

    public RectTransform difficultyContainer = null!;
    public InterfaceGroup difficultyFadeContainer = null!;
    public float difficultyAnimDuration = 0.35f;
    public RectTransform leftArrow = null!;
    public RectTransform rightArrow = null!;
    public Button difficultyButtonLeft = null!;
    public Button difficultyButtonRight = null!;
    public Image difficultyImage = null!;
    public Text difficultyText = null!;
    public DifficultyUIMode difficultyUIMode;
    public Layout modifiersContainer = null!;
    public Image noFailImage = null!;
    public Image unlockKeyLimiterImage = null!;
    public Vector2 leftArrowDefaultPos;
    public Vector2 rightArrowDefaultPos;

    // The black band that wipes over the screen between scenes, and plain fades. Both also run while the game is paused.

    /// <summary>Seconds of one wipe, except in speed trials.</summary>
    public const float TransitionDuration = 0.3f;

    /// <summary>Side from which the last wipe came. In the next scene, the band leaves on the other side.</summary>
    public static WipeDirection wipeDirection;

    /// <summary>
    /// Colour of the band: black between scenes, or the level's background colour if <see cref="scrController.ResetCustomLevel"/>
    /// restarts the level, even in a new scene.
    /// </summary>
    public static Color wipeColor = Color.Black;
    public Image transitionPanel = null!;
    public Tween? wipeToBlack;

    /// <summary>The scene's interface; looked up again after a change of scenes.</summary>
    public static scrUIController? instance => _instance.OrNull() ?? (_instance = World.Find<scrUIController>());

    /// <summary>
    /// Factor for distances in the interface that must match distances between planets: narrow windows shrink the interface, but
    /// not the planets.
    /// </summary>
    public float CanvasHeightRatio => canvas.Object.RectTransform.Size.Y / canvas.ReferenceSize.Y;

    public override void OnCreate()
    {
        SetUpDifficulty();
        autoplayButton.Object.SetActive(false);
    }

    public override void Start() => modifiersContainer.Object.SetActive(isCLSLevel || isCLS);

    public override void Update() => UpdateModifierIcons();

    public void ToggleAutoplay() => QelC.auto = !QelC.auto;

    public bool achievementIsActive => achievementPanel.OrNull()?.IsActive ?? false;

    /// <summary>Shows new achievements, and calls the action once the player has seen them.</summary>
    public void ShowAchievements(Action onComplete)
    {
        achievementBlackPanel.OrNull()?.SetActive(false);
        Show((display, ids) => display.ShowAchievements(ids, onComplete));
    }

    /// <summary>Shows achievements granted for earlier progress. False if there are none left to show.</summary>
    public bool TryShowRetroactiveAchievements()
    {
        GameServices services = GameServices.Instance;
        if (!services.showRetroactiveAchievements) return false;
        services.showRetroactiveAchievements = false;
        if (services.achievementsQueue.Count == 0) return false;
        ShowRetroactiveAchievements();
        return true;
    }

    /// <summary>Shows achievements that were granted for earlier progress on a black screen, then uncovers the menu.</summary>
    public void ShowRetroactiveAchievements()
    {
        controller.responsive = false;
        achievementBlackPanel.OrNull()?.SetActive(true);
        Show((display, ids) => display.ShowRetroactiveAchievements(ids, () =>
        {
            achievementBlackPanel.OrNull()?.SetActive(false);
            achievementPanel.OrNull()?.SetActive(false);
            controller.responsive = true;
            wipeDirection = WipeDirection.StartsFromRight;
            WipeFromBlack();
        }));
    }

    private void Show(Action<AchievementDisplay, IReadOnlyList<string>> start)
    {
        List<string> queue = GameServices.Instance.achievementsQueue;
        string[] ids = [.. queue];
        queue.Clear();
        achievementPanel!.SetActive(true);
        start(AchievementTemplate.Make(achievementPanel.RectTransform), ids);
    }

    public void ShowDifficultyContainer(DifficultyUIMode mode)
    {
        difficultyUIMode = mode;
        UpdateDifficultyUI(GCS.difficulty);
        difficultyContainer.Object.SetActive(mode != DifficultyUIMode.DontShow);
        if (mode == DifficultyUIMode.DontShow) return;
        SlideSelector(SelectorShownX, Ease.OutBack);
        Tweens.Kill(difficultyFadeContainer);
        difficultyFadeContainer.Alpha = 1;
        SetSelectorInteractable(true);
        SlideModifiers(0);
    }

    public void MinimizeDifficultyContainer()
    {
        if (difficultyUIMode == DifficultyUIMode.DontShow) return;
        SlideSelector(SelectorHiddenX, Ease.OutExpo);
        Tweens.To(() => difficultyFadeContainer.Alpha, alpha => difficultyFadeContainer.Alpha = alpha, 0, difficultyAnimDuration)
            .WithEase(Ease.OutExpo).WithTarget(difficultyFadeContainer);
        SetSelectorInteractable(false);
        SlideModifiers(HiddenModifierSpacing);
    }

    /// <summary>Selects the next or previous difficulty that the level offers, wrapping around at the ends.</summary>
    public void DifficultyArrowPressed(bool rightPressed)
    {
        (RectTransform arrow, Vector2 defaultPosition, float distance) =
            rightPressed ? (rightArrow, rightArrowDefaultPos, 5) : (leftArrow, leftArrowDefaultPos, -5);
        Tweens.Kill(arrow);
        Tweens.Punch(() => new Vector3(defaultPosition, 0), position => arrow.AnchoredPosition = new Vector2(position.X, position.Y), 0.2f,
            new Vector3(distance, 0, 0), swings: 0)
            .WithTarget(arrow);
        PlaySound(SfxSound.MenuSquelch, 1.5f);

        Difficulty lowest = difficultyUIMode == DifficultyUIMode.ShowNormalAndStrict ? Difficulty.Normal : Difficulty.Lenient;
        Difficulty highest = difficultyUIMode == DifficultyUIMode.ShowLenientAndNormal ? Difficulty.Normal : Difficulty.Strict;
        Difficulty next = GCS.difficulty + (rightPressed ? 1 : -1);
        if (next > highest) next = lowest;
        if (next < lowest) next = highest;
        UpdateDifficultyUI(next);
        Persistence.SetDefaultDifficulty(next);
    }

    public void UpdateDifficultyUI(Difficulty difficulty)
    {
        GCS.difficulty = (difficultyUIMode, difficulty) switch
        {
            (DifficultyUIMode.DontShow, _) => Difficulty.Normal,
            (DifficultyUIMode.ShowNormalAndStrict, Difficulty.Lenient) => Difficulty.Strict,
            (DifficultyUIMode.ShowLenientAndNormal, Difficulty.Strict) => Difficulty.Normal,
            _ => difficulty,
        };
        difficultyText.Content = QelString.Get("enum.Difficulty." + GCS.difficulty);
        difficultyImage.Sprite = gc.bullseyeSprites[(int)GCS.difficulty];
    }

    private void SetUpDifficulty()
    {
        leftArrowDefaultPos = leftArrow.AnchoredPosition;
        rightArrowDefaultPos = rightArrow.AnchoredPosition;
        GCS.difficulty = Persistence.GetDefaultDifficulty();
        difficultyButtonLeft.Clicked += () => DifficultyArrowPressed(false);
        difficultyButtonRight.Clicked += () => DifficultyArrowPressed(true);
    }

    private void UpdateModifierIcons()
    {
        noFailImage.Object.SetActive(GCS.useNoFail);
        unlockKeyLimiterImage.Object.SetActive(GCS.useUnlockKeyLimiter);
    }

    private void SlideSelector(float toX, Ease ease)
    {
        RectTransform rect = difficultyContainer;
        Tweens.Kill(rect);
        Tweens.To(() => rect.AnchoredPosition.X, x => rect.AnchoredPosition = rect.AnchoredPosition with { X = x }, toX,
            difficultyAnimDuration)
            .WithEase(ease).WithTarget(rect);
    }

    private void SetSelectorInteractable(bool isInteractable)
    {
        difficultyFadeContainer.TakesPointer = isInteractable;
        difficultyButtonLeft.IsInteractable = isInteractable;
        difficultyButtonRight.IsInteractable = isInteractable;
    }

    private void SlideModifiers(float toSpacing)
    {
        Tweens.Kill(modifiersContainer);
        Tweens.To(() => modifiersContainer.Gap, gap => modifiersContainer.Gap = gap, toSpacing, ModifierSlideSeconds)
            .WithEase(Ease.OutQuad).WithId(modifiersContainer);
    }

    public bool isWipingToBlack => wipeToBlack is { IsPlaying: true };

    /// <summary>
    /// Covers the screen and shows new achievements, then runs <paramref name="onComplete"/> or, without it, leaves the scene.
    /// <paramref name="onCancel"/> runs if the wipe is interrupted, or immediately if another one is still covering the screen,
    /// which then continues.
    /// </summary>
    public void WipeToBlack(WipeDirection direction, Action? onComplete = null, Action? onCancel = null)
    {
        PlaySound(SfxSound.ScreenWipeOut, 0.5f);
        if (isWipingToBlack)
        {
            onCancel?.Invoke();
            Log.Message("wipe2black canceled");
            return;
        }
        wipeDirection = direction;
        wipeToBlack?.Kill();
        ShowWipePanel(direction == WipeDirection.StartsFromLeft ? 0 : 1, widthScale: 0);
        bool isCovered = false;
        wipeToBlack = AnimateWipePanel(1).OnComplete(() =>
        {
            isCovered = true;
            OnScreenCovered(onComplete);
        }).OnKill(() =>
        {
            if (!isCovered) onCancel?.Invoke();
        });
    }

    /// <summary>
    /// Uncovers the scene, unless it is still being covered. The band leaves on the side opposite to where it came in.
    /// </summary>
    public void WipeFromBlack()
    {
        if (isWipingToBlack) return;
        PlaySound(SfxSound.ScreenWipeIn, 0.5f);
        ShowWipePanel(wipeDirection == WipeDirection.StartsFromLeft ? 1 : 0, widthScale: 1);
        wipeColor = Color.Black;
        AnimateWipePanel(0).OnComplete(HideTransitionPanel);
    }

    /// <summary>Runs an action while the screen is covered, for jumps within a scene. Until then, presses are ignored.</summary>
    public void DoWhileCovered(Action action)
    {
        controller.responsive = false;
        WipeToBlack(WipeDirection.StartsFromRight, () =>
        {
            controller.responsive = true;
            action();
            WipeFromBlack();
        }, () => controller.responsive = true);
    }

    /// <summary>Covers the screen, so that the scene starts with a wipe.</summary>
    public void PrepareWipeFromBlack() => ShowWipePanel(0, widthScale: 1);

    /// <summary>Fades out the black panel from its current opacity.</summary>
    public void FadeFromBlack(float duration)
    {
        ResetTransitionPanel(visible: true);
        Tweens.To(() => transitionPanel.Color.A, alpha => transitionPanel.Color = Color.Black.WithAlpha(alpha), 0, duration)
            .WithTarget(transitionPanel).OnRealTime().OnComplete(HideTransitionPanel);
    }

    public void SetToBlack()
    {
        ResetTransitionPanel(visible: true);
        transitionPanel.Color = Color.Black;
    }

    public void SetToTransparent()
    {
        ResetTransitionPanel(visible: false);
        transitionPanel.Color = Color.Black;
    }

    public void EnableTransitionPanel(bool enable) => transitionPanel.Object.SetActive(enable);

    private void HideTransitionPanel() => EnableTransitionPanel(false);

    /// <summary>Makes the panel as large as the screen, and shows or hides it. Stops running fades, but not wipes.</summary>
    private void ResetTransitionPanel(bool visible)
    {
        Tweens.Kill(transitionPanel);
        transitionPanel.Transform.LocalScale = Vector3.One;
        EnableTransitionPanel(visible);
    }

    private void ShowWipePanel(float pivotX, float widthScale)
    {
        RectTransform rect = transitionPanel.RectTransform;
        Tweens.Kill(rect);
        EnableTransitionPanel(true);
        transitionPanel.Color = wipeColor;
        rect.Pivot = new Vector2(pivotX, 0.5f);
        rect.LocalScale = new Vector3(widthScale, 1, 1);
    }

    private Tween AnimateWipePanel(float toWidthScale)
    {
        RectTransform rect = transitionPanel.RectTransform;
        float seconds = GCS.speedTrialMode ? TransitionDuration / GCS.currentSpeedTrial : TransitionDuration;
        return Tweens.To(() => rect.LocalScale.X, width => rect.LocalScale = rect.LocalScale with { X = width }, toWidthScale, seconds)
            .WithEase(Ease.InOutQuint).WithTarget(rect).OnRealTime();
    }

    private void OnScreenCovered(Action? onComplete)
    {
        if (GameServices.Instance.achievementsQueue.Count > 0) ShowAchievements(() => FinishTransition(onComplete));
        else FinishTransition(onComplete);
    }

    private void FinishTransition(Action? onComplete)
    {
        achievementBlackPanel.OrNull()?.SetActive(false);
        achievementPanel.OrNull()?.SetActive(false);
        if (onComplete != null)
        {
            onComplete();
            return;
        }
        Tweens.KillAll();
        LoadScene(GCNS.sceneLoading);
    }

    private static void PlaySound(SfxSound sound, float volume) =>
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.InterfaceParent, volume);
}
