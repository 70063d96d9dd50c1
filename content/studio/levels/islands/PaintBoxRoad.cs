namespace Tessaroon.Studio;

/// <summary>
/// Each chord paints over the previous one; only the path stays blank paper. Events change the level's palette.
/// </summary>
public static class PaintBoxRoad
{
    private const string Paper = "fff3e2", Blue = "2b3fb4";
    private const int DropCount = 8, LastChorusLine = 6;

    private static readonly PaperPicture splash = new("splash",
        "M50 22A28 28 0 1 0 50 78A28 28 0 1 0 50 22ZM84 20A8 8 0 1 0 84 36A8 8 0 1 0 84 20Z"
        + "M16 62A6 6 0 1 0 16 74A6 6 0 1 0 16 62ZM70 82A5 5 0 1 0 70 92A5 5 0 1 0 70 82ZM22 16A5 5 0 1 0 22 26A5 5 0 1 0 22 16Z");

    private static readonly Verse
        calm = new(new(Paper, Blue, 122)) { Pace = Gait.Straight },
        // In the lines with chords of another key, the path has corners of its own.
        away = calm with { Pace = static beats => beats == 2 ? 0.5 : beats < 3 ? 2 / 3.0 : 1 };

    public static readonly WorldLevel Level = new("XN/main", "Paint Box", PaintBoxSong.Song)
    {
        HitSounds = ("Chuck", "SnareHouse", "ShakerLoud"), Pictures = [splash], Scene = PlayScene, HeadingWeight = 2.5, HeightWeight = 2,
        TargetHeight = 0.4, CameraOffsetY = 0.2,
        Verses =
        [
            calm, calm with { Style = null }, calm with { Style = null }, calm with { Style = null }, away with { HasCheckpoint = true },
            away with { Style = null }, calm with { HasCheckpoint = true }, calm with { Style = null }, calm with { Style = null },
        ],
    };

    private static void PlayScene(Stage stage)
    {
        // The events look for the palette on a decoration with this name. A script of the game adds it there.
        stage.Add("bgController", "splash", 0, 0, 1, Paper, 0);
        foreach ((double beat, int pan) in PaintBoxScore.PanChanges) stage.Call(TileOn(stage, beat), $"TransitionPalette({pan + 1}, 1.0)");
        AddPaintDrops(stage);
        int last = stage.Steps[^1].Tile;
        stage.Call(last, "HideDecorations(str:drops)", "TransitionPalette(0, 2.0)", "ShrinkPlanetRadius(2.0, str:InOutSine)");
    }

    /// <summary>
    /// In the second line of the last chorus, a drop of paint appears on each snare beat. The last chord washes all of them away.
    /// </summary>
    private static void AddPaintDrops(Stage stage)
    {
        string[] colors = ["ff6a86", "ffa04a", "4fd0b8", "a98cf0"];
        for (int i = 0; i < DropCount; i++)
            stage.Add($"drops drop{i}", "splash", -15 + 4.3 * i, 8.2 - i * 5 % 7 * 0.6, 20 + i % 3 * 7, colors[i % 4], 100, depth: 102);
        stage.Call(0, "HideDecorations(str:drops)");
        IEnumerable<Stage.Step> snares = stage.Steps.Where(static step => step.Line > LastChorusLine && step.IsOnEvery(1) && !step.IsOnEvery(2));
        foreach ((int i, Stage.Step snare) in snares.Take(DropCount).Index()) stage.Call(snare.Tile, $"ShowDecorations(str:drop{i})");
    }

    private static int TileOn(Stage stage, double beat) =>
        stage.Steps.First(step => Math.Abs(step.Line * PaintBoxScore.LineBeats + step.Note.Beat - beat) < 0.01).Tile;
}
