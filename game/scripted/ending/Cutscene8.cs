using System.Globalization;

namespace Tessaroon;

/// <summary>
/// What the morning hub still has to tell: each harder world that was won tears the paper sky a little further, and when the story
/// has been played to its end, somebody comes up the path.
/// </summary>
public sealed class Cutscene8 : RisingCutscene
{
    private const int AllStages = 4;
    /// <summary>Typed without a box: first comes the stage, then the seconds in which it is looked at.</summary>
    private const string CrackLine = "..`p,.5;..`f,ShowCrack;..`p,2;..`f,CrackState{0};..`p,{1};..`f,BackFromCrack;..`p,0.1;..`f,EndScene;";
    private static readonly string[] extraWorlds = ["T1EX", "T2EX", "T3EX", "T4EX"];

    public scnPemmelMenu0 hub = null!;
    /// <summary>None on phones until a harder world is won.</summary>
    public Crack? crack;
    public int exWorldsComplete;

    // The end of the story: the Overseer has never seen the sun.
    private const int BeforeEnding = 6, Lines = 15;
    private const float CameraSeconds = 1;
    /// <summary>How far the credits step aside, in units of their board.</summary>
    private const float CreditsWay = 1200;

    /// <summary>Lands here who wants to hear the end.</summary>
    public scrFloor? triggerFloor;
    /// <summary>The ending has begun in this visit.</summary>
    public bool triggered;
    /// <summary>The credits with their paper, on desktops.</summary>
    public List<Transform> credits = [];
    [Part] private SceneObject scene8Marker = null!, guests = null!;

    // On phones the sky tears on a screen of its own, and the ending lies on two more, in the light of the worlds.
    private const string EndingMap = "pemmel0ending", LastWorld = "T1EX";

    /// <summary>Phones see less to the right than desktops.</summary>
    private static readonly Vector3 closer = new(1.8f, 0, 0);
    /// <summary>From the worlds to the ending, where the sun stands well.</summary>
    private static readonly Vector3 aside = new(9, 0, 0);

    private MobileMenuScreen? mobileCrack, screenBefore;
    /// <summary>All screens but those of the ending, while it waits to be read.</summary>
    private MobileMenuMap? originalMap;

    private static bool isFullTextShown => QelString.language == SystemLanguage.English;

    public override void OnCreate()
    {
        base.OnCreate();
        runnables["ShowCrack"] = ShowCrack;
        runnables["BackFromCrack"] = BackFromCrack;
        runnables["EndScene"] = FinishCrackScene;
        for (int i = 0; i < AllStages; i++)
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
        int shown = QelC.forceUnlockAllLevels ? AllStages : Persistence.pemmelEXProgress;
        if (isMobile) PreparePhone();
        if (crack.Exists()) ShowWhatIsTorn(shown);
        if (shown < exWorldsComplete) CrackScene(exWorldsComplete - 1);
        if (Persistence.pemmelEXProgress == exWorldsComplete) return;
        Persistence.pemmelEXProgress = exWorldsComplete;
        Persistence.Save();
    }

    public override void Update()
    {
        if (!triggered && Persistence.pemmelStoryProgress == BeforeEnding && !controller.isCutscene && HasArrived())
        {
            triggered = true;
            PlayCutscene();
        }
        base.Update();
    }

    /// <summary>Nobody speaks and nobody can hurry it: the view goes there, it tears, and the view comes back.</summary>
    public void CrackScene(int stage)
    {
        const int lastStage = AllStages - 1, usual = 1, withShuffledLetters = 3;
        runnables["OnComplete"] = static () => { };
        controller.isCutscene = true;
        displayBox = canSkip = canAdvance = false;
        if (isMobile) mobileMenu!.Enable(enable: false, instant: false);
        int seconds = stage == lastStage && isFullTextShown ? withShuffledLetters : usual;
        dialog.Add(string.Format(CultureInfo.InvariantCulture, CrackLine, stage, seconds));
        crack!.tbcText.Content = "";
        StartScene();
    }

    private void ShowWhatIsTorn(int shown)
    {
        if (shown == 0) crack!.Object.SetActive(false);
        else crack!.SetState(Math.Max(Persistence.pemmelEXProgress - 1, 0));
        if (shown == AllStages) crack.FadeText(0);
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
        if (isMobile) mobileMenu!.JumpToScreen(screenBefore, tweenDuration: seconds);
        else controller.MoveCameraToPlayer(seconds, Ease.InOutCubic, 0);
    }

