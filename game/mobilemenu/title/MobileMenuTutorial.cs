namespace Tessaroon;

/// <summary>
/// The tutorial for new players on phones: a short row of tiles, along which the sky gets brighter and the music louder. The last
/// tile opens the menu.
/// </summary>
public sealed class MobileMenuTutorial : QuorBase
{
    private const int RemainingTiles = 10;
    private const float ShrinkSeconds = 0.25f, RowSeconds = 1.5f, RingSeconds = 0.5f, TitleSeconds = 0.25f;
    private const float CameraFollowSpeed = 4, TitleDistance = 2;
    private static readonly Vector3 hiddenPlanetsPosition = new(10000, 10000, 0);

    public MobileMenuController menuController = null!;
    public SpriteRenderer backgroundFader = null!;
    public SceneObject instructions = null!;
    /// <summary>The row of tiles, from the start to the goal.</summary>
    public scrFloor[] floors = [];
    public SceneObject planets = null!;
    public bool doingTutorial, tutorialCompleted;

    private Vector2 titleDefaultPosition;

    /// <summary>Prepares the scene with or without the tutorial. True if the tutorial is needed.</summary>
    public bool TryRunTutorial()
    {
        bool isNeeded = IsNeeded;
        controller.responsive = isNeeded;
        if (isNeeded) ToggleTutorial(true);
        else HideTutorial();
        return isNeeded;
    }

    public static bool IsNeeded => !Persistence.passedSteamDeckWarning && !Persistence.passedMobileTutorial;

    /// <summary>Hides the tutorial and moves the planets away.</summary>
    public void HideTutorial()
    {
        Show(false);
        planets.Transform.Position = hiddenPlanetsPosition;
    }

    public void ToggleTutorial(bool enabled)
    {
        doingTutorial = enabled;
        menuController.ShowButtons(!enabled, instant: false);
        controller.responsive = enabled;
        scrLogoText.instance.OrNull()?.Enable(true);
        // Hide the subtitle during the tutorial, because the planets' orbit would cross it.
        if (menuController.map!.rootGroup[0] is MobileMenuTitleScreen screen)
            screen.title.FadeSubtitle(enabled ? 0 : 1, instant: false);
        if (enabled) SetTutorialActive(true);
        HideAllButTitleScreen(enabled, () =>
        {
            if (!enabled) OpenMenu();
        });
        Transform cameraTransform = scrCamera.instance.Transform;
        if (enabled) cameraTransform.MoveXY(floors[0].Transform.Position);
        else cameraTransform.MoveTo(titleDefaultPosition, TitleSeconds, Ease.OutSine);
    }

    /// <summary>Moves the title to the row and hides the other screens, or moves it back and shows them again.</summary>
    public void HideAllButTitleScreen(bool hide, Action onComplete)
    {
        Transform title = menuController.map!.rootGroup[0].transform!;
        if (hide)
        {
            ShowOtherScreens(false);
            titleDefaultPosition = title.Position.xy();
        }
        float distance = (hide ? floors[0].Transform.Position.Y + TitleDistance : titleDefaultPosition.Y) - title.Position.Y;
        title.MoveLocalYTo(title.LocalPosition.Y + distance, TitleSeconds, Ease.OutSine).OnComplete(() =>
        {
            if (!hide) ShowOtherScreens(true);
            onComplete();
        });
    }

    public override void Update()
    {
        if (!doingTutorial) return;
        Transform cameraTransform = scrCamera.instance.Transform;
        float planetX = controller.chosenPlanet.Transform.Position.X;
        cameraTransform.MoveX(cameraTransform.Position.X + (planetX - cameraTransform.Position.X) * Numbers.Clamp01(CameraFollowSpeed * Time.Delta));
        float progress = ProgressAt(cameraTransform.Position.X);
        backgroundFader.Color = backgroundFader.Color.WithAlpha(1 - progress);
        conductor.song2!.Volume = progress;
        if (!tutorialCompleted && controller.currFloor == floors[^1]) DoCompleteTutorial();
    }

    public void DoCompleteTutorial()
    {
        tutorialCompleted = true;
        Persistence.passedMobileTutorial = true;
        Persistence.Save();
        controller.responsive = false;
        instructions.SetActive(false);
        for (int i = RemainingTiles; i < floors.Length; i++)
            floors[i].Transform.ScaleTo(Vector3.Zero, ShrinkSeconds, Ease.OutSine).WithDelay(RowSeconds / floors.Length * i);
        scrPlanet planet = controller.chosenPlanet;
        planet.Transform.Parent!.SetParent(controller.currFloor!.Transform);
        Tweens.To(() => planet.cosmeticRadius, radius => planet.cosmeticRadius = radius, 0, RingSeconds).WithTarget(planet);
        planet.planetRenderer.ringComp.Close();
        Timer.Add(this, () => ToggleTutorial(false), RowSeconds, ignoreTimeScale: true);
    }

    /// <summary>Fraction of the row that the camera has passed.</summary>
    private float ProgressAt(float x)
    {
        float start = floors[0].Transform.Position.X, length = floors[^1].Transform.Position.X - start;
        return length == 0 ? 0 : Numbers.Clamp01((x - start) / length);
    }

    private void OpenMenu()
    {
        SetTutorialActive(false);
        // Move the planets away, because the menu doesn't need them.
        planets.Transform.Position = hiddenPlanetsPosition;
        controller.responsive = true;
        GCS.worldEntrance = null;
        menuController.JumpToMenuEntrance();
    }

    private void ShowOtherScreens(bool areShown)
    {
        MobileMenuMap map = menuController.map!;
        foreach (MobileMenuScreen screen in map.groupLUT.Values.SelectMany(static group => group.visibleScreens))
            if (screen != map.rootGroup[0]) screen.transform.OrNull()?.Object.SetActive(areShown);
    }

    /// <summary>Gives control to the tutorial or to the menu.</summary>
    private void SetTutorialActive(bool isActive)
    {
        Show(isActive);
        menuController.responsive = menuController.Enabled = !isActive;
    }

    private void Show(bool isShown)
    {
        Object.SetActive(isShown);
        backgroundFader.Object.SetActive(isShown);
        instructions.SetActive(isShown);
    }
}
