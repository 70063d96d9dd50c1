/*
 * Composes an A minor song of descending runs, many with each note struck twice as .75 + .25. The
 * main tune shares an opening, and two fields hold the full-band line and a contrasting one in C,
 * each of them used again as a changed copy. ShortSong.Write reads the entries of Song in order,
 * so their order is the form of the song.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>The tune walks down stairs, often with both feet on a step. Each flight begins higher than the last.</summary>
public static class SaltStairs
{
    /// <summary>
    /// Two flights of four beats, from E5 and then F5; the usual ending starts the third on G5. The
    /// closing space is needed for joining.
    /// </summary>
    private const string TuneOpening = "E5:.75 E5:.25 D5:.75 D5:.25 C5 B4 F5:.75 F5:.25 E5:.75 E5:.25 D5 C5 ";

    /// <summary>
    /// Static fields are initialized from top to bottom, so this line and aside must stay above
    /// Song. The answer spells E, the chord the line ends on.
    /// </summary>
    private static readonly Line everybody = new(TuneOpening + "G5:.75 G5:.25 F5:.75 F5:.25 E5 D5 G#5 E5:3", "Am Dm C E")
    {
        Leads = [Lead, Marimba.At(0.8)], Velocity = (1.1, 1.2), SecondVoice = Horn.At(0.8), Bass = "1..11.5.",
        Strums = [(Keys, "..x...xo")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")],
        Answer = (MusicBox, 14, "B5:.5 G#5:.5 E5:.5 B4:.5"),
    };

    /// <summary>
    /// Ends on G/B. The copy in Song ends on E instead, with G#5 in its tune, so its tune and
    /// chords must change together.
    /// </summary>
    private static readonly Line aside =
        new("G5 E5:.75 F5:.25 G5 E5 A5 F5:.75 G5:.25 A5 F5 G5 E5:.75 F5:.25 G5 E5 D5 G5:3", "C F/C C G/B")
        {
            Leads = [Reed.At(1.1), Harp.At(1.1)], Bass = "1---5---", Arpeggios = [(Harp.At(0.7), "1-3-2-3-")],
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Clap, "..o...o."), (Drums.Hat, "oxoxoxox")],
        };

    /// <summary>
    /// The quiet fifth line walks the first line's steps without the doubled notes, .75 + .25
    /// becoming one beat. The last tune is 12 beats and an A4 of 8; F:2 and E:2 share its third
    /// bar, and Write adds the closing Am.
    /// </summary>
    public static readonly ShortSong Song = new(138, "Am",
        new(TuneOpening + "G5:.75 G5:.25 F5:.75 F5:.25 E5 D5 G#5 E5:3", "Am Dm C E")
        {
            Leads = [Lead.At(0.6), Marimba.At(0.8)], Pad = Pad.At(0.9), Bass = "1..1....",
            Beat = [(Drums.SoftKick, "x..ox..."), (Drums.Rim, "..x...x.")],
        },
        new(TuneOpening + "A5:.75 A5:.25 G5:.75 F5:.25 E5 G#4 A4 A4:3", "Am Dm F:2 E:2 Am")
        {
            Leads = [Lead, Marimba.At(0.8)], SecondVoice = Reed.At(0.6), Pad = Pad.At(0.8), Bass = "1..11.5.",
            Strums = [(Keys, "..x...xo")],
            Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..x...x."), (Drums.Hat, ",oXo,oXo")],
            Answer = (MusicBox, 14, "A5:.5 C6:.5 E6:.5 A6:.5"),
        },
        aside,
        aside with { Tune = "G5 E5:.75 F5:.25 G5 E5 A5 F5:.75 G5:.25 A5 C6 B5 G5:.75 A5:.25 B5 G5 G#5 E5:3",
            Chords = "C F/C G/B E" },
        new("E5 D5 C5 B4 F5 E5 D5 C5 G5 F5 E5 D5 G#5 E5:3", "Am Dm C E")
        {
            Leads = [MusicBox.At(1.5), Harp.At(0.7)], Velocity = (0.6, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1---5---",
            Beat = [(Drums.SoftKick, "x...,...")], RiserBeats = 4,
        },
        everybody,
        everybody with
        {
            Tune = "E5:.75 E5:.25 D5:.75 D5:.25 C5:.75 C5:.25 B4 F5:.75 F5:.25 E5:.75 E5:.25 D5:.75 D5:.25 C5 "
                + "A5:.75 A5:.25 G5:.75 G5:.25 F5:.75 E5:.25 G#4 A4:8", Chords = "Am Dm F:2 E:2", Answer = null,
        });
}
