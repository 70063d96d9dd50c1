namespace Tessaroon;

/// <summary>
/// The first chapter, told above the bed in three scenes: the planets arrive, Dedezod joins them, and a wrong step brings the
/// world down. Between the scenes, only the worlds and arrows that the story has reached are shown.
/// </summary>
public sealed partial class Cutscene1 : PemmelCutsceneScript
{
    private const string FirstWorld = "T1", SecondWorld = "T2", ThirdWorld = "T3";
    private const float BobHeight = 0.08f;

    public scnPemmelMenu1 hub = null!;
    /// <summary>
    /// The tiles that start the first scene. The first step along the lane lands on one of them, whichever way it goes.
    /// </summary>
    public IReadOnlyList<scrFloor> triggerFloors = [];
    /// <summary>Whether the first scene has begun during this visit.</summary>
    private bool triggered;
    private scrFloor? hitFloor;
    /// <summary>How far the figures bob.</summary>
    private float floating = BobHeight;

    /// <summary>Which figure speaks from which line on; the other one is dimmed.</summary>
    private Dictionary<int, int> charaSwitch = [];
    private int curSwitch;

    /// <summary>Whether a scene is due. On phones, the hub then opens at the path, where the figures speak.</summary>
    public static bool IsSceneDue => Persistence.pemmelStoryProgress == 0 || IsSecondDue || IsThirdDue;

    private static bool IsSecondDue =>
        Persistence.pemmelStoryProgress == 1 && StoryWorlds.IsWon(FirstWorld) && StoryWorlds.IsWon(SecondWorld);
    private static bool IsThirdDue => Persistence.pemmelStoryProgress >= 2 && StoryWorlds.IsWon(ThirdWorld);

    private Vorivi_Sprite overseer => characters[0];
    private Vorivi_Sprite dedezod => characters[1];

    public override void OnCreate()
    {
        base.OnCreate();
        foreach ((_, scrFloor entrance) in entrances) CloseEntrance(entrance);
        foreach (scrPortal portal in (ReadOnlySpan<scrPortal>)[t1Portal, t2Portal, t3Portal])
            portalPosition[portal] = portal.Transform.Position;
        if (Persistence.pemmelStoryProgress == 0) CreateNameEntry();
        overseer.SetState(SternPose);
        foreach (Vorivi_Sprite figure in characters)
        {
            figure.render.Enabled = false;
            figure.materialColor = new Color(1, 1, 1, 0);
            risenY[figure] = figure.Transform.LocalPosition.Y;
            figure.Transform.LocalMoveY(risenY[figure] - RiseHeight);
        }
        runnables["Skippable"] = () => canSkip = true;
        runnables["Unskippable"] = () => canSkip = false;
    }

    /// <summary>Starts the second or third scene if it is due. If both are, they are played as one.</summary>
    public override void Start()
    {
        foreach (scrPortal portal in portalPosition.Keys) HidePortal(portal, 0);
        // Keep the entrances closed while somebody speaks, because the figures stand there.
        if (!isMobile && !IsSceneDue) OpenEntrances(0);
        if (IsSecondDue) Scene2();
        if (IsThirdDue) Scene3();
        if (isMobile) hub.ShowPhoneScreens(!controller.isCutscene && Persistence.pemmelStoryProgress > 0);
        else if (!controller.isCutscene) ShowUnlockedWorlds(0);
    }

    public override void Update()
    {
        if (!triggered && Persistence.pemmelStoryProgress == 0 && IsOnTrigger())
        {
            triggered = true;
            Scene1();
        }
        Transform.Position = new Vector3(0, floating * (float)Math.Sin(Math.PI / 2 * Time.Now), 0);
        if (!controller.isCutscene) return;
        HighlightSpeaker();
        base.Update();
    }

    private bool IsOnTrigger()
    {
        hitFloor = triggerFloors.FirstOrDefault(floor => floor == hub.chosenplanet.currfloor);
        return hitFloor != null;
    }

    /// <summary>
    /// Highlights the speaker and dims the other figure. Dedezod isn't dimmed in the line in which he first leaves.
    /// </summary>
    private void HighlightSpeaker()
    {
        const int dedezodExitLine = 5;
        if (curTextString != curSwitch + 1) return;
        curSwitch = curTextString;
        if (!charaSwitch.TryGetValue(curSwitch, out int speaker)) return;
        for (int i = 0; i < characters.Count; i++)
            if (i == speaker) SetSpeaking(characters[i]);
            else if (curSwitch != dedezodExitLine) SetNotSpeaking(characters[i]);
    }
}
