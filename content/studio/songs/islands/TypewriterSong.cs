using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A small band plays a message as it is typed: each letter is a note, and each line of the message is a line of the song. At the
/// end of each line but the last, the tune pauses, the bell rings, and the carriage flies back.
/// </summary>
public static class TypewriterSong
{
    /// <summary>Patterns for the bell and the returning carriage: the four bars of a line, in half beats.</summary>
    private const string Bell = "........ ........ ........ ..x.....", Return = "........ ........ ........ ...x....";
    private const string Stride = "F D7 Gm C7", Hook = "Bb5 A5 G5 F5 E5:4";

    private static readonly Line alone = new($"C5 D5 F5 G5 A5 F#5 A5:.5 A5:.5 C6 {Hook}", Stride)
    {
        Sung = [Reed.At(0.8), Marimba.Low.At(0.8)], Force = (0.85, 1), Pad = Pad.At(0.8), Level = 0.8,
        Bass = "1-..5-..", BassPlayer = Upright.At(1.1), Struck = [(Keys.At(1.5), "..x...x.")],
        Beat = [(Drums.Bell, Bell), (Drums.Carriage, Return), (Drums.Brush, ",.o.,.o.")],
    };
    private static readonly Line trio = alone with
    {
        Level = 1, Struck = [(Keys.At(1.8), "..x...x.")], Broken = [(Harp.At(1.1), "1.3.2.3.")], Shaker = ",.o.",
        Beat = [(Drums.Bell, Bell), (Drums.Carriage, Return), (Drums.SoftKick, "x...x..."), (Drums.Brush, "..x...x.")],
    };
    private static readonly Line band = trio with
    {
        Sung = [Trumpet.At(0.85), Reed.At(0.3), Marimba.Low.At(0.9)], Below = Horn.At(1.2), Pad = Pad, Force = (1, 1.15), Bass = "1.5.1.7.",
        Struck = [(Keys.At(2.1), "..x...x.")], Broken = [(Harp.At(1.2), "13231323")], Shaker = "x,o,",
        Beat = [(Drums.Bell, Bell), (Drums.Carriage, Return), (Drums.Kick, "x...x..."), (Drums.Snare, "..x...x."), (Drums.Hat, "x.xox.xo")],
    };
    private static readonly Line halfAsleep = alone with
    {
        Sung = [Keys.At(1.1), Marimba.Low.At(0.9)], Below = Harp.At(0.9), Pad = Pad.At(1.2), Level = 0.75, Bass = "1---5---",
        Struck = [], Broken = [(Harp.At(1.1), "1.3.2.3.")], Beat = [(Drums.Bell, Bell), (Drums.Carriage, Return)],
    };

