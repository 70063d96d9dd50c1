using System.Numerics;

namespace Tessaroon;

/// <summary>The hub of the second expansion: the night behind the paper sky. It has no worlds yet.</summary>
public sealed class scnOxmireMenu : StoryHub
{
    private const int PathY = -7;
    private const string Plan = "Eooooosoooooooo";
    private static readonly Color paper = Color.Hex("ffdcbc");
    private static readonly (int X, int Y) start = (13, PathY);

    public override string Song => "songMorning";
    public override string PhoneMap => "oxmire";

    public override void Build()
    {
        room = ScenePlan.Load("hub-paper-sky");
        PaperSkyAnimation.AddTo(room);
        if (isMobile)
        {
            room.Transform.Position = new Vector3(0, HubRoom.PhoneMapCentre.Y, 0);
            return;
        }
        // On high screens, the view reaches above the drawn edge of the morning's paper. Fill that area with the paper's colour.
        camera.Bgcamstatic.ClearColor = paper;
        path.AddTiles(7, PathY, Plan);
        controller.firstFloor = path.FindAll('s')[0];
        exitText = WorldTexts.Label(path.FindAll('E')[0].Transform, new Vector2(0, 0.8f), "zephrane.exitWorld");
    }

    public override void Start()
    {
        if (isMobile) ShowPhoneMenu(null);
        else MovePlanetsTo(start, instant: true);
        GCS.worldEntrance = null;
    }

    protected override PositionState CameraStateAt(int x, int y) => PositionState.PemmelMenu0BottomLane;
}
