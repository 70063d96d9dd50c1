using System.Globalization;
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T1-X: inside a clockwork. Three calls wake it, each higher than the last, and a calm tune sets the wheels going. Later parts
/// vary this tune, and at the end the player's steps play it. Beat 0 is the first tile, as in the level's script.
/// </summary>
public static class Mainspring
{
    public const double CountInBeats = 4;
    private const double LastStepBeat = 224;

    // The long note of each call comes half a beat early, together with a light on the screen.
    internal static readonly Phrase FirstCall = "E4 G4 B4 D5:.5 E5:1.5! B4 G4 F#4";
    internal static readonly Phrase SecondCall = "E4 G4 B4 E5:.5 G5:1.5! D5 B4 A4";
    internal static readonly Phrase ThirdCall = "E4 G4 B4 G5:.5 B5:4.5! B4 D#5 E5 F#5";

    internal static readonly Phrase Theme = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 A5:2 F#5:2";
    internal static readonly Phrase ThemeHigher = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 E5:2 D5:2";
    internal static readonly Phrase ThemeAway = "C6:1.5 B5:1.5 A5 B5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 A5:2 B5:2 F#5:2 B5:2";

    /// <summary>The first three bars of the calm tune, with a higher note in the second one.</summary>
    private const string VariedThemeNotes = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 C6 D5:1.5 G5:1.5 B5 ";

    // The wheels' steps are a variation of the calm tune: its notes stay on their beats, with quicker ones between them.
    private const string DanceNotes = "G5 A5:.5 F#5:.5 G5 E5 ", ClimbNotes = "D5 E5:.5 G5:.5 A5 B5 ",
        SpringNotes = "E5 G5:.5 A5:.5 G5 E5 F#5 A5 D6 A5 B5 A5:.5 F#5:.5 D5 F#5 ";
    private static readonly Phrase wheelSteps = DanceNotes + "E5 F#5:.5 G5:.5 F#5 E5 " + ClimbNotes + "A5 B5 F#5 D5 "
        + DanceNotes + "E5 F#5:.5 G5:.5 A5 C6 " + ClimbNotes + "A5 B5:.5 A5:.5 F#5 D5";
    private static readonly Phrase springSteps = SpringNotes + "G5 B5 E5 G5 " + SpringNotes + "C6 B5:.5 A5:.5 G5 F#5";
    private static readonly Phrase secondWheelSteps = DanceNotes + "E5 F#5:.5 G5:.5 A5 C6 " + ClimbNotes + "A5 B5 D6 A5 "
        + "C6 B5:.5 A5:.5 E5 A5 B5 A5 F#5 D#5";
    /// <summary>The notes of the calm tune in even beats. With each of them, the wheel moves on by one tooth.</summary>
    internal static readonly Phrase Tick = "G5 F#5 E5 E5 G5 E5 D5 G5 B5 A5 F#5 D#5";

    /// <summary>The calls once more. The light goes on and off on most of their accented notes.</summary>
    internal static readonly Phrase Calls = "E4 G4 B4 D5:.5 E5:1.5! B4 G4:.5 A4:.5 B4 "
        + "E4! G4 D5:.5 E5! G5:1.5! E5 D5:.5 E5:.5 D5:.5 B4:1.5! G4 B4 G5:.5 B5:1.5! A5 G5:.5 F#5:.5 D5";
    private static readonly Phrase fall = "E5 D5:.5 B4:.5 A4:.5 G4:.5 F#4:.5 D#4:.5";
    internal static readonly Phrase Home = VariedThemeNotes + "A5:1.5 B5:1.5 D6";
    internal static readonly Phrase End = "G5:10!";

    /// <summary>The tune that the band plays to the wheels' steps.</summary>
    internal static readonly Phrase WheelsTune = Theme.Then(VariedThemeNotes + "A5:2 F#5:2"),
        SecondWheelsTune = VariedThemeNotes + "A5:2 D6:2 C6:1.5 A5:1.5 E5 F#5:2 D#5:2";

    /// <summary>
    /// The phrases that the path follows, a tile for each note. Tile 1 is on beat 0. Sections end on the first tiles of the
    /// wheels, the springs, the second wheels, the calls, the way home and the end.
    /// </summary>
    internal static readonly Phrase[] PathPhrases = [FirstCall, SecondCall, ThirdCall, Theme, ThemeHigher, ThemeAway, wheelSteps, springSteps,
        secondWheelSteps, Tick, Calls, fall, Home, End];

