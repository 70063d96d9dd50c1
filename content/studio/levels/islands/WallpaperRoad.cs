/*
 * Builds the wallpaper level as static data, a list of verses in song order that switches between
 * the level's own hit sounds and a second set.
 */
namespace Tessaroon.Studio;

/// <summary>A wallpaper whose figures wake up and watch the planets when they turn back.</summary>
public static class WallpaperRoad
{
    private const string Dark = "123f38", Wine = "5c1c34", Pale = "f4fff6";
    /// <summary>
    /// Must stay above Level: static fields are initialised in textual order, so a Level built
    /// first would read three null names from here.
    /// </summary>
    private static readonly (string, string, string) Loud = ("KickRupture", "SnareHouse", "Chuck");

    public static readonly WorldLevel Level = new("PA/main", "Wallpaper", WallpaperSong.Song)
    {
        HitSounds = ("Stick", "Sidestick", "ShakerLoud"), HeadingWeight = 1,
        Verses =
        [
            new(new(Dark, "a8dcc2", 116)), new(), new(new(Dark, "a8dcc2", 122)) { HitSounds = Loud },
            new(new(Wine, "a8dcc2", 120)), new(new(Wine, "a8dcc2", 126)) { HitSounds = Loud },
            new(new(Pale, "0c2c28", 112)) { HasCheckpoint = true, HitVolume = 70 }, new(new(Pale, "0c2c28", 124)),
            new(new(Dark, "a8dcc2", 130)) { HasCheckpoint = true, HitSounds = Loud },
            new(new(Wine, "ffe9d0", 130)) { HasCheckpoint = true, HitSounds = Loud }, new(new(Wine, "ffe9d0", 136)) { HitSounds = Loud },
        ],
    };
}
