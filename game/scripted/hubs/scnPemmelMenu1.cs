namespace Tessaroon;

/// <summary>Above the bed, where the story begins: two worlds, and a third one when both are won.</summary>
public sealed class scnPemmelMenu1 : StoryHub
{
    /// <summary>Landing on a "!" starts the first cutscene.</summary>
    private const string Plan = """
          1 v         2 v   3 v
        ooooooo!o!ooooooooooooo
                s
                o
                o
                E
        """;

    /// <summary>The tile that leads back to the map.</summary>
    public SceneObject menuExit = null!;

    public override string Song => "songAboveBed";
    public override string PhoneMap => "pemmel1";
    protected override string CentredWorld => "T1";

    public override void Build()
    {
        room = HubRoom.Load("hub-bedroom", new Vector2(9, 15), startsOnPath: !isMobile || Cutscene1.IsSceneDue);
        path.AddTiles(1, 13, Plan);
        controller.firstFloor = path[9, 11];
        menuExit = path[9, 8].Object;
        exitText = WorldTexts.Label(menuExit.Transform, new Vector2(0, -0.8f), "zephrane.exitWorld");
        FirstChapter.AddTo(this, path);
        BedroomAnimation.AddTo(room, isLate: StoryWorlds.IsWon("T1") && StoryWorlds.IsWon("T2"));
    }

    public override void Start()
    {
        MovePlanetsTo((9, 11), instant: true);
        if (isMobile) menuExit.SetActive(false);
    }

    /// <summary>On phones: shows either the map of screens, or the path for a cutscene.</summary>
    public void ShowPhoneScreens(bool areShown)
    {
        mobileMenu!.Enable(areShown, instant: true);
        if (areShown) ShowPhoneMenu(null);
    }

    protected override PositionState CameraStateAt(int x, int y) => y == 12 ? PositionState.PemmelMenu1TopLane : PositionState.None;
}
