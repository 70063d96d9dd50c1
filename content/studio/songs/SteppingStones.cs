/*
 * Writes a song of 66 beats from an intro and four tunes, at 4, 20, 36 and 52. Part plays each
 * tune on two voices over pad and bass, and Write adds the drums by hand, as the kick follows the
 * uneven rhythm of the tune in the first three. A new rhythm in one of those tunes therefore needs
 * a new kick pattern, and a new length moves all that follows.
 */
using static Tessaroon.Studio.Voices;

namespace Tessaroon.Studio;

/// <summary>1-2: long and short. A corner to one side is a quick step, to the other a slow one, and the tune limps along.</summary>
public static class SteppingStones
{
    internal const string Stairs = "A4:1.5 C5:.5 E5:1.5 D5:.5 C5:1.5 D5:.5 B4:1.5 G4:.5 A4:1.5 C5:.5 E5:1.5 G5:.5 E5 D5 C5 B4";
    internal const string Bumps = "C5:.5 D5:.5 E5:1.5 G5:1.5 E5:.5 D5:.5 C5:1.5 A4:1.5 D5:.5 E5:.5 F5:1.5 A5:1.5 G5 E5 D5 B4";
    internal const string Slopes = "A5:.75 G5:1.25 E5:.75 D5:1.25 G5:.75 E5:1.25 D5:.75 C5:1.25 F5:.75 E5:1.25 D5:.75 C5:1.25 B4 C5 D5 E5";
    internal const string Home = "A4:1.5 C5:.5 E5:1.5 D5:.5 C5:.75 D5:1.25 E5:.75 G5:1.25 A5:4";

    public static Song Write()
    {
        var song = new Song(112, 66);
        song.Play(0, Pad, "A2+E3+C4:4", 0.12);
        song.Drum(0, Drums.Shaker, "xoxoxoxo", 0.5, 0.3, 0.4);
        song.Drum(0, Drums.Rim, "x..x..x.", 0.5, 0.3, -0.3);

        Part(song, 4, Stairs, "A2+E3+C4:4 C3+G3+E4:4 F2+C3+A3:4 G2+D3+B3:4", "A1:1.5 A1:.5 A1:1.5 E2:.5 C2:1.5 C2:.5 G1:1.5 G1:.5 F1:1.5 F1:.5 F1:1.5 C2:.5 G1 G1 G1 G1");
        // Steps of half a beat put hits at 0, 1.5, 2 and 3.5 of a bar, just where the notes of
        // Stairs begin; the last bar walks in whole beats. Drum skips the spaces, so they take no
        // time.
        song.Drum(4, Drums.Kick, "x..x x..x x..x x..x x..x x..x x.x. x.x.", 0.5, 0.75);
        song.Drum(4, Drums.Shaker, "oxoxoxox oxoxoxox oxoxoxox oxoxoxox", 0.5, 0.25, 0.4);

        Part(song, 20, Bumps, "C3+G3+E4:4 A2+E3+C4:4 D3+A3+F4:4 G2+D3+B3:4", "C2:1 C2:1.5 G1:1.5 A1:1 A1:1.5 E2:1.5 D2:1 D2:1.5 A1:1.5 G1 G1 G1 G1");
        song.Drum(20, Drums.Kick, "xxx..x.. xxx..x.. xxx..x.. x.x.x.x.", 0.5, 0.75);
        song.Drum(20, Drums.Clap, "..x...x. ..x...x. ..x...x. ..x...x.", 0.5, 0.35);
        song.Drum(20, Drums.Hat, "oxoxoxox oxoxoxox oxoxoxox oxoxoxox", 0.5, 0.22, 0.35);

        Part(song, 36, Slopes, "F2+C3+A3:4 C3+G3+E4:4 D3+A3+F4:4 E3+B3+G#4:4", "F1:.75 F1:1.25 F1:.75 F1:1.25 C2:.75 C2:1.25 C2:.75 C2:1.25 D2:.75 D2:1.25 D2:.75 D2:1.25 E2 E2 E2 E2");
        // Notes of .75 do not fall on half beats, so the step here is 0.25: "x..x...." hits at 0
        // and 0.75 and lasts two beats.
        song.Drum(36, Drums.Kick, "x..x.... x..x.... x..x.... x..x.... x..x.... x..x.... x...x... x...x...", 0.25, 0.75);
        song.Drum(36, Drums.Clap, "..x...x. ..x...x. ..x...x. ..x...x.", 0.5, 0.3);
        song.Play(36, Box, "A5:2 C6:2 G5:2 E6:2 F5:2 A5:2 G#5:2 B5:2", 0.14, 0.5, 0.5);
        song.Put(Drums.Rise(song.At(2)), 50, 0.25);

        song.Drum(52, Drums.Crash, "x", 1, 0.35);
        Part(song, 52, Home, "A2+E3+C4:4 C3+G3+E4:4 A2+E3+C4:4", "A1:1.5 A1:.5 A1:1.5 E2:.5 C2:.75 C2:1.25 G1:.75 G1:1.25 A1:4");
        song.Play(52, Box, Home, 0.2, 0.4, 0.4, 1);
        // Sixteen steps fill 52 to 60, and the lone last "x" falls on 60, together with the held
        // A5 and the crash.
        song.Drum(52, Drums.Kick, "x..x x..x x..x x..x x", 0.5, 0.8);
        song.Drum(52, Drums.Clap, "..x...x. ..x...x.", 0.5, 0.38);
        song.Drum(52, Drums.Hat, "oxoxoxox oxoxoxox", 0.5, 0.24, 0.35);
        song.Drum(60, Drums.Crash, "x", 1, 0.4);
        return song;
    }

    private static void Part(Song song, double beat, string tune, string chords, string bass)
    {
        song.Play(beat, Harp, tune, 0.5, -0.1, 0.22);
        song.Play(beat, Marimba, tune, 0.38, 0.1, 0.2);
        song.Play(beat, Pad, chords, 0.13, 0, 0.3);
        song.Play(beat, Bass, bass, 0.42, 0, 0);
    }
}
