namespace Tessaroon.Studio;

/// <summary>The bonus world: the roads of all five with the light off. Nothing is new, but only the next steps are to be seen.</summary>
public static class LightsOutLevel
{
    private static readonly PaperPicture light = new("light", "M50 2A48 48 0 1 0 50 98A48 48 0 1 0 50 2Z"), cord = new("cord", "")
    {
        Lines = "M50 0V78M50 78A9 9 0 1 0 50 96A9 9 0 1 0 50 78", Pen = 3,
    };

    private static double Swing(double beats) => 1.5;
    private static double Snail(double beats) => beats > 2 ? 1 : 0.5;

    public static readonly WorldLevel Level = new("B/main", "Lights Out", 10, LightsOut.Song)
    {
        Steps = ("Chuck", "SnareHouse", "ShakerLoud"), Pictures = [light, cord], Scene = Carry, Onward = 3,
        Coming = ("Fade", 3), Going = ("Fade", 1),
        Verses =
        [
            new(new("fff3e2", "050509", 124)) { Pace = Snail }, new(), new(new("ffe7c4", "0a0506", 126) { Tint = "f0702a" }) { Pace = Swing, HasCheckpoint = true },
            new() { Pace = Swing }, new(new("e6f0ff", "05070c", 122) { Tint = "4f86c6" }) { HasCheckpoint = true }, new(),
            new(new("f0f0cf", "050a06", 126) { Tint = "b7cf4a" }) { HasCheckpoint = true }, new() { Planets = 3 },
            new(new("ffe6fa", "0a0510", 128) { Tint = "ff4fd0" }) { HasCheckpoint = true }, new(new("fff3e2", "1a140a", 128) { Tint = "ffc857" }),
        ],
    };

    /// <summary>The only light goes with the planets and breathes with the bars; at the end somebody pulls the cord.</summary>
    private static void Carry(Stage stage)
    {
        stage.Hang("far", "light", 0, 0, 165, "3d3019", 100, depth: 106);
        stage.Hang("near", "light", 0, 0, 112, "665024", 100, depth: 105);
        stage.Hang("cord", "cord", 13, 7, 70, "ffc857", 90, depth: 104);
        foreach (Stage.Step bar in stage.Bars)
        {
            double size = 165 - 5 * bar.Line;
            foreach ((string tag, double share) in new[] { ("far", 1.0), ("near", 0.68) })
            {
                stage.Squeeze(bar.Tile, tag, 0, size * share * 1.07, size * share * 1.07);
                stage.Squeeze(bar.Tile, tag, 3, size * share, size * share);
            }
        }
        Stage.Step last = stage.Steps[^1];
        stage.Move(last.Tile, "cord", 0.5, 0, -2.5, "OutQuad");
        stage.Grow(last.Tile, "far", 1, 700);
    }
}
