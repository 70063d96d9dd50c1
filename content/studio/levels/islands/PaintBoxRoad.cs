namespace Tessaroon.Studio;

/// <summary>
/// Each chord paints over the previous one; only the path stays blank paper. Events change the level's palette.
/// </summary>
public static class PaintBoxRoad
{
    private const string Paper = "fff3e2", Blue = "2b3fb4";
    private const int Drops = 8, LastChorus = 6;

    private static readonly PaperPicture splash = new("splash",
        "M50 22A28 28 0 1 0 50 78A28 28 0 1 0 50 22ZM84 20A8 8 0 1 0 84 36A8 8 0 1 0 84 20Z"
        + "M16 62A6 6 0 1 0 16 74A6 6 0 1 0 16 62ZM70 82A5 5 0 1 0 70 92A5 5 0 1 0 70 82ZM22 16A5 5 0 1 0 22 26A5 5 0 1 0 22 16Z");

    private static readonly Verse
        calm = new(new(Paper, Blue, 122)) { Pace = Gait.Straight },
        // In the lines with chords of another key, the path has corners of its own.
        away = calm with { Pace = static beats => beats == 2 ? 0.5 : beats < 3 ? 2 / 3.0 : 1 };

    public static readonly WorldLevel Level = new("XN/main", "Paint Box", PaintBoxSong.Song)
    {
        Steps = ("Chuck", "SnareHouse", "ShakerLoud"), Pictures = [splash], Scene = Paint, Onward = 2.5, Levelling = 2, Height = 0.4, ViewAbove = 0.2,
        Verses =
        [
            calm, calm with { Look = null }, calm with { Look = null }, calm with { Look = null }, away with { HasCheckpoint = true },
            away with { Look = null }, calm with { HasCheckpoint = true }, calm with { Look = null }, calm with { Look = null },
        ],
    };

    private static void Paint(Stage stage)
    {
        // The events look for the palette on a decoration with this name. A script of the game adds it there.
        stage.Hang("bgController", "splash", 0, 0, 1, Paper, 0);
        foreach ((double beat, int pan) in PaintBoxScore.Changes) stage.Call(TileOn(stage, beat), $"TransitionPalette({pan + 1}, 1.0)");
        Sprinkle(stage);
        int last = stage.Steps[^1].Tile;
        stage.Call(last, "HideDecorations(str:drops)", "TransitionPalette(0, 2.0)", "ShrinkPlanetRadius(2.0, str:InOutSine)");
    }

    /// <summary>
    /// In the second line of the last chorus, a drop of paint appears on each snare beat. The last chord washes all of them away.
    /// </summary>
    private static void Sprinkle(Stage stage)
    {
        string[] colors = ["ff6a86", "ffa04a", "4fd0b8", "a98cf0"];
        for (int i = 0; i < Drops; i++)
            stage.Hang($"drops drop{i}", "splash", -15 + 4.3 * i, 8.2 - i * 5 % 7 * 0.6, 20 + i % 3 * 7, colors[i % 4], 100, depth: 102);
        stage.Call(0, "HideDecorations(str:drops)");
        IEnumerable<Stage.Step> snares = stage.Steps.Where(static step => step.Line > LastChorus && step.IsOn(1) && !step.IsOn(2));
        foreach ((int i, Stage.Step snare) in snares.Take(Drops).Index()) stage.Call(snare.Tile, $"ShowDecorations(str:drop{i})");
    }

    private static int TileOn(Stage stage, double beat) =>
        stage.Steps.First(step => Math.Abs(step.Line * PaintBoxScore.LineBeats + step.Note.Beat - beat) < 0.01).Tile;
}
