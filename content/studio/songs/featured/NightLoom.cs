/*
 * Lays out a D minor song that mixes threes in a beat with halves. The shared opening moves one
 * pattern down from D to C to Bb, and most lines add a one-bar ending to it. ShortSong.Write plays
 * the entries of Song in order; the last two come from one full-band line, the second of them with
 * a denser tune.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>A pattern of triplets and eighths that repeats a step lower in each bar.</summary>
public static class NightLoom
{
    /// <summary>
    /// Three of these fill one beat, to within rounding. The space belongs to the value, so it also
    /// separates the notes in the interpolated texts.
    /// </summary>
    private const string S = ":.33333333 ";
    /// <summary>
    /// Three bars of 1 + 1 + .5 + .5 + 1 beats, 12 in all, leaving four for the ending.
    /// </summary>
    private const string TuneOpening =
        $"D5{S}E5{S}F5{S}A5 G5:.5 F5:.5 E5 C5{S}D5{S}E5{S}G5 F5:.5 E5:.5 D5 Bb4{S}C5{S}D5{S}F5 E5:.5 D5:.5 C5 ";

    /// <summary>
    /// Declared before Song, which reads it on initialization. The shaker step is 1 / 3.0 because 1
    /// / 3 would be integer division and give 0; three marks then make one beat, like the tune's
    /// threes.
    /// </summary>
    private static readonly Line everybody = new(TuneOpening + "C#5 A4:3", "Dm C/E Bb/D A/C#")
    {
        Leads = [Marimba.At(0.9), Harp.At(0.9)], Velocity = (1.1, 1.2), SecondVoice = Flute.At(0.8), Bass = "1---5-1-",
        Strums = [(Keys, "..x-..x-")], HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..x...x."), (Drums.Hat, "o.X.o.X.")],
        Shaker = "X,o", ShakerStepBeats = 1 / 3.0,
        Answer = (MusicBox, 14, $"A5{S}E5{S}C#5{S}A4"),
    };

    /// <summary>
    /// In the first line, Bass on the left is the line's pattern, while Bass.At(1.2) is the
    /// instrument from Band. The last tune has three bars and a D5 of 8, so its chords end after 12
    /// beats.
    /// </summary>
    public static readonly ShortSong Song = new(118, "Dm",
        new(TuneOpening + "C#5 A4:3", "Dm C/E Bb/D A/C#")
        {
            Leads = [Marimba.At(0.8), Harp.At(0.3)], Strums = [(Keys.At(0.8), "x-------")],
            Pad = Pad.At(0.6), Bass = "1---5-1-", BassPlayer = Bass.At(1.2),
            Beat = [(Drums.Rim, "x...o...")],
        },
        new(TuneOpening + "D5 D5:3", "Dm C/E Bb/D:2 C:2 Dm")
        {
            Leads = [Marimba, Harp.At(0.6)], SecondVoice = Flute.At(0.7), Pad = Pad.At(0.8), Bass = "1---5-1-",
            Strums = [(Keys, "..x-..x-")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..o...x."), (Drums.Hat, ",.X.o.x.")],
            Answer = (MusicBox, 14, $"D6{S}A5{S}F5{S}D5"),
        },
        new($"A5{S}G5{S}F5{S}A5{S}G5{S}F5{S}C6 A5 G5{S}F5{S}E5{S}G5{S}F5{S}E5{S}C6 G5 "
            + $"A5{S}G5{S}F5{S}A5{S}G5{S}F5{S}D6 Bb5 A5 E5:3", "F C/E Bb/D A/C#")
        {
            Leads = [Harp.At(1.1), Marimba], Velocity = (0.9, 1.2), Bass = "1---1-5-", Strums = [(Keys, "x-------")],
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Clap, "..o...o."), (Drums.Hat, "o.x.,.x.")],
            Shaker = "x,o", ShakerStepBeats = 1 / 3.0,
        },
        new("D5 F5 A5 G5:.5 F5:.5 C5 E5 G5 F5:.5 E5:.5 Bb4 D5 F5 E5:.5 D5:.5 C#5 A4:3", "Dm C/E Bb/D A/C#")
        {
            Leads = [MusicBox.At(1.5), Harp.At(0.7)], Velocity = (0.6, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1---5---",
            Beat = [(Drums.SoftKick, "x...,...")], RiserBeats = 4,
        },
        everybody,
        everybody with
        {
            Tune = $"D5{S}E5{S}F5{S}A5 G5{S}F5{S}E5{S}F5 C5{S}D5{S}E5{S}G5 F5{S}E5{S}D5{S}E5 "
                + $"Bb4{S}C5{S}D5{S}F5 E5{S}D5{S}C5{S}E5 D5:8", Chords = "Dm C/E Bb/D:2 C:2", Answer = null,
        });
}
