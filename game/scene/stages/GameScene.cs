namespace Tessaroon;

/// <summary>The scene that plays level files, from the press that starts a run to its results.</summary>
public static class GameScene
{
    public static void Build()
    {
        var scene = new SceneObject("Game").Add<scnGame>();
        scene.camParent = new SceneObject("Camera Parent").Transform;
        scrCamera camera = CameraTemplate.Make(scene.camParent);
        scene.editorBG = BackgroundTemplate.Make(camera.Bgcamstatic);
        scene.custBG = BackgroundTemplate.MakePicture();
        scene.decManager = new SceneObject("Decoration Container").Add<scrDecorationManager>();
        scene.videoBG = BackgroundTemplate.MakeVideo(camera.Bgcamstatic);
        InterfaceTemplate.Make();
        PauseTemplate.Make();
        AddConductor();
        PlanetTemplate.MakeRing();
        AddController(camera, scene.decManager);
        AddLevelMaker();
        AddEffects();
    }

    private static void AddConductor()
    {
        var holder = new SceneObject("Conductor");
        var song = holder.Add<AudioSource>();
        var conductor = holder.Add<scrConductor>();
        conductor.song = song;
        conductor.buffer = 0.5f;
        conductor.hitSoundGroup = AudioManager.Instance.Mixer.FindGroup(nameof(MixerGroup.ConductorHitsounds));
    }

    private static void AddController(scrCamera camera, scrDecorationManager decorations)
    {
        var holder = new SceneObject("Controller");
        var controller = holder.Add<scrController>();
        controller.camy = camera;
        controller.decorationManager = decorations;
        controller.failbar = holder.Add<scrFailBar>();
        controller.gameworld = true;
        controller.hitTextMinBorderDistance = 0.5f;
    }

    private static void AddLevelMaker()
    {
        var holder = new SceneObject("Level Maker");
        var maker = holder.Add<scrLevelMaker>();
        maker.lm2 = holder.Add<scrLevelMaker2>();
    }

    private static void AddEffects()
    {
        var holder = new SceneObject("Vfx");
        holder.Add<scrVolumeTrackerFloat>();
        holder.Add<scrVfxPlus>();
        holder.Add<scrVfx>().tileFlashStyle = TileFlashStyle.OnlyTopWhite;
    }
}