    public static readonly ShortSong Song = new(150, "F",
        alone,
        trio with { Tune = "C5:.5 C5:.5 D5:.5 D5:.5 F5 F5:.5 G5:.5 A5:.5 A5:1.5 A5:.5 C6:1.5 Bb5 A5 G5 E5 F5:4", Chords = "F D7 Gm:2 C7:2 F" },
        // The line "Each night: tick, tick."
        trio with
        {
            Tune = "D5:.5 D5:.5 F5:.5 F5:1.5 D5:.5 F5:.5 F5:.5 F5:.5 D5 F5:.5 D5:.5 F5:.5 D5:1.5 A5 G5 A5 F#5:4", Chords = "Bb Bdim F D7",
            Beat = [(Drums.Bell, Bell), (Drums.Carriage, Return), (Drums.SoftKick, "x...x..."), (Drums.Rim, "x.o.x.o.")],
        },
        trio with
        {
            Tune = "D5 G5:.5 G5:.5 A5:.5 A5:.5 Bb5 C5:.5 C5:1.5 E5:.5 E5:.5 G5:.5 G5:1.5 A5:1.5 G5:1.5 F5:4", Chords = "Gm C7 F F",
            Sung = [Reed, Flute.At(0.8), Marimba.Low], Below = Harp, Pad = Pad.At(0.9), RiseBeats = 2,
        },
        band with { Tune = $"C5:.5 C5:.5 D5:.5 F5:1.5 G5 A5:.5 A5:.5 F#5:.5 F#5:.5 A5:.5 C6:1.5 {Hook}", HasCrash = true },
        // The writer nods off on a key, until the bell wakes him.
        halfAsleep with
        {
            Tune = "C5:.5 C5:.5 D5:.5 F5:1.5 G5 A5:.5 A5:.5 F#5:.5 F#5:1.5 D5 D5 C5 Bb4:2 Bb4:2 Bb4:2 A4:4", Chords = "F D7 Gm C7 F",
            Sung = [Reed.At(0.9), Keys, Marimba.Low], Force = (1, 0.7), Bass = "1-------",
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
            Sung = [Flute, Keys, Marimba.Low], RiseBeats = 4,
        },
        // In the word "creak", bass and drums are silent until the last letter, because there is no creak to be heard.
        band with
        {
            Tune = $"C5:.5 C5:.5 D5:.5 D5:.5 F5 F5:.5 G5:.5 A5 A5:.5 A5:.5 C6:2 {Hook}", HasCrash = true,
            Bass = "1.5.1.7. 1.5.1... ........ 1.......", Struck = [(Keys.At(2.1), "..x...x. ..x...x. ........ x.......")],
            Broken = [(Harp.At(1.2), "13231323 132313.. ........ ........")], Shaker = "",
            Beat =
            [
                (Drums.Bell, Bell), (Drums.Carriage, Return), (Drums.Kick, "x...x... x...x... ........ x......."),
                (Drums.Snare, "..x...x. ..x...x. ........ ........"), (Drums.Hat, "x.xox.xo x.xox.x. ........ ........"),
            ],
        },
        band with
        {
            Tune = "D5:1.5 D5:.5 Eb5:.5 F5:.5 G5:.5 A5:.5 Bb5:.5 A5:.5 G5:.5 F5:.5 F5:2 A5 G5 A5 G5 F#5:4", Chords = "Bb Bdim F D7",
            Sung = [Reed.At(1.1), Marimba.At(0.7)], Below = null, Broken = [], Force = (1.05, 1.15),
        },
        band with { Tune = $"C5:.5 C5:.5 D5:.5 F5:1.5 G5:2 A5:.5 A5:.5 C6:.5 C6:.5 A5 {Hook}", Force = (1.05, 1.15) },
        band with
        {
            Tune = "C5:.5 C5:.5 D5:.5 F5 F5:.5 G5:.5 A5:.5 C6 C6:.5 C6:.5 A5:.5 A5:.5 F#5:.5 A5:1.5 A5 G5 F5 E5:4", Force = (1.1, 1.2), BeatLevel = 1,
            Guests = [(Box, "C6:.5 C6:.5 D6:.5 F6 F6:.5 G6:.5 A6:.5 C7")],
            Beat = [(Drums.Bell, Bell), (Drums.Carriage, Return), (Drums.Kick, "x.x.x.x."), (Drums.Snare, "..x...xo"), (Drums.Hat, "X.xoX.xo")],
        },
        // The tune pauses while the first letters of all lines are read from top to bottom.
        band with
        {
            Tune = "C5:.5 C5:.5 D5:.5 D5:.5 F5:.5 F5:1.5 A5:.5 A5:.5 C6:.5 C6:.5 A5:2 Bb5 G5 E5:2 -:8 F5:8", Chords = "F D7 Gm:2 C7:2 F Gm:2 C7:2",
            Force = (1.1, 1.2), BeatLevel = 1, Bass = "1.5.1.7. 1.5.1.7. 1...1... 1---5--- 1---1---",
            Struck = [(Keys.At(2.1), "..x...x. ..x...x. ..x.x... ........ ........")], Broken = [(Harp.At(1.2), "13231323")], Shaker = "",
            Answer = (Box.At(1.4), 12, "A5 - C6 - Bb5 G5:3"),
            Beat =
            [
                (Drums.Bell, "........ ........ ........ x...x... x.x....."), (Drums.Kick, "x.x.x.x. x.x.x.x. x...x... ........ ........"),
                (Drums.Snare, "..x...xo ..x...xo ..x..... ........ ........"), (Drums.Hat, "X.xoX.xo X.xoX.xo x.xox... ........ ........"),
                (Drums.Brush, "........ ........ ........ o.x.o.x. o.x.o.x."),
            ],
        });
}
