using System.Globalization;
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T1-X: inside the clockwork. Three calls wake it, each a step higher; a calm tune sets the wheels going and comes back in the
/// dark at the end. Beats count from the first step, as the level's staging counts them: what it shows is heard.
/// </summary>
public static class Mainspring
{
    public const double CountIn = 4;
    private const double LastStep = 224;

    // The long note of each call comes half a beat early, and with it a light.
    internal static readonly Phrase FirstCall = "E4 G4 B4 D5:.5 E5:1.5! B4 G4 F#4";
    internal static readonly Phrase SecondCall = "E4 G4 B4 E5:.5 G5:1.5! D5 B4 A4";
    internal static readonly Phrase ThirdCall = "E4 G4 B4 G5:.5 B5:4.5! B4 D5 E5 F#5";

    internal static readonly Phrase Theme = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 A5:2 F#5:2";
    internal static readonly Phrase ThemeHigher = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 E5 D5:1.5 G5:1.5 B5 E5:2 D5:2";
    internal static readonly Phrase ThemeAway = "C6:1.5 B5:1.5 A5 B5:1.5 G5:1.5 E5 G5:1.5 E5:1.5 G5 A5:2 B5:2 F#5:2 B5:2";

    private const string Wheel = "D5 G5:.5 A5:.5 B5 G5 A5 B5:.5 A5:.5 F#5 D5 E5 G5:.5 A5:.5 B5 G5 ",
        Spring = "E5 G5:.5 A5:.5 G5 E5 F#5 A5 D6 A5 B5 A5:.5 F#5:.5 D5 F#5 ";
    private static readonly Phrase wheels = Wheel + "A5 G5 E5 C5 " + Wheel + "E5 F#5:.5 G5:.5 A5 F#5";
    private static readonly Phrase springs = Spring + "G5 B5 E5 G5 " + Spring + "C6 B5:.5 A5:.5 G5 F#5";
    private static readonly Phrase wheelsAgain = Wheel + "C6 B5 A5 G5 A5 G5:.5 E5:.5 C5 E5 F#5 A5 C6 D6";
    internal static readonly Phrase Tick = "B5 G5 B5 G5 A5 E5 A5 E5 A5 F#5 B5 D#5";

    /// <summary>The calls once more, and the light goes on and off with their long notes.</summary>
    internal static readonly Phrase Calls = "E4 G4 B4 D5:.5 E5:1.5! B4 G4:.5 A4:.5 B4 "
        + "E4! G4 D5:.5 E5! G5:1.5! E5 D5:.5 E5:.5 D5:.5 B4:1.5! G4 B4 G5:.5 B5:1.5! A5 G5:.5 F#5:.5 D5";
    private static readonly Phrase fall = "E5 D5:.5 B4:.5 A4:.5 G4:.5 F#4:.5 D#4:.5";
    internal static readonly Phrase Home = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 C6 D5:1.5 G5:1.5 B5 A5:1.5 B5:1.5 D6";
    internal static readonly Phrase End = "G5:10!";

    /// <summary>The calm tune at half its pace, in the horns above the turning wheels.</summary>
    private const string Broad = "G4:3 F#4:3 E4:2 E4:3 G4:3 E4:2 ";
    internal static readonly Phrase ThemeBroad = Broad + "D4:3 A4:3 F#4:2 B4:4 G4:2 A4:2", ThemeBroadAgain = Broad + "C5:4 A4:4";

    /// <summary>
    /// The beat of every tile: tile 1 lies on beat 0, and each note of these tunes, one after the other, is a tile. Sections end
    /// on the first tiles of the wheels, the springs, the wheels again, the calls, the way home and the end.
    /// </summary>
    internal static readonly Phrase[] Tunes = [FirstCall, SecondCall, ThirdCall, Theme, ThemeHigher, ThemeAway, wheels, springs,
        wheelsAgain, Tick, Calls, fall, Home, End];

    private static readonly Harmony wake = Harmony.Of("Em:3.5 C:4.5 Em:3.5 Am7:4.5 Em:3.5 G:4.5 B7:4"),
        calm = Harmony.Of("Em7 C G D Em7 C G D Am7 Em/G C D");
    internal static readonly Harmony Turning = Harmony.Of("G D/F# Em7 C G D/F# Em7 C:2 D:2"),
        Winding = Harmony.Of("C D Bm7 Em7 C D Bm7 Am7:2 D:2"), TurningAgain = Harmony.Of("G D/F# Em7 C Am7 D"),
        Dark = Harmony.Of("Em7 C G/B D");
    private static readonly Harmony tick = Harmony.Of("Em Am7 B7");

