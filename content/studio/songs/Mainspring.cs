using System.Globalization;
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T1-X: inside the clockwork. Three calls wake it, each a step higher; a calm tune sets the wheels going. They dance it, count
/// it tooth by tooth, and at the end the steps are the tune itself. Beats count from the first step, as the level's staging
/// counts them: what it shows is heard.
/// </summary>
public static partial class Mainspring
{
    public const double CountIn = 4;
    private const double LastStep = 224;

    // The long note of each call comes half a beat early, and with it a light.
    internal static readonly Phrase FirstCall = "E4 G4 B4 D5:.5 E5:1.5! B4 G4 F#4";
    internal static readonly Phrase SecondCall = "E4 G4 B4 E5:.5 G5:1.5! D5 B4 A4";
    internal static readonly Phrase ThirdCall = "E4 G4 B4 G5:.5 B5:4.5! B4 D#5 E5 F#5";

    internal static readonly Phrase Theme = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 A5:2 F#5:2";
    internal static readonly Phrase ThemeHigher = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 E5:2 D5:2";
    internal static readonly Phrase ThemeAway = "C6:1.5 B5:1.5 A5 B5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 A5:2 B5:2 F#5:2 B5:2";

    /// <summary>The calm tune as it looks up.</summary>
    private const string Bright = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 C6 D5:1.5 G5:1.5 B5 ";

    // The wheels dance the calm tune: its notes lie where they lay, with steps between them.
    private const string Dance = "G5 A5:.5 F#5:.5 G5 E5 ", Climb = "D5 E5:.5 G5:.5 A5 B5 ",
        Spring = "E5 G5:.5 A5:.5 G5 E5 F#5 A5 D6 A5 B5 A5:.5 F#5:.5 D5 F#5 ";
    private static readonly Phrase wheels = Dance + "E5 F#5:.5 G5:.5 F#5 E5 " + Climb + "A5 B5 F#5 D5 "
        + Dance + "E5 F#5:.5 G5:.5 A5 C6 " + Climb + "A5 B5:.5 A5:.5 F#5 D5";
    private static readonly Phrase springs = Spring + "G5 B5 E5 G5 " + Spring + "C6 B5:.5 A5:.5 G5 F#5";
    private static readonly Phrase wheelsAgain = Dance + "E5 F#5:.5 G5:.5 A5 C6 " + Climb + "A5 B5 D6 A5 "
        + "C6 B5:.5 A5:.5 E5 A5 B5 A5 F#5 D#5";
    /// <summary>The calm tune once more, but only its notes are left, a tooth for each.</summary>
    internal static readonly Phrase Tick = "G5 F#5 E5 E5 G5 E5 D5 G5 B5 A5 F#5 D#5";

    /// <summary>The calls once more, and the light goes on and off with their long notes.</summary>
    internal static readonly Phrase Calls = "E4 G4 B4 D5:.5 E5:1.5! B4 G4:.5 A4:.5 B4 "
        + "E4! G4 D5:.5 E5! G5:1.5! E5 D5:.5 E5:.5 D5:.5 B4:1.5! G4 B4 G5:.5 B5:1.5! A5 G5:.5 F#5:.5 D5";
    private static readonly Phrase fall = "E5 D5:.5 B4:.5 A4:.5 G4:.5 F#4:.5 D#4:.5";
    internal static readonly Phrase Home = Bright + "A5:1.5 B5:1.5 D6";
    internal static readonly Phrase End = "G5:10!";

    /// <summary>What is sung while the wheels dance.</summary>
    internal static readonly Phrase ThemeWide = Theme.Then(Bright + "A5:2 F#5:2"),
        ThemeWideAgain = Bright + "A5:2 D6:2 C6:1.5 A5:1.5 E5 F#5:2 D#5:2";

    /// <summary>
    /// The beat of every tile: tile 1 lies on beat 0, and each note of these tunes, one after the other, is a tile. Sections end
    /// on the first tiles of the wheels, the springs, the wheels again, the calls, the way home and the end.
    /// </summary>
    internal static readonly Phrase[] Tunes = [FirstCall, SecondCall, ThirdCall, Theme, ThemeHigher, ThemeAway, wheels, springs,
        wheelsAgain, Tick, Calls, fall, Home, End];

    private static readonly Harmony wake = Harmony.Of("Em:3.5 C:4.5 Em:3.5 Am7:4.5 Em:3.5 G:4.5 B7:4"),
        calm = Harmony.Of("Em7 C G D Em7 C G D Am7 Em/G G/B D", "E3");
    internal static readonly Harmony Turning = Harmony.Of("C Em7 G D C Am7 G/B D", "D3"),
        Winding = Harmony.Of("Am7 D Bm7 Em7 Am7 D Bm7 C:2 D:2", "E3"), TurningAgain = Harmony.Of("C Am7 G/B D Am7 B7", "D3"),
        GoingHome = Harmony.Of("C Am7 G/B D", "D3"), RunningDown = Harmony.Of("G C", "D3");
    private static readonly Harmony tick = Harmony.Of("Em C B7", "E3");

    public static Song Write()
    {
        var song = new Song(MainspringScore.Normal.Tempo, 240, countIn: CountIn);
        WakeUp(song);
        WalkCalmly(song);
        Turn(song, 80, Turning, wheels, ThemeWide);
        Wind(song, springs);
        Turn(song, 144, TurningAgain, wheelsAgain, ThemeWideAgain, isAgain: true);
        PluckThreads(song, 80, 22);
        CountTeeth(song);
        CallAgain(song, Calls.Then(fall));
        FindHome(song, 208, LastStep);
        Rest(song, LastStep);
        return song;
    }

    private static void Light(Song song, double beat, double beats, string chord, string bass, Phrase answer)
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

    /// <summary>Three strings of the chord that sounds at this beat.</summary>
    private static Phrase Plucked(Harmony chords, double beat) =>
        new(chords.Roll(3, 0.25).Notes.Where(note => note.Beat >= beat && note.Beat < beat + 2)
            .Select(note => note with { Beat = note.Beat - beat, Beats = 2, Key = note.Key + 12 }).ToArray(), 2);
}
