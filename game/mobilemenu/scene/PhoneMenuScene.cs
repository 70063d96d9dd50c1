namespace Tessaroon;

/// <summary>The main menu on phones: a sky, the bars of buttons, and a controller that loads the map.</summary>
internal sealed class PhoneMenuScene : QuorBase
{
    private const string Song = "songMap";
    private const float SongBpm = 100;

    private scnMobileMenu menu = null!;

    public static void Build()
    {
        // Create the menu first, because other objects check for it to find out where they are.
        var menu = new SceneObject("Phone Menu").Add<scnMobileMenu>();
        PlayStage stage = PlayStage.Build(isLevel: false);
        stage.Controller.tileShape = TileShape.Short;
        // Stop the camera's own movement, because the menu moves the camera.
        stage.Camera.isMoveTweening = stage.Camera.isSizeTweening = false;
        stage.Conductor.song2 = stage.Conductor.Add<AudioSource>();
        new SceneObject("Menu Parts").Add(new PhoneMenuScene { menu = menu });
    }

    public override void OnCreate()
    {
        // The first track is silent and only keeps time, so that the second one can be faded in on the way into the menu.
        lm.bpm_forSceneUseOnly = SongBpm;
        lm.pitch_forSceneUseOnly = 1;
        lm.volume_forSceneUseOnly = 0;
        lm.CopyProperties();
        foreach (AudioSource track in (ReadOnlySpan<AudioSource>)[conductor.song, conductor.song2!])
            (track.Clip, track.IsLooping) = (audioManager.FindOrLoadAudioClip(Song), true);
        MobileMenuController menuController = menu.menuController = PhoneBarsTemplate.Make();
        menuController.mapContainer = new SceneObject("Map").Transform;
        PhoneSkyTemplate.Add(menuController, scrCamera.instance.Bgcamstatic);
        menu.tutorialController = TutorialTemplate.Make(menuController);
        menu.reviewPromptController = ReviewPromptTemplate.Make(menuController);
        PhoneSecretsTemplate.Add(menuController);
        PhoneDebugTemplate.Add(menuController);
        menu.Open();
    }
}
