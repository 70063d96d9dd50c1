namespace Tessaroon.Studio;

/// <summary>
/// The path ends at the water, and boats carry the planets across. Outside the boats, the path runs straight on or turns by 90
/// degrees, and lily pads mark most corners.
/// </summary>
public static class FerryRoad
{
    private const string Cream = "fff3e2", Water = "183a5a";

    /// <summary>The rhythm of the harp in each bar of the last chorus, to which the planets dance.</summary>
    private const string HarpPattern = "x.xxxx.xxxxx";

    /// <summary>
    /// Lines after the first have a stricter tolerance: the song is slow, and players would otherwise have more time for a press
    /// than in faster songs.
    /// </summary>
    private static readonly Verse lake = new() { ToleranceBeats = 0.25 }, rowed = lake with { HitVolume = 80 };

    public static readonly WorldLevel Level = new("XM/main", "Ferry", FerrySong.Song)
    {
        HitSounds = ("Chuck", "Sidestick", "Shaker"), Pictures = FerryScene.Pictures, Scene = static stage => FerryScene.Play(stage, Level!),
        HeadingWeight = 2, HeightWeight = 3, AppearAnimation = ("Fade", 5), DisappearAnimation = ("Fade", 3),
        Verses =
        [
            new(new(Cream, Water, 118)),
            rowed with { BoatRide = new(5, 9), ForgivesMisses = true },
            lake with { Style = new(Cream, Water, 124) { Tint = "e8c86a" }, HasCheckpoint = true },
            rowed with { BoatRide = new(5, 6) { IsUpwards = true } },
            lake with { Style = new(Cream, Water, 116) { Tint = "2f7c8c" }, HasCheckpoint = true, HitVolume = 90 },
            rowed with { BoatRide = new(5, 9) },
            lake with { Style = new(Cream, Water, 130) { Tint = "e8c86a" }, HasCheckpoint = true, ExtraSteps = HarpPattern },
            rowed with { BoatRide = new(3, 7) { EndsSong = true } },
        ],
    };
}
