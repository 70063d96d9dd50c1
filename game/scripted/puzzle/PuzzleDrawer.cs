namespace Tessaroon;

/// <summary>
/// The drawer with the puzzles of the story: three scenes with three rooms each, and each room teaches one trick. Only one room
/// exists at a time, so a new attempt repeats only that room.
/// </summary>
public sealed class PuzzleDrawer : QuorBase
{
    private const float SongBpm = 100;
    private const float CameraSize = 4, OpeningSeconds = 0.5f, OpeningDistance = 9;
    private const float BoardTileScale = 0.92f, CombTileLength = 0.52f;
    private static readonly Color paperColor = Color.Hex("EEF0D0"), combColor = Color.Hex("FFD98A");

    /// <summary>In seconds; renewed in each frame until the first step.</summary>
    private const float StartInvulnerabilitySeconds = 0.25f;

    /// <summary>Where the last room of each scene leads to.</summary>
    private static readonly Dictionary<string, Portal> exits = new()
    {
        [GCNS.sceneTP1] = Portal.Puzzle2, [GCNS.sceneTP2] = Portal.Puzzle3, [GCNS.sceneTP3] = Portal.PemmelDLCMap3,
    };

    /// <summary>Index of the room within its scene.</summary>
    public static int roomIndex;

    /// <summary>Not stored in a static field, because start-up, which registers the rooms, would wait for the drawing.</summary>
    private static FrameSheet Board => Content.LoadDrawing("figures/board")!;

    private Vector2 startCell;
    /// <summary>Width of the room, in tiles.</summary>
    private int width;
    private bool hasBegun;
    private ScenePlan drawer = null!;
    private int rollDirection = -1;

    public static void Register()
    {
        foreach (string scene in exits.Keys) Scenes.Register(scene, () => Build(scene));
    }

    private static void Build(string scene)
    {
        // Begin with the first room if the player comes from another scene.
        if (GCS.previousScene != scene) roomIndex = 0;
        // Maps leave speed trial mode on for the next trial, but here the pause menu would then offer speeds instead of the
        // scenes.
        GCS.speedTrialMode = false;
        PlayStage stage = PlayStage.Build(isLevel: false);
        stage.Controller.isPuzzleRoom = true;
        stage.Controller.tileShape = TileShape.Short;
        stage.Camera.isMoveTweening = false;
        stage.Camera.camsizenormal = CameraSize;
        stage.Camera.setCamSizeInstant(CameraSize);
        new SceneObject("Drawer").Add<PuzzleDrawer>();
    }

    public override void OnCreate()
    {
        MapSong.SetSong("songDrawer", SongBpm);
        // There is no countdown here.
        uiController.txtCountdown.DisableComponent<scrCountdown>();
        string[] rows = PuzzleRooms.PlanOf(sceneName, roomIndex);
        if (sceneName == GCNS.sceneTP2) SetUpBoard();
        int startRow = Array.FindIndex(rows, static row => row.Contains('s'));
        startCell = new Vector2(rows[startRow].IndexOf('s'), -startRow);
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
                AddCell(rows[row][column], new Vector2(column, -row) - startCell);
        width = rows.Max(static row => row.Length);
        var centre = new Vector2(width - 1, 1 - rows.Length) / 2 - startCell;
        controller.camy.ViewVectorInstant(centre);
        drawer = ScenePlan.Load("drawer");
        drawer.Find("beetle")!.Add<DrawerBeetle>();
        SlideOpen(drawer.Transform, new Vector3(centre, 0));
        Add<PuzzleRoom>();
        if (roomIndex == 0) LevelCutscenes.Open(sceneName);
    }

    public override void Update()
    {
        ShowWholeRoom();
        hasBegun |= controller.currFloor != controller.firstFloor;
        // Protect the planets until the first step, so that players can take their time to look for a way.
        if (!hasBegun)
            foreach (scrPlanet planet in controller.planetarySystem.planetList) planet.iFrames = StartInvulnerabilitySeconds;
    }