    private static readonly Harmony wake = Harmony.Of("Em:3.5 C:4.5 Em:3.5 Am7:4.5 Em:3.5 G:4.5 B7:4"),
        calm = Harmony.Of("Em7 C G D Em7 C G D Am7 Em/G G/B D", "E3");
    internal static readonly Harmony Turning = Harmony.Of("C Em7 G D C Am7 G/B D", "D3"),
        Winding = Harmony.Of("Am7 D Bm7 Em7 Am7 D Bm7 C:2 D:2", "E3"), TurningAgain = Harmony.Of("C Am7 G/B D Am7 B7", "D3"),
        GoingHome = Harmony.Of("C Am7 G/B D", "D3"), RunningDown = Harmony.Of("G C", "D3");
    private static readonly Harmony tick = Harmony.Of("Em C B7", "E3");

    public static Song Write()
    {
        var song = new Song(MainspringScore.Normal.Tempo, 240, countInBeats: CountInBeats);
        PlayAwakening(song);
        PlayCalmWalk(song);
        PlayWheels(song, 80, Turning, wheelSteps, WheelsTune);
        PlaySprings(song, springSteps);
        PlayWheels(song, 144, TurningAgain, secondWheelSteps, SecondWheelsTune, isAgain: true);
        PlayThreads(song, 80, 22);
        PlayTeeth(song);
        PlayCallsAgain(song, Calls.Then(fall));
        PlayWayHome(song, 208, LastStepBeat);
        PlayLastTune(song, LastStepBeat);
        return song;
    }

    private static void PlayBrightPart(Song song, double beat, double beats, string chord, string bass, Phrase answer)
    {
        song.Play(beat, Horn, answer, 1.2);
        song.Play(beat, Flute, answer, 0.7);
        song.Beat(beat, Drums.Crash, "x", 0, 0.9);
        song.Beat(beat, Drums.Kick, "x");
        song.Beat(beat + 0.5, Drums.Kick, "x...", beats - 0.5);
        song.Beat(beat + 0.5, Drums.Snare, "....x...", beats - 0.5, 1.15);
        song.Beat(beat + 0.5, Drums.Hat, "x.o.", beats - 0.5);
        song.Play(beat, Pad, $"{chord}:{beats.ToString(CultureInfo.InvariantCulture)}", 1.1);
        song.Play(beat, Keys, beats > 2 ? $"{chord}:1.5 {chord}:1.5 {chord}:1" : $"{chord}:1", 1.2);
        song.Play(beat, Bass, beats > 2 ? $"{bass}:1.5 {bass}:1.5 {bass}:1" : $"{bass}:1", 1);
    }

    /// <summary>An arpeggio of three notes, from the chord that begins on this beat.</summary>
    private static Phrase ArpeggioAt(Harmony chords, double beat) =>
        new(chords.Roll(3, 0.25).Notes.Where(note => note.Beat >= beat && note.Beat < beat + 2)
            .Select(note => note with { Beat = note.Beat - beat, Beats = 2, Key = note.Key + 12 }).ToArray(), 2);

    internal static void PlayAwakening(Song song)
    {
        song.Beat(-4, Drums.Rim, "x.o.x.o.");
        song.Beat(-4, Drums.SoftKick, "x...x...", 0, 0.8);
        song.Play(-4, Pad, "E3+B3:4", 0.6);
        song.Play(0, Marimba, FirstCall.Then(SecondCall).Then(ThirdCall).WithDynamics(0.5), 0.8);
        song.Play(0, Pad, wake.Strum(), 0.8);
        song.Play(0, Bass, "E1:3 -:.5 C2:3 -:1.5 E1:3 -:.5 A1:3 -:1.5 E1:3 -:.5 G1:4 -:.5 B1 B1 B1 B1:.5 D#2:.5", 0.6);
        song.Beat(0, Drums.Rim, "x.o.x.o.", 16);
        song.Beat(0, Drums.SoftKick, "x.", 19, 0.6);
        song.Beat(8, Drums.Hat, ".o.o.o.o", 10, 0.7);
        foreach (double light in (ReadOnlySpan<double>)[3.5, 11.5, 19.5])
        {
            song.Beat(light, Drums.Kick, "x", 0, 0.8);
            song.Beat(light, Drums.Crash, "x", 0, light > 19 ? 0.9 : 0.5);
        }
        song.Play(3.5, Keys, "C4+E4+G4:3", 1.2);
        song.Play(11.5, Keys, "E4+G4+C5:3", 1.2);
        // Two threads glow: an arpeggio on the harp for the first, and one on the music box for the second, two beats later.
        song.Play(19.5, Harp, "G3:.5 B3:.5 D4:.5 G4:.5 B4:.5 D5:.5 G5:.5 B5:1", 1.1);
        song.Play(21.5, MusicBox, "D5:.5 G5:.5 B5:.5 D6:.5 G6:2", 0.9);
        song.Beat(24, Drums.Snare, "o.o.x.xX", 0, 0.7);
        song.AddRiser(28, 4);
    }

