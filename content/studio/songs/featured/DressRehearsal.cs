/*
 * Builds a song in F from one melody that returns with more players, set against two contrasting
 * lines and a music box version. The opening text is shared by the plain returns, while the
 * full-band line is shared by the last two entries of Song. ShortSong.Write then plays the entries
 * in order and closes on the last chord.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>A pianist plays the same number again and again during a rehearsal, until the whole band has joined.</summary>
public static class DressRehearsal
{
    /// <summary>
    /// Twelve beats, so each ending must add four to fill a 16-beat line. The trailing space keeps
    /// the last G5 apart from the first note appended.
    /// </summary>
    private const string TuneOpening = "C5 F5 A5 F5 G5:.5 A5:.5 Bb5 G5 D5 E5 G5 C6 G5 ";

    /// <summary>
    /// Has to come before Song, whose initializer copies it. BassPlayer is set here and on each
    /// line written out below, so a new line without it would not name the upright bass.
    /// </summary>
    private static readonly Line everybody = new(TuneOpening + "A5 G5:3", "F Gm C/E C")
    {
        Leads = [Piano.At(1.1), Marimba.At(0.8)], Velocity = (1.1, 1.2), SecondVoice = MutedTrumpet.At(0.7), Pad = Pad.At(1.1), Bass = "1.5.1.5.",
        BassPlayer = UprightBass, Strums = [(Keys, ".x.x.x.x")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "xoxo,oxo")],
        Answer = (Accordion, 14, "C6:.5 Bb5:.5 G5:.5 E5:.5"),
    };

    /// <summary>
    /// The music box line and the last line spell out their own variants of the melody, so an edit
    /// to TuneOpening does not reach them. The last tune is 12 beats plus an F5 of 8, matching
    /// three four-beat chords and the 8 beats Write leaves for the closing F.
    /// </summary>
    public static readonly ShortSong Song = new(118, "F",
        new(TuneOpening + "A5 G5:3", "F Gm C/E C")
        {
            Leads = [Piano.At(1.1)], Pad = Pad.At(0.8), Bass = "1...5...", BassPlayer = UprightBass, Beat = [(Drums.Rim, "o...x...")],
        },
        new(TuneOpening + "A5 F5:3", "F Gm C/E F")
        {
            Leads = [Piano, Marimba.At(0.7)], SecondVoice = Reed.At(0.6), Pad = Pad.At(0.8), Bass = "1.5.1.5.", BassPlayer = UprightBass,
            Strums = [(Keys, ".x.x.x.x")], Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..x...x."), (Drums.Hat, ",x,o,x,x")],
            Answer = (MutedTrumpet, 14, "C5:.5 F5:.5 A5:.5 C6:.5"),
        },
        new("D5 A5:1.5 G5:.5 F5 E5 G5:1.5 F5:.5 E5 F5 Bb5:1.5 A5:.5 G5 A5 E5:3", "Dm C/E Bb A")
        {
            Leads = [MutedTrumpet.At(1.1), Harp], Velocity = (0.8, 1.2), Bass = "1---1-5-", BassPlayer = UprightBass,
            Arpeggios = [(Harp.At(0.7), "1-3-2-3-")],
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Brush, "..x...x.")], Shaker = ",,o,",
        },
        // The number on a music box.
        new("C5 F5 A5 F5 G5 Bb5 G5 D5 E5 G5 C6 G5 A5 G5:3", "F Gm C/E C")
        {
            Leads = [MusicBox.At(1.6), Harp.At(0.8)], Velocity = (0.6, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1---5---",
            BassPlayer = UprightBass,
            Beat = [(Drums.Rim, "o...,...")], RiserBeats = 4,
        },
        new("F5:.5 G5:.5 A5 F5 D5 G5:.5 A5:.5 Bb5 G5 E5 A5:.5 Bb5:.5 C6 A5 F5 D5 E5:3", "Dm Gm F C")
        {
            Leads = [Accordion, Marimba.At(0.8)], Velocity = (0.8, 1.2), SecondVoice = Reed.At(0.6), Bass = "1.5.1.5.", BassPlayer = UprightBass,
            Strums = [(Keys, ".x.x.x.x")], Beat = [(Drums.Kick, "x...x..."), (Drums.Brush, "..x...x."), (Drums.Hat, "x,o,x,o,")], RiserBeats = 4,
        },
        everybody,
        everybody with
        {
            Tune = "C5:.5 F5:.5 A5 F5 A5 G5:.5 A5:.5 Bb5 G5 D5 E5:.5 G5:.5 C6 Bb5 G5 F5:8", Chords = "F Gm C/E", Answer = null,
        });
}
