using System.Globalization;

namespace Tessaroon;

/// <summary>
/// What the morning hub still has to tell: each harder world that was won tears the paper sky a little further, and when the story
/// has been played to its end, somebody comes up the path.
/// </summary>
public sealed partial class Cutscene8 : RisingCutscene
{
    private const int AllStages = 4;
    /// <summary>Typed without a box: first comes the stage, then the seconds in which it is looked at.</summary>
    private const string CrackLine = "..`p,.5;..`f,ShowCrack;..`p,2;..`f,CrackState{0};..`p,{1};..`f,BackFromCrack;..`p,0.1;..`f,EndScene;";
    private static readonly string[] extraWorlds = ["T1EX", "T2EX", "T3EX", "T4EX"];

    public scnPemmelMenu0 hub = null!;
    /// <summary>None on phones until a harder world is won.</summary>
    public Crack? crack;
    public int exWorldsComplete;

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
}
