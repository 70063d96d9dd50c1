namespace Tessaroon;

/// <summary>The scene of the minesweeper game, which secrets in the menus lead to.</summary>
public static class MinesweeperScene
{
    private const float Bpm = 116;

    public static void Build()
    {
        // Forget the level that was played before. Otherwise this scene would take over its name: the pause menu would offer
        // practice, and the next board would not be found.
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
            music = LoadSong("songMines"), musicTutorial = LoadSong("songMinesFirst"), credits = AddCredits(stage.Interface),
        });
    }

    private static AudioClip? LoadSong(string name) => AudioManager.Instance.FindOrLoadAudioClip(name);

    private static SceneObject AddCredits(scrUIController ui)
    {
        RectTransform area =
            Widgets.Area(ui.canvas.Transform, "Credits", new Vector2(0.5f, 0), new Vector2(0, 10), new Vector2(900, 30));
        // Draw the credits behind the rest of the interface.
        area.SiblingIndex = 0;
        Text text = Widgets.Label(area, 20, TextAlign.Centre, Font.SemiBold);
        (text.Content, text.Color) = (QelString.Get("mines.credits"), Palette.Dim);
        return area.Object;
    }
}