    internal static void PlayCalmWalk(Song song)
    {
        song.Play(28, Marimba, Theme.WithDynamics(0.8), 0.8);
        song.Play(44, Marimba, ThemeHigher.Then(ThemeAway).WithDynamics(0.8), 1);
        song.Play(28, Pad, calm.Strum(), 0.9);
        song.Play(28, Bass, calm.Bass("1---1-5-", lowestNote: "A1"), 0.9);
        song.Beat(28, Drums.Kick, "x...x...", 48, 0.85);
        song.Beat(28, Drums.Rim, "....x...", 16);
        song.Beat(44, Drums.Clap, "....x...", 32, 0.7);
        song.Beat(44, Drums.Hat, "x.o.", 32, 0.8);
        song.Play(44, Flute, calm.VoiceBelow(ThemeHigher, 16).WithDynamics(), 0.8);
        song.Play(60, Horn, "A4:4 B4:4 G4:4 F#4:2 G4:2", 0.9);
        song.Beat(60, Drums.Shaker, "x,o,", 16, 0.9, 0.25);
        // A thread is plucked on the third beat of each bar.
        for (int bar = 0; bar < 12; bar++) song.Play(30 + 4 * bar, Harp, ArpeggioAt(calm, 4 * bar), 1.1);
        PlayDominantBar(song, 76);
    }

    /// <summary>A bar on the dominant, which leads into the next part.</summary>
    internal static void PlayDominantBar(Song song, double beat)
    {
        song.Play(beat, Pad, "F#3+B3+E4:2 F#3+B3+D#4:2");
        song.Play(beat, Harp, "B3:.5 E4:.5 F#4:.5 B4:.5 D#5:.5 F#5:.5 B5:.5 D#6:.5", 1.1);
        song.Play(beat, Bass, "B1:2 B1:1 B1:.5 B1:.5", 0.9);
        song.Beat(beat, Drums.Kick, "x...x...", 0, 0.8);
        song.Beat(beat, Drums.Snare, "o.o.oxxX", 0, 0.9);
        song.AddRiser(beat + 4, 4, 1.5);
    }

    /// <summary>The whole band plays the tune, and the marimba plays the steps around it.</summary>
    internal static void PlayWheels(Song song, double bar, Harmony chords, Phrase steps, Phrase tune, bool isAgain = false)
    {
        double beats = chords.Beats, volume = isAgain ? 1.06 : 1;
        song.Beat(bar, Drums.Crash, "x");
        song.Play(bar, Marimba, steps.WithDynamics(0.75), volume);
        song.Play(bar, Horn, tune.Transpose(-12).WithDynamics(), 1.3 * volume);
        song.Play(bar, Lead, tune.Transpose(-12).WithDynamics(), 0.7 * volume);
        song.Play(bar, Pad, chords.Strum(), 1.2 * volume);
        song.Play(bar, Keys, chords.Strum(".x.x.x.x"), volume);
        song.Play(bar, Bass, chords.Bass("1-.15-18", lowestNote: "A1"), 1.15 * volume);
        song.Beat(bar, Drums.Kick, isAgain ? "x...x..o" : "x.....o.", beats, volume);
        song.Beat(bar, Drums.Snare, "....x..,", beats - 2, 1.15 * volume);
        song.Beat(bar, Drums.Hat, "x.o.", beats, volume);
        if (isAgain)
        {
            song.Beat(bar, Drums.Clap, "....x...", beats - 2, 0.8);
            song.Beat(bar, Drums.Shaker, "o,x,", beats, volume, 0.25);
            song.Play(bar, Flute, tune.WithDynamics(), 0.8);
            song.Play(bar, MusicBox, steps.Transpose(12).WithDynamics(), 0.5);
        }
        song.Beat(bar + beats - 2, Drums.HighTom, "xx..", 0, volume);
        song.Beat(bar + beats - 2, Drums.LowTom, "..xX", 0, volume);
    }

    /// <summary>The part of the springs, with softer drums and a harp.</summary>
    internal static void PlaySprings(Song song, Phrase tune)
    {
        song.Play(112, Marimba, tune.WithDynamics(), 0.8);
        song.Play(112, Flute, Winding.VoiceBelow(tune).WithDynamics(), 0.55);
        song.Play(112, Pad, Winding.Strum(), 0.9);
        song.Play(112, Harp, Winding.Arpeggio("12324232"), 0.7);
        song.Play(112, Bass, Winding.Bass("1---5-1-", lowestNote: "A1"), 0.9);
        song.Beat(112, Drums.Kick, "x...x...", 32, 0.85);
        song.Beat(112, Drums.Rim, "....x...", 16);
        song.Beat(128, Drums.Clap, "....x...", 14, 0.8);
        song.Beat(112, Drums.Hat, "x.o.", 32, 0.8);
        song.Beat(142, Drums.Snare, "oxxX", 0, 0.9);
        song.AddRiser(144, 4, 1.3);
    }

