/*
 * Lists which tile must lie on which beat, for two variants of a level that share one tempo map.
 * LevelScore.FindMismatches compares a finished path with either list. From beat 96 on, both
 * variants end their sections on the same beats, and only the tile numbers differ.
 */
namespace Tessaroon;

/// <summary>T4: noon in the middle of the night. The studio's song <c>Noon</c> shows what is played on which beat.</summary>
public static class NoonScore
{
    /// <summary>
    /// Must stay above Normal and Extra, because static fields are initialised in textual order and
    /// both would otherwise get null. Beats 96 to 104, for example, take 8 * 60 / 75 = 6.4 seconds.
    /// </summary>
    private static readonly TempoMap tempo = new((0, 150), (96, 75), (104, 150), (120, 75), (122, 150), (238, 112.5), (250, 56.25),
        (252, 112.5), (255, 225), (313, 112.5), (317, 225), (381, 112.5));

    /// <summary>
    /// The sections become 0 to 47, 47 to 172 and so on, so a change to an inner bound moves two
    /// sections.
    /// </summary>
    public static readonly LevelScore Normal = new()
    {
        Tempo = tempo,
        Sections = LevelScore.AdjacentSections(47, 172, 239, 359, 423, 501, 572, 600),
        Tiles =
        [
            new(1) { Beat = 0 }, new(40) { Beat = 24 }, new(47) { Beat = 28, IsMidspin = false }, new(48) { Beat = 29 },
            new(172) { Beat = 96, IsMidspin = false }, new(239) { Beat = 122, IsMidspin = false },
            new(335) { Beat = 170, IsMidspin = false }, new(359) { Beat = 190, IsMidspin = false },
            new(423) { Beat = 238, IsMidspin = false }, new(442) { Beat = 257 }, new(458) { Beat = 273 }, new(474) { Beat = 289 },
            new(501) { Beat = 313, IsMidspin = false }, new(505) { Beat = 317 }, new(572) { Beat = 381, IsMidspin = false },
            new(600) { Beat = 397 },
        ],
    };

    /// <summary>
    /// The first section ends on beat 32 here, four beats later than in Normal.
    /// </summary>
    public static readonly LevelScore Extra = new()
    {
        Tempo = tempo,
        Sections = LevelScore.AdjacentSections(53, 192, 259, 414, 479, 563, 645, 673),
        Tiles =
        [
            new(1) { Beat = 0 }, new(40) { Beat = 24 }, new(47) { Beat = 28 }, new(53) { Beat = 32, IsMidspin = false },
            new(192) { Beat = 96, IsMidspin = false }, new(259) { Beat = 122, IsMidspin = false },
            new(379) { Beat = 170 }, new(414) { Beat = 190, IsMidspin = false }, new(479) { Beat = 238, IsMidspin = false },
            new(498) { Beat = 257 }, new(563) { Beat = 313, IsMidspin = false }, new(645) { Beat = 381, IsMidspin = false },
            new(673) { Beat = 397 },
        ],
    };
}
