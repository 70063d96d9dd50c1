namespace Tessaroon;

/// <summary>What must be known before the first scene is loaded. Both programs call it once.</summary>
public static class GameScenes
{
    /// <summary>While the window opens: the pictures of tiles take time to paint, and the map's songs are long.</summary>
    public static void ReadAhead(bool opensMap)
    {
        if (opensMap)
        {
            ShippedSounds.ReadAhead([MapScene.Song]);
            ShippedSounds.ReadAhead([MapScene.Drums]);
        }
        TileIcons.PaintAhead();
        TilePictures.PaintAhead();
    }

    public static void Register()
    {
        SortingLayers.Declare("Bg", "Floor", "FloorTop", "FloorCover", "Default", "FgFlash");
        ScenePlan.Cameras = new Dictionary<string, int>
        {
            ["Main"] = Layers.Default, ["Background"] = Layers.Background, ["StaticBackground"] = Layers.StaticBackground,
            ["Screen"] = Layers.Screen,
        };
        Scenes.Register(DemoScene.Name, DemoScene.Build);
        Scenes.Register(GCNS.sceneSplash, SplashScene.Build);
        Scenes.Register(GCNS.sceneLevelSelectDesktop, MapScene.Build);
        Scenes.Register(GCNS.sceneLevelSelectMobile, PhoneMenuScene.Build);
        Scenes.Register(GCNS.sceneGame, GameScene.Build);
        Scenes.Register(GCNS.sceneCalibration, CalibrationTemplate.Build);
        Scenes.Register(GCNS.sceneLoading, LoadingScene.Build);
        Scenes.Register(WritingScene.Name, WritingScene.Build);
        Scenes.Register(GCNS.sceneEditor, EditorScene.Build);
        Scenes.Register(GCNS.sceneCustomLevelSelect, BrowserScene.Build);
        HubScene.Register();
        PuzzleDrawer.Register();
        StoryScenes.Register();
        TrialScenes.Register();
    }
}