    public static Song Write()
    {
        var song = new Song(166.25, 240, countIn: CountIn);
        WakeUp(song);
        WalkCalmly(song);
        Turn(song, 80, Turning, wheels, 0);
        song.Play(80, Horn, ThemeBroad.Sung(), 1.1);
        Wind(song, springs);
        Turn(song, 144, TurningAgain, wheelsAgain, 1);
        PluckThreads(song, 80, 22);
        CountTeeth(song);
        CallAgain(song, Calls.Then(fall));
        FindHome(song, 208, LastStep);
        Rest(song, LastStep);
        return song;
    }

    internal static void WakeUp(Song song)
    {
        song.Beat(-4, Drums.Rim, "x.o.x.o.");
        song.Beat(-4, Drums.SoftKick, "x...x...", 0, 0.8);
        song.Play(-4, Pad, "E3+B3:4", 0.6);
        song.Play(0, Marimba, FirstCall.Then(SecondCall).Then(ThirdCall).Sung(0.4), 1);
        song.Play(0, Pad, wake.Strum(), 0.8);
        song.Play(0, Bass, "E1:3 -:.5 C2:3 -:1.5 E1:3 -:.5 A1:3 -:1.5 E1:3 -:.5 G1:4 -:.5 B1 B1 B1 B1:.5 D#2:.5", 0.7);
        song.Beat(0, Drums.Rim, "x.o.x.o.", 16);
        song.Beat(0, Drums.SoftKick, "x.", 19, 0.6);
        song.Beat(8, Drums.Hat, ".o.o.o.o", 10, 0.7);
        foreach (double light in (ReadOnlySpan<double>)[3.5, 11.5, 19.5])
        {
            song.Beat(light, Drums.Kick, "x");
            song.Beat(light, Drums.Crash, "x", 0, light > 19 ? 0.9 : 0.5);
        }
        song.Play(3.5, Keys, "C4+E4+G4:3", 1.2);
        song.Play(11.5, Keys, "E4+G4+C5:3", 1.2);
        // Two threads glow: one run of the harp, and another two beats later.
        song.Play(19.5, Harp, "G3:.5 B3:.5 D4:.5 G4:.5 B4:.5 D5:.5 G5:.5 B5:1", 1.1);
        song.Play(21.5, Box, "D5:.5 G5:.5 B5:.5 D6:.5 G6:2", 0.9);
        song.Beat(24, Drums.Snare, "o.o.x.xX", 0, 0.7);
        song.RiseTo(28, 4);
    }

    internal static void WalkCalmly(Song song)
    {
        song.Play(28, Marimba, Theme.Then(ThemeHigher).Then(ThemeAway).Sung(0.8), 1.1);
        song.Play(28, Pad, calm.Strum(), 0.8);
        song.Play(28, Bass, calm.Bass("1---1-5-"), 0.85);
        song.Beat(28, Drums.Kick, "x...x...", 48, 0.85);
        song.Beat(28, Drums.Rim, "..x...x.", 16);
        song.Beat(44, Drums.Clap, "..x...x.", 32, 0.7);
        song.Beat(44, Drums.Hat, "oxox", 32, 0.8);
        song.Play(44, Flute, calm.Under(ThemeHigher, 16).Sung(), 0.8);
        song.Play(60, Horn, "A4:4 B4:4 G4:4 F#4:2 G4:2", 0.9);
        song.Beat(60, Drums.Shaker, "x,o,", 16, 0.9, 0.25);
        // On the third beat of each bar somebody plucks a thread.
        for (int bar = 0; bar < 12; bar++) song.Play(30 + 4 * bar, Harp, Plucked(calm, 4 * bar), 1.1);

        song.Play(76, Pad, "F#3+B3+E4:2 F#3+B3+D#4:2", 1);
        song.Play(76, Bass, "B1:2 B1:1 B1:.5 B1:.5", 0.9);
        song.Beat(76, Drums.Snare, "o.o.oxxX", 0, 0.9);
        song.RiseTo(80, 4, 1.5);
    }

