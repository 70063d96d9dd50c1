namespace Tessaroon;

/// <summary>The scene of the mine field, reached by a secret of the menus.</summary>
public static class MinesweeperScene
{
    private const float Bpm = 116;

    public static void Build()
    {
        // A level that was played before would name this scene too: its pause would offer practice, and its next board not be found.
        GCS.internalLevelName = null;
        PlayStage stage = PlayStage.Build(isLevel: false);
        BackgroundTemplate.Make(stage.Camera.Bgcamstatic);
        stage.Controller.tileShape = TileShape.Short;
        (stage.LevelMaker.bpm_forSceneUseOnly, stage.LevelMaker.pitch_forSceneUseOnly) = (Bpm, 1);
        stage.LevelMaker.volume_forSceneUseOnly = 1;
        stage.LevelMaker.CopyProperties();
        stage.Conductor.song.IsLooping = true;
        new SceneObject("Mines").Add(new scnMinesweeper
        {
            music = Song("songMines"), musicTutorial = Song("songMinesFirst"), credits = AddCredits(stage.Interface),
        });
    }

    private static AudioClip? Song(string name) => AudioManager.Instance.FindOrLoadAudioClip(name);

    private static SceneObject AddCredits(scrUIController ui)
    {
        RectTransform area =
            Widgets.Area(ui.canvas.Transform, "Credits", new Vector2(0.5f, 0), new Vector2(0, 10), new Vector2(900, 30));
        // Changes of scene cover it.
        area.SiblingIndex = 0;
        Text text = Widgets.Label(area, 20, TextAlign.Centre, Font.SemiBold);
        (text.Content, text.Color) = (QelString.Get("mines.credits"), Palette.Dim);
        return area.Object;
    }
}
