/*
 * Builds four songs as static values, each a list of lines derived from one another by with
 * expressions. The chain runs from alone through dancing to everybody, and a song states only what
 * differs, so a change to one of these three spreads to the lines built on it. A line lasts four
 * bars of three beats, but the last line of each song has three bars and then a note of eight
 * beats, which QuietReprise fills in three of the songs. Static fields are set in the order of the
 * text, so a line must stand above those that derive from it.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 4: slow waltzes on a glass harp and a music box. Many long notes are held, and in the rests players have to count.
/// </summary>
public static class FrostSongs
{
    /// <summary>
    /// A note without a length lasts one beat, so the tune adds up to 3+1+1+1+3+3 = 12 beats, the
    /// same as its four chords. Keep the two sums equal when changing either. Patterns have two
    /// characters to a beat: six fill one bar, and the twelve used in Hush fill two, which lets the
    /// second bar fall silent.
    /// </summary>
    private static readonly Line alone = new("F#5:3_ E5 D5 E5 F#5:3_ A5:3", "D:3 A/C#:3 Bm7:3 A7:3")
    {
        BarBeats = 3, Volume = 0.75, Leads = [Glass, MusicBox.At(1.1).Low, Harp.At(0.4).Low], Bass = "1-----", BassPlayer = Bass.At(1.5),
        Strums = [(Keys.At(0.7), "..x-x-")],
    };
    /// <summary>
    /// Tune, chords, bar length and Bass.At(1.5) still come from alone. A list set in a with
    /// expression replaces the inherited list and is not added to it, so the strum has to be
    /// written out again even though only its instrument changes.
    /// </summary>
    private static readonly Line dancing = alone with
    {
        Volume = 0.9, Leads = [Glass, Marimba.At(0.8).Low, MusicBox.At(0.7).Low], SecondVoice = Harp.At(0.8), Bass = "1-5-5-",
        Strums = [(Keys, "..x-x-")], Arpeggios = [(Harp.At(0.6), "123432")],
        Beat = [(Drums.SoftKick, "x....."), (Drums.Brush, "..x.o.")],
    };
    /// <summary>
    /// The second voice, bass and strums still come from dancing. Lines built on this one inherit
    /// the crash, so those that should begin without it must set HasCrash to false, as the last
    /// lines of ThinIce, Hush and Skates do. The arpeggio keeps the shape of the harp's 123432 but
    /// lies two chord notes higher.
    /// </summary>
    private static readonly Line everybody = dancing with
    {
        Volume = 1, Leads = [Glass.At(1.1), Marimba.Low, Lead.At(0.5).Low], Velocity = (1.1, 1.2), HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x....o"), (Drums.Clap, "..o.x."), (Drums.Hat, "Xoxoxo")], Arpeggios = [(MusicBox.At(0.6), "345654")],
    };

    /// <summary>Repeats the last notes, like an echo from the wood.</summary>
    private static readonly Instrument echo = MusicBox.At(0.6) with { OctaveShift = 1, Reverb = 1.2 };

    /// <summary>While a long note is held, a saw cuts the ice, with a stroke on each beat.</summary>
    public static readonly ShortSong ThinIce = new(84, "D",
        alone with { Beat = [(Drums.SoftKick, "X.o.o.......X.o.o.......")] },
        dancing with
        {
            Volume = 0.8, Tune = "G5:3_ F#5 E5 D5 E5:3_ A4:3", Chords = "G6:3 D/F#:3 Em7:3 A7:3",
            Answer = (MusicBox, 10, "C#5:.5 E5:.5 A5:.5 C#6:.5"), BassPlayer = Bass.At(0.8), Beat = [(Drums.Brush, "X.o.o...x.o.")],
        },
        dancing with
        {
            Volume = 0.8, Tune = "F#5:3_ E5 D5 E5 F#5 A5 D6 C#6:3", Chords = "D:3 A/C#:3 Bm7:3 A7:3", RiserBeats = 2, BassPlayer = Bass.At(2),
            Beat =
            [
                (Drums.SoftKick, "X.o.o. x..... x..... x....."), (Drums.Brush, "...... ..x.o. ..x.o. ..x.o."),
                (Drums.Hat, "...... ...... ...... o.x.x."),
            ],
        },
        everybody with
        {
            Tune = "B5:3_ A5 F#5 D5 E5 D5 C#5 D5:8", Chords = "G:3 D/F#:3 A7:3", HasCrash = false, Shaker = ",,x,",
            ExtraParts = QuietReprise("E5 D5 E5 F#5:3", "F#3+A3+D4", "D2 A2 A2 D2:3", MusicBox.At(1.3), Harp.At(0.7).Low),
        })
        { EndsSoftly = true, LastChordVolume = 0.65 };

    /// <summary>Until the last line, most of the band also stops during the long rests, and comes back in on the beat.</summary>
    public static readonly ShortSong Hush = new(84, "Em",
        alone with
        {
            Tune = "E5 G5 B5 A5:3 G5 F#5 E5 B4:3", Chords = "Em7:3 Am:3 Cmaj7:3 B7:3", Leads = [MusicBox.At(1.5), Harp.At(0.8).Low],
            Bass = "1-5-5-......", BassPlayer = Bass.At(2), Strums = [(Keys.At(0.7), "..x-x-......")], Pad = Pad.At(0.8),
            Arpeggios = [(Harp.At(0.6), "123432......")], ExtraParts = [(echo, "-:4 B5 A5 -:4 E5 B4")],
        },
        dancing with
        {
            Tune = "E5 G5 B5 E6:6 D6 B5 G5", Chords = "Em7:3 C:6 G:3", Bass = "1-5-5-............1-5-5-", BassPlayer = Bass.At(2),
            Strums = [(Keys, "..x-x-............x-x-x-")], Arpeggios = [(Harp.At(0.8), "123432............123432")],
            Beat = [(Drums.SoftKick, "x.................x....."), (Drums.Brush, "..x.x...............x.x.")], Pad = Pad.At(0.9),
            ExtraParts = [(echo, "-:4 B5 E6 - B5 E6")],
        },
        dancing with
        {
            Tune = "A5 G5:.5 F#5:.5 E5 D#5:3 E5 F#5:.5 G5:.5 A5 B5:3", Chords = "Am7:3 B7:3 Cmaj7:3 B7:3", Bass = "1-5-5-......",
            BassPlayer = Bass.At(2), Strums = [(Keys, "..x-x-......")], Arpeggios = [(Harp.At(0.8), "123432......")],
            Beat = [(Drums.SoftKick, "x..........."), (Drums.Brush, "..x.x......."), (Drums.Hat, "o,o,o,......")],
            ExtraParts = [(echo, "-:4 E5 D#5 -:4 A5 B5")],
        },
        everybody with
        {
            Tune = "E5 G5 B5 A5:3 G5 F#5 D#5 E5:8", Chords = "Em7:3 Am:3 B:3", HasCrash = false,
            Beat = [(Drums.Kick, "x....o"), (Drums.Clap, "..o.x."), (Drums.Hat, "xoxoxo")],
            ExtraParts = QuietReprise("E5 G5 B5 E6:3", "G3+B3+E4", "E2 B2 B2 E2:3", MusicBox.At(1.2), Harp.At(0.7).Low),
        })
        { EndsSoftly = true, LastChordVolume = 0.65 };

    /// <summary>A push, then a glide for two beats.</summary>
    public static readonly ShortSong Skates = new(84, "A",
        dancing with
        {
            Volume = 0.6, Tune = "C#5 E5:2_ F#5 E5:2_ D5 F#5:2_ E5:3", Chords = "A:3 F#m7:3 D:3 E7:3",
            Answer = (MusicBox, 10, "G#5:.5 B5:.5 E6:.5 G#6:.5"), Beat = [(Drums.SoftKick, "x.o...")],
        },
        dancing with
        {
            Tune = "C#5:.5 D5:.5 E5:2_ F#5:.5 G#5:.5 A5:2_ B5:.5 A5:.5 F#5:2_ E5:3", Chords = "A:3 F#m7:3 D:3 E7:3",
            Leads = [Glass, Marimba.Low, Flute.At(0.5).Low], Volume = 0.8, BassPlayer = Bass.At(0.6), Beat = [(Drums.Brush, "X.,.o.")],
        },
        alone with
        {
            Tune = "A5 F#5:2_ G#5 E5:2_ F#5:.5 E5:.5 D5 C#5 B4:3", Chords = "D:3 C#m:3 Bm7:3 E7:3", RiserBeats = 3,
            Beat = [(Drums.SoftKick, "x.o...")], Arpeggios = [(Harp.At(0.6), "123432")],
        },
        everybody with
        {
            Tune = "C#5:.5 D5:.5 E5:2_ F#5:.5 G#5:.5 A5:2_ B5:.5 A5:.5 G#5:.5 F#5:.5 E5 A5:8", Chords = "A:3 F#m7:3 E7:3", HasCrash = false,
            Beat = [(Drums.Kick, "X....o"), (Drums.Clap, "..,.X."), (Drums.Hat, "X.o,o.")], Shaker = ",,x,",
            ExtraParts = [.. QuietReprise("C#5 E5:2 A5:3", "E3+A3+C#4", "A2 E3 E3 A2:3", MusicBox.At(1.3), Marimba.At(0.6).Low),
                (Glass.At(0.7), "-:11 E4:3")],
        })
        { EndsSoftly = true, LastChordVolume = 0.65 };

    /// <summary>The tune of 4-X, which <see cref="LightsOut"/> plays as well.</summary>
    internal static readonly Line Flower = dancing with { Tune = "F#5:2_ D5 E5 F#5 A5 B5:2_ A5 F#5:3", Chords = "D:3 A/C#:3 G:3 D/F#:3" };
    /// <summary>
    /// The last note starts at beat 9 and is held for three beats. The answer enters at beat 10,
    /// when that note already sounds, and its four half beats end with the line at beat 12. If the
    /// rhythm of the tune changes, the 10 has to move with it.
    /// </summary>
    internal static readonly Line FlowerHome = dancing with
    {
        Tune = "G5:2_ E5 F#5 E5 D5 E5:2_ C#5 A4:3", Chords = "Em7:3 Bm7:3 E:3 A7:3", Answer = (MusicBox, 10, "C#5:.5 E5:.5 A5:.5 C#6:.5"),
    };
    /// <summary>
    /// Two bars of three beats, so whatever is appended must fill the other two: B5:2_ A5 F#5:.5
    /// G5:.5 A5 D6 also adds up to 6. The space at the end is needed, or the last note would run
    /// into the first one appended.
    /// </summary>
    private const string Curls = "D5:.5 E5:.5 F#5 A5 F#5:.5 G5:.5 A5 C#6 ";
    /// <summary>The shaker's figure for lines in which the path has a quick step just before the next bar.</summary>
    private const string FlickPattern = "o.o.o.o.o.oX";

    /// <summary>4-X: held notes draw the petals of a flower, and there is a silence in the middle.</summary>
    public static readonly ShortSong FrostFlower = new(84, "D",
        Flower with { Leads = [Glass, MusicBox.Low], Beat = [], Velocity = (0.8, 1), SecondVoice = null },
        FlowerHome,
        dancing with { Tune = Curls + "B5:.5 A5:.5 G5 E5 F#5:3", Chords = "D:3 F#m7:3 G:3 D/F#:3", Leads = [Marimba, Harp.At(0.7).Low] },
        dancing with
        {
            Tune = "G5:.5 F#5:.5 E5 G5 F#5:.5 E5:.5 D5 F#5 E5:.5 D5:.5 C#5 E5 A4:3", Chords = "Em7:3 Bm7:3 E:3 A7:3", RiserBeats = 3,
            Shaker = FlickPattern,
        },
        everybody with { Tune = Flower.Tune, Chords = Flower.Chords, Shaker = FlickPattern },
        everybody with { Tune = "G5:2_ B5 A5 F#5 D5 E5:2_ G5 F#5:3", Chords = "Em7:3 D/F#:3 A:3 D:3", HasCrash = false, Shaker = FlickPattern },
        alone with
        {
            Tune = "D5 F#5 A5 B5:3 A5 F#5 D5 E5:3", Chords = "Bm7:3 G:3 D:3 A7:3", Leads = [MusicBox.At(1.4), Marimba.At(0.6), Flute.At(0.4).Low],
            Velocity = (0.6, 0.8), Bass = "1-----......", Strums = [],
        },
        dancing with { Tune = "D5:3_ F#5:.5 E5:.5 D5 F#5 A5:3_ G5:.5 F#5:.5 E5 C#5", Chords = "Bm7:3 G:3 D:3 A7:3", RiserBeats = 4 },
        everybody with { Tune = Curls + "B5:2_ A5 F#5:.5 G5:.5 A5 D6", Chords = "D:3 A/C#:3 G:3 D/F#:3", Shaker = FlickPattern },
        everybody with
        {
            Tune = "G5:2_ E5 F#5:.5 E5:.5 D5 F#5 E5:.5 D5:.5 C#5 E5 D5:8", Chords = "Em7:3 Bm7:3 A7:3",
            Leads = [Glass.At(1.2), Marimba.Low, Lead.At(0.7).Low], BeatVolume = 1.05, Shaker = "o.o.oXo.o.oX",
        });

    /// <summary>Recalls the first phrase, softly, during the last chord, when the level is already won.</summary>
    private static (Instrument, Phrase)[] QuietReprise(Phrase tune, string chord, Phrase bass, params Instrument[] instruments)
    {
        // Counted from the start of the line. The final note of the tune begins at beat 9, after
        // three bars, and lasts until 17, so the reprise enters two beats into it. Tune and bass
        // are written with six beats each, to end together with that note. This constant does not
        // reach the rests of 10 and 12 beats below, nor the glass part in Skates that rests for
        // 11; they must be moved by hand.
        const double startBeat = 11;
        // Walks up the notes of the chord to the first one an octave higher, then down again.
        // F#3+A3+D4 becomes F#3 A3 D4 F#4 D4 A3 F#3. The chord needs at least one note, since
        // keys[0] fails on an empty array.
        double[] keys = [.. ((Phrase)chord).Notes.Select(static note => note.Key)], upAndDown = [.. keys, keys[0] + 12, .. keys.Reverse()];
        // Notes start half a beat apart, and the last is held for three beats. Three chord notes
        // give seven keys: the last has index 6, starts at beat 3 and ends at 6, which matches the
        // length given to the phrase. A chord of four notes would give nine keys and end at 7,
        // past that length.
        Phrase arpeggio = new([.. upAndDown.Select((key, i) => new Note(0.5 * i, i < 2 * keys.Length ? 0.5 : 3, key))], 6);
        // Each instrument passed in plays the same tune, while the accompaniment is fixed. The
        // chord stays a string because it is also pasted into note text, where the :4 after it
        // holds the whole chord; it must therefore come without a length of its own. The pad
        // sounds from beat 10 to 14 and the keys strike at 12 and 13, so both are over when the
        // long last notes of tune, bass and arpeggio begin.
        return
        [
            .. instruments.Select(instrument => (instrument, tune.AfterRest(startBeat))), (Bass.At(1.2), bass.AfterRest(startBeat)),
            (Harp.At(0.6), arpeggio.AfterRest(startBeat)),
            (Pad.At(0.8), $"-:10 {chord}:4"), (Keys.At(0.7), $"-:12 {chord} {chord}"),
        ];
    }
}
