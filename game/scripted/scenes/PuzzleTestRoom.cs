namespace Tessaroon;

/// <summary>
/// A puzzle room for testing, with the start on the left and the portal on the right. Biscuit tiles hold only one step, and a
/// burr floats in a gap. Tiles to the left of the start set the progress of the story.
/// </summary>
public sealed class PuzzleTestRoom : QuorBase
{
    public const string SceneName = "TP-Test";

    private const int StartColumn = 2;
    private const float IconSize = 0.5f;

    private static readonly Color backgroundColor = Color.Hex("1B2A21"), tileColor = Color.Hex("E6EBC0");

    /// <summary>
    /// From the top: "s" is the start, "o" a tile, "~" a tile that holds a single step, "x" a burr and "P" the portal. "0" sets
    /// the story back to its beginning, "5" and "7" set it to these chapters.
    /// </summary>
    private static readonly string[] rows =
    [
        "5   o~~o   ",
        "o   ~  o   ",
        "0osoo x~~oP",
        "o   ~  o   ",
        "7   o~~o   ",
    ];

    public static void Build()
    {
        PlayStage stage = PlayStage.Build(isLevel: false);
        stage.Camera.Bgcamstatic.ClearColor = backgroundColor;
        stage.Controller.isPuzzleRoom = true;
        stage.Controller.tileShape = TileShape.Short;
        new SceneObject("Room").Add<PuzzleTestRoom>();
    }

    public override void OnCreate()
    {
        StoryTestPath.SetUpSong();
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
                AddCell(rows[row][column], new Vector3(column - StartColumn, rows.Length / 2 - row, 0));
        Add<PuzzleRoom>();
    }

    private void AddCell(char kind, Vector3 position)
    {
        if (kind == 'x') SpikeTemplate.Make(position);
        if (kind is ' ' or 'x') return;
        scrFloor floor = TileTemplates.MakeMeshTile($"Floor {position.X} {position.Y}", position, Transform);
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        floor.SetTileColor(tileColor);
        floor.unstable = kind == '~';
        if (kind == 's') controller.firstFloor = floor;
        if (kind == 'P') (floor.isportal, floor.levelnumber) = (true, Portal.PemmelDLCMapExit);
        if (kind == '0') AddStoryReset(floor);
        if (kind == '5') floor.Object.Add(new ffxCallFunction { ue = scrClearPemmelStoryProg.SetStoryProgTo5 });
        if (kind == '7') floor.Object.Add(new ffxCallFunction { ue = scrClearPemmelStoryProg.SetStoryProgTo7 });
        if (kind is '5' or '7') HudTemplates.MakeWorldText(floor.Transform, "Chapter").Content = kind.ToString();
    }

    private void AddStoryReset(scrFloor floor)
    {
        AddIcon("trash", floor.Transform.Position, backgroundColor);
        SceneObject done = AddIcon("check", floor.Transform.Position - Vector3.UnitX, tileColor);
        done.SetActive(false);
        Object.Add(new scrClearPemmelStoryProg { floor = floor, doneText = done });
    }

    private SceneObject AddIcon(string icon, Vector3 position, Color color)
    {
        SpriteRenderer renderer = WorldParts.Picture(Transform, icon, Icons.Load(icon), 1);
        (renderer.Transform.Position, renderer.Color) = (position, color);
        renderer.Transform.LocalScale = new Vector3(IconSize / renderer.Sprite!.Size.Y);
        return renderer.Object;
    }
}
