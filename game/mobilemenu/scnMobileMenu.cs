namespace Tessaroon;

/// <summary>
/// The scene of the main menu on phones. After the program has started, it shows the title immediately and creates the rest
/// meanwhile. Later it usually opens at the world that was played last.
/// </summary>
public sealed class scnMobileMenu : LevelSelectBase
{
    /// <summary>The map for the first days of April.</summary>
    public const string JokeMap = "main_joker";
    private const float MusicFadeSeconds = 0.5f;

    public MobileMenuController menuController = null!;
    public MobileMenuTutorial tutorialController = null!;
    public MobileMenuReviewPrompt reviewPromptController = null!;
    public MobileMenuTitleScreen? titleScreen;
    /// <summary>Whether the menu hasn't finished loading since the program started.</summary>
    public static bool firstTimeLoadingScene = true;
    public static bool isFirstTimeLoadingScene => firstTimeLoadingScene;

    public override void OnCreate()
    {
        base.OnCreate();
        QelC.forceMobile = true;
    }

    /// <summary>Called when the objects of the scene have been created.</summary>
    public void Open()
    {
        QelInput.SetMapping("LevelSelect");
        if (!IsAprilFools() || !MobileMenuMap.Exists(JokeMap)) GCS.FOOL_JOKER = false;
        string map = GCS.FOOL_JOKER ? JokeMap : "main";
        if (firstTimeLoadingScene) ShowTitleWhileLoading(map);
        else
        {
            menuController.LoadMap(map);
            OnFinishLoading();
        }
    }

    private void ShowTitleWhileLoading(string map)
    {
        conductor.song2!.Volume = 0;
        menuController.LoadMapAsync(map);
        titleScreen = (MobileMenuTitleScreen)menuController.map!.rootGroup[0];
        titleScreen.title.SetLoading(true);
        if (!MobileMenuTutorial.IsNeeded) tutorialController.HideTutorial();
        menuController.JumpToScreen(titleScreen, instant: true);
        menuController.ShowButtons(false, instant: true);
        menuController.Enabled = false;
        menuController.onFinishLoading += () =>
        {
            titleScreen.title.SetLoading(false);
            menuController.ShowButtons(true, instant: false);
            menuController.Enabled = true;
            OnFinishLoading();
        };
    }

    private void OnFinishLoading()
    {
        // These methods check whether the tutorial or the request for a review is due, and show it if so.
        bool isTutorialShown = tutorialController.TryRunTutorial(), isReviewPromptShown = reviewPromptController.TryRunReviewPrompt();
        if (!isTutorialShown && !isReviewPromptShown)
        {
            conductor.song2!.FadeTo(1, MusicFadeSeconds);
            menuController.JumpToMenuEntrance();
        }
        uiController.TryShowRetroactiveAchievements();
        uiController.pauseButton.Object.SetActive(!controller.paused);
        controller.responsive = true;
        firstTimeLoadingScene = false;
    }
}
