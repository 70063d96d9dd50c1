namespace Tessaroon;

/// <summary>
/// What every scene with planets stands on: levels, maps, menus on tiles and small games alike. A scene builds one, takes from
/// it what it needs, changes what differs, and adds its own things.
/// </summary>
public sealed class PlayStage
{
    public required scrCamera Camera { get; init; }
    public required scrUIController Interface { get; init; }
    public required scrConductor Conductor { get; init; }
    public required scrController Controller { get; init; }
    public required scrLevelMaker LevelMaker { get; init; }

    /// <param name="cameraParent">Moved by level events, with the camera in it.</param>
    /// <param name="isLevel">Runs are counted, judged and won; maps and menus let the planets walk.</param>
    public static PlayStage Build(Transform? cameraParent = null, bool isLevel = true)
    {
        scrCamera camera = CameraTemplate.Make(cameraParent ?? new SceneObject("Camera Parent").Transform);
        camera.forceRTCam = true;
        // Scenes open as they stay, and not out of a planet.
        camera.setCamSizeInstant(camera.camsizenormal);
        scrUIController ui = InterfaceTemplate.Make();
        PauseTemplate.Make();
        scrConductor conductor = AddConductor();
        PlanetTemplate.MakeRing();
        scrController controller = AddController(camera, isLevel);
        scrLevelMaker maker = AddLevelMaker(isLevel);
        AddEffects();
        return new PlayStage { Camera = camera, Interface = ui, Conductor = conductor, Controller = controller, LevelMaker = maker };
    }

    private static scrConductor AddConductor()
    {
        var holder = new SceneObject("Conductor");
        var song = holder.Add<AudioSource>();
        var conductor = holder.Add<scrConductor>();
        conductor.song = song;
        conductor.buffer = 0.5f;
        conductor.hitSoundGroup = AudioManager.Instance.Mixer.FindGroup(nameof(MixerGroup.ConductorHitsounds));
        return conductor;
    }

    private static scrController AddController(scrCamera camera, bool isLevel)
    {
        var holder = new SceneObject("Controller");
        var controller = holder.Add<scrController>();
        controller.camy = camera;
        controller.failbar = holder.Add<scrFailBar>();
        controller.gameworld = isLevel;
        controller.hitTextMinBorderDistance = 0.5f;
        return controller;
    }

    private static scrLevelMaker AddLevelMaker(bool isLevel)
    {
        var holder = new SceneObject("Level Maker");
        var maker = holder.Add<scrLevelMaker>();
        maker.isgameworld = isLevel;
        maker.lm2 = holder.Add<scrLevelMaker2>();
        return maker;
    }

    private static void AddEffects()
    {
        var holder = new SceneObject("Vfx");
        // From the first colour in silence to the second at full volume.
        holder.Add<scrVolumeTrackerFloat>().maxmultiplier = 2;
        holder.Add<scrVfxPlus>();
        holder.Add<scrVfx>().tileFlashStyle = TileFlashStyle.OnlyTopWhite;
    }
}
