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
    protected override string CentreWorld => "T1";

    public override void LayOut()
    {
        room = HubRoom.Load("hub-bedroom", new Vector2(9, 15), opensAtRoad: !isMobile || Cutscene1.IsDue);
        road.Lay(1, 13, Plan);
        controller.firstFloor = road[9, 11];
        menuExit = road[9, 8].Object;
        exitText = MapWriting.Label(menuExit.Transform, new Vector2(0, -0.8f), "zephrane.exitWorld");
        FirstChapter.Open(this, road);
        BedroomLife.Begin(room, isLate: StoryWorlds.IsWon("T1") && StoryWorlds.IsWon("T2"));
    }

    public override void Start()
    {
        PutPlanetOn((9, 11), instant: true);
        if (isMobile) menuExit.SetActive(false);
    }

    /// <summary>On phones: shows either the map of screens, or the path for a cutscene.</summary>
    public void ShowScreens(bool areShown)
    {
        mobileMenu!.Enable(areShown, instant: true);
        if (areShown) ShowPhoneMenu(null);
    }

    protected override PositionState LaneAt(int x, int y) => y == 12 ? PositionState.PemmelMenu1TopLane : PositionState.None;
}
