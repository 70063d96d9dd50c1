/*
 * Sets up the map in two steps. Build creates what the map runs on, such as the play stage with
 * its camera and a second audio source, and then adds a MapScene component. Its OnCreate loads the
 * music, lays the tiles around the origin and passes the shared MapTiles to the classes that add
 * rows, islands and texts. Tiles are found by their coordinates, and looking up one that hasn't
 * been added throws, so paths and gates come before what refers to them.
 */
namespace Tessaroon;

/// <summary>
/// The world map. "Continue" is beside the origin, and a path on the left leads to the level browser, the editor and the
/// calibration. The worlds and the changing rooms are below, the islands above.
/// </summary>
internal sealed class MapScene : QuorBase
{
    public const string Song = "songMap";
    /// <summary>Drums that are heard while the planets move at double speed.</summary>
    public const string Drums = "songMapDrums";
    private const float SongBpm = 100;
    private const int LeftPathEndX = -9;
    /// <summary>Narrow enough for gates that are two tiles apart.</summary>
    private const float LeftPathLabelWidth = 140;

    private readonly MapTiles tiles = new();

    public static void Build()
    {
        var map = new scnLevelSelect();
        new SceneObject("Map") { Tag = "Beat" }.Add(map);
        PlayStage stage = PlayStage.Build(isLevel: false);
        map.mainCamera = stage.Camera;
        stage.Camera.positionState = PositionState.Origin;
        stage.Controller.tileShape = TileShape.Short;
        stage.Conductor.song2 = stage.Conductor.Add<AudioSource>();
        BackgroundTemplate.Make(stage.Camera.Bgcamstatic);
        // Comes last, because OnCreate loads the drums into song2, which is only set above.
        new SceneObject("Places").Add<MapScene>();
    }

    public override void OnCreate()
    {
        MapSong.SetSong(Song, SongBpm);
        MapSong.LoadLooping(conductor.song2!, Drums);
        conductor.song2!.Volume = 0;
        BuildTiles();
        controller.firstFloor = tiles[0, 0];
        AddGates();
        StoryGate.Add(tiles, -1, -2);
        ChangingRooms.Add(tiles);
        ChangingRooms.AddTree(uiController.Object.RectTransform);
        tiles.Add(-3, -1).Object.Add<ffxMenuPlanetSpeedChange>();
        WorldTexts.Label(null, new Vector2(-3, -1.8f), "levelSelect.planetSpeed");
        tiles[LeftPathEndX, 0].Object.Add(new ffxCallFunction { ue = controller.DebugTileEnter });
        // Needed before the rows, because LowerRow.Add puts its portals into the controller's
        // bottomPortals.
        levelSelect.cutsceneController = MapTexts.AddCutsceneOverlay();
        WorldRow.Add(tiles, levelSelect.cutsceneController);
        // Puts an area trigger on the tile at (9, WorldRow.PathY) without laying it, so that tile
        // must exist by now.
        LowerRow.Add(tiles, levelSelect.cutsceneController);
        XtraIsland.Add(tiles);
        CrownIsland.Add(tiles);
        LyrrixIsland.Add(tiles);
        ClosedPathSigns.AddClosedPaths();
        MapExtras.Add(tiles);
        MapTexts.AddTitle();
        MapTexts.AddContinueInfo(tiles[1, 0]);
        MapTexts.AddAllLevelsHint(new Vector2(2.8f, -1));
        MapTexts.AddCredits(LeftPathEndX, 0);
        MapTexts.AddMenuKeyHint(uiController.Object.RectTransform);
        MapTexts.AddDifficultyText(uiController.Object.RectTransform);
        MapTexts.AddFlavourText(uiController.Object.RectTransform, new scrFlavourText());
    }

    /// <summary>
    /// Lays the paths first, because a trigger needs its tile. Triggers lie on both sides of a
    /// border, so that the camera switches in either direction: stepping from (0, -2) to (0, -3)
    /// shows the changing rooms in phase 1, and stepping back shows the origin in phase 0.
    /// </summary>
    private void BuildTiles()
    {
        tiles.AddPath(LeftPathEndX, 0, 0, 0);
        tiles.AddPath(0, -1, 0, -6);
        tiles.AddPath(1, WorldRow.PathY, 2, WorldRow.PathY);
        tiles.AddAreaTrigger(0, 0, PositionState.Origin, phase: 0);
        tiles.AddAreaTrigger(-1, 0, PositionState.Origin, phase: 0);
        tiles.AddAreaTrigger(-2, 0, PositionState.None, phase: 0);
        tiles.AddAreaTrigger(0, -2, PositionState.Origin, phase: 0);
        tiles.AddAreaTrigger(0, -3, PositionState.ChangingRoom, phase: 1);
        // Finds its tile only while WorldRow.PathY is -2, because the path to it is laid at that
        // height. Stepping back to (0, -2) sets the camera offset from 3 to 0 again.
        tiles.AddAreaTrigger(1, -2, PositionState.Levels, phase: 1, cameraOffsetY: 3);
    }

    /// <summary>Adds the gates beside the origin, except those to scenes that don't exist.</summary>
    private void AddGates()
    {
        tiles.AddGate(1, 0, Portal.LastLevelPlayed, TileIcons.Continue, Palette.Mint);
        AddLeftPathGate(-2, Portal.CustomLevelsScene, GCNS.sceneCustomLevelSelect, TileIcons.LevelBrowser, "levelSelect.customLevels");
        AddLeftPathGate(-4, Portal.EditorScene, GCNS.sceneEditor, TileIcons.Editor, "levelSelect.editor");
        AddLeftPathGate(-6, Portal.CalibrationScene, GCNS.sceneCalibration, TileIcons.Calibration, "levelSelect.calibration");

        void AddLeftPathGate(int x, Portal leadsTo, string scene, Sprite icon, string key)
        {
            // Returns before the label too, so that no name is left without a gate.
            if (!Scenes.IsRegistered(scene)) return;
            tiles.AddGate(x, 1, leadsTo, icon, Palette.Sky);
            WorldTexts.Label(null, new Vector2(x, 1.8f), key, width: LeftPathLabelWidth);
        }
    }
}
