namespace Tessaroon.Studio;

/// <summary>
/// The path ends at the water, and boats carry the planets across. Outside the boats, the path runs straight on or turns by 90
/// degrees, and lily pads mark most corners.
/// </summary>
public static class FerryRoad
{
    private const string Cream = "fff3e2", Water = "183a5a";

    /// <summary>The rhythm of the harp in each bar of the last chorus, to which the planets dance.</summary>
    private const string Harp = "x.xxxx.xxxxx";

    /// <summary>
    /// Lines after the first have a stricter tolerance: the song is slow, and players would otherwise have more time for a press
    /// than in faster songs.
    /// </summary>
    private static readonly Verse lake = new() { ToleranceBeats = 0.25 }, rowed = lake with { Volume = 80 };

    public static readonly WorldLevel Level = new("XM/main", "Ferry", FerrySong.Song)
    {
        Steps = ("Chuck", "Sidestick", "Shaker"), Pictures = FerryScene.Pictures, Scene = static stage => FerryScene.Show(stage, Level!),
        Onward = 2, Levelling = 3, Coming = ("Fade", 5), Going = ("Fade", 3),
        Verses =
        [
            new(new(Cream, Water, 118)),
            rowed with { Crossing = new(5, 9), IsTrial = true },
            lake with { Look = new(Cream, Water, 124) { Tint = "e8c86a" }, HasCheckpoint = true },
            rowed with { Crossing = new(5, 6) { IsUpwards = true } },
            lake with { Look = new(Cream, Water, 116) { Tint = "2f7c8c" }, HasCheckpoint = true, Volume = 90 },
            rowed with { Crossing = new(5, 9) },
            lake with { Look = new(Cream, Water, 130) { Tint = "e8c86a" }, HasCheckpoint = true, Strokes = Harp },
            rowed with { Crossing = new(3, 7) { IsLast = true } },
        ],
    };
}
