namespace Tessaroon;

/// <summary>
/// The basis of every scene in which planets walk on tiles: levels, maps, menus with tiles and small games. A scene builds a
/// stage, changes what differs and adds its own objects.
/// </summary>
public sealed class PlayStage
{
    public required scrCamera Camera { get; init; }
    public required scrUIController Interface { get; init; }
    public required scrConductor Conductor { get; init; }
    public required scrController Controller { get; init; }
    public required scrLevelMaker LevelMaker { get; init; }

    /// <param name="cameraParent">Parent of the camera. Level events move it. If null, a new one is created.</param>
    /// <param name="isLevel">Whether runs are judged and can be won. In maps and menus, the planets just walk around.</param>
    public static PlayStage Build(Transform? cameraParent = null, bool isLevel = true)
    {
        scrCamera camera = CameraTemplate.Make(cameraParent ?? new SceneObject("Camera Parent").Transform);
        // Start at the usual camera size, without zooming out from the planets.
        camera.setCamSizeInstant(camera.camsizenormal);
        scrUIController ui = InterfaceTemplate.Make();
        PauseTemplate.Make();
        scrConductor conductor = AddConductor();
        PlanetTemplate.MakePlanetarySystem();
        scrController controller = AddController(camera, isLevel);
        scrLevelMaker levelMaker = AddLevelMaker(isLevel);
        AddEffects();
        return new PlayStage { Camera = camera, Interface = ui, Conductor = conductor, Controller = controller, LevelMaker = levelMaker };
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
        var levelMaker = holder.Add<scrLevelMaker>();
        levelMaker.isgameworld = isLevel;
        levelMaker.lm2 = holder.Add<scrLevelMaker2>();
        return levelMaker;
    }

    private static void AddEffects()
    {
        var holder = new SceneObject("Vfx");
        // Tiles can change colour with the loudness of the song: silence shows their first colour, full volume the second.
        holder.Add<scrVolumeTrackerFloat>().maxmultiplier = 2;
        holder.Add<scrVfxPlus>();
        holder.Add<scrVfx>().tileFlashStyle = TileFlashStyle.OnlyTopWhite;
    }
}
