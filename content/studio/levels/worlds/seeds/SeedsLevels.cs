/*
 * Holds the data of world 11 as one table, which the static initializer fills once. Each entry
 * ties a key, a title and a song to the method that draws its scene, and to its verses in playing
 * order. A verse comes from a constructor or from Roll, which the static using brings in, and
 * "with" then changes settings on a copy. The scenes repeat facts from this table, so the two must
 * change together: PaperCranes hands 2, 5, 5, 5, 5 to RingOrder.FindLandings, Updraft 2, 3, 4, 2,
 * 4, matching the Roll counts here, with 2 for a verse without Roll.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 11: seeds on the wind, and up to five planets. See <see cref="FarWindLands"/> for the finale.</summary>
public static class SeedsLevels
{
    /// <summary>
    /// Six hex digits without a leading "#", like the colours written out in the table. Gold tints
    /// verses of three levels and Mint two verses of the first, so a change to either shows in
    /// several places; Cream serves a single verse.
    /// </summary>
    private const string Cream = "fff4d8", Gold = "ffc857", Mint = "9fe0b8";
    /// <summary>A step on every beat.</summary>
    private const string BeatPattern = "x.";

    /// <summary>Patterns of additional steps: the given one in three bars, and a step on each beat in the fourth.</summary>
    private static string WalkPattern(string bar) => InBars(bar, last: "x.x.x.x.");

    /// <summary>
    /// Tolerance in beats for hard verses of the finale. It is stricter than in the others, but leaves some room, because large
    /// rings are hard to read.
    /// </summary>
    private const double ExactTolerance = 0.205;

    /// <summary>The player's drums in three of the lands.</summary>
    private static readonly (string, string, string) kiln = ("Hammer", "Sidestick", "Stick"), snow = ("IceTile", "Stick", "Shaker"),
        street = ("Chuck", "SnareHouse", "HatHouse");

    /// <summary>
    /// Must stay below kiln, snow and street: static fields are initialized in textual order, so
    /// above them the table would copy tuples of nulls. In the step patterns a character lasts half
    /// a beat, so "x.x.x.xx" steps on beats 0, 1, 2, 3 and 3.5 of a bar. The verses of the main
    /// level go in pairs, one pair to a land: from the second pair on, the first verse has the
    /// checkpoint. The null in Roll(4, null, 0.5) only fills the palette's place, so that 0.5
    /// arrives as the third argument.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("11/sub1", "Dandelion", SeedsSongs.Dandelion)
        {
            // The three sounds are told apart by position alone, so swapping two still compiles.
            // Scene takes the method itself without calling it; nothing is drawn while the table
            // is built. In the three sub-levels, ForgivesMisses is set just on the second verse,
            // the first one with a larger ring.
            HitSounds = ("Chuck", "Sidestick", "Shaker"), Scene = DandelionClock.Play, IsIndoors = true,
            Verses =
            [
                new(new(Cream, "123432", 112)),
                Roll(4, new("fff0c0", "184038", 120) { Tint = Mint }) with { ForgivesMisses = true, ExtraSteps = BeatPattern },
                Roll(4, new("f4f8d8", "1a4a44", 122) { Tint = Gold }) with { ExtraSteps = BeatPattern },
                Roll(4, new("fffbe8", "22584c", 126) { Tint = Mint }) with { ExtraSteps = BeatPattern },
            ],
        },
        new("11/sub2", "Updraft", SeedsSongs.Updraft)
        {
            HitSounds = ("Chuck", "Sidestick", "Shaker"), Scene = Updraft.Play, AppearAnimation = ("Rise", 6), DisappearAnimation = ("Fade", 4),
            Verses =
            [
                new(new("e8ecff", "26305c", 116)) { HeadingDeg = 30 },
                Roll(3, new("f4ecff", "30346c", 120) { Tint = "a0b4ff" }) with { ForgivesMisses = true, HeadingDeg = 30, ExtraSteps = BeatPattern },
                Roll(4, new("fff0f4", "3c3a7c", 126) { Tint = "c8a0ff" }) with { HeadingDeg = 30, ExtraSteps = BeatPattern },
                new(new("d8e0f4", "2c4474", 112) { Tint = "9fd0ff" }) { HeadingDeg = 20, ExtraSteps = BeatPattern, HitVolume = 70 },
                Roll(4, new("ffffff", "4a4488", 128) { Tint = "ffc8e0" }) with { HeadingDeg = 40, ExtraSteps = BeatPattern },
            ],
        },
        new("11/sub3", "Birds of Passage", SeedsSongs.BirdsOfPassage)
        {
            HitSounds = ("Chuck", "Sidestick", "ShakerLoud"), Scene = PaperCranes.Play,
            Verses =
            [
                new(new("ffe4d0", "3a1c34", 114)),
                Roll(5, new("ffecc8", "48223a", 122) { Tint = Gold }) with { ForgivesMisses = true, ExtraSteps = BeatPattern },
                Roll(5, new("ffe0d8", "54283c", 122) { Tint = "ff9c8c" }) with { ExtraSteps = BeatPattern },
                Roll(5, new("fff0d0", "642f3c", 126) { Tint = Gold }) with { ExtraSteps = BeatPattern },
                Roll(5, new("fff8e8", "743a3c", 130) { Tint = "ffd8a0" }) with { ExtraSteps = WalkPattern("x.x.x.xx") },
            ],
        },
        new("11/main", "Far Wind", SeedsSongs.FarWind)
        {
            HitSounds = ("Chuck", "Sidestick", "ShakerLoud"), Scene = FarWindLands.Play,
            Verses =
            [
                new(new("f0f0cf", "163a22", 112)) { ExtraSteps = BeatPattern },
                new() { ExtraSteps = WalkPattern("x.x.x.xx") },
                Roll(3, new("f6ecd8", "1a1a48", 120) { Tint = "8f8cf0" }) with { HasCheckpoint = true, ExtraSteps = WalkPattern("x.x.x.xx") },
                Roll(3) with { ExtraSteps = WalkPattern("x.xxx.xx"), ToleranceBeats = ExactTolerance },
                Roll(3, new("e3f4ea", "083e54", 116) { Tint = "6fe0d0" }) with { HasCheckpoint = true, ExtraSteps = WalkPattern("x.xxx.x.") },
                Roll(3) with { ExtraSteps = WalkPattern("x.xxx.xx"), ToleranceBeats = ExactTolerance },
                Roll(4, new("ffe7c4", "34140f", 124) { Tint = "f0702a" }) with { HasCheckpoint = true, ExtraSteps = WalkPattern("x.xxx.xx"),
                    HitSounds = kiln },
                Roll(4) with { ExtraSteps = WalkPattern("xxx.xxxx"), HitSounds = kiln, ToleranceBeats = ExactTolerance },
                new(new("1c3b66", "c4d8ea", 112) { Tint = "ffffff" }) { HasCheckpoint = true, ExtraSteps = BeatPattern, HitVolume = 70,
                    HitSounds = snow },
                new() { ExtraSteps = BeatPattern, HitVolume = 80, HitSounds = snow },
                // Four planets at twice the pace: quick steps run straight on, and whole beats make the corners of the houses.
                Roll(4, new("ffc8f4", "0e0822", 122) { Tint = "ff4fd0" }, 0.5) with { HasCheckpoint = true, HitSounds = street },
                Roll(4, null, 0.5) with { HitSounds = street, ToleranceBeats = ExactTolerance },
                Roll(5, new("fff8e0", "1f4a3a", 128) { Tint = Gold }) with { HasCheckpoint = true, ExtraSteps = WalkPattern("x.xxxxxx"),
                    ToleranceBeats = ExactTolerance },
                Roll(5, new("fffbe8", "2c5c40", 130) { Tint = Gold }) with { ExtraSteps = WalkPattern("xxxxxx.x"), ToleranceBeats = ExactTolerance },
            ],
        },
    ];
}
