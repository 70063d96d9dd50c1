/*
 * Builds a 66-beat song at 100 beats per minute from four tune lines laid end to end. Write opens
 * with four beats of harmony and soft kick, then starts the lines at beats 4, 20, 36 and 52. Line
 * plays each melody and hands its chords and bass to Harmony. The start beats are literals, so
 * changing the length of a line means moving everything after it.
 */
using static Tessaroon.Studio.Voices;

namespace Tessaroon.Studio;

/// <summary>1-1: one step on every beat. The tune is sung by the player's own steps, a fourth up and then on.</summary>
public static class FirstLight
{
    // Each note of the tune is a step of the path; the long ones at the ends of lines are rests to breathe in.
    internal const string FirstLine = "G4 C5 D5 E5 G5 E5 D5 C5 A4 C5 D5 E5 D5 C5:3";
    internal const string SecondLine = "G4 C5 D5 E5 G5 A5 G5 E5 F5 E5 D5 B4 C5 C5:3";
    internal const string High = "A5 G5 F5 E5 G5 F5 E5 D5 F5 E5 D5 C5 D5 G4:3";
    /// <summary>
    /// Eight single beats and a long note make 12 beats, not 16 as in the other lines: started at
    /// 52, the tune ends at 64, two beats before the song does.
    /// </summary>
    internal const string Last = "G4 C5 D5 E5 G5 E5 D5 G5 C6:4";

    public static Song Write()
    {
        var song = new Song(100, 66);
        Harmony(song, 0, "C3+G3+E4:4", "C2:4", 0.5);
        song.Drum(0, Drums.SoftKick, "x.x.x.x.", 0.5, 0.5);

        Line(song, 4, FirstLine, "C3+G3+E4:4 A2+E3+C4:4 F2+C3+A3:4 C3+G3+E4:4", "C2 C2 C2 C2 A1 A1 A1 A1 F1 F1 F1 F1 C2 C2 C2:2");
        song.Drum(4, Drums.SoftKick, "xxxx xxxx xxxx xx..", 1, 0.8);

        Line(song, 20, SecondLine, "C3+G3+E4:4 A2+E3+C4:4 G2+D3+B3:4 C3+G3+E4:4", "C2 C2 G1 C2 A1 A1 E2 A1 G1 G1 D2 G1 C2 C2 C2:2");
        song.Play(20, String, "E4:.5 G4:.5 C5:.5 G4:.5 E4:.5 G4:.5 C5:.5 G4:.5 E4:.5 A4:.5 C5:.5 A4:.5 E4:.5 A4:.5 C5:.5 A4:.5 "
            + "D4:.5 G4:.5 B4:.5 G4:.5 D4:.5 G4:.5 B4:.5 G4:.5 E4:.5 G4:.5 C5:.5 G4:.5 E4:1", 0.22, 0.45);
        // This kick and the soft kick below alternate beat by beat. Neither strikes on 34 and 35,
        // under the long note that starts at 20 + 13 = 33.
        song.Drum(20, Drums.Kick, "x.x. x.x. x.x. x...", 1, 0.6);
        song.Drum(20, Drums.SoftKick, ".x.x .x.x .x.x .x..", 1, 0.5);
        song.Drum(20, Drums.Hat, ".x.x.x.x .x.x.x.x .x.x.x.x .x.x....", 0.5, 0.22, 0.3);

        Line(song, 36, High, "F2+C3+A3:4 C3+G3+E4:4 D3+A3+F4:4 G2+D3+B3:4", "F1 F1 C2 F1 C2 C2 G1 C2 D2 D2 A1 D2 G1 G1 G1:2");
        song.Play(36, Keys, "C4+F4+A4:2 C4+F4+A4:2 E4+G4+C5:2 E4+G4+C5:2 F4+A4+D5:2 F4+A4+D5:2 D4+G4+B4:2 D4+G4+B4:2", 0.16, -0.35);
        song.Drum(36, Drums.Kick, "x.x. x.x. x.x. x.x.", 1, 0.7);
        song.Drum(36, Drums.Clap, ".x.x .x.x .x.x .x..", 1, 0.4);
        song.Drum(36, Drums.Hat, ".xox.xox .xox.xox .xox.xox .xox....", 0.5, 0.24, 0.3);
        song.Put(Drums.Rise(song.At(2)), 50, 0.25);

        song.Drum(52, Drums.Crash, "x", 1, 0.35);
        Line(song, 52, Last, "C3+G3+E4:4 F2+C3+A3:2 G2+D3+B3:2 C3+G3+E4:4", "C2 C2 G1 C2 F1 F1 G1 G1 C2:4");
        // Doubles the last line an octave higher, so the two must change together.
        song.Play(52, Box, "G5 C6 D6 E6 G6 E6 D6 G6 C7:4", 0.16, 0.4, 0.4);
        song.Drum(52, Drums.Kick, "xxxx xxxx x", 1, 0.75);
        song.Drum(52, Drums.Clap, ".x.x .x.x", 1, 0.42);
        song.Drum(52, Drums.Hat, ".xox.xox .xox.xox", 0.5, 0.25, 0.3);
        song.Drum(60, Drums.Crash, "x", 1, 0.4);
        return song;
    }

    /// <summary>
    /// The three strings have to add up to the same number of beats, since nothing here pads or
    /// cuts them.
    /// </summary>
    private static void Line(Song song, double beat, string tune, string chords, string bass)
    {
        song.Play(beat, Marimba, tune, 0.62, 0, 0.2);
        Harmony(song, beat, chords, bass, 1);
    }

    private static void Harmony(Song song, double beat, string chords, string bass, double level)
    {
        song.Play(beat, Pad, chords, 0.16 * level, 0, 0.3);
        song.Play(beat, Bass, bass, 0.42 * level, 0, 0);
    }
}