    /// <summary>A thread lights up on each bar line, with two notes of the music box.</summary>
    internal static void PlayThreads(Song song, double from, int bars)
    {
        for (int bar = 0; bar < bars; bar++)
            song.Play(from + 4 * bar, MusicBox, bar % 2 == 0 ? "D6:.5 G6:1.5" : "A5:.5 D6:1.5", 0.8);
    }

    internal static void PlayTeeth(Song song)
    {
        song.Play(168, Marimba, Tick.WithDynamics(0.3), 0.7);
        song.Play(168, Pad, tick.Strum(), 0.9);
        song.Play(168, Harp, tick.Arpeggio("1---3---"), 0.7);
        song.Play(168, Bass, tick.Bass("1---1-5-"), 0.8);
        song.Beat(168, Drums.Rim, "x.o.", 12);
        song.Beat(168, Drums.SoftKick, "x...", 8);
        song.Beat(176, Drums.SoftKick, "x.x.x.xx");
        song.AddRiser(180, 6, 1.3);
    }

    /// <summary>
    /// Alternates between a dark, bare part and a bright one for the whole band. The picture changes on the same notes.
    /// </summary>
    internal static void PlayCallsAgain(Song song, Phrase tune)
    {
        song.Play(180, Marimba, tune.WithDynamics(0.4), 0.95);
        song.Play(180, Lead, tune.WithDynamics(0.4), 0.5);
        foreach ((double from, double to) in (ReadOnlySpan<(double, double)>)[(180, 183.5), (188, 190.5), (195.5, 199.5)])
        {
            song.Play(from, Bass, "E1:.75 -:.25 E1:.5 E1:.5 E1:.5", 1);
            song.Beat(from, Drums.Kick, "x.x.x.", to - from);
            song.Beat(from, Drums.LowTom, "..o..x.o", to - from, 0.8);
            song.Beat(from, Drums.Rim, "x", to - from, 0.9);
            song.Play(from, Pad, $"E3+B3+E4:{(to - from).ToString(CultureInfo.InvariantCulture)}", 0.7);
        }
        // The bright parts continue the calm tune, bar by bar.
        PlayBrightPart(song, 183.5, 4.5, "C4+E4+G4", "C2", "G5:1.5 F#5:1.5 E5:1.5");
        PlayBrightPart(song, 190.5, 1, "D4+F#4+A4", "D2", "D5");
        PlayBrightPart(song, 191.5, 4, "C4+E4+G4+B4", "C2", "E5:1.5 G5:1.5 E5");
        PlayBrightPart(song, 199.5, 4.5, "G4+B4+D5", "G1", "D5:1.5 G5:1.5 B5:1.5");
        song.AddRiser(199.5, 2);

        PlayDominantBar(song, 204);
    }

    /// <summary>The steps are now the calm tune itself, played by the whole band.</summary>
    internal static void PlayWayHome(Song song, double from, double to)
    {
        PlayWheels(song, from, GoingHome, Home, Home, isAgain: true);
        song.Play(from, Harp, GoingHome.Arpeggio("12324232"), 0.7);
        song.AddRiser(to, 8, 1.6);
    }

    /// <summary>
    /// The spring runs down while the music box plays the calm tune once more. Its last bar comes with the final chord.
    /// </summary>
    internal static void PlayLastTune(Song song, double beat)
    {
        song.Play(beat, Marimba, End, 1.1);
        song.Beat(beat, Drums.Kick, "x", 0, 1.2);
        song.Beat(beat, Drums.Crash, "x", 0, 1.2);
        song.Play(beat, Pad, RunningDown.Strum(), 1);
        song.Play(beat, Harp, RunningDown.Arpeggio("12324232"), 0.8);
        song.Play(beat, Bass, RunningDown.Bass("1-----5-"), 0.9);
        song.Beat(beat, Drums.Rim, "....x...", 8, 0.7);
        song.Play(beat, MusicBox, "G6:1.5 F#6:1.5 E6 E6:1.5 G6:1.5 E6 D6:1.5 G6:1.5 B6:5", 1);
        song.Play(beat, Flute, "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5:3", 0.5);
        PlayLastChord(song, beat + 8, "G", 12, 1.1);
    }
}
