namespace Tessaroon;

/// <summary>Builds the story's hubs: the stage for planets, the hub's path and room, and the map of screens on phones.</summary>
internal sealed class HubScene : QuorBase
{
    /// <summary>Tempo of all hubs, which play variants of one lullaby.</summary>
    private const float SongBpm = 90;

    private StoryHub hub = null!;

    public static void Register()
    {
        Scenes.Register(GCNS.scenePemmelMenu0, static () => Build(new scnPemmelMenu0()));
        Scenes.Register(GCNS.scenePemmelMenu1, static () => Build(new scnPemmelMenu1()));
        Scenes.Register(GCNS.scenePemmelMenu2, static () => Build(new scnPemmelMenu2()));
        Scenes.Register(GCNS.scenePemmelMenu3, static () => Build(new scnPemmelMenu3()));
        Scenes.Register(GCNS.sceneOxmireMenu, static () => Build(new scnOxmireMenu()));
    }

    private static void Build(StoryHub hub)
    {
        // Add the hub first: other objects check isLevelSelect while they are created.
        new SceneObject("Hub") { Tag = "Beat" }.Add(hub);
        PlayStage stage = PlayStage.Build(isLevel: false);
        hub.camera = stage.Camera;
        hub.camera.FitNarrowScreen();
        hub.camera.setCamSizeInstant(hub.camera.camsizenormal);
        stage.Controller.tileShape = TileShape.Short;
        new SceneObject("Places").Add(new HubScene { hub = hub });
    }

    public override void OnCreate()
    {
        MapSong.SetSong(hub.Song, SongBpm);
        hub.Build();
        if (isMobile) AddPhoneScreens();
        else MapTexts.AddFlavourText(uiController.Object.RectTransform, new scrFlavourTextThyrn());
    }

    private void AddPhoneScreens()
    {
        MobileMenuController screens = hub.mobileMenu = PhoneBarsTemplate.Make();
        screens.mapContainer = new SceneObject("Map").Transform;
        screens.mapContainer.Position = new Vector3(HubRoom.PhoneMapCentre, 0);
        PhoneSkyTemplate.Add(screens, scrCamera.instance.Bgcamstatic);
        hub.OpenPhoneMap();
    }
}
