/*
 * Arranges a C minor song at one tempo, 150; the slow restart and the faster finish come from note
 * lengths and drum patterns alone. Two lines are kept as fields, one for the full band and one for
 * the rest in the middle, and each is used once as it is and once as a copy. ShortSong.Write plays
 * the finished list in order.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>An engine that rests in the middle, starts again slowly, and then runs faster than before.</summary>
public static class OldEngine
{
    /// <summary>
    /// Eight beats, two bars of 2 + 2. The space at the end keeps C5 apart from the note that
    /// follows it.
    /// </summary>
    private const string TuneOpening = "C5:.5 D5:.5 Eb5:.5 F5:.5 G5 Eb5 Ab5:.5 G5:.5 F5:.5 Eb5:.5 F5 C5 ";

    /// <summary>
    /// Like aside, it must precede Song, which copies both while static fields are initialized in
    /// textual order. It sets no answer, so the final copy has none to clear.
    /// </summary>
    private static readonly Line everybody = new(TuneOpening + "C5:.5 D5:.5 Eb5:.5 F5:.5 G5 C6 B5 G5:3", "Cm Fm/C Cm G/B")
    {
        Leads = [Lead.At(0.85), Marimba.At(0.6), Harp.At(0.8)], Pad = Pad.At(1.2), Velocity = (1.1, 1.2),
        SecondVoice = Horn.At(0.9), Bass = "1.181.18",
        Strums = [(Keys, "..x...x.")], Shaker = "x,o,", HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x.x.x.xo"), (Drums.Clap, "..x...x."), (Drums.Hat, "oXoXoXoX")],
    };

    /// <summary>
    /// The copy in Song changes the last bar from D5 B4 to F5 D5 and adds a second voice. Both
    /// endings rest on a note of G, so the chords can stay.
    /// </summary>
    private static readonly Line aside =
        new("G5 G5:.5 Ab5:.5 Bb5 G5 F5 F5:.5 G5:.5 Ab5 F5 G5 G5:.5 Ab5:.5 Bb5 G5 D5 B4:3", "Eb Bb/D Eb G/B")
        {
            Leads = [Horn.At(1.4), Marimba.At(0.9)], Bass = "1---5---", Shaker = ",,o,",
            Arpeggios = [(Harp, "1-3-2-3-")], Beat = [(Drums.SoftKick, "x...o..."), (Drums.Brush, "..x...x.")],
        };

    /// <summary>
    /// The restart line writes its drums as four groups of eight marks, one for each bar, and the
    /// kick doubles from the third group, where the tune changes to halves. The final tune squeezes
    /// four notes into a beat at .25 each and lasts 12 beats before its C5 of 8.
    /// </summary>
    public static readonly ShortSong Song = new(150, "Cm",
        new(TuneOpening + "C5:.5 D5:.5 Eb5:.5 F5:.5 G5 C6 B5 G5:3", "Cm Fm/C Cm G/B")
        {
            Leads = [Lead.At(0.45), Marimba.At(0.6)], Pad = Pad.At(1.2), Bass = "1.1.1.1.",
            Beat = [(Drums.SoftKick, "x.x.x.x."), (Drums.Rim, ".x.x.x.x")],
        },
        new(TuneOpening + "D5:.5 Eb5:.5 F5:.5 D5:.5 B4 G4 C5 C5:3", "Cm Fm/C G/B Cm")
        {
            Leads = [Lead, Marimba.At(0.8)], SecondVoice = Horn.At(0.9), Pad = Pad.At(0.8), Bass = "1.181.18",
            Strums = [(Keys, "..x...x.")],
            Beat = [(Drums.Kick, "x.x.x.xo"), (Drums.Clap, "..x...x."), (Drums.Hat, "oXoXoXoX")],
        },
        aside,
        aside with { Tune = "G5 G5:.5 Ab5:.5 Bb5 G5 F5 F5:.5 G5:.5 Ab5 F5 G5 G5:.5 Ab5:.5 Bb5 G5 F5 D5:3", SecondVoice = Reed.At(0.6) },
        new("C5 D5 Eb5 F5 C5 D5 Eb5 G5 C5:.5 D5:.5 Eb5:.5 F5:.5 G5 Eb5 Ab5:.5 G5:.5 F5:.5 Eb5:.5 F5 G5", "Cm Cm Cm Fm/C")
        {
            Leads = [Marimba, Lead.At(0.4)], Velocity = (0.7, 1.2), Pad = Pad.At(1.1), Bass = "1.1.1.1.",
            Beat = [(Drums.SoftKick, "x...x... x...x... x.x.x.x. x.x.x.x."), (Drums.Rim, "..x...x. ..x...x. .x.x.x.x .x.xoxxX")],
            RiserBeats = 8,
        },
        everybody,
        everybody with
        {
            Tune = "C5:.25 D5:.25 Eb5:.25 F5:.25 G5:.5 Eb5:.5 G5 Eb5 Ab5:.25 G5:.25 F5:.25 Eb5:.25 F5:.5 C5:.5 F5 C5 "
                + "D5:.25 Eb5:.25 F5:.25 G5:.25 Ab5:.5 F5:.5 D5 B4 C5:8", Chords = "Cm Fm/C G/B",
        });
}
