/*
 * Defines one D minor tune as data: lines of melody, chords and instrument parts in a static
 * ShortSong. ShortSong.Write plays the lines in order, placing each by the summed beats of the
 * tunes before it. The full-band line is a field of its own because it is used twice, once as it
 * stands and once as a changed copy that ends the song.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>A tune like a ticking clock, to which later lines add more and more ticks.</summary>
public static class ClockMoss
{
    /// <summary>
    /// Must stay above Song, since static fields are initialized in textual order and Song reads
    /// this one. The tune lasts 13 + 3 = 16 beats, four for each chord.
    /// </summary>
    private static readonly Line everybody =
        new("D5 D5:.5 A5:.5 G5 G5:.5 F5:.5 E5 E5:.5 G5:.5 F5 F5:.5 E5:.5 D5 D5:.5 F5:.5 E5 E5:.5 D5:.5 C5 A4:3",
            "Dm C/E Dm/F Am/E")
        {
            Leads = [Marimba, MusicBox.At(0.5)], Velocity = (1.1, 1.2), SecondVoice = Horn.At(0.6), Pad = Pad.At(1.3), Bass = "1-5-8-5-",
            Arpeggios = [(Harp, "1.3.2.3.")], Strums = [(Keys, "...x...o")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
            Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "xoxo,oxo")],
            Answer = (MusicBox, 14, "E6:.5 C6:.5 E6:.5 C6:.5"),
        };

    /// <summary>
    /// The last line keeps the parts of everybody except those it replaces. Its tune is 12 beats
    /// plus a D5 of 8; Write holds back the song's last 8 beats for LastChord, so the chords here
    /// need to fill just 12.
    /// </summary>
    public static readonly ShortSong Song = new(116, "Dm",
        new("D5 A5 G5 F5 E5 G5 F5 E5 D5 F5 E5 D5 C5 A4:3",
            "Dm C/E Dm/F Am/E")
        {
            Leads = [MusicBox.At(1.7), Harp.At(0.8)], Pad = Pad.At(0.9), Bass = "1...5...",
            Beat = [(Drums.Rim, "x.o.x.o.")],
        },
        new("D5 D5:.5 A5:.5 G5 F5 E5 E5:.5 G5:.5 F5 E5 D5 D5:.5 F5:.5 E5 C5 D5 D5:3", "Dm C/E Dm/F:2 Am/E:2 Dm")
        {
            Leads = [Marimba, MusicBox.At(0.6)], SecondVoice = Reed.At(0.4), Pad = Pad.At(0.8), Bass = "1-5-8-5-",
            Arpeggios = [(Harp.At(0.8), "1.3.2.3.")], Strums = [(Keys, "...x...o")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Rim, "x.o.x.o."), (Drums.Hat, ",x,o,x,x")],
            Answer = (MusicBox, 14, "D6:.5 A5:.5 D6:.5 A5:.5"),
        },
        new("F5 G5 A5 C6 A5 G5:.5 F5:.5 G5 E5 F5 G5 A5 C6 B5 A5:3", "F C/E Dm G")
        {
            Leads = [Flute.At(1.1), Harp], Velocity = (0.8, 1.2), Bass = "1---1-5-", Arpeggios = [(Harp.At(0.7), "1-3-2-3-")],
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Rim, "x.o.x.o.")], Shaker = ",,o,",
        },
        new("D5 D5:.5 A5:.5 G5 F5 E5 E5:.5 G5:.5 F5 E5 D5 D5:.5 F5:.5 E5 D5 C5 A4:3", "Bb C/G Dm Am/C")
        {
            Leads = [Harp.At(1.1), MusicBox.At(0.7)], Velocity = (0.6, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1---5---",
            Beat = [(Drums.Rim, "x.o.x.o."), (Drums.SoftKick, "x...,...")], RiserBeats = 4,
        },
        everybody,
        everybody with
        {
            Tune = "D5:.5 D5:.5 D5:.5 A5:.5 G5 F5 E5:.5 E5:.5 E5:.5 G5:.5 F5 E5 D5:.5 D5:.5 D5:.5 F5:.5 E5 C5 D5:8",
            Chords = "Dm C/E Dm/F:2 Am/E:2", Answer = null,
        });
}
