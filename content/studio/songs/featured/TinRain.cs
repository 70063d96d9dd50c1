/*
 * Specifies an A minor song that sets three even notes against two beats. The main lines build on
 * a shared opening, a quiet line thins it to single beats, and the last line consists of threes up
 * to its long note. ShortSong.Write plays these entries in order, timing them by the lengths of
 * their tunes.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>Three notes in two beats, like drops. It begins to rain, eases off to single drops, and then pours.</summary>
public static class TinRain
{
    /// <summary>
    /// Three of these make two beats, to within rounding: 3 x .66666667 = 2.00000001. Use them in
    /// threes, or the following notes leave the beat.
    /// </summary>
    private const string T = ":.66666667 ";
    /// <summary>
    /// Eight beats, 2 + 2 + 2 + 2. T brings its own space, and the one at the end separates the
    /// ending.
    /// </summary>
    private const string TuneOpening = $"A4{T}B4{T}C5{T}E5 D5 F5{T}E5{T}D5{T}C5 A4 ";

    /// <summary>
    /// Stays above Song so that it is set when Song copies it. The answer's three notes spell E,
    /// the last chord, and last two beats.
    /// </summary>
    private static readonly Line everybody = new($"{TuneOpening}A4{T}C5{T}D5{T}E5 F5 E5 B4:3", "Am F/A Dm E/G#")
    {
        Leads = [Marimba.At(1.1), Lead.At(0.5)], Velocity = (1.1, 1.2), SecondVoice = Harp, Bass = "1---1-5-",
        Strums = [(Keys, "x-..x-..")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..x...x."), (Drums.Hat, "x.o.x.o.")],
        Answer = (MusicBox, 14, $"B5{T}G#5{T}E5{T}"),
    };

    /// <summary>
    /// The last tune has 18 short notes, six threes of two beats, so 12 beats come before the A5 of
    /// 8. Its three chords cover those 12, and the closing Am takes the rest.
    /// </summary>
    public static readonly ShortSong Song = new(112, "Am",
        new($"{TuneOpening}A4{T}C5{T}D5{T}E5 F5 E5 B4:3", "Am F/A Dm E/G#")
        {
            Leads = [Marimba.At(0.9)], Pad = Pad.At(0.9), Bass = "1---5---", Beat = [(Drums.Rim, "o...x...")],
        },
        new($"{TuneOpening}B4{T}C5{T}D5{T}B4 G#4 A4 A4:3", "Am F/A E/G# Am")
        {
            Leads = [Marimba], SecondVoice = Harp, Pad = Pad.At(0.8), Bass = "1---1-5-", Strums = [(Keys, "....x-..")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..o...x."), (Drums.Hat, "x.o.x.o.")], Shaker = ",,o,",
            Answer = (MusicBox, 14, $"E6{T}C6{T}A5{T}"),
        },
        new($"G5{T}E5{T}C5{T}G5 E5 A5{T}F5{T}C5{T}A5 F5 G5{T}E5{T}C5{T}G5 C6 B5 G5:3", "C F C/E G")
        {
            Leads = [Flute, Harp.At(1.1)], Velocity = (0.8, 1.2), Bass = "1---1-5-", Strums = [(Keys.At(0.8), "x-------")],
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Brush, "..x...x.")], Shaker = "x,o,",
        },
        new("A4 C5 E5 D5 F5 D5 C5 A4 A4 D5 E5 F5 E5 B4:3", "Am F/A Dm E/G#")
        {
            Leads = [MusicBox.At(1.5), Harp.At(0.7)], Velocity = (0.6, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1---5---",
            Beat = [(Drums.Rim, "o...,...")], RiserBeats = 4,
        },
        everybody,
        everybody with
        {
            Tune = $"A4{T}B4{T}C5{T}E5{T}D5{T}C5{T}F5{T}E5{T}D5{T}C5{T}B4{T}A4{T}B4{T}C5{T}D5{T}E5{T}F5{T}G#5{T}A5:8",
            Chords = "Am F/A E/G#", Answer = null,
        });
}
