/*
 * Builds four songs, once, as lists of lines. Each line copies one of the templates dark, swell,
 * flood and open, and replaces what differs, such as tune, chords or answer; whatever it doesn't
 * name stays as in the template. Tune, chords and extra parts are separate strings, so their
 * lengths have to be kept equal by hand, in bars of three beats. Static fields are set from top to
 * bottom, so the templates and calm must stay above the songs that read them. Constants such as
 * Called may stand below.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 8: bowed strings and low bells. Along the path, the band plays in 6/8, with long and short notes like a swell. In open
/// water, it plays in 3/4, and a whale sings the tune.
/// </summary>
public static class DeepSongs
{
    /// <summary>
    /// Four bars, 12 beats, in pairs of long and short notes: 1 + .5 + 1 + .5 = 3. The patterns of
    /// bass and drums have six steps of half a beat, and the shaker has twelve of a quarter, so
    /// each fills a bar. The brush on the fourth step marks the half bar, which makes it 6/8. The
    /// answer enters at beat 9, during the long E5, with notes of the C chord that sounds there. A
    /// line that ends on another chord needs another answer.
    /// </summary>
    private static readonly Line dark = new("A4 D5:.5 F5 E5:.5 D5 Bb4:.5 C5 D5:.5 F5 A5:.5 G5 F5:.5 E5:3", "Dm:3 Bb:3 F:3 C:3")
    {
        BarBeats = 3, Volume = 0.75, Leads = [Harp.At(1.2), SoloStrings.At(0.8).Low], Pad = Pad.At(1.2), Bass = "1--5--", BassPlayer = Bass.At(1.4),
        Beat = [(Drums.SoftKick, "X...,."), (Drums.Brush, "...o..")], Shaker = "o,.,,.o,.,,.",
        Answer = (Bell, 9, "C5 G5 E5"),
    };
    /// <summary>
    /// Bar length, pad, bass player and answer still come from dark, so changing them there changes
    /// this template and flood as well.
    /// </summary>
    private static readonly Line swell = dark with
    {
        Volume = 0.88, Leads = [Harp, Marimba.At(0.7), SoloStrings.Low], SecondVoice = Reed.At(0.5), Bass = "1-.5-1", Strums = [(Keys, "..x-.x")],
        Beat = [(Drums.Kick, "X....,"), (Drums.Rim, ",..x.,")], Shaker = "x,,,o,x,,,o,",
    };
    /// <summary>
    /// The clap stays on the fourth step, like the rim in swell and the brush in dark, so the 6/8
    /// holds while the other drums get busier. The answer of dark is inherited here too. That is
    /// why the last line of each song sets Answer to null: otherwise the bell would enter at beat 9
    /// with notes of a C chord.
    /// </summary>
    private static readonly Line flood = swell with
    {
        Volume = 1, Leads = [Marimba, Harp.At(0.8), SoloStrings.At(1.1).Low], Velocity = (1.1, 1.2), SecondVoice = Horn.At(0.8), HasCrash = true,
        BeatVolume = 1,
        Bass = "1.15.1", Beat = [(Drums.Kick, "X..,.o"), (Drums.Clap, "...x.,"), (Drums.Hat, "x,,X,o")], Shaker = "X,,,o,x,,,o,",
    };
    /// <summary>Open water: the planets roam a field, and the band plays in 3/4.</summary>
    private static readonly Line open = new("D5:12", "Bb:3 Gm7:3 Eb:3 F:3")
    {
        BarBeats = 3, Volume = 0.7, Leads = [Bell], Bass = "1-----", BassPlayer = Bass.At(1.3), Pad = Pad.At(1.4),
        Arpeggios = [(Harp.At(0.8), "143234")],
        Beat = [(Drums.SoftKick, "X....."), (Drums.Brush, "..,.o.")], Shaker = ",.,.o.,.,.o.",
    };

    /// <summary>The only drum in the first lines of 8-1, 8-2 and 8-3.</summary>
    private static readonly (Drum, string)[] calm = [(Drums.SoftKick, "X..o..")];
    /// <summary>
    /// One bar of six silent steps. A line that leaves out Bass would keep the notes of its
    /// template, so silence has to be written as a pattern.
    /// </summary>
    private const string NoBass = "......";

    /// <summary>
    /// Sink is two bars long, and each line adds its own ending. The whale rests on the first beat
    /// of three bars, but in the fourth its C4 comes first and the rest last. That makes 4 * 3 = 12
    /// beats, as long as the chords and the held note of the open lines.
    /// </summary>
    private const string Sink = "F5 Eb5:.5 D5 C5:.5 D5 C5:.5 Bb4 G4:.5 ", SinkChords = "Bb:3 Gm:3 Eb:3 F:3",
        SinkWhale = "- D4:2 - D4:2 - Eb4:2 C4:2 -";

    /// <summary>A tune that sinks again and again.</summary>
    public static readonly ShortSong DivingBell = new(92, "Bb",
        // A quiet line without bass: the diving bell has only just left the boat.
        dark with
        {
            Tune = Sink + "G5 F5:.5 Eb5 D5:.5 C5:3", Chords = SinkChords, Answer = (Bell, 9, "C5 A4 F4"), Volume = 0.62,
            Beat = calm, Shaker = "", Bass = NoBass,
        },
        open with { Chords = SinkChords, ExtraParts = [(Whale, SinkWhale)], Volume = 0.6, Beat = [(Drums.SoftKick, "X.....")], Shaker = "" },
        swell with { Tune = Sink + "G5 F5:.5 Eb5 G5:.5 F5:3", Chords = SinkChords, Answer = (Bell, 9, "C5 A4 F4") },
        open with { Tune = "F5:12", Chords = SinkChords, ExtraParts = [(Whale, SinkWhale), (MusicBox, "-:4 Bb5 C6 -:4 D6 C6")], RiserBeats = 3,
            Bass = NoBass },
        flood with { Tune = Sink + "G5 F5:.5 Eb5 C5:.5 Bb4:8", Chords = "Bb:3 Gm:3 Eb:3 Bb", Answer = null, Volume = 1.1 })
        { EndsSoftly = true, LastChordVolume = 0.8 };

    /// <summary>
    /// Dart and Flick take 6 + 3 = 9 beats, so the long last note begins at beat 9, together with
    /// the answer. DartChords, DartWhale and Blink have 12 beats each, and the open lines append
    /// bars to all three: one bar for G5:15, two for D5:18. The space at the end of each string
    /// keeps the appended notes apart from the last one.
    /// </summary>
    private const string Dart = "G4:.5 Bb4:.5 D5:.5 G5 D5:.5 F5 D5:.5 Bb4 C5:.5 ", Flick = "D5:.5 C5:.5 Bb4:.5 A4 Bb4:.5 ";

    /// <summary><see cref="Blink"/> has two notes at the end of each bar, like a light that blinks.</summary>
    private const string DartChords = "Gm:3 Eb:3 Bb:3 C:3 ", DartWhale = "- G3:2 - Bb3:2 - D4:2 - C4:2 ",
        Blink = "-:2 G5:.5 D6:.5 -:2 G5:.5 Eb6:.5 -:2 F5:.5 D6:.5 -:2 G5:.5 E6:.5 ";

    /// <summary>A small light darts about, and a tadpole follows it.</summary>
    public static readonly ShortSong LanternFish = new(92, "Gm",
        dark with
        {
            Tune = Dart + Flick + "D5:3", Chords = "Gm:3 Bb:3 Gm:3 D:3", Answer = (MusicBox, 9, "F#5 A5 D6"),
            Leads = [Harp.At(1.2), MusicBox.At(0.7).Low, Glass.At(0.5).Low], Beat = calm, Shaker = "",
        },
        open with { Tune = "G5:15", Chords = DartChords + "D:3", ExtraParts = [(Whale.At(0.8), DartWhale + "-:3"), (MusicBox, Blink + "-:3")] },
        swell with
        {
            Tune = Dart + Flick + "G4:3", Chords = "Gm:3 Bb:3 Gm:3 Eb:3", Answer = (MusicBox, 9, "Bb5 G5 D5"),
            Leads = [Marimba, MusicBox.At(0.7).Low, SoloStrings.At(0.8).Low],
        },
        open with
        {
            Tune = "D5:18", Chords = DartChords + "Eb:3 D:3",
            ExtraParts = [(Whale, DartWhale + "- Bb3:2 -:3"), (MusicBox, Blink + "-:2 G5:.5 Eb6:.5 -:3")],
            RiserBeats = 3, Shaker = "", Bass = "1--5--", BassPlayer = Bass.At(1.6),
        },
        flood with { Tune = Dart + Flick + "G4:8", Chords = "Gm:3 Bb:3 Gm:3 Gm", Answer = null, Leads = [Marimba, MusicBox.Low, SoloStrings.Low] });

    /// <summary>
    /// Pull holds two figures and Further the third, so the last note begins at beat 9. The last
    /// line adds a fourth figure, which moves its A4 to beat 12, where the fifth chord begins.
    /// PullWhale ends with a rest of a whole bar, which brings it to the 15 beats of the open
    /// lines.
    /// </summary>
    private const string Pull = "E5:.5 D5:.5 C5:.5 A4:.5 B4:.5 C5:.5 F5:.5 E5:.5 D5:.5 A4:.5 C5:.5 D5:.5 ",
        Further = "G5:.5 F5:.5 E5:.5 C5:.5 D5:.5 E5:.5 ", PullWhale = "- E4:2 - C4:2 - G3:2 - B3:2 -:3";

    /// <summary>A figure of six even notes, which begins a step higher the second and the third time.</summary>
    public static readonly ShortSong Undertow = new(92, "Am",
        dark with
        {
            Tune = Pull + Further + "B4:3", Chords = "Am:3 Dm:3 C:3 E:3", Answer = (Bell, 9, "E5 B4 G#4"), Volume = 0.65,
            Leads = [Harp.At(1.1), Glass.At(0.6).Low], Beat = calm, Shaker = "",
        },
        open with { Tune = "A4:15", Chords = "Am:3 F:3 C:3 G:3 E:3", ExtraParts = [(Whale, PullWhale)] },
        swell with
        {
            Tune = Pull + Further + "A4:3", Chords = "Am:3 Dm:3 C:3 F:3", Answer = (Bell, 9, "C5 F5 A5"), SecondVoice = null,
            Arpeggios = [(Harp.At(0.7), "1-3-4-")],
        },
        open with
        {
            Tune = "A4:15", Chords = "Am:3 F:3 C:3 G:3 E:3", Volume = 0.6, ExtraParts = [(Whale, PullWhale), (Glass, "A5:3 A5:3 G5:3 G5:3 G#5:3")],
            RiserBeats = 3, Bass = "1-----......",
        },
        flood with
        {
            Tune = Pull + Further + "F5:.5 E5:.5 D5:.5 B4:.5 C5:.5 B4:.5 A4:8", Chords = "Am:3 Dm:3 C:3 E:3 Am", Answer = null,
            Strums = [(Keys, "X.-o.x")],
        });

    /// <summary>
    /// Call is the first half of the tune in dark. Quicker is Refrain with two half-beat notes
    /// split in two, for example E5:.5 into E5:.25 D5:.25. Length and the first note of each half
    /// bar stay the same, A D D Bb, so Quicker fits the same chords, and the whale can sing Called
    /// below it.
    /// </summary>
    private const string Call = "A4 D5:.5 F5 E5:.5 D5 Bb4:.5 C5 D5:.5 ",
        Refrain = "A5 F5:.5 D5:.5 E5:.5 F5:.5 D5 F5:.5 Bb5:.5 A5:.5 F5:.5 ",
        Quicker = "A5 F5:.5 D5:.5 E5:.25 D5:.25 F5:.5 D5 F5:.5 Bb5:.5 A5:.25 G5:.25 F5:.5 ";
    /// <summary>
    /// Eight bars, 24 beats, twice as long as the chords of dark. The answers to these lines
    /// therefore enter at 24 - 3 = 21 instead of 9, again in the last bar.
    /// </summary>
    private const string CallChords = "Dm:3 Bb:3 F:3 C:3 Dm:3 Bb:3 C:3 Dm:3";

    /// <summary>8-X: somebody calls in the dark and is answered by a whale. In the end they sing together.</summary>
    public static readonly ShortSong WhaleSong = new(92, "D",
        dark with
        {
            Tune = Call + "F5 A5:.5 G5 F5:.5 E5:3 " + Call + "G5 F5:.5 E5 C5:.5 D5:3", Chords = CallChords, Answer = (Whale.At(0.7), 21, "D4:3"),
        },
        swell with
        {
            Tune = "D5 F5:.5 A5 G5:.5 F5 D5:.5 Bb4 D5:.5 C5 E5:.5 G5 Bb5:.5 A5:3 " + Call + "G5 F5:.5 E5 C5:.5 D5:3",
            Chords = "Dm:3 Bb:3 C:3 F:3 Dm:3 Bb:3 C:3 Dm:3", Answer = (Whale.At(0.8), 21, "A3:3"),
        },
        open with { Tune = "F5:12", Chords = "Bb:3 F:3 Gm7:3 A7:3", ExtraParts = [(Whale.At(1.1), "D4:3 C4:3 Bb3:3 A3:2 -")], RiserBeats = 3 },
        flood with
        {
            Tune = Refrain + "C5 F5:.5 A5:.5 Bb5:.5 A5:.5 G5 E5:.5 C5:.5 D5:.5 E5:.5 " + Refrain + "G5 E5:.5 C5:.5 D5:.5 E5:.5 D5:3",
            Chords = CallChords, Answer = (Bell, 21, "D5 A5 F5"), Volume = 0.93,
        },
        open with
        {
            Tune = "D5:18", Volume = 0.7, Chords = "Gm:3 Dm:3 Bb:3 F:3 Gm:3 A:3", Leads = [Bell.Low], Beat = [(Drums.SoftKick, "x.....")],
            ExtraParts = [(Whale.At(1.3), "D4:2 Bb3 A3:3 D4:2 F4 C4:3 Bb3:2 G3 A3:2 -")],
        },
        dark with
        {
            Tune = Call + "F5 A5:.5 G5 F5:.5 E5:3", Chords = "Dm:3 Bb:3 F:3 C:3", Velocity = (0.7, 1), Volume = 0.8, Answer = (Whale, 9, "E4:3"),
            RiserBeats = 3,
        },
        flood with
        {
            Tune = Quicker + "C5 F5:.5 A5:.5 Bb5:.25 C6:.25 A5:.5 G5 E5:.5 C5:.5 D5:.25 C5:.25 E5:.5 "
                + Quicker + "G5 E5:.5 C5:.5 D5:.25 C5:.25 E5:.5 D5:3",
            Chords = CallChords, ExtraParts = [(Whale.At(1.1), Called)], Answer = (Bell, 21, "A5 F5 D5"), BeatVolume = 1.05,
        },
        flood with
        {
            Tune = Quicker + "G5 E5:.5 F5:.5 G5:.25 F5:.25 A5:.5 D5:8", Chords = "Dm:3 Bb:3 C:3 D", Answer = null, BeatVolume = 1.05,
            ExtraParts = [(Whale.At(1.1), "A4:1.5 F4:1.5 D4:1.5 F4:1.5 G4:1.5 E4:1.5")],
        });

    /// <summary>The refrain for the whale, who only sings the first note of each half bar.</summary>
    private const string Called = "A4:1.5 D4:1.5 D4:1.5 Bb4:1.5 C4:1.5 A4:1.5 G4:1.5 C4:1.5 A4:1.5 D4:1.5 D4:1.5 Bb4:1.5 G4:1.5 C4:1.5 D4:3";
}
