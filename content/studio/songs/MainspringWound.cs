using static Tessaroon.Studio.Band;
using static Tessaroon.Studio.Mainspring;

namespace Tessaroon.Studio;

/// <summary>
/// T1EX-X, the harder variant of <see cref="Mainspring"/>. Up to the way home, the song is the same, but a little faster and with
/// more steps. Then come the open air and a dark, busy floor, lit in red and later in blue, and the calm tune leads out into the
/// open again.
/// </summary>
public static class MainspringWound
{
    private const double LastStep = 380;

    private const string Dance = "G5 A5:.5 F#5:.5 G5 E5:.5 D5:.5 ", Climb = "D5 E5:.5 G5:.5 A5 B5:.5 G5:.5 ",
        Spring = "E5 G5:.5 A5:.5 G5 E5 F#5 A5:.5 B5:.5 D6 A5 B5 A5:.5 F#5:.5 D5 F#5 ",
        Below = "G4 A4:.5 F#4:.5 G4 E4 E4 G4 E4 B3 C4 E4:.5 G4:.5 A4 B4 ",
        Run = "G5 F#5:.5 E5:.5 E5 G5 E5 D5:.5 E5:.5 G5 E5 D5 G5:.5 A5:.5 B5 G5 ";
    private static readonly Phrase wheels = Dance + "E5 F#5:.5 G5:.5 F#5 E5 " + Climb + "A5 B5:.5 A5:.5 F#5 D5 "
        + Dance + "E5 F#5:.5 G5:.5 A5 C6 " + Climb + "A5 B5:.5 A5:.5 F#5 E5:.5 D5:.5";
    private static readonly Phrase springs = Spring + "G5 A5:.5 B5:.5 E5 G5 " + Spring + "C6 B5:.5 A5:.5 G5 F#5";
    private static readonly Phrase wheelsAgain = "G5 A5:.5 F#5:.5 G5 E5 E5 F#5:.5 G5:.5 A5 C6 D5 E5:.5 G5:.5 A5 B5 "
        + "A5 B5:.5 A5:.5 D6 A5 C6 B5:.5 A5:.5 E5 A5 B5 A5 F#5 D#5";
    private static readonly Phrase fall = "E5 D5:.5 B4:.5 G4 D#4";
    /// <summary>Begins like the wheels' steps, a third higher.</summary>
    private static readonly Phrase openAir = "B5 C6:.5 A5:.5 B5 G5 G5 A5:.5 B5:.5 A5 G5 F#5 G5:.5 B5:.5 C6 D6 C6 B5 A5 F#5 "
        + "A5 B5:.5 C6:.5 B5 A5 G5 A5:.5 C6:.5 D6 E6 D6 C6 A5 F#5";
    private static readonly Phrase stairs = "E4 B4 E5 B4";
    private static readonly Phrase below = Below + "A4 F#4 D#4 B3 " + Below + "A4 B4 D#5 F#5";
    private static readonly Phrase further =
        "C5 E5:.5 G5:.5 A5 E5 B4 E5:.5 G5:.5 B5 G5 C5 E5:.5 G5:.5 C6 G5 B4 D5:.5 G5:.5 B5 D5 "
        + "A5 G5:.5 E5:.5 C5 E5 D#5 F#5 A5 B5 B5 A5 G5 F#5 E5:1.5 F#5:1.5 D#5";
    private static readonly Phrase run = Run + "A5 F#5 D5 F#5 " + Run + "A5 C6 B5 A5 E5 G5:.5 A5:.5 C6 E6 D6 C6:.5 A5:.5 F#5 A5";
    private static readonly Phrase lastTeeth = "G5 F#5 E5 G5 A5:1.5 F#5:.5 B5 D#5";
    private static readonly Phrase ThemeLeaving = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 C6 A5:1.5 B5:1.5 D6";
    private static readonly Phrase outside = "E5 F#5 G5 B5 G5 B5 C6 E6 D6 E6 F#6 D6";

    /// <summary>The phrases that the path follows, as in <see cref="Mainspring.Tunes"/>.</summary>
    internal static readonly Phrase[] Tunes = [FirstCall, SecondCall, ThirdCall, Theme, ThemeHigher, ThemeAway, wheels, springs,
        wheelsAgain, Tick, Calls, fall, Home, openAir, stairs, below, further, run, lastTeeth, outside, End];

    private static readonly Harmony air = Harmony.Of("G Em7 Bm7 D Am7 C D", "E3"), deep = Harmony.Of("Em Em7 C B7 Em Em7 C B7"),
        deeper = Harmony.Of("Am7 Em/G C G/B Am7 B7"), running = Harmony.Of("Em7 C G D Em7 C G D C D"),
        leaving = Harmony.Of("Em7 C D");