    /// <summary>Everybody at once.</summary>
    internal static void Turn(Song song, double bar, Harmony chords, Phrase tune, int line)
    {
        double beats = chords.Beats, level = 1 + 0.06 * line;
        song.Beat(bar, Drums.Crash, "x");
        song.Play(bar, Marimba, tune.Sung(0.75), 1.08 * level);
        song.Play(bar, Lead, tune.Up(-12).Sung(0.9), 0.75 * level);
        song.Play(bar, Pad, chords.Strum(), level);
        song.Play(bar, Keys, chords.Strum(".x.x.x.x"), level);
        song.Play(bar, Bass, chords.Bass("1-.15-18"), level);
        song.Beat(bar, Drums.Kick, "x.x.x.x.", beats, level);
        song.Beat(bar, Drums.Snare, "..x...x,", beats - 2, level);
        song.Beat(bar, Drums.Hat, "oxox", beats, level);
        song.Beat(bar, Drums.Shaker, "o,x,", beats, level, 0.25);
        if (line > 0)
        {
            song.Beat(bar, Drums.Clap, "..x...x.", beats - 2, 0.7);
            song.Play(bar, Horn, ThemeBroadAgain.Up(12).Sung(), 0.9);
            song.Play(bar, Box, tune.Up(12).Sung(), 0.55);
        }
        song.Beat(bar + beats - 2, Drums.HighTom, "xx..", 0, level);
        song.Beat(bar + beats - 2, Drums.LowTom, "..xX", 0, level);
    }

    /// <summary>The springs run by themselves: less drum, more strings.</summary>
    internal static void Wind(Song song, Phrase tune)
    {
        song.Play(112, Marimba, tune.Sung(), 0.95);
        song.Play(112, Flute, Winding.Under(tune).Sung(), 0.55);
        song.Play(112, Pad, Winding.Strum(), 0.9);
        song.Play(112, Harp, Winding.Break("12324232"), 0.7);
        song.Play(112, Bass, Winding.Bass("1---5-1-"), 0.85);
        song.Beat(112, Drums.Kick, "x...x...", 32, 0.85);
        song.Beat(112, Drums.Rim, "..x...x.", 16);
        song.Beat(128, Drums.Clap, "..x...x.", 14, 0.8);
        song.Beat(112, Drums.Hat, ".x.x", 32, 0.8);
        song.Beat(142, Drums.Snare, "oxxX", 0, 0.9);
        song.RiseTo(144, 4, 1.3);
    }

    /// <summary>On each bar line a thread lights up.</summary>
    internal static void PluckThreads(Song song, double from, int bars)
    {
        for (int bar = 0; bar < bars; bar++)
            song.Play(from + 4 * bar, Box, bar % 2 == 0 ? "D6:.5 G6:1.5" : "A5:.5 D6:1.5", 0.8);
    }

    internal static void CountTeeth(Song song)
    {
        song.Play(168, Marimba, Tick.Sung(0.3), 0.9);
        song.Play(168, Harp, tick.Break("1---3---"), 0.5);
        song.Play(168, Bass, tick.Bass("1-------"), 0.7);
        song.Play(172, Pad, "A3+C4+E4:4 B3+D#4+F#4:4", 0.6);
        song.Beat(168, Drums.Rim, "x.o.", 12);
        song.Beat(176, Drums.SoftKick, "x.x.x.xx");
        song.RiseTo(180, 6, 1.3);
    }

