/*
 * Writes a song of 128 beats in four parts of 32: the theme of OnTiptoe, Run, the calm tune and
 * the safe tune. Only Run and its chords are defined here. The rest is read from OnTiptoe, so the
 * drums and the horn, which are written out here, have to keep up with changes there.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// The song of the two larger minesweeper boards, which loops: the tunes of <see cref="OnTiptoe"/> with the whole band, and a
/// faster tune.
/// </summary>
public static class Underfoot
{
    /// <summary>
    /// Eight beats, which Run plays twice, with another eight after each: 4 * 8 = 32.
    /// </summary>
    private const string Chase = "A5:.5 E5:.5 C5:.5 E5:.5 A5 G5:.5 E5:.5 F5:.5 D5:.5 A4:.5 D5:.5 F5 E5:.5 D5:.5 ";
    internal static readonly Phrase Run = Chase + "E5:.5 C5:.5 G4:.5 C5:.5 E5 G5:.5 E5:.5 D5:.5 B4:.5 G#4:.5 B4:.5 E5 - "
        + Chase + "G5:.5 E5:.5 C5:.5 E5:.5 G5 C6:.5 B5:.5 A5 G#5:.5 A5:.5 B5 -";

    /// <summary>
    /// The last bar is split, so that E sounds below the B5 at beat 30 of Run.
    /// </summary>
    private static readonly Harmony run = Harmony.Of("Am Dm C E Am Dm C Am:2 E:2");

    public static Song Write()
    {
        var song = new Song(116, 128);
        song.Play(0, Marimba, OnTiptoe.Theme.WithDynamics(), 1);
        song.Play(0, Pad, OnTiptoe.theme.Strum(), 0.9);
        song.Play(0, Keys, OnTiptoe.theme.Strum("x-.x--x-"), 1.1);
        song.Play(0, Bass, OnTiptoe.theme.Bass("1..11.5."), 0.9);
        // The kick rests for the last two beats before Run, while rim and shaker go on.
        song.Beat(0, Drums.Kick, "x..x....", 30, 0.8);
        song.Beat(0, Drums.Rim, "..x...x.", 32, 0.8);
        song.Beat(0, Drums.Shaker, "x,o,", 32, 0.8, 0.25);

        song.Play(32, Marimba, Run.WithDynamics(), 1);
        song.Play(32, Lead, Run.WithDynamics(), 0.5);
        song.Play(32, Pad, run.Strum(), 0.8);
        song.Play(32, Keys, run.Strum("x-.x-.x-"), 0.8);
        song.Play(32, Bass, run.Bass("1-.15-1-"));
        song.Beat(32, Drums.Kick, "x..xx.o.", 32, 0.9);
        song.Beat(32, Drums.Snare, "..x..,x,", 30, 0.8);
        song.Beat(32, Drums.Hat, "oxox", 32, 0.9);

        // The calm part.
        song.Play(64, Flute, OnTiptoe.BreathTune.Swell(0.7, 1.2).WithDynamics(), 1.1);
        song.Play(64, Pad, OnTiptoe.breath.Strum(), 1);
        song.Play(64, Harp, OnTiptoe.breath.Arpeggio("1-3-2-3-"), 0.9);
        song.Play(64, Bass, OnTiptoe.breath.Bass("1---5---"), 0.6);
        // Ends at beat 88, so the shaker is the only drum left until the crash at 96.
        song.Beat(64, Drums.SoftKick, "x...o...", 24, 0.9);
        song.Beat(80, Drums.Shaker, "x,o,", 16, 0.8, 0.25);
        song.AddRiser(96, 4, 1.3);

        song.Beat(96, Drums.Crash, "x", 0, 0.9);
        song.Play(96, Lead, OnTiptoe.SafeTune.WithDynamics(), 0.8);
        song.Play(96, Marimba, OnTiptoe.SafeTune.WithDynamics(), 1.1);
        song.Play(96, MusicBox, OnTiptoe.SafeTune.Transpose(12).WithDynamics(), 0.7);
        // One note for each chord of OnTiptoe.safe, with E4:2 and D4:2 on its two short chords,
        // Am:2 and E:2.
        song.Play(96, Horn, "A4:4 C5:4 A4:4 F4:4 G4:4 F4:4 E4:2 D4:2 C4:4", 0.8);
        song.Play(96, Pad, OnTiptoe.safe.Strum(), 0.9);
        song.Play(96, Keys, OnTiptoe.safe.Strum("x-.x-.x-"), 0.9);
        song.Play(96, Bass, OnTiptoe.safe.Bass("11.1518-"), 1.1);
        // The drums from here on end two beats before the loop does, and the open hat four, which
        // thins out the band before the quieter start.
        song.Beat(96, Drums.Kick, "x.x.x.xo", 30);
        song.Beat(96, Drums.Snare, "..x..,x,", 30);
        song.Beat(96, Drums.Clap, "..x...x.", 30, 0.7);
        song.Beat(96, Drums.Hat, "oxox", 30);
        song.Beat(96, Drums.OpenHat, ".x.x", 28, 0.6);
        return song;
    }
}
