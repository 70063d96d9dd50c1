/*
 * Builds the table of world 7's levels, pairing each song with its sounds, pictures, verse colours
 * and the method that animates its scene. Scene takes a method group, so no picture is staged
 * while the table is built; the Play method runs when the delegate is invoked with a Stage.
 * Skylights.Play and WashingDay.Play repeat the ids "7/sub2" and "7/sub3" as literals in
 * stage.Add, so a renamed level must be changed there too.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 7: roofs under a big moon. A black cat goes ahead, and knocks on tiles that need several presses.</summary>
public static class RooftopLevels
{
    /// <summary>Pattern with one additional step near the beginning of a bar, long before the knocks.</summary>
    private const string SkipPattern = ".x......";
    /// <summary>
    /// Six hex digits without a leading #, so Lamp is red 255, green 200, blue 87. As constants
    /// they are ready before All is initialised; static readonly fields would have to stay above
    /// it, or the tints would be null.
    /// </summary>
    internal const string Amber = "a87038", Lamp = "ffc857", Moonlight = "ffe6a8", Brick = "ff9c78";

    /// <summary>
    /// In a verse, the inner braces set the colours, such as Tint, and the outer ones the rules of
    /// play. Scenes time themselves by their own beats, not by this list: WashingDay starts its
    /// second verse at 16 and ends at 64, which fits four verses of 16. Skylights indexes the first
    /// six multitap steps, so a song with fewer would throw.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("7/sub1", "Chimneys", RooftopSongs.Chimneys)
        {
            HitSounds = ("Sidestick", "Chuck", "ShakerLoud"), Scene = Lodgers.Play, CameraOffsetY = 0.8, Pictures = PaperCat.Poses,
            Verses =
            [
                new(new("ffeccc", "2c4a60", 118)) { ForgivesMisses = true },
                new(new("ffe4b8", "30506a", 122) { Tint = Lamp }),
                new(new("fff0dc", "284258", 120) { Tint = Moonlight }),
                new(new("fff2d0", "3a5a70", 126) { Tint = Lamp }),
            ],
        },
        new("7/sub2", "Paws", RooftopSongs.Paws)
        {
            HitSounds = ("Sidestick", "Stick", "ShakerLoud"), Pictures = PaperCat.Poses, Scene = Skylights.Play, IsIndoors = true,
            CameraOffsetY = 0.8,
            Verses =
            [
                new(new("ffeed8", "6a3228", 118)) { ForgivesMisses = true },
                new(new("ffe4c4", "74382a", 122) { Tint = Brick }),
                new(new("fff4e0", "7e4030", 126) { Tint = Lamp }),
            ],
        },
        new("7/sub3", "Washing Line", RooftopSongs.WashingLine)
        {
            HitSounds = ("Sidestick", "Chuck", "ShakerLoud"), Pictures = PaperCat.Poses,
            IsIndoors = true, Scene = WashingDay.Play, CameraOffsetY = 0.8,
            Verses =
            [
                new(new("f4f0dc", "1e4a48", 118)) { ForgivesMisses = true },
                new(new("f0f4d8", "22524e", 122) { Tint = Moonlight }),
                new(new("fff0e0", "1a3e44", 120) { Tint = Brick }),
                new(new("fff8e0", "2a5c54", 126) { Tint = Lamp }),
            ],
        },
        new("7/main", "Nine Lives", RooftopSongs.NineLives)
        {
            HitSounds = ("Sidestick", "SnareHouse", "ShakerLoud"), Pictures = NineLivesSky.Pictures, Scene = NineLivesSky.Play,
            CameraOffsetY = 0.8,
            Verses =
            [
                new(new("ffeccc", "26305c", 116)),
                new(new("ffe4b8", "2a3464", 122) { Tint = Lamp }),
                new(new("ffd8c0", "342f62", 124) { Tint = Brick }),
                new(new("ffe8b8", "3c3468", 128) { Tint = Lamp }) { HasCheckpoint = true, ExtraSteps = InBars(SkipPattern), ToleranceBeats = 0.19 },
                new(new("d8e0ff", "1a2248", 110) { Tint = Moonlight }) { HitVolume = 70 },
                new(new("ffe0c8", "2c2a58", 122) { Tint = Brick }) { HasCheckpoint = true, ToleranceBeats = 0.19 },
                new(new("ffe4b8", "40366a", 128) { Tint = Lamp }) { ExtraSteps = InBars(SkipPattern), ToleranceBeats = 0.19 },
                new(new("fff0cc", "4c3c6c", 130) { Tint = Lamp }) { HasCheckpoint = true, ExtraSteps = InBars(SkipPattern), ToleranceBeats = 0.19 },
                new(new("fff4d8", "5a4470", 134) { Tint = Moonlight }) { ExtraSteps = InBars(SkipPattern), ToleranceBeats = 0.19 },
            ],
        },
    ];
}