    /// <summary>Dark and bare, then bright and all at once: the staging cuts between the two on the same notes.</summary>
    internal static void CallAgain(Song song, Phrase tune)
    {
        song.Play(180, Marimba, tune.Sung(0.4), 1.1);
        song.Play(180, Lead, tune.Sung(0.4), 0.5);
        foreach ((double from, double to) in (ReadOnlySpan<(double, double)>)[(180, 183.5), (188, 190.5), (195.5, 199.5)])
        {
            song.Play(from, Bass, "E1:.75 -:.25 E1:.5 E1:.5 E1:.5", 1.1);
            song.Beat(from, Drums.Kick, "x.x.x.", to - from);
            song.Beat(from, Drums.LowTom, "..o..x.o", to - from, 0.8);
            song.Beat(from, Drums.Rim, "x", to - from, 0.9);
        }
        // The calm tune is where the light is: each time one hears its next bar.
        Light(song, 183.5, 4.5, "C4+E4+G4", "C2", "G5:1.5 F#5:1.5 E5:1.5");
        Light(song, 190.5, 1, "D4+F#4+A4", "D2", "D5");
        Light(song, 191.5, 4, "C4+E4+G4+B4", "C2", "E5:1.5 G5:1.5 E5");
        Light(song, 199.5, 4.5, "G4+B4+D5", "G1", "D5:1.5 G5:1.5 B5:1.5");
        song.RiseTo(199.5, 2);

        song.Play(204, Pad, "C4+E4+A4:2 B3+D#4+F#4:2", 0.9);
        song.Play(204, Bass, "A1:2 B1:1.5", 0.9);
        song.Beat(204, Drums.Kick, "x...x...", 0, 0.8);
        song.Beat(204, Drums.HighTom, "..xox...", 0, 0.8);
        song.Beat(204, Drums.LowTom, ".....xox", 0, 0.8);
    }

    /// <summary>The calm tune finds its way home through the dark, and the light comes with the last chord.</summary>
    internal static void FindHome(Song song, double from, double to)
    {
        song.Play(from, Marimba, Home.Up(-12).Swell(0.7, 1.15), 1.1);
        song.Play(from, Box, Home.Up(12).Swell(0.6, 1.1), 1);
        song.Play(from + 8, Lead, "D4:1.5 G4:1.5 B4 A4:1.5 B4:1.5 D5", 0.6);
        song.Play(from, Pad, Dark.Strum(), 0.9);
        song.Play(from, Harp, Dark.Break("12324232"), 0.7);
        song.Play(from, Bass, Dark.Bass("1-----5-"), 0.8);
        song.Beat(from, Drums.SoftKick, "x.x.x.x.", 8);
        song.Beat(from + 8, Drums.Kick, "x.x.x.x.", 8, 0.9);
        song.Beat(from + 8, Drums.Hat, "oxox", 8, 0.8);
        song.Beat(to - 4, Drums.Snare, "o.o.oxxX", 0, 0.9);
        song.RiseTo(to, 8, 1.6);
    }

    /// <summary>The last chord, and once more from afar, when the colours come back.</summary>
    internal static void Rest(Song song, double beat)
    {
        song.Play(beat, Marimba, End, 1.1);
        Close(song, beat, "G", 12, 1.15);
        song.Play(beat + 2, Box, "D6:1 G6:1 B6:2", 0.6);
        song.Play(beat + 8, Harp, Harmony.Of("G:12", "D3").Roll(8), 1.4);
        song.Play(beat + 8, Keys, "G3+D4+B4:12", 1.2);
        song.Play(beat + 8, Bass, "G1:6", 0.7);
        song.Play(beat + 10, Box, "D6:.5 G6:6", 0.7);
    }

    private static void Light(Song song, double beat, double beats, string chord, string bass, Phrase answer)
    {
        song.Play(beat, Horn, answer, 1.2);
        song.Play(beat, Flute, answer, 0.7);
        song.Beat(beat, Drums.Crash, "x", 0, 0.9);
        song.Beat(beat, Drums.Kick, ".x.x.x.x", beats);
        song.Beat(beat, Drums.Kick, "x");
        song.Beat(beat + 0.5, Drums.Clap, "..x...x.", beats - 0.5);
        song.Beat(beat + 0.5, Drums.Hat, "oxox", beats - 0.5);
        song.Play(beat, Pad, $"{chord}:{beats.ToString(CultureInfo.InvariantCulture)}", 1.1);
        song.Play(beat, Keys, beats > 2 ? $"{chord}:1.5 {chord}:1.5 {chord}:1" : $"{chord}:1", 1.2);
        song.Play(beat, Bass, beats > 2 ? $"{bass}:1.5 {bass}:1.5 {bass}:1" : $"{bass}:1", 1);
    }

    /// <summary>Three strings of the chord that sounds at this beat.</summary>
    private static Phrase Plucked(Harmony chords, double beat) =>
        new(chords.Roll(3, 0.25).Notes.Where(note => note.Beat >= beat && note.Beat < beat + 2)
            .Select(note => note with { Beat = note.Beat - beat, Beats = 2, Key = note.Key + 12 }).ToArray(), 2);
}
