using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// The songs of the story's hubs. All except the drawer's are variations of the same looping lullaby, and equally long. So the
/// song behind the paper sky can play in time with the morning's.
/// </summary>
public static class Bedtime
{
    public const double Bpm = 90;
    private const int Beats = 64;
    private const double QuietDb = -19;

    private const string Home = "G5:1.5 E5:.5 C5:2 F5:1.5 E5:.5 A4:2 G4 C5 D5:1.5 B4:.5 C5:3 -";
    private static readonly Phrase verse = "G5:1.5 E5:.5 C5:2 D5:1.5 E5:.5 G4:2 A4 C5 E5:1.5 D5:.5 D5:3 - " + Home,
        answer = "E5:1.5 F5:.5 G5:2 A5:1.5 G5:.5 E5:2 F5 E5 D5:1.5 C5:.5 D5:3 G4 " + Home;
    private static readonly Phrase tune = verse.Then(answer);
    private static readonly Harmony chords = Harmony.Of(
        "C G/B Am7 G C F G C C/E Am7 Dm7 G C F G C"),
        later = Harmony.Of("C/E Am7 Dm7 G C F G C");

    /// <summary>Above the bed: the music box alone.</summary>
    public static Track AboveBed() => PlayMusicBox(1).FinishLoop(QuietDb);

    /// <summary>Under the bed: somebody snores below the music box, with one breath every four beats.</summary>
    public static Track UnderBed()
    {
        Song song = PlayMusicBox(0.75);
        song.Play(0, Marimba, chords.Bass("1---5---", lowestNote: "C2"), 0.55);
        for (int beat = 0; beat < Beats; beat += 4)
        {
            song.Play(beat, Horn, "C3:1.8", 0.32);
            song.Play(beat + 2, Horn, "G2:1.4", 0.2);
        }
        return song.FinishLoop(QuietDb);
    }

    /// <summary>On the nightstand: the music box skips notes, as if it were running down, while the clock ticks on.</summary>
    public static Track Nightstand()
    {
        var song = new Song(Bpm, Beats);
        song.Play(0, MusicBox, new Phrase([.. tune.Notes.Where(static (_, i) => i % 4 != 3)], tune.Beats).Transpose(12).WithDynamics(0.5), 1);
        song.Play(0, Pad, chords.Strum(), 0.25);
        song.Beat(0, Drums.Rim, "x.o.", Beats, 0.7);
        return song.FinishLoop(QuietDb);
    }

    /// <summary>Morning: more and more instruments join, and birds sing on the off-beats.</summary>
    public static Track Morning()
    {
        Song song = PlayMusicBox(0.5);
        song.Play(0, Flute, verse.Swell(0.6, 0.9).WithDynamics(0.9), 0.8);
        song.Play(0, Harp, chords.Arpeggio("1-2-3-2-"), 0.6);
        song.Play(0, Bass, chords.Bass("1-------"), 0.6);
        song.Play(16, Pad, Harmony.Of("C F G C").Strum(), 0.5);
        // The sun is up, and the whole band plays.
        song.Play(32, Flute, answer.Swell(1, 1.25).WithDynamics(0.9), 1.1);
        song.Play(32, Marimba, later.VoiceBelow(answer), 0.6);
        song.Play(32, Pad, later.Strum(), 1);
        song.Play(32, Keys, later.Strum("X-..o-x."), 0.7);
        song.Play(32, Bass, later.Bass("1--.5-1-"), 0.9);
        song.Beat(32, Drums.SoftKick, "x...o..,", 30, 1);
        song.Beat(32, Drums.Shaker, ",oXo", 30, 0.8, 0.25);
        for (int beat = 6; beat < Beats; beat += 8) song.Play(beat + 0.5, MusicBox, "E7:.25 G7:.25 -:.5 G7:.25 D7:.25", 0.28);
        return song.FinishLoop(-16);
    }

    /// <summary>Behind the paper sky: the same tune an octave lower. It runs in time with the morning's song.</summary>
    public static Track BehindSky()
    {
        var song = new Song(Bpm, Beats);
        song.Play(0, Reed, tune.Transpose(-12).WithDynamics(0.7), 0.9);
        song.Play(0, Pad, chords.Strum(), 1);
        song.Play(0, Harp, chords.Arpeggio("1-3-2-3-"), 0.4);
        song.Play(0, Bass, chords.Bass("1-------"), 0.8);
        return song.FinishLoop(QuietDb);
    }

    /// <summary>The drawer: marimba and bass, with a tune and tempo of their own.</summary>
    public static Track Drawer()
    {
        var song = new Song(100, Beats);
        Harmony steps = Harmony.Of("Am7 G F G Am7 G/B C G Dm7 Am7 F G Dm7 Am7 F:2 G:2 Am7");
        Phrase blocks = "A4:.5 C5:.5 - E5:.5 D5:.5 C5 B4:.5 D5:.5 - G4 - A4:.5 C5:.5 - F5:.5 E5:.5 C5 D5:.5 B4:.5 - G4 - ";
        Phrase turns = "D5:.5 F5:.5 - A5:.5 F5:.5 D5 C5:.5 E5:.5 - A4 - A4:.5 C5:.5 - F5:.5 E5:.5 C5 B4:.5 D5:.5 - G4 - ";
        song.Play(0, Marimba, blocks.Then(blocks).Swell(0.6, 0.9).Then(turns.Then(turns).Swell(1, 1.3)).ScaleNoteLengths(0.4).WithDynamics(0.9), 0.8);
        song.Play(0, Bass, steps.Bass("1-.15-1-").ScaleNoteLengths(0.6), 0.9);
        song.Beat(0, Drums.Rim, "x.,o..x,", Beats, 0.8);
        Harmony below = Harmony.Of("Dm7 Am7 F G Dm7 Am7 F:2 G:2 Am7");
        song.Play(32, Keys, below.Strum("..x-..o-"), 0.8);
        song.Play(32, Harp, below.Arpeggio("1-3-2-3-"), 0.7);
        song.Beat(16, Drums.Shaker, ",oXo", 46, 0.7, 0.25);
        song.Beat(32, Drums.SoftKick, "x...o..,", 30, 0.9);
        return song.FinishLoop(-17);
    }

    private static Song PlayMusicBox(double volume)
    {
        var song = new Song(Bpm, Beats);
        song.Play(0, MusicBox, tune.Transpose(12).WithDynamics(0.5), volume);
        song.Play(0, MusicBox, chords.Arpeggio("1-3-2-3-"), 0.45 * volume);
        return song;
    }
}
