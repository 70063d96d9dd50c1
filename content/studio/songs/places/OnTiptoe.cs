/*
 * Writes a song of 96 beats in three parts of 32, each with a tune and the harmony that was made
 * for it. Underfoot plays the same tunes and harmonies again, so a changed note or length here
 * changes that song too. Write returns the song without finishing the loop, which is left to the
 * caller.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>The song of the first minefield, which loops: short notes with gaps, like careful steps.</summary>
public static class OnTiptoe
{
    /// <summary>
    /// These 24 beats open both Theme and SafeTune. Each adds an ending of 8 beats, which fills the
    /// 32 of a part.
    /// </summary>
    private const string Sneak = "A4:.5 -:.5 C5:.5 -:.5 E5 - D#5:.5 E5:.5 - C5:.5 -:.5 A4 "
        + "D5:.5 -:.5 F5:.5 -:.5 A5 - G#5:.5 A5:.5 - F5:.5 -:.5 D5 E5:.5 -:.5 E5:.5 F5:.5 G5 E5 F5:.5 -:.5 D5:.5 E5:.5 F5 D5 ";
    /// <summary>
    /// Stops on E above an E chord, so it stays open until the next part begins in A minor.
    /// </summary>
    internal static readonly Phrase Theme = Sneak + "E5:.5 D5:.5 C5:.5 B4:.5 A4:.5 B4:.5 C5 B4 G#4 E4 -";
    internal static readonly Phrase SafeTune = Sneak + "E5:.5 D5:.5 C5:.5 B4:.5 C5:.5 E5:.5 G#5 A5:.5 -:.5 E5:.5 -:.5 A4 -";
    internal static readonly Phrase BreathTune = "C5:1.5 A4:.5 F5 E5 G5:1.5 E5:.5 C5 G4 A4:1.5 D5:.5 F5 A5 E5:3 - "
        + "C5:1.5 D5:.5 F5 A5 G5:1.5 E5:.5 G5 C6 A5:.5 F5:.5 D5 F5 E5:.5 D5:.5 E5 G#5 B5 -";

    internal static readonly Harmony theme = Harmony.Of("Am Am7 Dm Dm7 C Dm7 Am E");
    /// <summary>
    /// The seventh bar is split, so that E sounds below the G#5 of SafeTune before both come home
    /// to A.
    /// </summary>
    internal static readonly Harmony safe = Harmony.Of("Am Am7 Dm Dm7 C Dm7 Am:2 E:2 Am");
    internal static readonly Harmony breath = Harmony.Of("F C/E Dm7 Am7 F C/E Dm7 E");

    public static Song Write()
    {
        var song = new Song(116, 96);
        song.Play(0, Harp.Quantized, Theme.WithDynamics(), 1.1);
        song.Play(0, Marimba, Theme.WithDynamics(), 0.5);
        song.Play(0, Pad, theme.Strum(), 0.6);
        song.Play(0, Bass, theme.Bass("1...5..."), 0.7);
        song.Beat(0, Drums.SoftKick, "x.......", 32, 0.8);
        song.Beat(0, Drums.Rim, "...x..x.", 32, 0.6);
        song.Beat(16, Drums.Shaker, "o,x,", 16, 0.7, 0.25);

        song.Play(32, Marimba, SafeTune.WithDynamics());
        song.Play(32, Harp.Quantized, SafeTune.WithDynamics(), 0.8);
        song.Play(32, Reed, safe.VoiceBelow(SafeTune.WithDynamics()), 0.6);
        song.Play(32, Pad, safe.Strum(), 0.7);
        song.Play(32, Keys, safe.Strum("..x...x."), 0.8);
        song.Play(32, Bass, safe.Bass("1..15.1."), 0.9);
        // Spells out the last 16 beats of safe, so a change to those chords has to be repeated
        // here.
        song.Play(48, Horn, Harmony.Of("C Dm7 Am:2 E:2 Am", lowestNote: "C3").Strum(), 0.6);
        song.Beat(32, Drums.Kick, "x..o....", 30, 0.8);
        song.Beat(32, Drums.Brush, "..x...x.", 32, 0.8);
        song.Beat(48, Drums.Hat, "oxox", 14, 1.1);
        song.Beat(48, Drums.Shaker, "x,o,", 14, 1, 0.25);

        // A calm part, as if everything was safe for a moment.
        song.Play(64, Flute, BreathTune.Swell(0.7, 1.1).WithDynamics(), 1.2);
        song.Play(64, MusicBox, BreathTune.Transpose(12).WithDynamics(0.3), 0.6);
        song.Play(64, Pad, breath.Strum(), 1);
        song.Play(64, Harp, breath.Arpeggio("1-3-2-3-"), 0.9);
        song.Play(64, Bass, breath.Bass("1--15-1-"), 1.1);
        song.Play(64, Horn, Harmony.Of("F C/E Dm7 Am7 F C/E Dm7 E", lowestNote: "C3").Strum(), 0.6);
        song.Beat(64, Drums.SoftKick, "x...o...", 28, 0.9);
        song.Beat(64, Drums.Shaker, "x,o,", 28, 0.9, 0.25);
        // Fills the gap after the soft kick and the shaker, which end at 64 + 28 = 92. Eight steps
        // of half a beat reach 96, where the loop starts again.
        song.Beat(92, Drums.LowTom, "o.oxo.xX", 0, 0.7);
        return song;
    }
}
