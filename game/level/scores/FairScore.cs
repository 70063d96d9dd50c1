/*
 * Holds the timing of one level in two versions, Normal and Extra, each a LevelScore of tempo
 * changes, tile sections and expected tiles. Rock times are kept in clock seconds; two methods
 * convert them to song beats, and RockTiles lays these on every second tile. Static fields are
 * initialised from top to bottom, so the time tables and tempo lists must stay above Normal and
 * Extra, which read them during initialisation and would otherwise find null.
 */
namespace Tessaroon;

/// <summary>T3: a fair with twenty stalls. The studio's song <c>Fair</c> shows what is played on which beat.</summary>
public static class FairScore
{
    /// <summary>
    /// Clock and song meet at 185.039 s = beat 505, and 0.375 s per beat is the 160 BPM that
    /// openingTempo sets there, so the two must change together. The first rock, at 186.539 s,
    /// comes 1.5 s later: 505 + 4 = beat 509.
    /// </summary>
    private const double DefendStartClockSeconds = 185.039, DefendStartBeat = 505, SecondsPerBeat = 0.375;
    /// <summary>
    /// 19/6 beats per second is 190 BPM, which endingTempo sets from beat 962 to 994. Written as 19
    /// / 6, integer division would make it 3.
    /// </summary>
    private const double Defend2StartBeat = 970, Defend2BeatsPerSecond = 19.0 / 6;

    /// <summary>When each rock that flies at the castle must be hit, in seconds of the castle's own clock.</summary>
    public static readonly double[] DefendRockTimes =
    [
        186.539, 186.914, 187.289, 187.664, 188.414, 189.539, 189.914, 190.476, 191.039, 192.164, 192.539, 193.101, 193.664, 194.039,
        194.601, 195.164, 195.726, 196.289, 196.664, 197.039, 197.601, 197.789, 198.539, 199.101, 199.289, 199.664, 200.039, 200.601,
        200.789, 201.539, 202.101, 202.289, 202.476, 202.664, 203.039, 203.289, 203.539, 203.789, 204.164, 204.539, 204.789, 205.039,
        205.289, 205.664, 206.039, 206.601, 206.789, 207.164, 207.539, 208.289,
    ];

    /// <summary>
    /// With 74 rocks instead of 50, RockTiles fills tiles 484 to 630 here, but 370 to 468 in
    /// Normal. An added time moves all later rocks by two tiles. The last rock falls on beat 568,
    /// just before the tempo change at 569, after which the conversion would no longer hold.
    /// </summary>
    public static readonly double[] DefendRockTimesOfExtra =
    [
        186.539, 186.914, 187.289, 187.664, 188.414, 189.539, 189.914, 190.476, 191.039, 191.601, 192.164, 192.539, 192.726, 193.101,
        193.664, 194.039, 194.601, 195.164, 195.539, 195.726, 196.289, 196.664, 197.039, 197.601, 197.695, 197.789, 198.164, 198.351,
        198.539, 198.914, 199.101, 199.289, 199.476, 199.664, 199.851, 200.039, 200.414, 200.601, 200.695, 200.789, 200.976, 201.07,
        201.164, 201.351, 201.539, 201.914, 202.101, 202.289, 202.476, 202.664, 202.851, 203.039, 203.289, 203.539, 203.789, 204.039,
        204.289, 204.414, 204.539, 204.789, 205.039, 205.289, 205.476, 205.851, 206.039, 206.414, 206.601, 206.789, 206.976, 207.351,
        207.539, 207.914, 208.289, 208.664,
    ];

    public static readonly double[] Defend2RockTimes =
        [328.837, 329.074, 329.311, 329.548, 329.785, 330.021, 330.258, 330.495, 330.732];
    /// <summary>
    /// Counted from a different clock reading than the table above: 329.116 here and 328.837 there
    /// are both beat 971.
    /// </summary>
    public static readonly double[] Defend2RockTimesOfExtra =
    [
        329.116, 329.274, 329.353, 329.59, 329.748, 329.827, 330.064, 330.222, 330.3, 330.537, 330.695, 330.774, 331.011,
    ];

    /// <summary>
    /// Pairs of beat and BPM in ascending order of beats.
    /// </summary>
    private static readonly (double, double)[] openingTempo =
        [(0, 170), (41, 140), (117, 155), (213, 170), (341, 185), (505, 160), (569, 200), (721, 215)];
    /// <summary>
    /// Separate from the opening, so that Extra can put its own changes between the two and keep
    /// the beats ascending.
    /// </summary>
    private static readonly (double, double)[] endingTempo = [(898, 170), (930, 180), (962, 190), (994, 200)];

    /// <summary>The times of the rocks, converted to beats of the song.</summary>
    public static double[] DefendRockBeats(bool isExtra) => Array.ConvertAll(isExtra ? DefendRockTimesOfExtra : DefendRockTimes,
        static time => DefendStartBeat + (time - DefendStartClockSeconds) / SecondsPerBeat);

