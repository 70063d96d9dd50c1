using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The cutscenes of the morning hub. Each harder world that the player wins opens the crack in the paper sky a little further.
/// When the story has been played to its end, the Overseer appears at the end of the path.
/// </summary>
public sealed class Cutscene8 : RisingCutscene
{
    private const int CrackStageCount = 4;
    /// <summary>
    /// The only line of a scene in which the crack opens. Its codes run the scene, and no dialog box is shown. {0} is the crack's
    /// stage, {1} the pause in seconds before the camera returns.
    /// </summary>
    private const string CrackDialogLine = "..`p,.5;..`f,ShowCrack;..`p,2;..`f,CrackState{0};..`p,{1};..`f,BackFromCrack;..`p,0.1;..`f,EndScene;";
    private static readonly string[] extraWorlds = ["T1EX", "T2EX", "T3EX", "T4EX"];

    public scnPemmelMenu0 hub = null!;
    /// <summary>Null on phones until a harder world has been won.</summary>
    public Crack? crack;
    public int exWorldsComplete;

    // The ending: the Overseer comes out into the sun, which he only knew from under the bed.
    /// <summary>Progress at which the ending has yet to be read.</summary>
    public const int ProgressBeforeEnding = 6;
    private const int LineCount = 15;
    private const float CameraSeconds = 1;
    /// <summary>How far the credits move aside, in units of their board.</summary>
    private const float CreditsSlideDistance = 1200;

    /// <summary>The tile that starts the ending; null on phones.</summary>
    public scrFloor? triggerFloor;
    /// <summary>Whether the ending has begun during this visit.</summary>
    public bool triggered;
    /// <summary>The credits and their paper; empty on phones.</summary>
    public List<Transform> credits = [];
    [Part] private SceneObject scene8Marker = null!, guests = null!;

    // On phones, the crack is on a screen of its own. The ending has two more screens, in the same light as the worlds.
    private const string EndingMap = "pemmel0ending", LastWorld = "T1EX";

    /// <summary>Brings the figures closer on phones, which show less of the right side.</summary>
    private static readonly Vector3 phoneFigureOffset = new(1.8f, 0, 0);
    /// <summary>Offset from the worlds to the ending, chosen so that the sun is in a good place.</summary>
    private static readonly Vector3 phoneEndingOffset = new(9, 0, 0);

    private MobileMenuScreen? mobileCrack, previousScreen;
    /// <summary>The usual screens, which are replaced until the ending has been read.</summary>
    private MobileMenuMap? originalMap;

    private static bool isTextShuffled => QelString.language == SystemLanguage.English;

    public override void OnCreate()
    {
        base.OnCreate();
        runnables["ShowCrack"] = ShowCrack;
        runnables["BackFromCrack"] = BackFromCrack;
        runnables["EndScene"] = FinishCrackScene;
        for (int i = 0; i < CrackStageCount; i++)
        {
            int stage = i;
            runnables[$"CrackState{i}"] = () =>
            {
                crack!.DoCrack(stage);
                hub.Night.Startle();
            };
        }
    }

    public override void Start()
    {
        exWorldsComplete = extraWorlds.Count(Persistence.IsWorldComplete);
        int shownStages = QelC.forceUnlockAllLevels ? CrackStageCount : Persistence.pemmelEXProgress;
        if (isMobile) SetUpPhoneScreens();
        if (crack.Exists()) ShowCrackStage(shownStages);
        if (shownStages < exWorldsComplete) CrackScene(exWorldsComplete - 1);
        if (Persistence.pemmelEXProgress == exWorldsComplete) return;
        Persistence.pemmelEXProgress = exWorldsComplete;
        Persistence.Save();
    }

    public override void Update()
    {
        if (!triggered && Persistence.pemmelStoryProgress == ProgressBeforeEnding && !controller.isCutscene && HasReachedEnding())
        {
            triggered = true;
            PlayCutscene();
        }
        base.Update();
    }

    /// <summary>
    /// The camera moves to the sky, where the crack opens, and back. There is no dialog, and no way to skip the scene.
    /// </summary>
    public void CrackScene(int stage)
    {
        const int lastStage = CrackStageCount - 1, normalSeconds = 1, shuffledTextSeconds = 3;
        runnables["OnComplete"] = static () => { };
        controller.isCutscene = true;
        displayBox = canSkip = canAdvance = false;
        if (isMobile) mobileMenu!.Enable(enable: false, instant: false);
        int seconds = stage == lastStage && isTextShuffled ? shuffledTextSeconds : normalSeconds;
        dialog.Add(string.Format(CultureInfo.InvariantCulture, CrackDialogLine, stage, seconds));
        crack!.tbcText.Content = "";
        StartScene();
    }

    private void ShowCrackStage(int shownStages)
    {
        if (shownStages == 0) crack!.Object.SetActive(false);
        else crack!.SetState(Math.Max(Persistence.pemmelEXProgress - 1, 0));
        if (shownStages == CrackStageCount) crack.FadeText(0);
    }

    private void ShowCrack()
    {
        const float seconds = 1;
        if (isMobile) mobileMenu!.JumpToScreen(mobileCrack, tweenDuration: seconds);
        else controller.MoveCameraToObject(crack!.Object, seconds, Ease.InOutCubic, 0);
    }

