namespace Tessaroon;

/// <summary>
/// The world map. Around the origin the way on and a street to levels of one's own; below it the road of the worlds, and the
/// rooms in which planets change their colours.
/// </summary>
internal sealed class MapScene : QuorBase
{
    public const string Song = "songMap";
    private const float SongBpm = 100;
    private const int StreetEnd = -9;
    /// <summary>Gates stand two tiles apart.</summary>
    private const float StreetLabelWidth = 140;

    /// <summary>The tile on the road before each world.</summary>
    private static readonly Dictionary<string, (int X, int Y)> worldPlaces = new() { ["1"] = (5, -2) };

    private readonly MapTiles tiles = new();

    public static void Build()
    {
        var map = new scnLevelSelect();
        new SceneObject("Map") { Tag = "Beat" }.Add(map);
        PlayStage stage = PlayStage.Build(isLevel: false);
        map.mainCamera = stage.Camera;
        stage.Camera.positionState = PositionState.Origin;
        stage.Controller.tileShape = TileShape.Short;
        BackgroundTemplate.Make(stage.Camera.Bgcamstatic);
        new SceneObject("Places").Add<MapScene>();
    }

    public override void OnCreate()
    {
        MapSong.Take(Song, SongBpm);
        LayTiles();
        controller.firstFloor = tiles[0, 0];
        AddGates();
        foreach (string world in GCNS.allWorlds)
            if (worldPlaces.TryGetValue(world, out (int X, int Y) place)) AddWorld(world, place.X, place.Y);
        StoryGate.Add(tiles, -1, -2);
        ChangingRooms.Add(tiles);
        tiles.Add(0, 1).Object.Add<ffxMenuFoolSwirl>();
        levelSelect.cutsceneController = MapTexts.AddCurtain();
        MapExtras.Add();
        MapTexts.AddTitle();
        MapTexts.AddContinueInfo(tiles[1, 0]);
        MapTexts.AddCredits(StreetEnd, 0);
        MapTexts.AddFlavour(uiController.Object.RectTransform, new scrFlavourText());
    }

    private void LayTiles()
    {
        tiles.Road(StreetEnd, 0, 0, 0);
        tiles.Road(0, -1, 0, -6);
        tiles.Road(1, -2, 7, -2);
        tiles.Border(0, 0, PositionState.Origin, phase: 0);
        tiles.Border(-1, 0, PositionState.Origin, phase: 0);
        tiles.Border(-2, 0, PositionState.None, phase: 0);
        tiles.Border(0, -2, PositionState.Origin, phase: 0);
        tiles.Border(0, -3, PositionState.ChangingRoom, phase: 1);
        tiles.Border(1, -2, PositionState.Levels, phase: 1, cameraY: 3);
    }

    /// <summary>Gates to places that are not there yet are left out.</summary>
    private void AddGates()
    {
        tiles.Gate(1, 0, Portal.LastLevelPlayed, TileIcons.GoOn, Palette.Mint);
        AddStreetGate(-2, Portal.CustomLevelsScene, GCNS.sceneCustomLevelSelect, TileIcons.Shelf, "levelSelect.customLevels");
        AddStreetGate(-4, Portal.EditorScene, GCNS.sceneEditor, TileIcons.Pen, "levelSelect.editor");
        AddStreetGate(-6, Portal.CalibrationScene, GCNS.sceneCalibration, TileIcons.Headphones, "levelSelect.calibration");

        void AddStreetGate(int x, Portal leadsTo, string scene, Sprite icon, string key)
        {
            if (!Scenes.IsRegistered(scene)) return;
            tiles.Gate(x, 1, leadsTo, icon, Palette.Sky);
            MapWriting.Label(null, new Vector2(x, 1.8f), key, width: StreetLabelWidth);
        }
    }

    private void AddWorld(string world, int x, int y)
    {
        scrFloor entrance = tiles.Gate(x, y + 1, Portal.GoToWorldBossIfReached, TileIcons.Enter, Palette.Mint, world);
        scrFloor trial = tiles.Gate(x + 2, y + 1, Portal.GoToLevelSpeedTrial, TileIcons.Faster, Palette.Coral, world + "-X");
        trial.Object.Add(new scrDisableIfWorldNotCompleteString { world = world });
        PortalTemplate.Make(world, new Vector2(x, y), new Vector2(x + 2, y), entrance);
        Text best = MapWriting.Write(
            MapWriting.Board("Best", trial.Transform, new Vector2(0, 0.85f), new Vector2(200, 50)), 15, Color.White);
        best.Object.Add(new scrBestMultiplierText { world = world });
    }
}
