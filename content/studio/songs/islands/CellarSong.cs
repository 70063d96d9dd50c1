/*
 * Describes a song as a chain of records. The line outside is written in full, and the others are
 * copied from an earlier line, changing only the properties they name. Song then puts them in
 * playing order and gives the copies their own tunes and chords. A property that a copy leaves out
 * keeps its earlier value, so an edit to chased also reaches sneaking and party. Static fields are
 * set from top to bottom, so a line must stand below the one it copies.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>ML-X: a chase in minor that turns out to be a birthday song. At the end, the same tune is in major.</summary>
public static class CellarSong
{
    /// <summary>
    /// Each half fills eight beats, as a note without a number lasts one: .5 + .5 + 1 + 1 + 1 = 4,
    /// twice. Party has the same rhythm with C and F raised to C# and F#, which makes the tune
    /// major. The space at the end keeps the last D5 apart from the notes that Song appends.
    /// </summary>
    private const string Chase = "E5:.5 E5:.5 C5 A4 C5 F5:.5 F5:.5 D5 B4 D5 ", Party = "E5:.5 E5:.5 C#5 A4 C#5 F#5:.5 F#5:.5 D5 B4 D5 ";

    /// <summary>
    /// Tune and chords both last 16 beats: 13 single beats and a 3, against four chords of four.
    /// The reed enters on beat 14 for 4 x .5 = 2 beats, under the held E5.
    /// </summary>
    private static readonly Line outside = new("E5 C5 A4 C5 F5 D5 B4 D5 E5 D5 C5 B4 A4 E5:3", "Am Bdim E7 Am")
    {
        Leads = [Harp.At(1.2), Marimba.At(0.5)], Pad = Pad.At(0.6), Bass = "1...5...", Answer = (Reed.At(0.8), 14, "A4:.5 C5:.5 E5:.5 C5:.5"),
    };
    /// <summary>
    /// Tune and Chords are still those of outside here, so each use in Song replaces both.
    /// </summary>
    private static readonly Line chased = outside with
    {
        Leads = [Marimba, Harp.At(0.9)], Pad = Pad.At(0.8), Bass = "1.5.1.5.", Strums = [(Keys.At(0.7), "..x...x.")], HasCrash = true,
        Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..x...x."), (Drums.Shaker, "xoxoxoxo")], Answer = null,
    };
    /// <summary>
    /// The strums and the crash have to be cleared by name, or they would carry over from chased.
    /// </summary>
    private static readonly Line sneaking = chased with
    {
        Leads = [Reed.At(1.1), Marimba.At(0.6)], Bass = "1.......", HasCrash = false, Strums = [],
        Beat = [(Drums.SoftKick, "x..ox..."), (Drums.Rim, "..x...x.")],
    };
    /// <summary>
    /// The crash and the empty answer come from chased, so a party line without an Answer has none.
    /// </summary>
    private static readonly Line party = chased with
    {
        Leads = [Lead, Marimba, Flute.At(0.6)], SecondVoice = Horn.At(0.8), Velocity = (1.1, 1.2), BeatVolume = 1, Shaker = "x,o,",
        Strums = [(Keys.At(1.1), "x.x-.xx-")], Bass = "1.151.15",
        Beat = [(Drums.Kick, "x.x.x.xo"), (Drums.Clap, "..x...x."), (Drums.OpenHat, ".x.x.x.x")],
    };

    /// <summary>
    /// Tunes add up to 16 beats, and shorter chords need their lengths: in "Am Bdim Dm E7:1 Am:3"
    /// the last Am comes on beat 13, together with the closing A4:3.
    /// </summary>
    public static readonly ShortSong Song = new(126, "A",
        outside,
        chased with
        {
            Tune = Chase + "E5:.5 F5:.5 E5 D5 B4 C5 A4:3", Chords = "Am Bdim E7 Am",
            // A glass harp, for the window that shatters.
            Answer = (Glass, 0, "E6:.25 C6:.25 A5:.25 G#5:.25 E5:.5"),
        },
        sneaking with
        {
            Tune = "C5:.5 C5:.5 A4 E4 A4 D5:.5 D5:.5 B4 G#4 B4 C5:.5 D5:.5 C5 B4 A4 G#4 E5:3", Chords = "Am Bdim Am E7", RiserBeats = 2,
            Answer = (MusicBox, 13, "-:.5 G#5:.5 B5:.5 D6:.5"),
        },
        chased with { Tune = Chase + "A5:.5 A5:.5 F5 E5 D5 C5:.5 B4:.5 A4:3", Chords = "Am Bdim Dm E7:1 Am:3", SecondVoice = Reed.At(0.7) },
        sneaking with
        {
            Tune = "A5:.5 E5 A5 E5 C6:.5 F5:.5 C5 F5 A5 C6:.5 D5:.5 A5 D5 F5 A5:.5 G#5:.5 B5 E5:2.5", Chords = "Am F Dm E7",
            Leads = [Marimba.At(1.2), MusicBox.At(0.6)], Beat = [(Drums.SoftKick, "x...x..."), (Drums.Clap, "..x...x."), (Drums.Rim, ".x.x.x.x")],
        },
        chased with
        {
            Tune = "E5:.5 E5:.5 C5:.5 E5:.5 A5 E5 F5:.5 F5:.5 D5:.5 F5:.5 B5 F5 E5:.5 D5:.5 C5:.5 B4:.5 C5 D5 E5 G#5:3", Chords = "Am Bdim Am E7",
            SecondVoice = Reed.At(0.7), RiserBeats = 2,
        },
        sneaking with
        {
            Tune = "E5:3_ C5 F5:3_ D5 E5:3_ D5 B4 G#4:3", Chords = "Am Bdim Am E7", Leads = [Glass.At(1.2), Harp], Velocity = (0.6, 0.9),
            RiserBeats = 4,
            Beat = [(Drums.SoftKick, "x..o....")],
        },
        party with { Tune = Party + "E5:.5 F#5:.5 E5 D5 B4 C#5 A4:3", Chords = "A Bm E7 A", Answer = (MusicBox, 14, "A5:.5 C#6:.5 E6:.5 C#6:.5") },
        party with
        {
            Tune = Party + "A5:.5 A5:.5 F#5 E5 D5 C#5:.5 B4:.5 A4:3", Chords = "A Bm D E7:1 A:3", Answer = (MusicBox, 14, "A5:.5 C#6:.5 E6:.5 A6:.5"),
        },
        party with { Tune = "C#5:.5 D5:.5 E5 A5 E5 F#5:.5 E5:.5 D5 C#5 B4 A4:8", Chords = "A D:2 E7:2", BeatVolume = 1.05 });
}
