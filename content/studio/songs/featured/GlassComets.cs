/*
 * Describes an E minor song whose melody groups notes as .75 + .75 + .5, which makes two beats,
 * and then steps evenly. Its lines share an opening and differ in ending, chords and players; the
 * full-band line is played once and then copied with a new ending. ShortSong.Write turns the list
 * into music, in order.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>Two long steps and a short one against the beat, then two steps on it.</summary>
public static class GlassComets
{
    /// <summary>
    /// Eight beats, half a line: two groups of 2 beats, each followed by two single beats. The
    /// space at the end separates it from the ending.
    /// </summary>
    private const string TuneOpening = "E5:.75 E5:.75 F#5:.5 G5 A5 B5:.75 B5:.75 A5:.5 G5 F#5 ";

    /// <summary>
    /// Initialized before Song, which needs its value. The answer spells D, the line's last chord,
    /// so change both together.
    /// </summary>
    private static readonly Line everybody = new(TuneOpening + "E5:.75 E5:.75 F#5:.5 G5 B5 A5 F#5:3", "Em G C D")
    {
        Leads = [Lead.At(0.75), Marimba.At(0.8)], Pad = Pad.At(1.4), Velocity = (1.1, 1.2), SecondVoice = Harp, Bass = "1..1..5.",
        Strums = [(Keys, "x..x..x.")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x..x..x."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")],
        Answer = (MusicBox, 14, "D6:.5 A5:.5 F#5:.5 D5:.5"),
    };

    /// <summary>
    /// The fourth line repeats the first line's melody over other chords. In the third, the last
    /// two of the six groups get a chord each, Em:2 and Am:2. The final tune is 8 + 4 beats and an
    /// E5 of 8, and its chords stop after 12, where Write brings in the closing Em.
    /// </summary>
    public static readonly ShortSong Song = new(128, "Em",
        new(TuneOpening + "E5:.75 E5:.75 F#5:.5 G5 B5 A5 F#5:3", "Em G C D")
        {
            Leads = [Lead.At(0.4), Marimba.At(0.5), Harp.At(0.7)], Pad = Pad.At(1.2), Bass = "1..1..1.",
            Beat = [(Drums.Rim, "x..x..x.")],
        },
        new(TuneOpening + "G5:.75 F#5:.75 E5:.5 F#5 D#5 E5 E5:3", "Em G C:2 B7:2 Em")
        {
            Leads = [Lead, Marimba.At(0.8)], SecondVoice = Harp.At(0.8), Pad = Pad.At(0.8), Bass = "1..1..5.",
            Strums = [(Keys, "x..x..x.")],
            Beat = [(Drums.Kick, "x..x..x."), (Drums.Clap, "..x...x."), (Drums.Hat, ",oXo,oXo")],
            Answer = (MusicBox, 14, "B5:.5 E6:.5 G6:.5 B6:.5"),
        },
        // Six times two long steps and a short one.
        new("B5:.75 A5:.75 G5:.5 B5:.75 A5:.75 G5:.5 A5:.75 G5:.75 F#5:.5 A5:.75 G5:.75 F#5:.5 "
            + "B5:.75 A5:.75 G5:.5 C6:.75 B5:.75 A5:.5 B5 F#5:3", "G D/F# Em:2 Am:2 B7")
        {
            Leads = [Harp.At(1.2), MusicBox.At(1.2)], Bass = "1..1..1.", Arpeggios = [(Harp.At(0.8), "12342341")],
            Beat = [(Drums.Kick, "x..x..x."), (Drums.Hat, "xoXoxoXo")],
        },
        new(TuneOpening + "E5:.75 E5:.75 F#5:.5 G5 B5 A5 F#5:3", "C G/B Am B7")
        {
            Leads = [Marimba.At(0.6), MusicBox], Velocity = (0.6, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1--.1---",
            Beat = [(Drums.SoftKick, "x..,..,.")], RiserBeats = 4,
        },
        everybody,
        everybody with
        {
            Tune = TuneOpening + "G5:.75 F#5:.75 E5:.5 F#5:.75 A5:.75 D#5:.5 E5:8", Chords = "Em G C:2 B7:2", Answer = null,
        });
}
