/*
 * Scores the song as lines whose tune mostly ends in a long note, during which the bell and then
 * the carriage sound. Trio and halfAsleep copy alone, and band copies trio, so a value that a line
 * doesn't name comes from further up that chain. Song then gives most lines their own tune, and
 * rewrites the drum patterns where a line isn't four bars long or the band has to fall silent.
 * Eight pattern characters make a bar of four beats, not counting the spaces between bars. The
 * bases must be declared before Song, because static fields are set in the order in which they are
 * written.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A small band plays a message as it is typed: each letter is a note, and each line of the message is a line of the song. At the
/// end of each line but the last, the tune pauses, the bell rings, and the carriage flies back.
/// </summary>
public static class TypewriterSong
{
    /// <summary>Patterns for the bell and the returning carriage: the four bars of a line, in half beats.</summary>
    private const string BellPattern = "........ ........ ........ ..x.....", CarriagePattern = "........ ........ ........ ...x....";
    /// <summary>
    /// Hook is eight beats long, the last two bars of a line, and its E5 starts at beat 12. The
    /// bell is on step 26, beat 13, and the carriage on step 27, beat 13.5, so both fall while that
    /// note is held. Tunes that use Hook must put exactly eight beats before it.
    /// </summary>
    private const string StrideChords = "F D7 Gm C7", Hook = "Bb5 A5 G5 F5 E5:4";

    /// <summary>
    /// The opening letters fill two bars, four single beats and then 1 + 1 + .5 + .5 + 1, and Hook
    /// fills the rest, over Gm and C7.
    /// </summary>
    private static readonly Line alone = new($"C5 D5 F5 G5 A5 F#5 A5:.5 A5:.5 C6 {Hook}", StrideChords)
    {
        Leads = [Reed.At(0.8), Marimba.Low.At(0.8)], Velocity = (0.85, 1), Pad = Pad.At(0.8), Volume = 0.8,
        Bass = "1-..5-..", BassPlayer = UprightBass.At(1.1), Strums = [(Keys.At(1.5), "..x...x.")],
        Beat = [(Drums.Bell, BellPattern), (Drums.Carriage, CarriagePattern), (Drums.Brush, ",.o.,.o.")],
    };
    /// <summary>
    /// A new Beat replaces the whole list and adds nothing to the old one. That is why the bell and
    /// the carriage are named again here and in the later lists; a list that leaves them out has a
    /// silent line end.
    /// </summary>
    private static readonly Line trio = alone with
    {
        Volume = 1, Strums = [(Keys.At(1.8), "..x...x.")], Arpeggios = [(Harp.At(1.1), "1.3.2.3.")], Shaker = ",.o.",
        Beat = [(Drums.Bell, BellPattern), (Drums.Carriage, CarriagePattern), (Drums.SoftKick, "x...x..."), (Drums.Brush, "..x...x.")],
    };
    /// <summary>
    /// In Pad = Pad, the left side is the property of the line and the right side the instrument
    /// from Band. It puts the pad at its plain level in place of the 0.8 taken from alone.
    /// </summary>
    private static readonly Line band = trio with
    {
        Leads = [Trumpet.At(0.85), Reed.At(0.3), Marimba.Low.At(0.9)], SecondVoice = Horn.At(1.2), Pad = Pad, Velocity = (1, 1.15), Bass = "1.5.1.7.",
        Strums = [(Keys.At(2.1), "..x...x.")], Arpeggios = [(Harp.At(1.2), "13231323")], Shaker = "x,o,",
        Beat = [(Drums.Bell, BellPattern), (Drums.Carriage, CarriagePattern), (Drums.Kick, "x...x..."), (Drums.Snare, "..x...x."),
            (Drums.Hat, "x.xox.xo")],
    };
    /// <summary>
    /// Copies alone, not trio, so that the shaker and the fuller drums don't come along. Strums is
    /// emptied for the same reason.
    /// </summary>
    private static readonly Line halfAsleep = alone with
    {
        Leads = [Keys.At(1.1), Marimba.Low.At(0.9)], SecondVoice = Harp.At(0.9), Pad = Pad.At(1.2), Volume = 0.75, Bass = "1---5---",
        Strums = [], Arpeggios = [(Harp.At(1.1), "1.3.2.3.")], Beat = [(Drums.Bell, BellPattern), (Drums.Carriage, CarriagePattern)],
    };

    /// <summary>
    /// Two lines break the four-bar pattern. The one in which the writer nods off has 20 beats, so
    /// its bell moves to step 34, beat 17, again one beat after the last note begins at 16. In the
    /// last line the tune rests from beat 12 to 20 while the answer plays A5, C6, Bb5 and G5 at
    /// beats 12, 14, 16 and 17. The bell's steps 24, 28, 32 and 34 are those same beats, so answer
    /// and bell must be changed together. An empty Shaker silences the inherited one.
    /// </summary>
    public static readonly ShortSong Song = new(150, "F",
        alone,
        trio with { Tune = "C5:.5 C5:.5 D5:.5 D5:.5 F5 F5:.5 G5:.5 A5:.5 A5:1.5 A5:.5 C6:1.5 Bb5 A5 G5 E5 F5:4", Chords = "F D7 Gm:2 C7:2 F" },
        // The line "Each night: tick, tick."
        trio with
        {
            Tune = "D5:.5 D5:.5 F5:.5 F5:1.5 D5:.5 F5:.5 F5:.5 F5:.5 D5 F5:.5 D5:.5 F5:.5 D5:1.5 A5 G5 A5 F#5:4", Chords = "Bb Bdim F D7",
            Beat = [(Drums.Bell, BellPattern), (Drums.Carriage, CarriagePattern), (Drums.SoftKick, "x...x..."), (Drums.Rim, "x.o.x.o.")],
        },
        trio with
        {
            Tune = "D5 G5:.5 G5:.5 A5:.5 A5:.5 Bb5 C5:.5 C5:1.5 E5:.5 E5:.5 G5:.5 G5:1.5 A5:1.5 G5:1.5 F5:4", Chords = "Gm C7 F F",
            Leads = [Reed, Flute.At(0.8), Marimba.Low], SecondVoice = Harp, Pad = Pad.At(0.9), RiserBeats = 2,
        },
        band with { Tune = $"C5:.5 C5:.5 D5:.5 F5:1.5 G5 A5:.5 A5:.5 F#5:.5 F#5:.5 A5:.5 C6:1.5 {Hook}", HasCrash = true },
        // The writer nods off on a key, until the bell wakes him.
        halfAsleep with
        {
            Tune = "C5:.5 C5:.5 D5:.5 F5:1.5 G5 A5:.5 A5:.5 F#5:.5 F#5:1.5 D5 D5 C5 Bb4:2 Bb4:2 Bb4:2 A4:4", Chords = "F D7 Gm C7 F",
            Leads = [Reed.At(0.9), Keys, Marimba.Low], Velocity = (1, 0.7), Bass = "1-------",
            Beat =
            [
                (Drums.Bell, "........ ........ ........ ........ ..X....."), (Drums.Carriage, "........ ........ ........ ........ ...x...."),
                (Drums.Brush, "..x...x. ..o...o. ..,..... ........ ........"), (Drums.Bellows, "........ ........ ........ x...x... x......."),
            ],
        },
        halfAsleep with { Tune = "C5 D5 F5 G5 A5:.5 A5:.5 F#5:.5 F#5:.5 A5:2 Bb5 A5 G5:2 E5:4" },
        halfAsleep with
        {
            Tune = "D5 G5:2 A5:.5 A5:.5 C5:2 E5:.5 E5:.5 G5:.5 G5:1.5 A5:1.5 G5:1.5 F5:4", Chords = "Gm C7 F F",
            Leads = [Flute, Keys, Marimba.Low], RiserBeats = 4,
        },
        // In the word "creak", bass and drums are silent until the last letter, because there is no creak to be heard.
        band with
        {
            Tune = $"C5:.5 C5:.5 D5:.5 D5:.5 F5 F5:.5 G5:.5 A5 A5:.5 A5:.5 C6:2 {Hook}", HasCrash = true,
            Bass = "1.5.1.7. 1.5.1... ........ 1.......", Strums = [(Keys.At(2.1), "..x...x. ..x...x. ........ x.......")],
            Arpeggios = [(Harp.At(1.2), "13231323 132313.. ........ ........")], Shaker = "",
            Beat =
            [
                (Drums.Bell, BellPattern), (Drums.Carriage, CarriagePattern), (Drums.Kick, "x...x... x...x... ........ x......."),
                (Drums.Snare, "..x...x. ..x...x. ........ ........"), (Drums.Hat, "x.xox.xo x.xox.x. ........ ........"),
            ],
        },
        band with
        {
            Tune = "D5:1.5 D5:.5 Eb5:.5 F5:.5 G5:.5 A5:.5 Bb5:.5 A5:.5 G5:.5 F5:.5 F5:2 A5 G5 A5 G5 F#5:4", Chords = "Bb Bdim F D7",
            Leads = [Reed.At(1.1), Marimba.At(0.7)], SecondVoice = null, Arpeggios = [], Velocity = (1.05, 1.15),
        },
        band with { Tune = $"C5:.5 C5:.5 D5:.5 F5:1.5 G5:2 A5:.5 A5:.5 C6:.5 C6:.5 A5 {Hook}", Velocity = (1.05, 1.15) },
        band with
        {
            Tune = "C5:.5 C5:.5 D5:.5 F5 F5:.5 G5:.5 A5:.5 C6 C6:.5 C6:.5 A5:.5 A5:.5 F#5:.5 A5:1.5 A5 G5 F5 E5:4", Velocity = (1.1, 1.2),
            BeatVolume = 1,
            ExtraParts = [(MusicBox, "C6:.5 C6:.5 D6:.5 F6 F6:.5 G6:.5 A6:.5 C7")],
            Beat = [(Drums.Bell, BellPattern), (Drums.Carriage, CarriagePattern), (Drums.Kick, "x.x.x.x."), (Drums.Snare, "..x...xo"),
                (Drums.Hat, "X.xoX.xo")],
        },
        // The tune pauses while the first letters of all lines are read from top to bottom.
        band with
        {
            Tune = "C5:.5 C5:.5 D5:.5 D5:.5 F5:.5 F5:1.5 A5:.5 A5:.5 C6:.5 C6:.5 A5:2 Bb5 G5 E5:2 -:8 F5:8", Chords = "F D7 Gm:2 C7:2 F Gm:2 C7:2",
            Velocity = (1.1, 1.2), BeatVolume = 1, Bass = "1.5.1.7. 1.5.1.7. 1...1... 1---5--- 1---1---",
            Strums = [(Keys.At(2.1), "..x...x. ..x...x. ..x.x... ........ ........")], Arpeggios = [(Harp.At(1.2), "13231323")], Shaker = "",
            Answer = (MusicBox.At(1.4), 12, "A5 - C6 - Bb5 G5:3"),
            Beat =
            [
                (Drums.Bell, "........ ........ ........ x...x... x.x....."), (Drums.Kick, "x.x.x.x. x.x.x.x. x...x... ........ ........"),
                (Drums.Snare, "..x...xo ..x...xo ..x..... ........ ........"), (Drums.Hat, "X.xoX.xo X.xoX.xo x.xox... ........ ........"),
                (Drums.Brush, "........ ........ ........ o.x.o.x. o.x.o.x."),
            ],
        });
}
