/*
 * Writes a song of 396 beats and lists the phrases for its path. Up to beat 224, Write calls the
 * section methods of Mainspring, partly with step phrases from this class; then it adds three
 * sections of its own and closes with PlayWheels and PlayLastTune. The sections add to one Song at
 * fixed beats. The phrases in PathPhrases follow one another and have to reach those same beats,
 * as neither is calculated from the other.
 */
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
    /// <summary>
    /// The sum of the phrases before End: 224 up to and including Home, then 28 + 4 + 32 + 32 + 40
    /// + 8 + 12. If one of them changes its length, this number, the song's length and the fixed
    /// beats after that phrase must move too.
    /// </summary>
    private const double LastStepBeat = 380;

    /// <summary>
    /// A note without a length lasts one beat. DanceNotes and ClimbNotes thus fill 4 beats each and
    /// the other three 12, so the phrases built on those add a last bar of 4.
    /// </summary>
    private const string DanceNotes = "G5 A5:.5 F#5:.5 G5 E5:.5 D5:.5 ", ClimbNotes = "D5 E5:.5 G5:.5 A5 B5:.5 G5:.5 ",
        SpringNotes = "E5 G5:.5 A5:.5 G5 E5 F#5 A5:.5 B5:.5 D6 A5 B5 A5:.5 F#5:.5 D5 F#5 ",
        BelowNotes = "G4 A4:.5 F#4:.5 G4 E4 E4 G4 E4 B3 C4 E4:.5 G4:.5 A4 B4 ",
        RunNotes = "G5 F#5:.5 E5:.5 E5 G5 E5 D5:.5 E5:.5 G5 E5 D5 G5:.5 A5:.5 B5 G5 ";
    /// <summary>
    /// Still 32 beats, as in Mainspring: the added steps split beats into halves, so Turning and
    /// WheelsTune fit unchanged.
    /// </summary>
    private static readonly Phrase wheelSteps = DanceNotes + "E5 F#5:.5 G5:.5 F#5 E5 " + ClimbNotes + "A5 B5:.5 A5:.5 F#5 D5 "
        + DanceNotes + "E5 F#5:.5 G5:.5 A5 C6 " + ClimbNotes + "A5 B5:.5 A5:.5 F#5 E5:.5 D5:.5";
    private static readonly Phrase springSteps = SpringNotes + "G5 A5:.5 B5:.5 E5 G5 " + SpringNotes + "C6 B5:.5 A5:.5 G5 F#5";
    private static readonly Phrase secondWheelSteps = "G5 A5:.5 F#5:.5 G5 E5 E5 F#5:.5 G5:.5 A5 C6 D5 E5:.5 G5:.5 A5 B5 "
        + "A5 B5:.5 A5:.5 D6 A5 C6 B5:.5 A5:.5 E5 A5 B5 A5 F#5 D#5";
    /// <summary>
    /// Four beats like its namesake in Mainspring, but with five notes instead of seven.
    /// </summary>
    private static readonly Phrase fall = "E5 D5:.5 B4:.5 G4 D#4";
    /// <summary>Begins like the wheels' steps, a third higher.</summary>
    private static readonly Phrase openAir = "B5 C6:.5 A5:.5 B5 G5 G5 A5:.5 B5:.5 A5 G5 F#5 G5:.5 B5:.5 C6 D6 C6 B5 A5 F#5 "
        + "A5 B5:.5 C6:.5 B5 A5 G5 A5:.5 C6:.5 D6 E6 D6 C6 A5 F#5";
    private static readonly Phrase stairs = "E4 B4 E5 B4";
    private static readonly Phrase below = BelowNotes + "A4 F#4 D#4 B3 " + BelowNotes + "A4 B4 D#5 F#5";
    /// <summary>
    /// Lasts 32 beats while the chords in deeper last 24. The final eight lie over the E minor bar
    /// at 312 and the dominant bar at 316.
    /// </summary>
    private static readonly Phrase further =
        "C5 E5:.5 G5:.5 A5 E5 B4 E5:.5 G5:.5 B5 G5 C5 E5:.5 G5:.5 C6 G5 B4 D5:.5 G5:.5 B5 D5 "
        + "A5 G5:.5 E5:.5 C5 E5 D#5 F#5 A5 B5 B5 A5 G5 F#5 E5:1.5 F#5:1.5 D#5";
    private static readonly Phrase run = RunNotes + "A5 F#5 D5 F#5 " + RunNotes + "A5 C6 B5 A5 E5 G5:.5 A5:.5 C6 E6 D6 C6:.5 A5:.5 F#5 A5";
    private static readonly Phrase lastTeeth = "G5 F#5 E5 G5 A5:1.5 F#5:.5 B5 D#5";
    private static readonly Phrase ThemeLeaving = "G5:1.5 F#5:1.5 E5 E5:1.5 G5:1.5 C6 A5:1.5 B5:1.5 D6";
    private static readonly Phrase outside = "E5 F#5 G5 B5 G5 B5 C6 E6 D6 E6 F#6 D6";

    /// <summary>The phrases that the path follows, as in <see cref="Mainspring.PathPhrases"/>.</summary>
    internal static readonly Phrase[] PathPhrases = [FirstCall, SecondCall, ThirdCall, Theme, ThemeHigher, ThemeAway, wheelSteps, springSteps,
        secondWheelSteps, Tick, Calls, fall, Home, openAir, stairs, below, further, run, lastTeeth, outside, End];

    /// <summary>
    /// A chord without a length lasts four beats, so the seven of air cover 224 to 252 and the ten
    /// of running cover 320 to 360.
    /// </summary>
    private static readonly Harmony air = Harmony.Of("G Em7 Bm7 D Am7 C D", "E3"), deep = Harmony.Of("Em Em7 C B7 Em Em7 C B7"),
        deeper = Harmony.Of("Am7 Em/G C G/B Am7 B7"), running = Harmony.Of("Em7 C G D Em7 C G D C D"),
        leaving = Harmony.Of("Em7 C D");

    public static Song Write()
    {
        var song = new Song(MainspringScore.Extra.Tempo, 396, countInBeats: CountInBeats);
        PlayAwakening(song);
        PlayCalmWalk(song);
        PlayWheels(song, 80, Turning, wheelSteps, WheelsTune);
        PlaySprings(song, springSteps);
        PlayWheels(song, 144, TurningAgain, secondWheelSteps, SecondWheelsTune, isAgain: true);
        PlayThreads(song, 80, 22);
        PlayTeeth(song);
        // Calls lasts 24 beats from 180, so this class's fall begins at 204, together with the
        // dominant bar that PlayCallsAgain adds there.
        PlayCallsAgain(song, Calls.Then(fall));
        PlayWayHome(song, 208, 224);
        PlayOpenAir(song);
        PlayDarkFloor(song);
        PlayRunUp(song);
        // PlayWheels takes its drum lengths from the chords: three chords give 12 beats, the tom
        // fill comes at 378, and the last tune enters at 380.
        PlayWheels(song, 368, leaving, outside, ThemeLeaving, isAgain: true);
        PlayLastTune(song, LastStepBeat);
        return song;
    }

    /// <summary>The path runs through the open air, with flute and harp, until the dark floor begins.</summary>
    private static void PlayOpenAir(Song song)
    {
        song.Beat(224, Drums.Crash, "x");
        song.Play(224, Marimba, openAir.WithDynamics(0.85), 0.85);
        song.Play(224, MusicBox, openAir.Transpose(12).WithDynamics(), 0.5);
        // These notes add up to 27.5 beats, which leaves half a beat of rest before the dark floor
        // at 252.
        song.Play(224, Flute, "D5:4 B4:4 D5:4 D5:4 E5:4 E5:4 F#5:3.5", 0.9);
        song.Play(224, Pad, air.Strum(), 1);
        song.Play(224, Harp, air.Arpeggio("12324232"), 0.8);
        song.Play(224, Bass, air.Bass("1---1-5-"), 0.85);
        song.Beat(224, Drums.SoftKick, "x...", 12);
        // Takes over from the soft kick, which ends at 236. Kick, clap and hat all stop at 250, so
        // the last two beats are left to the melody, the chords and the riser.
        song.Beat(236, Drums.Kick, "x...", 14, 0.9);
        song.Beat(236, Drums.Clap, "....x...", 14, 0.8);
        song.Beat(224, Drums.Hat, "x.o.", 26, 0.8);
        song.AddRiser(252, 6, 1.5);
    }

    private static void PlayDarkFloor(Song song)
    {
        song.Beat(252, Drums.Crash, "x", 0, 1.1);
        song.Beat(252, Drums.Kick, "x.....x.", 0, 1.1);
        song.Play(252, Marimba, stairs.WithDynamics(0.3), 1);
        song.Play(252, Bass, "E1:4", 1);
        song.Play(252, MusicBox, "E6:.5 B5:.5 G5:.5 E5:2", 0.8);

        song.Play(256, Marimba, below.WithDynamics(0.85), 0.9);
        song.Play(256, Reed, below.WithDynamics(), 0.7);
        song.Play(256, Pad, "E3+B3+E4:8 C3+G3+E4:4 B2+F#3+D#4:4", 0.7);
        song.Play(256, Bass, deep.Bass("1.11.151"), 1);
        // The 56 beats end at 312, where the light changes. Snare and hat (272 + 40) and the
        // shaker (288 + 24) are measured to stop there too, so a shift of that beat affects all
        // four.
        song.Beat(256, Drums.Kick, "x...x...", 56);
        song.Beat(256, Drums.Rim, "....x...", 16);
        song.Beat(264, Drums.LowTom, "...o..o.", 24, 0.7);
        song.Beat(272, Drums.Snare, "....x..,", 40);
        song.Beat(272, Drums.Hat, "x.o.", 40);
        song.Play(272, Keys, deep.Strum(".x..x.x."), 0.8);

        song.Beat(288, Drums.Crash, "x", 0, 0.8);
        song.Play(288, Marimba, further.WithDynamics(0.85), 1);
        song.Play(288, Lead, further.WithDynamics(), 0.55);
        song.Play(288, Horn, "C5:4 B4:4 C5:4 D5:4 C5:4 B4:4", 0.9);
        song.Play(288, Pad, deeper.Strum(), 0.9);
        song.Play(288, Keys, deeper.Strum(".x.x.x.x"), 0.9);
        song.Play(288, Bass, deeper.Bass("1-.15-18"), 1);
        song.Beat(288, Drums.Shaker, "o,x,", 24, 1, 0.25);

        // The red light goes out.
        song.Play(312, Pad, "E3+B3+G4:4", 0.8);
        song.Play(312, Bass, "E1:4", 0.8);
        song.Beat(312, Drums.Rim, "x.o.x.o.");
        PlayDominantBar(song, 316);
    }

    private static void PlayRunUp(Song song)
    {
        song.Beat(320, Drums.Crash, "x", 0, 0.8);
        song.Play(320, Marimba, run.WithDynamics(0.85), 0.95);
        song.Play(320, MusicBox, run.Transpose(12).WithDynamics(0.85), 0.6);
        song.Play(320, Pad, running.Strum(), 0.9);
        song.Play(320, Harp, running.Arpeggio("12324232"), 0.8);
        song.Play(320, Bass, running.Bass("1---1-5-"), 0.9);
        // Two beats short of the section's 40: kick, hat, clap and shaker all stop at 358, just
        // before the bare bar at 360.
        song.Beat(320, Drums.Kick, "x...x...", 38, 0.9);
        song.Beat(320, Drums.Hat, "x.o.", 38, 0.8);
        song.Beat(328, Drums.Clap, "....x...", 30, 0.8);
        song.Play(336, Lead, Theme.Transpose(-12).WithDynamics(), 0.7);
        // Beat 336 is where running starts its second Em7 C G D, the chords that also carry Theme
        // in the calm walk. After those 16 beats, E5 sounds over C and F#5 over D, up to 360.
        song.Play(336, Horn, Theme.Transpose(-12).Then("E5:4 F#5:4").WithDynamics(), 1.2);
        song.Beat(336, Drums.Shaker, "o,x,", 22, 1, 0.25);

        // Eight beats: the first four over the E minor bar, the others over the dominant bar at
        // 364, which leads to PlayWheels at 368.
        song.Play(360, Marimba, lastTeeth.WithDynamics(0.3), 0.95);
        song.Play(360, Pad, "E3+B3+G4:4", 0.8);
        song.Play(360, Bass, "E1:4", 0.8);
        song.Beat(360, Drums.Rim, "x.o.", 4);
        PlayDominantBar(song, 364);
    }
}
