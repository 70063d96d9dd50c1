namespace Tessaroon;

/// <summary>Above the bed, where the story begins: two worlds hang in balance, and one more when both are won.</summary>
public sealed class scnPemmelMenu1 : StoryHub
{
    private const int Left = 1, Top = 13;
    /// <summary>The signs "!" start the first scene.</summary>
    private const string Plan = """
          1 v         2 v   3 v
        ooooooo!o!ooooooooooooo
                s
                o
                o
                E
        """;

    public SceneObject menuExit = null!;

    public override void LayOut()
    {
        road.Lay(Left, Top, Plan);
        controller.firstFloor = road.Marked('s')[0];
        menuExit = road.Marked('E')[0].Object;
        exitText = MapWriting.Label(null, new Vector2(9, 7.2f), "zephrane.exitWorld");
    }

    public override void Start()
    {
        if (isMobile) menuExit.SetActive(false);
        PutPlanetOn((9, 11), instant: true);
    }

    protected override PositionState LaneAt(int x, int y) => y == 12 ? PositionState.PemmelMenu1TopLane : PositionState.None;
}