    /// <summary>Zooms out if the window is too narrow for the room, including a planet that orbits at each end.</summary>
    private void ShowWholeRoom() => controller.camy.zoomSize = Math.Max((width + 2) / (2 * CameraSize * Window.Aspect), 1);

    private void AddCell(char character, Vector2 position)
    {
        // Burrs usually float above a shadow. Here it would be invisible on the felt, and players couldn't tell where the burr
        // hurts.
        if (character == 'x') SpikeTemplate.Make(new Vector3(position, 0)).displayShadow = false;
        if (character is ' ' or 'x') return;
        scrFloor floor = MakeTile($"Floor {position.X} {position.Y}", new Vector3(position, 0));
        floor.unstable = character == '~';
        // Mark each tile as part of a free-roam field. Otherwise, twirls wouldn't change the planets' direction.
        floor.freeroam = floor.freeroamGenerated = true;
        floor.isSwirl = character == '@';
        if (character == '@') floor.Object.Add(new ffxCallFunction { ue = RollLooseThings });
        if (character == 's') controller.firstFloor = floor;
        if (character == 'P') AddExit(floor);
    }

    /// <summary>Paper in the first scene, squares of a board game in the second, honeycomb cells in the third.</summary>
    private scrFloor MakeTile(string name, Vector3 position)
    {
        bool isBoard = sceneName == GCNS.sceneTP2;
        scrFloor floor = isBoard ? TileTemplates.MakeSpriteTile(name, position, Transform, Board.Find("square")!)
            : TileTemplates.MakeMeshTile(name, position, Transform);
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        floor.SetTileColor(isBoard ? Color.White : sceneName == GCNS.sceneTP3 ? combColor : paperColor);
        if (isBoard) floor.Transform.LocalScale = new Vector3(BoardTileScale, BoardTileScale, 1);
        if (sceneName == GCNS.sceneTP3) (floor.floorRenderer._isHexagon, floor.floorRenderer._length) = (true, CombTileLength);
        return floor;
    }

    /// <summary>Squares become dark or light when the planets land on them, depending on their position and the beat.</summary>
    private static void SetUpBoard()
    {
        scrVfx vfx = scrVfx.instance;
        (vfx.overrideTileSprites, vfx.overrideStyle) = (true, TileOverrideStyle.Checkerboard);
        vfx.arrLitTiles = [Board.Find("dark")!, Board.Find("light")!];
    }

    /// <summary>The exit of the very last room is a portal, where the game congratulates the player.</summary>
    private void AddExit(scrFloor floor)
    {
        if (sceneName == GCNS.sceneTP3 && roomIndex == PuzzleRooms.Count - 1)
            (floor.isportal, floor.levelnumber) = (true, exits[sceneName]);
        else
        {
            floor.Object.Add(new CustomTileIcon { icon = TileIcons.Portal });
            floor.Object.Add(new ffxCallFunction { ue = GoToNextRoom });
        }
    }

    private static void GoToNextRoom()
    {
        if (roomIndex == PuzzleRooms.Count - 1)
        {
            controller.PortalTravelAction(exits[sceneName]);
            return;
        }
        roomIndex++;
        controller.responsive = false;
        GCS.sceneToLoad = sceneName;
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }

    /// <summary>When a twirl reverses the planets' direction, loose things in the drawer roll to the other side.</summary>
    private void RollLooseThings()
    {
        const float distance = 0.3f, seconds = 0.6f;
        rollDirection = -rollDirection;
        foreach (SceneObject thing in drawer.FindAll("loose"))
        {
            Transform looseTransform = thing.Transform;
            looseTransform.MoveTo(looseTransform.Position + new Vector3(rollDirection * distance, 0, 0), seconds, Ease.OutCubic);
            looseTransform.TurnBy(-rollDirection * 25, seconds, Ease.OutCubic);
        }
    }

    private static void SlideOpen(Transform drawer, Vector3 position)
    {
        drawer.Position = position + new Vector3(0, OpeningDistance, 0);
        drawer.MoveTo(position, OpeningSeconds, Ease.InOutCubic);
    }
}