    public static Song Write()
    {
        var song = new Song(MainspringScore.Extra.Tempo, 396, countIn: CountIn);
        WakeUp(song);
        WalkCalmly(song);
        Turn(song, 80, Turning, wheels, ThemeWide);
        Wind(song, springs);
        Turn(song, 144, TurningAgain, wheelsAgain, ThemeWideAgain, isAgain: true);
        PluckThreads(song, 80, 22);
        CountTeeth(song);
        CallAgain(song, Calls.Then(fall));
        FindHome(song, 208, 224);
        OpenAir(song);
        GoBelow(song);
        RunUp(song);
        Turn(song, 368, leaving, outside, ThemeLeaving, isAgain: true);
        Rest(song, LastStep);
        return song;
    }

    /// <summary>The path runs through the open air, with flute and harp, until the dark floor begins.</summary>
    private static void OpenAir(Song song)
    {
        song.Beat(224, Drums.Crash, "x");
        song.Play(224, Marimba, openAir.Sung(0.85), 0.85);
        song.Play(224, Box, openAir.Up(12).Sung(), 0.5);
        song.Play(224, Flute, "D5:4 B4:4 D5:4 D5:4 E5:4 E5:4 F#5:3.5", 0.9);
        song.Play(224, Pad, air.Strum(), 1);
        song.Play(224, Harp, air.Break("12324232"), 0.8);
        song.Play(224, Bass, air.Bass("1---1-5-"), 0.85);
        song.Beat(224, Drums.SoftKick, "x...", 12);
        song.Beat(236, Drums.Kick, "x...", 14, 0.9);
        song.Beat(236, Drums.Clap, "....x...", 14, 0.8);
        song.Beat(224, Drums.Hat, "x.o.", 26, 0.8);
        song.RiseTo(252, 6, 1.5);
    }

    private static void GoBelow(Song song)
    {
        song.Beat(252, Drums.Crash, "x", 0, 1.1);
        song.Beat(252, Drums.Kick, "x.....x.", 0, 1.1);
        song.Play(252, Marimba, stairs.Sung(0.3), 1);
        song.Play(252, Bass, "E1:4", 1);
        song.Play(252, Box, "E6:.5 B5:.5 G5:.5 E5:2", 0.8);

        song.Play(256, Marimba, below.Sung(0.85), 0.9);
        song.Play(256, Reed, below.Sung(), 0.7);
        song.Play(256, Pad, "E3+B3+E4:8 C3+G3+E4:4 B2+F#3+D#4:4", 0.7);
        song.Play(256, Bass, deep.Bass("1.11.151"), 1);
        song.Beat(256, Drums.Kick, "x...x...", 56);
        song.Beat(256, Drums.Rim, "....x...", 16);
        song.Beat(264, Drums.LowTom, "...o..o.", 24, 0.7);
        song.Beat(272, Drums.Snare, "....x..,", 40);
        song.Beat(272, Drums.Hat, "x.o.", 40);
        song.Play(272, Keys, deep.Strum(".x..x.x."), 0.8);

        song.Beat(288, Drums.Crash, "x", 0, 0.8);
        song.Play(288, Marimba, further.Sung(0.85), 1);
        song.Play(288, Lead, further.Sung(), 0.55);
        song.Play(288, Horn, "C5:4 B4:4 C5:4 D5:4 C5:4 B4:4", 0.9);
        song.Play(288, Pad, deeper.Strum(), 0.9);
        song.Play(288, Keys, deeper.Strum(".x.x.x.x"), 0.9);
        song.Play(288, Bass, deeper.Bass("1-.15-18"), 1);
        song.Beat(288, Drums.Shaker, "o,x,", 24, 1, 0.25);

        // The red light goes out.
        song.Play(312, Pad, "E3+B3+G4:4", 0.8);
        song.Play(312, Bass, "E1:4", 0.8);
        song.Beat(312, Drums.Rim, "x.o.x.o.");
        Gather(song, 316);
    }

    private static void RunUp(Song song)
    {
        song.Beat(320, Drums.Crash, "x", 0, 0.8);
        song.Play(320, Marimba, run.Sung(0.85), 0.95);
        song.Play(320, Box, run.Up(12).Sung(0.85), 0.6);
        song.Play(320, Pad, running.Strum(), 0.9);
        song.Play(320, Harp, running.Break("12324232"), 0.8);
        song.Play(320, Bass, running.Bass("1---1-5-"), 0.9);
        song.Beat(320, Drums.Kick, "x...x...", 38, 0.9);
        song.Beat(320, Drums.Hat, "x.o.", 38, 0.8);
        song.Beat(328, Drums.Clap, "....x...", 30, 0.8);
        song.Play(336, Lead, Theme.Up(-12).Sung(), 0.7);
        song.Play(336, Horn, Theme.Up(-12).Then("E5:4 F#5:4").Sung(), 1.2);
        song.Beat(336, Drums.Shaker, "o,x,", 22, 1, 0.25);

        song.Play(360, Marimba, lastTeeth.Sung(0.3), 0.95);
        song.Play(360, Pad, "E3+B3+G4:4", 0.8);
        song.Play(360, Bass, "E1:4", 0.8);
        song.Beat(360, Drums.Rim, "x.o.", 4);
        Gather(song, 364);
    }
}
