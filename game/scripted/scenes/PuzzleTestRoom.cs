namespace Tessaroon;

/// <summary>
/// The first puzzle room: from the left edge to the portal on the right. Bright tiles hold, biscuits only once, and burrs float
/// over some.
/// </summary>
public sealed class PuzzleTestRoom : QuorBase
{
    public const string SceneName = "TP-Test";

    private static readonly Color moss = Color.Hex("1B2A21"), solid = Color.Hex("E6EBC0");

    /// <summary>From the top: the start "s", a tile "o", one that holds a single step "~", a burr "x", the portal "P".</summary>
    private static readonly string[] rows =
    [
        "  o~~o   ",
        "  ~  o   ",
        "soo x~~oP",
        "  ~  o   ",
        "  o~~o   ",
    ];

    public static void Build()
    {
        PlayStage stage = PlayStage.Build(isLevel: false);
        stage.Camera.Bgcamstatic.ClearColor = moss;
        stage.Controller.isPuzzleRoom = true;
        stage.Controller.tileShape = TileShape.Short;
        new SceneObject("Room").Add<PuzzleTestRoom>();
    }

    public override void OnCreate()
    {
        StoryRoad.TakeSong();
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
                AddCell(rows[row][column], new Vector3(column, rows.Length / 2 - row, 0));
        Add<PuzzleRoom>();
    }

    private void AddCell(char kind, Vector3 place)
    {
        if (kind == 'x') SpikeTemplate.Make(place);
        if (kind is ' ' or 'x') return;
        scrFloor floor = TileTemplates.MeshTile($"Floor {place.X} {place.Y}", place, Transform);
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        floor.SetTileColor(solid);
        floor.unstable = kind == '~';
        if (kind == 's') controller.firstFloor = floor;
        if (kind == 'P') (floor.isportal, floor.levelnumber) = (true, Portal.PemmelDLCMapExit);
    }
}
