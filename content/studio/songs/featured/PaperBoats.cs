/*
 * Gives the notes and parts of a song in G built on a wave of 1.5 + .5 + 1 + 1 beats. Lines with
 * the main tune share an opening and finish it differently, and a full-band line serves for both
 * closing entries. ShortSong.Write plays the entries in order and adds the count-in and the
 * closing chord.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A wave in each bar: a long note, a short one and two even ones. Each wave usually begins a step lower than the last.
/// </summary>
public static class PaperBoats
{
    /// <summary>
    /// Stops inside the third wave, after 4 + 4 + 1.5 = 9.5 beats. Each ending therefore has to
    /// begin with a .5 note, or the notes after it slip off the beat.
    /// </summary>
    private const string TuneOpening = "D5:1.5 E5:.5 D5 B4 C5:1.5 D5:.5 C5 A4 B4:1.5 ";

    /// <summary>
    /// Needs to stand before Song, which takes it as a value and copies it. The ending adds 6.5
    /// beats to the opening's 9.5, which makes 16.
    /// </summary>
    private static readonly Line everybody = new(TuneOpening + "C5:.5 D5 G5 F#5 D5:3", "G Am7 Em D")
    {
        Leads = [Marimba.At(1.1), Harp], Velocity = (1.1, 1.2), SecondVoice = Flute.At(0.8), Bass = "1--15-1-",
        Arpeggios = [(MusicBox, "12324232")], Strums = [(Keys, "...x-.o-")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x..o..x."), (Drums.Clap, "....x..o"), (Drums.Hat, "x,o,x,o,")],
        Answer = (Flute, 14, "A5 C6"),
    };

    /// <summary>
    /// The last line completes a fourth wave before its long note: 9.5 + 6.5 beats and a G5 of 8.
    /// Its chords fill the first 16, and the answer is removed because the copy would otherwise
    /// keep the one from everybody.
    /// </summary>
    public static readonly ShortSong Song = new(104, "G",
        new(TuneOpening + "C5:.5 D5 G5 F#5 D5:3", "G Am7 Em D")
        {
            Leads = [Harp.At(1.2), Marimba.At(0.5)], Pad = Pad.At(0.9), Bass = "1--.5---",
            Beat = [(Drums.Shaker, "x..o....")],
        },
        new(TuneOpening + "A4:.5 G4 A4 B4 G4:3", "G Am7 C:2 D:2 G")
        {
            Leads = [Marimba, Harp.At(0.8)], SecondVoice = Flute.At(0.6), Bass = "1--15-1-",
            Arpeggios = [(MusicBox.At(0.8), "12324232")], Strums = [(Keys.At(0.9), "...x-.o-")],
            Beat = [(Drums.Kick, "x..o...."), (Drums.Brush, "....x..o"), (Drums.Hat, ",,o,x,o,")],
            Answer = (Flute, 14, "B5 D6"),
        },
        new("G5:1.5 F#5:.5 E5 D5 E5:1.5 D5:.5 C5 B4 G5:1.5 F#5:.5 E5 D5 F#5 A5:3", "C Em/B C D")
        {
            Leads = [Flute.At(1.1), Harp], Velocity = (0.8, 1.3), Bass = "1--.1-5-", Arpeggios = [(Harp.At(0.7), "1-3-2-3-")],
            Beat = [(Drums.SoftKick, "x..o...."), (Drums.Brush, "....x...")], Shaker = "x,o,",
        },
        // A lower, quieter line for the deep sea.
        new("B4:1.5 C5:.5 B4 G4 A4:1.5 B4:.5 A4 F#4 G4:1.5 A4:.5 B4 E5 D#5 B4:3", "Em Bm/D C B7")
        {
            Leads = [Reed.At(0.9), Harp.At(0.9)], Velocity = (0.7, 0.9), Strums = [(Keys.At(0.8), "x-------")], Bass = "1--.1---",
            Beat = [(Drums.SoftKick, "x..,....")], RiserBeats = 4,
        },
        everybody,
        everybody with { Tune = TuneOpening + "C5:.5 D5 G5 A5:1.5 G5:.5 F#5 A5 G5:8", Chords = "G Am7 Em C:2 D:2", Answer = null });
}
