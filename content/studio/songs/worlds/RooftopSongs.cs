/*
 * Builds four swung songs as static data, once, when the class is first used. Three shared lines
 * grow out of one another, strolling into together into everybody: a with expression copies the
 * earlier line and replaces only what it names. A song is a tempo, a chord and a list of such
 * lines, used as they are or copied again with their own tune and chords. Lists such as Beat or
 * Leads are replaced whole, never merged. Fields initialise from top to bottom, so a line must
 * stand above whatever copies it.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 7: swung eighths over a plucked bass and brushes, with clarinet and vibraphone. Now and then somebody knocks.
/// </summary>
public static class RooftopSongs
{
    private const double Bpm = 112;

    /// <summary>
    /// A note without a length lasts one beat and a chord without one lasts four, so tune and
    /// chords both come to 16 beats. The = marks a note with a knock and adds no length. The answer
    /// at beat 14 enters one beat into the final G5, which is held from beat 13 to 16.
    /// </summary>
    private static readonly Line strolling = new("C5 F5 A5 A5= G5 E5 C5 C5= D5 F5 Bb5 F5= E5 G5:3", "F6 C7 Bb6 C7")
    {
        Volume = 0.68, Leads = [Vibes, Marimba.At(0.6), Marimba.At(0.4).Low], Pad = Pad.At(1.1), Bass = "1---8---", BassPlayer = UprightBass.At(1.1),
        Arpeggios = [(Harp.At(1.2), "1.323.42")], Beat = [(Drums.SoftKick, "x......."), (Drums.Rim, "..X...x,")],
        Answer = (Meow, 14, "E5:1.1"),
    };
    /// <summary>
    /// Arpeggios must be emptied by name, because the copy would otherwise keep the harp of
    /// strolling under the new Strums. The Meow answer is still inherited, so songs replace it or
    /// set it to null.
    /// </summary>
    private static readonly Line together = strolling with
    {
        Volume = 0.88, Leads = [Reed, Trumpet.At(0.35), Marimba.At(0.7), Vibes.At(0.6).Low], SecondVoice = Harp.At(0.9), Bass = "1-8-5-7-",
        Pad = Pad.At(0.8),
        Arpeggios = [], Strums = [(Keys.At(1.2), "X-------")], Shaker = ",o,o", ShakerStepBeats = 0.5, BeatVolume = 1.1, HasCrash = true,
        Beat = [(Drums.Kick, "X.....,o"), (Drums.Snare, "..o...X."), (Drums.Brush, ".,X,.,X,")],
    };
    /// <summary>
    /// Setting Answer to null stops the reply that together passes on from strolling.
    /// ShakerStepBeats and HasCrash still come from together.
    /// </summary>
    private static readonly Line everybody = together with
    {
        Volume = 1, Leads = [Reed, Trumpet.At(0.5), Marimba.At(0.8), Vibes.At(0.7).Low], SecondVoice = Horn.At(0.9), Velocity = (1.1, 1.2),
        BeatVolume = 1.15, Answer = null, Strums = [(Keys.At(1.3), "x-.X-.xo"), (Harp.At(0.8), "..x...x.")],
        Beat = [(Drums.Kick, "X...o..o"), (Drums.Snare, "..X...X,"), (Drums.Clap, "......X."), (Drums.Hat, ",o,o,o,o")], Shaker = ",o,o",
    };

    /// <summary>
    /// One bar: 1 + 0.5 + 0.5 + 1 + 1 beats. The space at the end keeps A5= apart from the first
    /// note of whatever is appended.
    /// </summary>
    private const string Stroll = "C5 F5:.5 G5:.5 A5 A5= ";

    /// <summary>On the last beat of most bars, the planets knock at a door.</summary>
    public static readonly ShortSong Chimneys = new(Bpm, "F6",
        strolling with { BassPlayer = UprightBass.At(0.4), Beat = [(Drums.Rim, "..X...x,")] },
        together with
        {
            Tune = Stroll + "G5 E5:.5 F5:.5 G5 C5= D5 F5:.5 A5:.5 Bb5 G5= A5 F5:3", Chords = "F6 C7 Gm7:2 C7:2 F6",
            Answer = (MusicBox, 14, "C6:.5 A5:.5 F5"),
        },
        strolling with
        {
            Tune = "D6 C6:.5 A5:.5 Bb5 F5= C6 Bb5:.5 G5:.5 A5 E5= Bb5 A5:.5 F5:.5 G5 D5= E5 G5:3", Chords = "Bb6 Am7 Gm7 C7",
            Leads = [Flute.At(0.9), Harp.At(1.1), Harp.At(0.6).Low], Bass = "1-5-1-7-", RiserBeats = 3, Answer = (MusicBox, 14, "G5:.5 Bb5:.5 C6"),
        },
        everybody with { Tune = Stroll + "G5 E5:.5 F5:.5 G5 C5= " + Stroll + "Bb5 G5:.5 E5:.5 C5= E5= F5:8", Chords = "F6 C7 F6 C7" })
    { IsSwung = true };

    /// <summary>
    /// Three-beat bars need patterns of six characters instead of eight, and eight bars make 24
    /// beats, with A7:6 covering the last two. The answer moves to beat 22, again one beat into the
    /// last long note. Lines copied from everybody inherit none of this, so the end of Paws sets
    /// BarBeats and its patterns again.
    /// </summary>
    private static readonly Line waltzing = strolling with
    {
        BarBeats = 3, Tune = "D5 F5 A5 G5 E5 A4== D5 F5 Bb5 A5 F5 D5== G5 Bb5 D6 C6 A5 F5== E5 G5 F5 E5:3",
        Chords = "Dm:3 A7:3 Gm7:3 Dm:3 Gm7:3 F6:3 A7:6", Bass = "1-----", Arpeggios = [(Harp.At(1.2), "1.32.4")],
        Beat = [(Drums.SoftKick, "x....."), (Drums.Brush, "..x.x.")], Answer = (Meow, 22, "E5:1.1"),
    };

    /// <summary>A waltz. Every second bar usually ends with three knocks, one for each beat of the next bar.</summary>
    public static readonly ShortSong Paws = new(Bpm, "Dm7",
        waltzing,
        waltzing with
        {
            Tune = "D5 F5:.5 G5:.5 A5 A5 G5 E5== F5 A5:.5 Bb5:.5 C6 C6 Bb5 G5== A5 G5:.5 F5:.5 D5 E5 F5 A5= C#5 E5 D5== D5:3",
            Chords = "Dm:3 A7:3 F6:3 C7:3 Dm:3 Gm7:3 A7:3 Dm:3", Volume = 0.9,
            Leads = [Reed, Vibes.At(0.7).Low], SecondVoice = Vibes.At(0.7), Bass = "1---5-", Arpeggios = [], Strums = [(Keys, "..X-o-")],
            Beat = [(Drums.SoftKick, "x....o"), (Drums.Brush, "x.XoXo"), (Drums.Hat, "..x.x.")],
            Answer = (MusicBox, 22, "A5:.5 F5:.5 D5"), RiserBeats = 3,
        },
        everybody with
        {
            BarBeats = 3, Tune = "D5 F5:.5 G5:.5 A5 A5 G5 E5== F5 A5:.5 Bb5:.5 C6 C6 Bb5 G5== A5 G5:.5 F5:.5 D5 E5 F5 A5= C#5 E5 A5== D5:8",
            Chords = "Dm:3 A7:3 F6:3 C7:3 Dm:3 Gm7:3 A7:3", Bass = "1-5-7-", Strums = [(Keys.At(1.2), "..x-x-"), (Harp.At(0.7), "x.....")],
            Beat = [(Drums.Kick, "x....o"), (Drums.Brush, "x.XoXo"), (Drums.Hat, "x.xxxx")],
        })
    { IsSwung = true };

    /// <summary>Several knocks in a row, and some between two beats.</summary>
    public static readonly ShortSong WashingLine = new(Bpm, "C6",
        strolling with
        {
            Tune = "E5 G5 C6 G5 A5 G5 E5 C5 D5 F5 A5 F5 G5= F5= E5= D5", Chords = "C6 Am7 Dm7 G7",
            Leads = [Marimba, Vibes.At(0.7), Vibes.At(0.4).Low],
            Bass = "1-5-1-5-", BassPlayer = UprightBass.At(0.4), Beat = [(Drums.Brush, "..X...X,")], Answer = null,
        },
        together with
        {
            Tune = "E5 G5:.5 A5:.5 C6 G5 A5 G5:.5 E5:.5 C5 E5 D5 F5:.5 G5:.5 A5 F5 B5= C6:3==", Chords = "C6 Am7 Dm7 G7:1 C6:3",
            Answer = (MusicBox, 14, "G5:.5 E5:.5 C5"),
        },
        strolling with
        {
            Tune = "A5 C6:.5 A5:1.5= E5 F5 A5:.5 F5:1.5= C5 D5 F5:.5 D5:1.5= A5 G5 B5:3", Chords = "Am7 F6 Dm7 G7",
            Leads = [Reed, Harp.At(0.8).Low], RiserBeats = 3, Answer = (Flute, 14, "D5:.5 F5:.5 G5"),
        },
        everybody with
        {
            Tune = "E5 G5:.5 A5:.5 C6 G5 A5 G5:.5 E5:.5 C5 E5 D5:.5 E5:.5 F5:.5 G5:.5 A5 F5 G5= F5= D5= B4= C5:8", Chords = "C6 Am7 Dm7 G7",
        })
    { IsSwung = true };

    /// <summary>
    /// Three bars, or 12 beats, so each use adds a fourth bar of its own. Higher writes out the
    /// first two bars by hand, so a change to them here has to be repeated there.
    /// </summary>
    private const string Prowl = "D5 F5:.5 E5:.5 D5 A5= G5 Bb5:.5 A5:.5 G5 E5= F5 A5:.5 G5:.5 F5 D5= ";
    /// <summary>
    /// Also three bars, and the fourth decides where the music goes: the first use ends over A7,
    /// back towards D minor, the second over B7, the dominant of E minor, for the higher key of the
    /// last two lines.
    /// </summary>
    private const string Chase = "C6 A5:.5 F5:.5 A5 C6= Bb5 G5:.5 E5:.5 G5 Bb5= A5 F5:.5 D5:.5 F5 A5= ";
    /// <summary>The beginning of <see cref="Prowl"/> a whole tone higher, for the last two lives.</summary>
    private const string Higher = "E5 G5:.5 F#5:.5 E5 B5= A5 C6:.5 B5:.5 A5 F#5= ";

    /// <summary>
    /// Keeps the full Volume of everybody, while the earlier everybody lines of NineLives are held
    /// at 0.92, so the end can still grow. In the last line the tune fills 16 beats and holds E5
    /// for 8 more; Purr rests for 17 and sounds for 7, so both end together.
    /// </summary>
    private static readonly Line moonstruck = everybody with { Leads = [Reed, Trumpet.At(0.6), Vibes, Trumpet.At(0.4).Low, MusicBox.At(0.5)] };

    /// <summary>
    /// 7-X: nine lines for a cat's nine lives. The fifth is quiet, as if the cat hung in the air, and the last two are a whole
    /// tone higher.
    /// </summary>
    public static readonly ShortSong NineLives = new(Bpm, "E6",
        strolling with
        {
            Tune = "D5 F5 D5 A5= G5 Bb5 G5 E5= F5 A5 F5 D5= E5 A4:3", Chords = "Dm Gm7 Bb6 A7", Answer = (Meow, 14, "E5:1.1"),
        },
        together with { Tune = Prowl + "E5 D5:3", Chords = "Dm Gm7 Bb6 A7:1 Dm:3", Answer = (MusicBox, 14, "A5:.5 F5:.5 D5") },
        together with
        {
            Tune = Chase + "G5 E5:3", Chords = "F6 C7 Dm A7", Leads = [Vibes.At(1.1), Reed.At(0.7), Marimba.At(0.6).Low], RiserBeats = 3,
            Answer = (Flute, 14, "C#5:.5 E5:.5 A5"),
        },
        everybody with { Tune = Prowl + "E5 C#5= D5== A4", Chords = "Dm Gm7 Bb6 A7:2 Dm:2", Volume = 0.92 },
        strolling with
        {
            Tune = "F5 A5 D6 A5 E5 G5 C6 G5 D5 F5 Bb5 F5 A5= G5:3", Chords = "Dm7 C6 Bb6 A7", Velocity = (0.6, 0.8), Volume = 0.65,
            Leads = [Vibes.At(1.1), Harp.At(0.5).Low], Bass = "1-------", Arpeggios = [(Keys.At(0.7), "1.3.2.3.")],
            Beat = [(Drums.Brush, "..o...o.")],
            Answer = (Flute, 14, "E5:.5 G5:.5 C#6"),
        },
        together with
        {
            Tune = "D5 A5:.5 D5:1.5= F5 E5 A5:.5 E5:1.5= G5 F5 Bb5:.5 F5:1.5= A5 G5:.5 A5:.5 G5:.5 E5:.5 C#5 E5", Chords = "Dm A7 Bb6 A7",
            Volume = 0.8, RiserBeats = 4, Answer = null,
        },
        everybody with { Tune = Chase + "G5 B5= B5== F#5", Chords = "F6 C7 Dm B7", Volume = 0.92 },
        moonstruck with { Tune = Higher + "G5 B5:.5 A5:.5 G5 E5= F#5 G5= E5== B4", Chords = "Em Am7 C6 B7:2 Em:2" },
        moonstruck with
        {
            Tune = Higher + "G5 B5:.5 A5:.5 G5 E5= F#5:.5 D#5:.5 F#5 B5= B5== E5:8", Chords = "Em Am7 C6 B7", BeatVolume = 1.2,
            ExtraParts = [(Purr, "-:17 E3:7")],
        })
    { IsSwung = true };
}
