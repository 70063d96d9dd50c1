using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>The bonus world: paths like those of worlds 2 to 6, with the light off. Only the next tiles are visible.</summary>
public static class LightsOutLevel
{
    private const double Third = 1 / 3.0;

    public static readonly WorldLevel Level = new("B/main", "Lights Out", LightsOut.Song)
    {
        Steps = ("Chuck", "SnareHouse", "ShakerLoud"), IsIndoors = true, Scene = DarkRoom.Play, Coming = ("Fade", 3), Going = ("Fade", 1),
        Verses =
        [
            new(new("fff3e2", "050509", 124)) { Pace = Gait.Snail, Strokes = "......x." },
            new() { Strokes = InBars("...x.x.x") },
            new(new("ffe7c4", "0a0506", 126) { Tint = "f0702a" })
            {
                Pace = Gait.Swing, HasCheckpoint = true, Strokes = InBars("........x..x"), StrokeBeats = Third,
            },
            new() { Pace = Gait.Swing, Strokes = InBars("..x..x..x..x"), StrokeBeats = Third },
            new(new("e6f0ff", "05070c", 122) { Tint = "4f86c6" }) { HasCheckpoint = true, Strokes = ".....x" },
            new() { Strokes = "...x.x" },
            new(new("f0f0cf", "050a06", 126) { Tint = "b7cf4a" }) { HasCheckpoint = true, Strokes = InBars("...x.....x") },
            new() { Planets = 3, Strokes = InBars("...x.x...x") },
            new(new("ffe6fa", "0a0510", 128) { Tint = "ff4fd0" }) { HasCheckpoint = true, Strokes = InBars("...x....") },
            new(new("fff3e2", "0a0510", 128) { Tint = "ffc857" }) { Strokes = "...x.x.." },
        ],
    };
}
