/*
 * Builds the songs of world 5 from three base lines of growing strength, `few`, `more` and
 * `everybody`, each derived from the one before. Songs copy them using `with` and put in their own
 * tune, chords and answer, while the bar of five beats carries over. The base lines, `followed`
 * and Round must stand above the songs that read them, because static fields initialize in textual
 * order. Two songs end with parts from QuietReprise, which are counted from the start of their
 * last line. LightsOut borrows Round.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>World 5: bars of five beats, three and two, on harp, marimba and flutes. 5-X is a canon.</summary>
public static class MossSongs
{
    /// <summary>
    /// Four bars of five beats, so tune and chords both come to 20. Drum and bass patterns have ten
    /// steps of half a beat, and their strong steps 0 and 6 fall on beats 0 and 3, which gives
    /// three and two. The last note starts at beat 16, and the answer enters at 17 and fills the
    /// three beats that remain.
    /// </summary>
    private static readonly Line few = new("G4 B4 D5 E5 D5 C5 E5 G5 E5 D5 B4 D5 G5 F#5 E5 D5 A4:4", "G:5 C6:5 Em7:5 D7:5")
    {
        BarBeats = 5, Volume = 0.75, Leads = [Harp.At(1.2), Marimba.At(0.6).Low], Pad = Pad.At(1.2), Bass = "1-----5---", BassPlayer = Bass.At(1.5),
        Beat = [(Drums.SoftKick, "x.....x..."), (Drums.Rim, "..x.x...x.")], Answer = (Flute, 17, "F#5 A5 D6"),
    };
    /// <summary>
    /// The flute answer of `few` is inherited, and its notes F#5 A5 D6 suit a line that ends on D7.
    /// A copy that ends on another chord needs its own answer or null; Firefly's second line ends
    /// on G and takes B5 G5 D5.
    /// </summary>
    private static readonly Line more = few with
    {
        Volume = 0.85, Leads = [Harp.At(1.1), Marimba.Low, Flute.At(0.4).Low], SecondVoice = Reed.At(0.6), Bass = "1--1..5-1.",
        Strums = [(Keys, "..x-x-..x-")],
        Beat = [(Drums.Kick, "x.....x..o"), (Drums.Rim, "..x.x...x."), (Drums.Shaker, "xoxoxoxoxo")],
    };
    /// <summary>
    /// Clears the inherited answer, so the lines of the canon have to set theirs again. The crash
    /// is on by default here, and the two songs that end with QuietReprise turn it off.
    /// </summary>
    private static readonly Line everybody = more with
    {
        Volume = 1, Leads = [Marimba, Harp.Low, Flute.At(0.7).Low], SecondVoice = Horn.At(0.7), Velocity = (1.1, 1.2), HasCrash = true,
        BeatVolume = 1,
        Answer = null,
        Beat = [(Drums.Kick, "x..x..x..o"), (Drums.Clap, "..o.x...x."), (Drums.Hat, "xoXoXoxoXo")], Shaker = ",,o,",
    };

    /// <summary>Two planets, then three, then two again.</summary>
    public static readonly ShortSong Firefly = new(108, "G",
        few,
        more with { Tune = "D5 B4 D5 G5 F#5 E5 C5 E5 A5 G5 F#5 D5 F#5 A5 B5 G5 D5:4", Chords = "G:5 Am7:5 D7:5 G:5",
            Answer = (MusicBox, 17, "B5 G5 D5") },
        everybody with
        {
            Tune = "G4 B4 D5 E5:.5 D5:.5 B4 C5 E5 G5 E5:.5 D5:.5 C5 G5:8", Chords = "G:5 C:5", HasCrash = false,
            ExtraParts = QuietReprise("G4 B4 D5 E5 D5:5", "D3+G3+B3", "G2:3 D3:2 G2:4"),
        })
        { EndsSoftly = true, LastChordVolume = 0.65 };

    /// <summary>
    /// Two bars, 10 beats, with a trailing space for the notes that follow. In the first line of
    /// MushroomRing the bass pattern has four groups of ten steps, the first two silent, so the
    /// bass enters at beat 10, just where Ring ends.
    /// </summary>
    private const string Ring = "E5 G5:.5 F#5:.5 E5 B4 E5 D5 F#5:.5 E5:.5 D5 A4 D5 ";

    /// <summary>A round dance, always with three planets.</summary>
    public static readonly ShortSong MushroomRing = new(108, "Em",
        few with
        {
            Tune = Ring + "C5 E5:.5 D5:.5 C5 G4 C5 D5 B4:4", Chords = "Em7:5 D:5 C6:5 B7:5", Answer = (Flute, 17, "D#5 F#5 B5"),
            Bass = ".......... .......... 1-----5--- 1-----5---", Pad = Horn.At(0.8),
        },
        more with
        {
            Tune = Ring + "C5 E5:.5 G5:.5 A5 G5 E5 F#5 E5:4", Chords = "Em7:5 D:5 C6:5 Em:5", Answer = (MusicBox, 17, "G5 B5 E6"), Pad = Horn.At(0.8),
        },
        everybody with
        {
            Tune = Ring + "E5:8", Chords = "Em:5 D:5", HasCrash = false, Pad = Horn.At(0.8),
            ExtraParts = QuietReprise("E5 G5:.5 F#5:.5 E5 B4 E5:5", "E3+G3+B3", "E2:3 B2:2 E2:4"),
        })
        { EndsSoftly = true, LastChordVolume = 0.65 };

    /// <summary>
    /// Each is one bar of five beats, and the second starts a step lower and falls to A4. Lines in
    /// Roots have only two bars, so a closing four-beat note starts at beat 6 and the answers enter
    /// at 7. The inherited answer at 17 would lie beyond the end, which is why these lines replace
    /// or clear it.
    /// </summary>
    private const string Down = "A5 G5:.5 F5:.5 E5 D5 C5 ", Deeper = "G5 F5:.5 E5:.5 D5 C5 A4 ";

    /// <summary>At first, descending phrases. Every second one leads a little lower, like growing roots.</summary>
    public static readonly ShortSong Roots = new(108, "Am",
        few with { Tune = Down + "D5 E5:4", Chords = "Am:5 E:5", Answer = (Flute, 7, "G#5 B5 E6") },
        more with { Tune = Deeper + "B4 E5:4", Chords = "F:5 E:5", Answer = (MusicBox, 7, "G#5 B5 E5") },
        more with { Tune = Down + "F5 E5:.5 D5:.5 C5 A4 B4", Chords = "Am:5 F:5", Answer = null },
        more with { Tune = Deeper + "G#4 A4:4", Chords = "G:5 Am:5", Answer = (MusicBox, 7, "C5 E5 A5") },
        few with
        {
            Tune = "C5 E5 A5 E5 C5 B4 D5 G5 D5 B4", Chords = "Am:5 G:5", Leads = [Flute, Harp.At(0.8).Low], Answer = null,
            Velocity = (0.7, 0.9), RiserBeats = 4,
        },
        everybody with { Tune = Down + "F5 E5:.5 D5:.5 C5 B4 G#4 A4:8", Chords = "Am:5 E:5" });

    /// <summary>
    /// Four bars, 20 beats. The following voice enters at beat 5 and takes only the first 15 beats,
    /// so it ends together with the leader at 20; the whole theme would run on to 25.
    /// </summary>
    private const string Theme = "G5 D5 B4 D5:.5 E5:.5 G5 A5:.5 B5:.5 G5 E5 D5 B4 D5 E5 G5 A5:.5 G5:.5 E5 D5 A4:4";
    /// <summary>The first three bars of the tune, for the instrument that enters a bar later.</summary>
    private static readonly Phrase followed = ((Phrase)Theme).Part(0, 15);
    /// <summary>
    /// Canon reads its chords for the other lines that play the whole Theme, so the harmony is
    /// changed in one place. It must stay above Canon, or it would still be null there. LightsOut
    /// plays it with other drums and inherits its tune, answer and bars of five beats.
    /// </summary>
    internal static readonly Line Round = few with { Tune = Theme, Chords = "G:5 Em7:5 G:5 D7:5", Answer = (Flute, 17, "D5 F#5 A5") };

    /// <summary>
    /// 5-X: a canon. One voice begins alone, later a second one follows a bar behind. The lines between have other tunes.
    /// </summary>
    public static readonly ShortSong Canon = new(108, "G",
        Round,
        more with { Tune = Theme, Chords = Round.Chords, SecondVoice = null, Answer = (Flute.At(1.1), 5, followed) },
        more with
        {
            Tune = "B4 D5 G5 D5:.5 B4:.5 D5 C5 E5 A5 E5:.5 C5:.5 E5 D5 F#5 A5 B5:.5 A5:.5 F#5 G5 D5:4", Chords = "G:5 Am7:5 D7:5 G:5", RiserBeats = 3,
            Answer = (MusicBox, 17, "B5 G5 D5"),
        },
        everybody with { Tune = Theme, Chords = Round.Chords, SecondVoice = null, Answer = (Reed.At(0.9), 5, followed) },
        few with
        {
            Tune = "E5 G5 B5 G5 E5 D5 F#5 A5 F#5 D5 C5 E5 G5 E5 C5 B4 D5:4", Chords = "Em7:5 D:5 C6:5 G:5", Leads = [Flute, Harp.Low],
            Velocity = (0.6, 0.8),
            Beat = [(Drums.Rim, "x.....x...")], Answer = (MusicBox, 17, "G5 B5 D6"),
        },
        more with
        {
            Tune = "E5:.5 F#5:.5 G5 B5 G5 E5 D5:.5 E5:.5 F#5 A5 F#5 D5 C5:.5 D5:.5 E5 G5 E5 C5 A4 D5:4", Chords = "Em7:5 D:5 C6:5 D7:5",
            RiserBeats = 5,
        },
        everybody with { Tune = Theme, Chords = Round.Chords, Answer = (Flute.At(1.2), 5, followed), SecondVoice = null },
        everybody with
        {
            Tune = "G5 D5 B4 D5:.5 E5:.5 G5 A5:.5 B5:.5 G5 E5 D5 B4 G5:8", Chords = "G:5 Em:5", BeatVolume = 1.05, SecondVoice = Harp,
        });

    /// <summary>The first bar once more, played softly into the last chord by the instruments that began.</summary>
    private static (Instrument, Phrase)[] QuietReprise(Phrase tune, string chord, Phrase bass)
    {
        // In both callers the last long note starts after two bars, at beat 10, so the reprise
        // begins two beats into it. A tune and a bass of 9 beats then end at 21, together with the
        // chords, which sound from 11 to 16 and from 16 to 21. Those rests are written as numbers
        // in the strings and do not follow this constant, so move them along with it.
        const double startBeat = 12;
        return
        [
            (Harp.At(1.1), tune.AfterRest(startBeat)), (Marimba.At(0.6).Low, tune.AfterRest(startBeat)), (Bass.At(1.4), bass.AfterRest(startBeat)),
            (Horn.At(0.8), $"-:11 {chord}:5"), (Keys.At(0.7), $"-:16 {chord}:5"),
        ];
    }
}
