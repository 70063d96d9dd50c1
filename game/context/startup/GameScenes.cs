namespace Tessaroon;

/// <summary>Preparations before the first scene is loaded.</summary>
public static class GameScenes
{
    /// <summary>
    /// Starts to paint the pictures of tiles and, if the map will be opened, to read its songs, because both take long. Called
    /// before the window opens.
    /// </summary>
    public static void PreloadInBackground(bool opensMap)
    {
        if (opensMap)
        {
            ShippedSounds.ReadInBackground([MapScene.Song]);
            ShippedSounds.ReadInBackground([MapScene.Drums]);
        }
        TileIcons.PaintInBackground();
        TilePictures.PaintInBackground();
    }

    public static void Register()
    {
        SortingLayers.Declare("Bg", "Floor", "FloorTop", "FloorCover", "Default", "FgFlash");
        ScenePlan.CameraLayers = new Dictionary<string, int>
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
