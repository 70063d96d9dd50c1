using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A song with cuts, at which the next note comes up to a third of a beat early. A warning sounds two beats before each cut, so
/// that players expect it.
/// </summary>
public static class WiresSong
{
    // Lengths of notes: a third of a beat, two thirds, and four thirds.
    private const string T = ":.33333333 ", D = ":.66666667 ", Q = ":1.33333333 ";
    private const double CutWarningBeats = 2;

    private static readonly Line current = new("E5 G5 B5 A5 G5 E5 D5:.5 E5:1.5 D5 G5 B5 A5 F#5 A5:3", "Em7 Cmaj7 G/B D")
    {
        StepBeats = 0.25, Leads = [Lead.At(0.5), Harp.At(0.8)], Pad = Pad.At(0.8), Bass = "1-..1-..1-..1-..",
        Beat = [(Drums.SoftKick, "x.......x......."), (Drums.Rim, "....o.......o..o")],
    };
    private static readonly Line chopped = current with
    {
        Leads = [Lead.At(0.8), Harp.At(0.7)], SecondVoice = Chip.At(0.6), Bass = "1-.11-8.1-.15-7.", Strums = [(Keys.At(0.9), "x.x..x.x..x.x.x.")],
        Beat = [(Drums.Kick, "x.......x.o....."), (Drums.Clap, "....x.......x..."), (Drums.Hat, "x.o.x.o.x.o.x.oo")],
    };
    private static readonly Line full = chopped with
    {
        Leads = [Lead, Marimba.At(0.8)], Velocity = (1, 1.15), BeatVolume = 1, HasCrash = true,
        Beat = [(Drums.Kick, "x...x...x...x.o."), (Drums.Clap, "....x.......x..."), (Drums.OpenHat, "..x...x...x...x."), (Drums.Hat, "x.oox.o.x.oox.oo")],
    };

    public static readonly ShortSong Song = new(108, "E",
        current,
        WithTune(chopped, $"E5 G5 B5{D}A5{Q}G5 E5 G5{D}E5{Q}D5 G5 B5{D}D6{Q}A5 F#5:3", "Em7 Cmaj7 G/B D"),
        WithTune(full with { HasCrash = false },
            $"E5:.5 G5:.5 A5:.5 G5:.5 E5:.5 G5:.5 B5{T}A5{D}G5:.5 E5:.5 C5:.5 E5:.5 G5:.5 E5:.5 G5{T}E5{D}"
            + $"D5:.5 G5:.5 A5:.5 G5:.5 D5:.5 G5:.5 B5{T}D6{D}A5:.5 F#5:.5 A5:3", "Em7 Cmaj7 G/B D"),
        WithTune(full,
            $"E5:.5 G5:.5 A5:.5 G5:.5 B5:.5 A5:.5 G5{T}A5{D}G5:.5 E5:.5 C5:.5 E5:.5 G5{T}E5{D}G5{T}E5{D}"
            + $"D5:.5 G5:.5 A5:.5 G5:.5 B5{T}A5{D}B5{T}D6{D}F#5:.5 A5:.5 D5:3", "Em7 Cmaj7 G/B D"),
        // The current is off, and single sparks run along the wires.
        WithTune(current, "C5:.75 E5:1.25 G5:.75 E5:1.25 D5:.75 F#5:1.25 A5:.75 F#5:1.25 E5:.75 G5:1.25 B5:.75 G5:1.25 A5 F#5:3",
            "Cmaj7 D Em7 D") with
        {
            Leads = [Glass.At(0.9), Harp], Velocity = (0.6, 0.8), Bass = "1---------------",
            Beat = [(Drums.SoftKick, "x...........,..."), (Drums.Rim, "...o.......o....")],
        },
        WithTune(chopped, $"C5{D}E5{Q}G5{D}E5{Q}D5{D}F#5{Q}A5{D}F#5{Q}E5{D}G5{Q}B5{D}G5{Q}A5 D6:3", "Cmaj7 D Em7 D") with { RiserBeats = 4 },
        WithTune(full,
            $"E5:.5 G5:.5 B5{T}A5{D}G5:.5 E5:.5 G5{T}A5{D}G5:.5 E5:.5 G5{T}E5{D}C5:.5 E5:.5 G5{T}E5{D}"
            + $"D5:.5 G5:.5 B5{T}A5{D}G5:.5 A5:.5 B5{T}D6{D}A5:.5 F#5:.5 A5:3", "Em7 Cmaj7 G/B D"),
        WithTune(full,
            $"E5:.5 G5:.5 B5{T}A5{D}G5:.5 E5:.5 G5{T}A5{D}G5:.5 E5:.5 G5{T}E5{D}G5:.5 A5:.5 B5{T}G5{D}"
            + $"D6:.5 B5:.5 A5{T}F#5{D}A5:.5 F#5:.5 D5{T}F#5{D}E5:2 -:6", "Em7 Cmaj7 D") with { BeatVolume = 1.05 });

    private static Line WithTune(Line line, string tune, string chords) =>
        line with { Tune = tune, Chords = chords, Answer = (Chip, -CutWarningBeats, CutNotesOf(tune)) };

    /// <summary>The notes whose length isn't a multiple of a quarter beat.</summary>
    private static Phrase CutNotesOf(Phrase tune) => new([.. tune.Notes.Where(static note => note.Beats * 4 % 1 is > 0.01 and < 0.99)], tune.Beats);
}
