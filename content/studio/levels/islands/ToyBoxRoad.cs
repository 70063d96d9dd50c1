/*
 * Builds the toy box level once, as static data: verses in song order, each with its own colours,
 * sounds or extra steps.
 */
namespace Tessaroon.Studio;

/// <summary>
/// A toy box should be tidied up, but first throws everything out. The path rises and falls like stacked blocks.
/// </summary>
public static class ToyBoxRoad
{
    /// <summary>
    /// In the sixth verse, Pace scales the 180 degrees that the planets turn per beat: one beat
    /// gives 120, while notes of three beats or more keep full speed. The 3.0 is needed, since 2 /
    /// 3 in integers is 0.
    /// </summary>
    public static readonly WorldLevel Level = new("MO/main", "Toy Box", ToyBoxSong.Song)
    {
        HitSounds = ("KickRupture", "Sidestick", "ShakerLoud"), HeightWeight = 1, CameraOffsetY = 1.65, AppearAnimation = ("Grow", 7),
        DisappearAnimation = ("Fade", 4),
        Verses =
        [
            new(new("fff3e2", "2a62c8", 118)), new(), new(), new(new("fff3e2", "2a62c8", 124) { Tint = "ffc93c" }) { HasCheckpoint = true },
            new(new("e6ecff", "1f3f94", 118) { Tint = "b9a4ff" }) { HitVolume = 70 },
            new(new("e9f6ff", "2355b4", 122) { Tint = "b6fff0" }) { HasCheckpoint = true, Pace = static beats => beats < 3 ? 2 / 3.0 : 1 },
            new(new("ffe9c4", "2a62c8", 122) { Tint = "ff8a3c" }) { HitSounds = ("SnareHouse", "SnareHouse", "Stick") },
            new(new("fff3e2", "2a62c8", 128) { Tint = "ff5c7c" }) { HasCheckpoint = true, ExtraSteps = Verse.InBars(".......x") },
            new() { ExtraSteps = Verse.InBars("...x...x") }, new(new("fff3e2", "2a62c8", 122) { Tint = "ffffff" }),
        ],
    };
}
