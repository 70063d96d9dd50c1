using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A march in the usual form: a call, a first tune, a softer trio, a part in which two rows of the band argue, and the trio again
/// with everybody.
/// </summary>
public static class FanfareSong
{
    private const string Stride = "Bb4 Bb4:.5 D5:.5 F5 F5 G5 F5:.5 D5:.5 F5 D5 ";
    private const string Trio = "G5:1.5 F5:.5 Eb5 Bb4 C5:1.5 D5:.5 Eb5 C5 ";
    // The first tune with quick repeated notes, which suit the trumpet.
    private const string Charge = "Bb4:.5 Bb4:.25 C5:.25 D5 F5:.5 F5:.25 F5:.25 F5 G5 F5:.5 D5:.5 F5 D5 ";
    private const string Grand = "G5 G5:.5 F5:.5 Eb5:.5 F5:.5 Eb5:.5 Bb4:.5 C5:.5 C5:.25 D5:.25 Eb5 C5:.5 D5:.25 Eb5:.25 C5 ";

    /// <summary>Little more than a single trumpet and drums, as if from the far end of the street.</summary>
    private static readonly Line call = new("F4 F4:.5 F4:.5 Bb4 F4 Bb4 Bb4:.5 Bb4:.5 D5 Bb4 D5 Bb4:.5 D5:.5 F5 D5 C5 F5:3", "Bb Bb Gm F")
    {
        StepBeats = 0.25, Leads = [Trumpet.At(0.9)], Velocity = (0.8, 1.1), Pad = Pad.At(0.5), Bass = "1-------5-------",
        Beat = [(Drums.Snare, "x...o...x...o.o. x...o...x...oooo"), (Drums.SoftKick, "x.......x.......")],
        Answer = (Horn.At(1.3), 14, "F4:.5 A4:.5 C5:.5 A4:.5"),
    };
    /// <summary>The player's steps are the main drum, so the snare only fills the gaps.</summary>
    private static readonly Line marching = call with
    {
        Leads = [Trumpet, Marimba.At(0.5)], SecondVoice = Horn.At(1.3), Pad = Pad.At(0.7), Bass = "1-..5-..", BassPlayer = Bass.At(1.1),
        Strums = [(Keys.At(1.1), "..x-..x-")],
        Beat = [(Drums.Kick, "x.......x......."), (Drums.Snare, "..o...oo..o...oo"), (Drums.Hat, "..o...o.")],
    };
    private static readonly Line trio = call with
    {
        Leads = [Reed.At(0.9), Flute], SecondVoice = Harp.At(1.1), Velocity = (0.7, 0.9), Pad = Pad.At(0.7), Bass = "1-------5-------", Answer = null,
        Strums = [(Keys.At(0.6), "....x-......x-..")], Beat = [(Drums.SoftKick, "x.......x......."), (Drums.Brush, "....o.......o.,,")],
    };
    private static readonly Line everybody = marching with
    {
        Leads = [Trumpet.At(1.15), Marimba.At(0.6), Reed.At(0.5)], Velocity = (1.1, 1.2), HasCrash = true, BeatVolume = 1, Answer = null,
        Arpeggios = [(Flute.At(0.7), "5...4...5...6...")],
        Beat = [(Drums.Kick, "x...x...x...x..."), (Drums.Snare, "..oo.oo...oo.oxo"), (Drums.OpenHat, "..x...x.")],
    };

    public static readonly ShortSong Song = new(126, "Eb",
        call,
        marching with { Tune = Stride + "Eb5 Eb5:.5 D5:.5 C5 Eb5 D5 F5:3", Chords = "Bb Gm Cm Bb:1 F:3",
            Answer = (MusicBox, 14, "C6:.5 A5:.5 F5:.5 C5:.5") },
        marching with
        {
            Tune = Stride + "C5 D5:.5 Eb5:.5 F5 A4 Bb4 Bb4:3", Chords = "Bb Gm Cm:2 F:2 Bb", Answer = (Horn.At(1.3), 14, "Bb4:.5 F4:.5 D4:.5 F4:.5"),
        },
        // The horn takes the tune, and the trumpet answers.
        marching with
        {
            Tune = "G4:1.5 A4:.5 Bb4 G4 D5:1.5 C5:.5 Bb4 G4 Eb4:1.5 G4:.5 C5 Eb5 D5 D5:3", Chords = "Gm Gm Cm D",
            Leads = [Horn.At(1.5), Trumpet.At(0.5)],
            SecondVoice = null, Answer = (Trumpet.At(0.7), 14, "D5:.5 F#5:.5 A5:.5 F#5:.5"), RiserBeats = 2,
        },
        everybody with
        {
            Tune = Charge + "C5 D5:.5 Eb5:.5 F5 A5 Bb5 Bb5:3", Chords = "Bb Gm Cm:2 F:2 Bb", Arpeggios = [],
            Answer = (Horn.At(1.3), 14, "Bb4:.5 Ab4:.5 F4:.5 D4:.5"),
        },
        trio with { Tune = Trio + "Bb4:1.5 Eb5:.5 G5 Bb5 Ab5 F5:3", Chords = "Eb Ab Eb Bb7", Answer = (MusicBox, 14, "D5:.5 F5:.5 Ab5:.5 Bb5:.5") },
        trio with { Tune = Trio + "F5:1.5 G5:.5 Ab5 D5 Eb5 Eb5:3", Chords = "Eb Ab Bb7 Eb", Leads = [Reed, Flute, Trumpet.At(0.35)], RiserBeats = 2 },
        // The two rows of the band answer each other, each time a step higher.
        marching with
        {
            Tune = "C5:.5 B4:.5 C5 G5:.5 F#5:.5 G5 D5:.5 C#5:.5 D5 A5:.5 G#5:.5 A5 Eb5:.5 D5:.5 Eb5:.5 G5:.5 Bb5:.5 A5:.5 Bb5:.5 G5:.5 F5 Bb5:3",
            Chords = "Cm Dm Eb Bb7",
            Answer = null, RiserBeats = 4, Bass = "1-..1-..",
        },
        everybody with { Tune = Grand + "Bb4 Eb5:.5 G5:.5 Bb5:.5 G5:.5 Bb5 Ab5 F5:3", Chords = "Eb Ab Eb Bb7" },
        everybody with { Tune = Grand + "F5:.5 F5:.25 G5:.25 Ab5 Bb5:.5 Ab5:.25 F5:.25 D5 Eb5:2 -:6", Chords = "Eb Ab Bb7", BeatVolume = 1.05 });
}