    private void BackFromCrack()
    {
        const float seconds = 1;
        if (isMobile) mobileMenu!.JumpToScreen(previousScreen, tweenDuration: seconds);
        else controller.MoveCameraToPlayer(seconds, Ease.InOutCubic, 0);
    }

    private void FinishCrackScene()
    {
        if (isMobile) mobileMenu!.Enable(enable: true, instant: false);
        AdvanceText();
        crack!.Localize();
        if (exWorldsComplete == CrackStageCount) crack.FadeText(1);
    }

    public void PlayCutscene()
    {
        // If the crack opened earlier in this visit, that scene has switched off the dialog box and presses.
        displayBox = canSkip = canAdvance = true;
        scene_ended = false;
        controller.isCutscene = true;
        // The step that started the scene must not count as a press in the dialog.
        uptime = 0;
        if (isMobile) mobileMenu!.Enable(enable: false, instant: false);
        else controller.MoveCameraToObject(scene8Marker, CameraSeconds, Ease.Linear, 0);
        hub.exitText.OrNull()?.Object.SetActive(false);
        hub.toEnding.OrNull()?.FadeOut(CameraSeconds);
        runnables["Scene2"] = Scene2;
        runnables["OnComplete"] = FinishCutscene;
        for (int i = 1; i <= LineCount; i++) dialog.Add(QelString.Get($"zephraneStory.4.{i}"));
        StartScene();
    }

    /// <summary>The Overseer appears, and the credits move aside for him.</summary>
    public void Scene2()
    {
        Persistence.AdvanceStoryTo(ProgressBeforeEnding + 1);
        guests.SetActive(true);
        Rise();
        SlideCredits(CreditsSlideDistance);
    }

    /// <summary>The Overseer sinks behind the hill to lie down.</summary>
    public void FinishCutscene()
    {
        Sink();
        hub.exitText.OrNull()?.Object.SetActive(true);
        Tweens.Call(CameraSeconds, () => guests.SetActive(false)).WithTarget(this);
        if (isMobile)
        {
            ReturnToWorldScreens();
            return;
        }
        // He is asleep now, so he no longer reads along.
        hub.credits.os = null;
        controller.MoveCameraToPlayer(CameraSeconds, Ease.Linear, 0);
        SlideCredits(-CreditsSlideDistance);
    }

    private bool HasReachedEnding() =>
        isMobile ? mobileMenu!.selectedScreenIndex == 1 && originalMap != null
            : triggerFloor.Exists() && hub.chosenplanet.currfloor == triggerFloor;

    private void SlideCredits(float distance)
    {
        foreach (Transform part in credits)
        {
            Tweens.Complete(part);
            part.MoveXTo(distance * WorldTexts.WorldUnitsPerTextUnit, CameraSeconds, Ease.Linear).Relative();
        }
    }

    private MobileMenuController? mobileMenu => hub.mobileMenu;

    private void SetUpPhoneScreens()
    {
        if (exWorldsComplete > 0)
        {
            mobileCrack = mobileMenu!.map!.groupLUT["riftGroup"][0];
            crack = ((MobileMenuPemmelRiftScreen)mobileCrack).crack;
        }
        if (Persistence.pemmelStoryProgress == ProgressBeforeEnding) OpenEndingScreens();
        previousScreen = mobileMenu!.currentScreen;
    }

    /// <summary>Opens the screens of the ending. The first shows the credits; moving on to the second starts the scene.</summary>
    private void OpenEndingScreens()
    {
        originalMap = mobileMenu!.map!;
        Transform container = new SceneObject("Ending").Transform;
        container.Position = originalMap.transform!.Position + phoneEndingOffset;
        mobileMenu.mapContainer = container;
        mobileMenu.LoadMap(EndingMap);
        MobileMenuGroup screens = mobileMenu.map!.rootGroup;
        mobileMenu.map.SetMapCenter(screens[1]);
        mobileMenu.JumpToScreen(screens[0], instant: true);
        ShowWorldScreens(false);
        guests.Transform.Position += screens[1].transform!.Position - scene8Marker.Transform.Position - phoneFigureOffset;
    }

    /// <summary>
    /// Shows the usual screens, or hides them during the ending, beside which they would be visible. The one with the crack
    /// stays, because the crack may still have to open.
    /// </summary>
    private void ShowWorldScreens(bool isVisible)
    {
        foreach (MobileMenuScreen screen in originalMap!.groupLUT.Values.SelectMany(static group => group.visibleScreens))
            if (screen != mobileCrack) screen.transform.OrNull()?.Object.SetActive(isVisible);
    }

    private void ReturnToWorldScreens()
    {
        const float seconds = 2;
        ((MobileMenuCreditsScreen)originalMap!.groupLUT["creditsGroup"][0]).credits.os = null;
        ShowWorldScreens(true);
        mobileMenu!.map!.transform!.Object.SetActive(false);
        mobileMenu.map = originalMap;
        mobileMenu.MoveToAndEnable(originalMap!.portalLUT[LastWorld], seconds);
    }
}
