/*
 * Builds the fixed table of the four levels of world 3, three short ones and then the main one.
 * Each entry ties an id and a song to its hit sounds, to a scene method and to a list of verses,
 * which carry colours, pace, tolerance and extra steps. The scene methods are stored as delegates,
 * so building the table draws nothing; a scene runs only when it is called with a stage.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 3: a workshop at night, and rhythms that swing in thirds of a beat.</summary>
public static class KilnLevels
{
    /// <summary>
    /// The divisor must stay 3.0, as 1 / 3 in whole numbers would give 0. With this as the length
    /// of one pattern character, twelve characters fill a bar of 4 beats.
    /// </summary>
    private const double ThirdOfBeat = 1 / 3.0;

    /// <summary>
    /// The scenes of the first three levels pass the same id to stage.Add and hold beat numbers of
    /// their own, so an id or a song's length can't be changed here alone.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("3/sub1", "Bellows", KilnSongs.Bellows)
        {
            // SleepyFire changes its picture at beats 16, 32 and 48, which splits the song into
            // four parts, as many as there are verses below. Its quiet part, from 32 on, goes with
            // the third, darker one.
            HitSounds = ("Chuck", "Sidestick", "Shaker"), IsIndoors = true, Scene = SleepyFire.Play, HeadingWeight = 2,
            Verses =
            [
                new(new("ffe7c4", "2c1210", 112)) { ForgivesMisses = true },
                new(new("ffdcae", "38160f", 120) { Tint = "ffb06f" }),
                new(new("f0cfc0", "220e14", 108) { Tint = "e07c6f" }),
                new(new("fff0cc", "451a0e", 122) { Tint = "ffc04a" }),
            ],
        },
        new("3/sub2", "Anvil", KilnSongs.Anvil)
        {
            HitSounds = ("Hammer", "SnareAcoustic2", "Stick"), IsIndoors = true, Scene = Smithy.Play, HeadingWeight = 1,
            AppearAnimation = ("Drop", 6), DisappearAnimation = ("Fade", 4),
            Verses =
            [
                new(new("f6e0d0", "1c1214", 118)) { ForgivesMisses = true, Pace = Gait.Swing, ToleranceBeats = 0.3 },
                new(new("ffe2c0", "281618", 124) { Tint = "ffb48c" }) { Pace = Gait.Swing, ToleranceBeats = 0.3 },
                new(new("ffd49c", "34181a", 126) { Tint = "ffa05c" }) { Pace = Gait.Swing, ToleranceBeats = 0.3 },
                new(new("fff4dc", "40201a", 130) { Tint = "ffd08c" }) { Pace = Gait.Swing, ToleranceBeats = 0.3 },
            ],
        },
        new("3/sub3", "Three Sparks", KilnSongs.ThreeSparks)
        {
            HitSounds = ("Chuck", "Sidestick", "SnareAcoustic2"), IsIndoors = true, Scene = ThreeEmbers.Play, AppearAnimation = ("Grow", 6),
            DisappearAnimation = ("Shrink", 4),
            Verses =
            [
                new(new("ffe0c8", "4a160c", 114)) { ForgivesMisses = true },
                new(new("ffecc8", "581c0c", 120) { Tint = "ffb04a" }),
                new(new("f0c8b0", "38100c", 110) { Tint = "f0702a" }),
                new(new("fff6dc", "6a260c", 124) { Tint = "ffd06f" }),
            ],
        },
        new("3/main", "Night Shift", KilnSongs.NightShift)
        {
            HitSounds = ("Hammer", "SnareHouse", "ShakerLoud"), IsIndoors = true, Scene = FourHammers.Play,
            Verses =
            [
                new(new("f0d8b8", "260f10", 116)) { Pace = Gait.Swing, ToleranceBeats = 0.25 },
                new(new("ffe7c4", "2a1010", 122) { Tint = "f0702a" }) { Pace = Gait.Swing, ToleranceBeats = 0.25, ExtraSteps = InBars("........x..."),
                    ExtraStepBeats = ThirdOfBeat },
                new(new("ffdcb0", "2e1210", 122) { Tint = "ffa04a" }) { Pace = Gait.Swing, ToleranceBeats = 0.25, ExtraSteps = InBars("........x..x"),
                    ExtraStepBeats = ThirdOfBeat },
                new(new("ffe7c4", "341410", 130) { Tint = "ffc04a" })
                {
                    // The marks at places 8 and 11, counted from 0, fall 8/3 and 11/3 beats into
                    // the bar, so each comes a third of a beat before a whole beat.
                    HasCheckpoint = true, Pace = Gait.Swing, ToleranceBeats = 0.25, ExtraSteps = InBars("........x..x"), ExtraStepBeats = ThirdOfBeat,
                },
                new() { Pace = Gait.Swing, ToleranceBeats = 0.25, ExtraSteps = InBars("........x..x"), ExtraStepBeats = ThirdOfBeat },
                new(new("e0b8a0", "1a0a0c", 108) { Tint = "b8361a" }) { HasCheckpoint = true, HitVolume = 70 },
                new(new("ffe0b8", "28100e", 122) { Tint = "f0702a" })
                {
                    // This pattern is written out in full, without InBars: 48 thirds are 16 beats,
                    // or four bars. Its marks at 14, 17, 20 and 23 all lie in the second bar, the
                    // first at 14/3, about 4.67 beats. The extra steps keep to thirds though the
                    // pace is plain.
                    Pace = Gait.Plain, ToleranceBeats = 0.25, ExtraSteps = "..............x..x..x..x........................",
                    ExtraStepBeats = ThirdOfBeat,
                },
                new(new("fff0d0", "3a1610", 132) { Tint = "ffc04a" })
                {
                    // The mark at place 2 adds a step 2/3 of a beat into the bar to the two at 8
                    // and 11.
                    Pace = Gait.Swing, ToleranceBeats = 0.25, HasCheckpoint = true, ExtraSteps = InBars("..x.....x..x"), ExtraStepBeats = ThirdOfBeat,
                },
                new() { Pace = Gait.Swing, ToleranceBeats = 0.25, ExtraSteps = InBars(".....x..x..x"), ExtraStepBeats = ThirdOfBeat },
                new(new("fff8e4", "44190f", 134) { CameraTurnDeg = 3, Tint = "ffe08c" }) { Pace = Gait.Swing, ToleranceBeats = 0.25,
                    ExtraSteps = "..x..x..x..x", ExtraStepBeats = ThirdOfBeat },
            ],
        },
    ];
}