    /// <summary>
    /// Beat 970 lies at 328.8 s in Extra and 328.521 s in Normal. Extra's last rock: 331.011 -
    /// 328.8 = 2.211 s, times 19/6 is about 7, so beat 977. Times are rounded to milliseconds, so
    /// results miss the exact beat by a trace.
    /// </summary>
    public static double[] Defend2RockBeats(bool isExtra) => Array.ConvertAll(isExtra ? Defend2RockTimesOfExtra : Defend2RockTimes,
        time => Defend2StartBeat + (time - (isExtra ? 328.8 : 328.521)) * Defend2BeatsPerSecond);

    /// <summary>
    /// The first nineteen sections each start one tile after a checkpoint tile: checkpoint 36,
    /// section 37 to 57. Renumbering tiles therefore means changing both lists and the first tiles
    /// given to RockTiles. The free roam starts on beat 175 and lasts 30 beats, which is why the
    /// next tile is expected on 205.
    /// </summary>
    public static readonly LevelScore Normal = new()
    {
        Tempo = new([.. openingTempo, .. endingTempo]),
        Sections =
        [
            (37, 57), (58, 81), (82, 104), (113, 138), (139, 165), (178, 217), (218, 239), (240, 263), (275, 311), (312, 340),
            (341, 368), (369, 470), (471, 507), (508, 546), (547, 570), (588, 613), (614, 652), (653, 693), (743, 787), (794, 868),
        ],
        Tiles =
        [
            new(1) { Beat = 0 }, new(167) { Beat = 175, FreeRoamBeats = 30, MinFreeRoamSize = (4, 3) }, new(168) { Beat = 205 },
            .. CheckpointTiles((36, 41), (57, 64), (81, 90), (112, 124), (138, 147), (177, 218), (217, 256), (239, 300), (274, 352),
                (311, 400), (340, 448), (368, 489), (470, 576), (507, 624), (546, 672), (587, 732), (613, 793), (652, 850),
                (742, 962)),
            new(89) { Beat = 100, ToleranceBeats = 3 }, new(101) { Beat = 110, ToleranceBeats = 2 }, new(162) { BeforeBeat = 167 },
            .. RockTiles(370, DefendRockBeats(false)), .. RockTiles(754, Defend2RockBeats(false)),
            new(593) { Beat = 750, HoldBeats = 4 }, new(599) { Beat = 759, HoldBeats = 6 }, new(605) { Beat = 770, HoldBeats = 5 },
            new(611) { Beat = 780, HoldBeats = 5 },
            new(812) { Beat = 1010 }, new(818) { Beat = 1014 }, new(824) { Beat = 1018 }, new(830) { Beat = 1022 },
            new(868) { Beat = 1051, ToleranceBeats = 4 },
        ],
    };

    /// <summary>
    /// Checkpoints keep the beats they have in Normal, and only their tile numbers differ. The
    /// tempo drops to half, 107.5, for the single beat 787 and is back at 215 on 788.
    /// </summary>
    public static readonly LevelScore Extra = new()
    {
        Tempo = new([.. openingTempo, (787, 107.5), (788, 215), .. endingTempo]),
        Sections =
        [
            (37, 59), (60, 95), (96, 122), (131, 157), (158, 212), (225, 282), (283, 310), (311, 335), (346, 404), (405, 451),
            (452, 482), (483, 632), (633, 679), (680, 718), (719, 743), (760, 784), (785, 832), (833, 878), (936, 998), (880, 1093),
        ],
        Tiles =
        [
            new(1) { Beat = 0 }, new(214) { Beat = 175, FreeRoamBeats = 30, MinFreeRoamSize = (4, 3) }, new(215) { Beat = 205 },
            .. CheckpointTiles((36, 41), (59, 64), (95, 90), (130, 124), (157, 147), (224, 218), (282, 256), (310, 300), (345, 352),
                (404, 400), (451, 448), (482, 489), (632, 576), (679, 624), (718, 672), (759, 732), (784, 793), (832, 850),
                (935, 962)),
            new(99) { BeforeBeat = 102 }, new(105) { BeforeBeat = 105 }, new(117) { BeforeBeat = 112 }, new(120) { BeforeBeat = 113 },
            new(209) { BeforeBeat = 167 },
            .. RockTiles(484, DefendRockBeats(true)), .. RockTiles(951, Defend2RockBeats(true)),
            new(765) { Beat = 750, HoldBeats = 6 }, new(771) { Beat = 761, HoldBeats = 4 }, new(777) { Beat = 770, HoldBeats = 2 },
            new(783) { Beat = 777, HoldBeats = 10 },
            new(1023) { Beat = 1012 }, new(1029) { Beat = 1016 }, new(1035) { Beat = 1020 }, new(1041) { Beat = 1024 },
            new(1093) { Beat = 1051, ToleranceBeats = 4 },
        ],
    };

    /// <summary>
    /// The tiles on which runs from a stall's checkpoint start. Each must come before the stall's scenery appears.
    /// </summary>
    private static IEnumerable<ExpectedTile> CheckpointTiles(params (int Tile, double Beat)[] stalls) =>
        stalls.Select(static stall => new ExpectedTile(stall.Tile) { BeforeBeat = stall.Beat, IsMidspin = false });

    /// <summary>Each rock is a midspin: one press hits it, and the planets return to the middle at once.</summary>
    private static IEnumerable<ExpectedTile> RockTiles(int firstTile, double[] beats) =>
        beats.Select((beat, i) => new ExpectedTile(firstTile + 2 * i) { Beat = beat, IsMidspin = true });
}
