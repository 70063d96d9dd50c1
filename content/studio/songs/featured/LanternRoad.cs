/*
 * Sets out a song in F as a list of lines for ShortSong.Write, which plays them one after another.
 * Apart from the flute's contrasting third line, the lines start from one shared opening, so their
 * character comes from the endings, chords and instruments. The full-band line appears unchanged
 * and then as a copy with a longer ending.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>A step on each beat, with a skip now and then. The quiet fourth line plays the same tune over other chords.</summary>
public static class LanternRoad
{
    /// <summary>
    /// Eight beats: six single ones and the skip, 1.5 + .5. The endings supply the rest and rely on
    /// the space that closes this text.
    /// </summary>
    private const string TuneOpening = "C5 F5 G5 A5 G5 F5 E5:1.5 C5:.5 ";

    /// <summary>
    /// Song copies this line, so it must be declared first. Its answer falls through the notes of
    /// C, the chord it ends on; the first line's answer climbs the same notes.
    /// </summary>
    private static readonly Line everybody = new(TuneOpening + "D5 F5 G5 A5 F5 G5:3", "F C/E Dm C")
    {
        Leads = [Marimba.At(1.1), Flute.At(0.5)], Velocity = (1.1, 1.2), SecondVoice = Horn.At(0.6), Pad = Pad.At(1.2), Bass = "1--15-1-",
        Arpeggios = [(Harp, "1-2-3-2-")], Strums = [(Keys, "..x-..o-")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, "..x...x."), (Drums.Hat, ",.x.,.x.")],
        Answer = (MusicBox, 14, "C6:.5 G5:.5 E5:.5 C5:.5"),
    };

    /// <summary>
    /// The last tune is longer than in the other lines: 8 + 8 beats and an F5 of 8, 24 in all.
    /// Write passes 24 - 8 = 16 to Line.Play, and the chords add up to that: 4 + 4 + 4 + 2 + 2.
    /// </summary>
    public static readonly ShortSong Song = new(92, "F",
        new(TuneOpening + "D5 F5 G5 A5 F5 G5:3", "F C/E Dm C")
        {
            Leads = [Marimba.At(0.9)], Pad = Pad.At(0.9), Bass = "1---5---",
            Beat = [(Drums.SoftKick, "x...o...")], Answer = (MusicBox, 14, "C5:.5 E5:.5 G5:.5 C6:.5"),
        },
        new(TuneOpening + "D5 F5 E5 G5 F5 F5:3", "F C/E Dm:2 C:2 F")
        {
            Leads = [Marimba], SecondVoice = Flute.At(0.6), Pad = Pad.At(0.8), Bass = "1--15-1-",
            Arpeggios = [(Harp.At(0.8), "1-2-3-2-")], Strums = [(Keys, "..x-..o-")], Shaker = "x,o,",
            Beat = [(Drums.Kick, "x...o..."), (Drums.Rim, "..x...x."), (Drums.Hat, ",.x.,.x.")],
            Answer = (MusicBox, 14, "F5:.5 A5:.5 C6:.5 F6:.5"),
        },
        new("D5 F5 Bb5 A5 G5 F5 A5:1.5 F5:.5 D5 F5 Bb5 A5 G5 C6:3", "Bb F/A Gm C")
        {
            Leads = [Flute.At(1.1), Harp], Velocity = (0.8, 1.2), Bass = "1---1-5-", Arpeggios = [(Harp.At(0.7), "1-3-2-3-")],
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Brush, "..x...x.")], Shaker = ",,o,",
        },
        new(TuneOpening + "D5 F5 G5 A5 F5 G5:3", "Dm Am/C Bb C")
        {
            Leads = [MusicBox.At(1.5), Harp.At(0.7)], Velocity = (0.6, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1---5---",
            Beat = [(Drums.SoftKick, "x...,...")], RiserBeats = 4,
        },
        everybody,
        everybody with { Tune = TuneOpening + "D5 F5 G5 A5 C6 Bb5 A5 G5 F5:8", Chords = "F C/E Dm Bb:2 C:2", Answer = null });
}
