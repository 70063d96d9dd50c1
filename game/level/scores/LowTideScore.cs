namespace Tessaroon;

/// <summary>T2: someone can't sleep. The song gets tired towards its end, and slows down.</summary>
public static class LowTideScore
{
    /// <summary>The holes in the music-box strips of the harder variant. Each is a midspin and an audible note.</summary>
    public static readonly (double Beat, int Tile)[] Holes =
    [
        (41, 84), (44, 90), (47.5, 96), (50.5, 102), (53.25, 108), (56.25, 114), (58.5, 119), (60, 123), (61.5, 127), (63, 131),
        (65, 136), (65.5, 138), (68, 144), (68.5, 146), (70.5, 151), (71.25, 154), (71.5, 156), (73.5, 161), (74.25, 164),
        (74.5, 166), (77, 172), (77.25, 174), (77.5, 176),
    ];

    private static readonly TempoMap tempo = new((0, 114), (193, 111), (201, 105), (209, 96), (217, 84), (225, 69));

    public static readonly LevelScore Normal = new()
    {
        Tempo = tempo,
        Sections = LevelScore.AdjacentSections(57, 148, 189, 244, 324, 358, 382),
        Tiles =
        [
            new(1) { Beat = 0 }, new(57) { Beat = 32 }, new(148) { Beat = 84 }, new(189) { Beat = 116 }, new(244) { Beat = 148 },
            new(324) { Beat = 178 }, new(358) { Beat = 193 }, new(382) { Beat = 225 },
        ],
    };

    public static readonly LevelScore Extra = new()
    {
        Tempo = tempo,
        Sections = LevelScore.AdjacentSections(73, 180, 225, 282, 378, 412, 436),
        Tiles =
        [
            new(1) { Beat = 0 }, new(73) { Beat = 32 }, new(180) { Beat = 84 }, new(225) { Beat = 116 }, new(282) { Beat = 148 },
            new(378) { Beat = 178 }, new(412) { Beat = 193 }, new(436) { Beat = 225 },
            .. Holes.Select(static hole => new ExpectedTile(hole.Tile) { Beat = hole.Beat, IsMidspin = true }),
        ],
    };
}
