namespace Tessaroon;

/// <summary>The phone's main menu: a sky, the bars of buttons, and a controller that fills in the map.</summary>
internal sealed class PhoneMenuScene : QuorBase
{
    private const string Song = "songMap";
    private const float SongBpm = 100;

    private scnMobileMenu menu = null!;

    public static void Build()
    {
        // First, so that all others know where they are.
        var menu = new SceneObject("Phone Menu").Add<scnMobileMenu>();
        PlayStage stage = PlayStage.Build(isLevel: false);
        stage.Controller.tileShape = TileShape.Short;
        // The menu moves it.
        stage.Camera.isMoveTweening = stage.Camera.isSizeTweening = false;
        stage.Conductor.song2 = stage.Conductor.Add<AudioSource>();
        new SceneObject("Menu Parts").Add(new PhoneMenuScene { menu = menu });
    }

    public override void OnCreate()
    {
        // The first track keeps time in silence, so that the second can be turned up on the way into the menu.
        (lm.bpm_forSceneUseOnly, lm.pitch_forSceneUseOnly, lm.volume_forSceneUseOnly) = (SongBpm, 1, 0);
        lm.CopyProperties();
        foreach (AudioSource track in (ReadOnlySpan<AudioSource>)[conductor.song, conductor.song2!])
            (track.Clip, track.IsLooping) = (audioManager.FindOrLoadAudioClip(Song), true);
        MobileMenuController screens = menu.menuController = PhoneBarsTemplate.Make();
        screens.mapContainer = new SceneObject("Map").Transform;
        PhoneSkyTemplate.Add(screens, scrCamera.instance.Bgcamstatic);
        menu.tutorialController = TutorialTemplate.Make(screens);
        menu.reviewPromptController = ReviewPromptTemplate.Make(screens);
        PhoneSecretsTemplate.Add(screens);
        PhoneDebugTemplate.Add(screens);
        menu.Open();
    }
}
