namespace Tessaroon;

/// <summary>The browser of custom levels. Objects in the world are arranged for a view that is ten units high.</summary>
public static class BrowserScene
{
    private const string Song = "songBrowser";
    private const float SongBpm = 96;
    private const float ColumnX = -8.92f;

    public static void Build()
    {
        // Create the browser first, because other objects check whether there is one.
        var browser = new SceneObject("Browser").Add<scnCLS>();
        PlayStage stage = PlayStage.Build(isLevel: false);
        stage.Controller.tileShape = TileShape.Short;
        stage.Controller.firstFloor = FirstMenuTemplate.Make(browser);
        browser.camera = stage.Camera;
        browser.camera.positionState = PositionState.CLSIntro;
        // The entrance to a level moves with the camera. Keep the camera fast, so that players don't have to wait for it.
        (browser.camera.lockedSpeed, browser.camera.camspeed) = (true, 0.4f);
        AddMusic(stage.Conductor);
        SceneObject sky = BackgroundTemplate.Make(stage.Camera.Bgcamstatic);
        AddColumn(browser);
        LevelWindowTemplate.Make(browser);
        LevelPanelTemplate.Make(browser);
        OptionsTemplate.Make(browser, sky.FindChild("opt_background_tile")!.Get<SpriteRenderer>()!);
    }

    private static void AddMusic(scrConductor conductor)
    {
        conductor.bpm = SongBpm;
        conductor.song.Clip = AudioManager.Instance.FindOrLoadAudioClip(Song);
        conductor.song.IsLooping = true;
        var preview = new SceneObject("Preview").Add<AudioSource>();
        preview.Group = AudioManager.Instance.Mixer.FindGroup(nameof(MixerGroup.ConductorMusic));
        scnCLS browser = World.Find<scnCLS>()!;
        browser.previewSongPlayer = (PreviewSongPlayer)preview.Object.Add(new PreviewSongPlayer { audioSource = preview });
    }

    private static void AddColumn(scnCLS browser)
    {
        Transform column = new SceneObject("Levels").Transform;
        column.Position = new Vector3(ColumnX, 0, 0);
        browser.floorContainer = column;
        browser.gemTop = EndTemplates.Gem(column, down: true);
        browser.gemBottom = EndTemplates.Gem(column, down: false);
        browser.gemExitFolder = LevelTileTemplate.MakeExitFolderTile(browser, column);
        browser.chainTop = EndTemplates.Chain(column, up: true);
        browser.chainBottom = EndTemplates.Chain(column, up: false);
        foreach (SceneObject end in (ReadOnlySpan<SceneObject>)
            [browser.gemTop, browser.gemBottom, browser.gemExitFolder, browser.chainTop, browser.chainBottom]) end.SetActive(
                false);
        browser.entranceTile = EndTemplates.Entrance(ColumnX + 1, browser);
    }
}