    private void FinishCrackScene()
    {
        if (isMobile) mobileMenu!.Enable(enable: true, instant: false);
        AdvanceText();
        crack!.Localize();
        if (exWorldsComplete == AllStages) crack.FadeText(1);
    }

    public void PlayCutscene()
    {
        // A crack scene of the same visit leaves all three switched off.
        displayBox = canSkip = canAdvance = true;
        scene_ended = false;
        controller.isCutscene = true;
        // The step that led here is no press for the dialog.
        uptime = 0;
        if (isMobile) mobileMenu!.Enable(enable: false, instant: false);
        else controller.MoveCameraToObject(scene8Marker, CameraSeconds, Ease.Linear, 0);
        hub.exitText.OrNull()?.Object.SetActive(false);
        hub.toEnding.OrNull()?.FadeOut(CameraSeconds);
        runnables["Scene2"] = Scene2;
        runnables["OnComplete"] = FinishCutscene;
        for (int i = 1; i <= Lines; i++) dialog.Add(QelString.Get($"zephraneStory.4.{i}"));
        StartScene();
    }

    /// <summary>The credits step aside for him.</summary>
    public void Scene2()
    {
        Persistence.ReachStory(BeforeEnding + 1);
        guests.SetActive(true);
        Rise();
        SlideCredits(CreditsWay);
    }

    /// <summary>He sinks behind the hill: that is him lying down.</summary>
    public void FinishCutscene()
    {
        Sink();
        hub.exitText.OrNull()?.Object.SetActive(true);
        Tweens.Call(CameraSeconds, () => guests.SetActive(false)).WithTarget(this);
        if (isMobile)
        {
            ReturnToScreens();
            return;
        }
        controller.MoveCameraToPlayer(CameraSeconds, Ease.Linear, 0);
        SlideCredits(-CreditsWay);
    }

    private bool HasArrived() =>
        isMobile ? mobileMenu!.selectedScreenIndex == 1 && originalMap != null
            : triggerFloor.Exists() && hub.chosenplanet.currfloor == triggerFloor;

    private void SlideCredits(float way)
    {
        foreach (Transform part in credits)
        {
            Tweens.Complete(part);
            part.MoveXTo(way * MapWriting.WorldUnitsPerTextUnit, CameraSeconds, Ease.Linear).Relative();
        }
    }

    private MobileMenuController? mobileMenu => hub.mobileMenu;

    private void PreparePhone()
    {
        if (exWorldsComplete > 0)
        {
            mobileCrack = mobileMenu!.map!.groupLUT["riftGroup"][0];
            crack = ((MobileMenuPemmelRiftScreen)mobileCrack).crack;
        }
        if (Persistence.pemmelStoryProgress == BeforeEnding) OpenEnding();
        screenBefore = mobileMenu!.currentScreen;
    }

    /// <summary>The first of its screens shows the credits; who goes on from there hears the end.</summary>
    private void OpenEnding()
    {
        originalMap = mobileMenu!.map!;
        Transform container = new SceneObject("Ending").Transform;
        container.Position = originalMap.transform!.Position + aside;
        mobileMenu.mapContainer = container;
        mobileMenu.LoadMap(EndingMap);
        MobileMenuGroup screens = mobileMenu.map!.rootGroup;
        mobileMenu.map.SetMapCenter(screens[1]);
        mobileMenu.JumpToScreen(screens[0], instant: true);
        ShowScreens(false);
        guests.Transform.Position += screens[1].transform!.Position - scene8Marker.Transform.Position - closer;
    }

    /// <summary>They would be seen beside the ending, above all the title beside its own. Only the sky may still have to tear.</summary>
    private void ShowScreens(bool areShown)
    {
        foreach (MobileMenuScreen screen in originalMap!.groupLUT.Values.SelectMany(static group => group.visibleScreens))
            if (screen != mobileCrack) screen.transform.OrNull()?.Object.SetActive(areShown);
    }

    private void ReturnToScreens()
    {
        const float seconds = 2;
        ShowScreens(true);
        mobileMenu!.map!.transform!.Object.SetActive(false);
        mobileMenu.map = originalMap;
        mobileMenu.GlideTo(originalMap!.portalLUT[LastWorld], seconds);
    }
}
