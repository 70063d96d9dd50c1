/*
 * Describes a level purely as data: a song, its hit sounds and animations, and one verse per line,
 * with no pictures or scene callback of its own.
 */
namespace Tessaroon.Studio;

/// <summary>A marching band accompanies the planets in step, and finally crosses the path.</summary>
public static class FanfareRoad
{
    private const string Ink = "33205c", Wine = "4a1a4e", Night = "2a2468";

    /// <summary>
    /// Verses are matched to song lines by position. Counted from zero, checkpoints lie at 3, 5 and
    /// 8, and the plain gait at 4, 8 and 9.
    /// </summary>
    public static readonly WorldLevel Level = new("XF/main", "Fanfare", FanfareSong.Song)
    {
        HitSounds = ("KickRupture", "SnareHouse", "Chuck"), HeadingWeight = 2, AppearAnimation = ("Rise", 7), DisappearAnimation = ("Fade", 6),
        Verses =
        [
            new(new(Ink, "ffd45e", 116)), new(new(Ink, "ffd45e", 122)), new(), new(new(Wine, "ffca52", 122)) { HasCheckpoint = true },
            new(new(Ink, "ffd45e", 126)) { Pace = Gait.Plain }, new(new(Night, "ffdf8e", 116)) { HasCheckpoint = true, HitVolume = 85 },
            new() { HitVolume = 85 },
            new(new(Wine, "ffc24a", 126)), new(new(Ink, "ffd45e", 130)) { Pace = Gait.Plain, HasCheckpoint = true }, new() { Pace = Gait.Plain },
        ],
    };
}
