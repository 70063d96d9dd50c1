/*
 * Describes the four levels of a world as data, for WorldLevels.All to take in. Verses with a path
 * get their shape from SwellPace or RunPace, which are handed over as functions and give a pace
 * for the length of a note; verses with a Field describe an open area as rows of text instead and
 * set no pace. In the three sub levels the two kinds alternate, beginning and ending with a path.
 * The scenery comes from other classes, and DeepWhale is created anew for each stage, so its state
 * belongs to that stage.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 8: the deep sea, where things glow. Open fields interrupt the path, and the planets swim in them.</summary>
public static class DeepLevels
{
    /// <summary>
    /// Hex colours for Tint. Each verse with a field names one of them, while many path verses go
    /// without.
    /// </summary>
    private const string Teal = "5ff0dc", Gold = "ffd27a", Violet = "a890ff", Rose = "ff8fb0";

    /// <summary>
    /// Notes of one beat and of half a beat bend the path by the same angle, in opposite directions, which makes waves. Longer
    /// notes, such as rests and open fields, keep the usual pace.
    /// </summary>
    private static double SwellPace(double beats) => beats <= 1 ? 4.0 / 3 : 1;

    /// <summary>Half beats bend the path only a little, so that many in a row make long, flat waves.</summary>
    private static double RunPace(double beats) => beats <= 0.5 ? 5.0 / 3 : 1;

    /// <summary>
    /// At pace 1 a beat is a straight line of 180 degrees. SwellPace therefore makes one beat 240
    /// degrees and half a beat 120, each 60 away from straight, but to opposite sides. Changing 4/3
    /// would make the two bends unequal.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("8/sub1", "Diving Bell", DeepSongs.DivingBell)
        {
            // The path verses of this level head for -30 degrees, which is downwards, so the road
            // sinks between the fields.
            HitSounds = ("Chuck", "Stick", "Shaker"), HeadingWeight = 1.4, TrackStyle = "NeonLight",
            IsIndoors = true, Scene = DivingBell.Play,
            Verses =
            [
                new(new("c8f4ec", "0b3a48", 118)) { Pace = SwellPace, HeadingDeg = -30 },
                new(new("e8fff4", "093040", 130) { Tint = Teal })
                {
                    // The rows of a field have equal length, with spaces as padding, so that the
                    // columns line up. One > stands in the first column and one in the last.
                    ForgivesMisses = true, Field = new(
                        " .*..... ",
                        ">......*>",
                        " ..*.... "),
                },
                new(new("c8f4ec", "072634", 120)) { ForgivesMisses = true, Pace = SwellPace, HeadingDeg = -30 },
                new(new("e8fff4", "051e2c", 130) { Tint = Teal })
                {
                    // The right-hand > is one row lower than the left one, so this field also
                    // leads down.
                    ForgivesMisses = true, Field = new(
                        " ....... ",
                        ">..*.... ",
                        " .....*.>"),
                },
                new(new("d8fff4", "041622", 122)) { Pace = SwellPace, HeadingDeg = -30 },
            ],
        },
        new("8/sub2", "Lantern Fish", DeepSongs.LanternFish)
        {
            HitSounds = ("Chuck", "Stick", "Shaker"), TrackStyle = "NeonLight",
            IsIndoors = true, Scene = LanternFish.Play,
            Verses =
            [
                new(new("ffeec4", "050f1a", 118)) { Pace = SwellPace },
                new(new("fff4d8", "071522", 130) { Tint = Gold })
                {
                    // The rows are joined only by the single cell in the fourth column, which
                    // makes a step up from the lower left to the upper right.
                    ForgivesMisses = true, Field = new(
                        "   ..*.>",
                        "   .    ",
                        ">.*.    "),
                },
                new(new("ffeec4", "06121e", 120)) { ForgivesMisses = true, Pace = SwellPace, ExtraSteps = InBars("xx.x.x") },
                new(new("fff4d8", "081826", 134) { Tint = Gold })
                {
                    // The third row has a gap in the middle, and the cells above it form a bridge:
                    // up at the fourth column, across the top row and down at the sixth.
                    ForgivesMisses = true, Field = new(
                        "  *...   ",
                        "   . .   ",
                        ">... ...>",
                        "  *   *  "),
                },
                new(new("fff4d0", "040c16", 128) { Tint = Gold }) { Pace = SwellPace, ExtraSteps = "xx.x.x" },
            ],
        },
        new("8/sub3", "Undertow", DeepSongs.Undertow)
        {
            HitSounds = ("Chuck", "Stick", "Shaker"), TrackStyle = "NeonLight",
            IsIndoors = true, Scene = Undertow.Play,
            Verses =
            [
                new(new("e4dcff", "14103a", 118)) { Pace = RunPace, ToleranceBeats = 0.25 },
                new(new("f4e8ff", "1a1446", 130) { Tint = Violet })
                {
                    ForgivesMisses = true, Field = new(
                        " ...*.. ",
                        ">..@...>",
                        " *..... "),
                },
                new(new("e4dcff", "181040", 122)) { Pace = RunPace, ToleranceBeats = 0.25 },
                new(new("ffe8f4", "22144a", 134) { Tint = Rose })
                {
                    // Starts in the second row and ends in the fourth, so the way leads down
                    // across the field.
                    ForgivesMisses = true, Field = new(
                        " ..@...* ",
                        ">.....@. ",
                        " .@*.... ",
                        " ....@..>"),
                },
                new(new("f4e4ff", "1c1248", 126) { Tint = Violet }) { Pace = RunPace, ToleranceBeats = 0.25 },
            ],
        },
        new("8/main", "Whale Song", DeepSongs.WhaleSong)
        {
            HitSounds = ("Chuck", "Sidestick", "Shaker"), TrackStyle = "NeonLight", CameraOffsetY = 1.3, HeightWeight = 0.2,
            Pictures = DeepWhale.Pictures, Scene = static stage => new DeepWhale(stage).Play(),
            Verses =
            [
                new(new("bfe8ff", "03101e", 116)) { Pace = SwellPace },
                new(new("c8f4ff", "041628", 122) { Tint = Teal }) { Pace = SwellPace, ExtraSteps = InBars("xx.x.x", 7) },
                new(new("e0fff8", "061e34", 134) { Tint = Teal })
                {
                    // Unlike the fields of the sub levels, those of this level do not set
                    // ForgivesMisses.
                    Field = new(
                        " ..*.... ",
                        ">.....*.>",
                        " .*..... "),
                },
                new(new("d8f8ff", "08284a", 130) { Tint = Teal })
                {
                    // RunPace turns half a beat into 150 degrees, only 30 away from straight, and
                    // leaves a full beat straight at 180.
                    Pace = RunPace, HasCheckpoint = true, ExtraSteps = InBars("xxxxxx", 7), ToleranceBeats = 0.16,
                },
                new(new("c8d8ff", "020a16", 134) { Tint = Violet })
                {
                    // The cells make a ring around a hole. From the fourth column one way goes up
                    // and along the top row, the other down through the bottom row and back up at
                    // the eighth column, where they meet before the last >.
                    Field = new(
                        "   ..*..>",
                        "   .   . ",
                        ">..@ ..* ",
                        "   ...   "),
                },
                new(new("c8dcff", "030e20", 112) { Tint = Violet }) { Pace = SwellPace, HasCheckpoint = true, HitVolume = 70 },
                new(new("e8ffff", "0a2e56", 136) { Tint = Teal })
                {
                    // The tolerance is a little smaller than in the earlier running verse, 0.15
                    // against 0.16, and the last verse keeps it.
                    Pace = RunPace, HasCheckpoint = true, ExtraSteps = InBars("xxxxxx", 7), ToleranceBeats = 0.15,
                },
                new(new("ffffff", "103a68", 138) { Tint = Gold }) { Pace = RunPace, ExtraSteps = "xxxxxx", ToleranceBeats = 0.15 },
            ],
        },
    ];
}
