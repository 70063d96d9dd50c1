/*
 * Writes a song of 82 beats in the order Round, Running, Slow, Running, End, after an intro of one
 * bar. Part and Beat carry all of these but Slow, which has its own quieter setting in Write. The
 * tempo stays at 124 throughout: the change of pace comes from note lengths alone, half beats in
 * Running against three-beat notes in Slow.
 */
using static Tessaroon.Studio.Voices;

namespace Tessaroon.Studio;

/// <summary>1-3: a round dance that changes its direction and, twice, its pace.</summary>
public static class TurnAbout
{
    internal const string Round = "D5 F5:.5 A5:.5 G5 F5 E5 G5:.5 E5:.5 D5 C5 D5 F5:.5 A5:.5 C6 A5 G5 F5:.5 E5:.5 D5 A4";
    internal const string Dash = "D5:.5 E5:.5 F5:.5 G5:.5 A5:.5 G5:.5 F5:.5 E5:.5 F5:.5 G5:.5 A5:.5 C6:.5 A5:.5 G5:.5 F5:.5 E5:.5";
    internal const string Skip = "D5:.5 F5:.5 E5:.5 G5:.5 F5:.5 A5:.5 G5:.5 C6:.5 A5 G5 F5 E5";
    /// <summary>
    /// Dash and Skip are 8 beats each, so together they fill the 16 from 20 to 36 and again from 52
    /// to 68. Neither ends in a space, hence the one between them.
    /// </summary>
    private const string Running = Dash + " " + Skip;
    internal const string Slow = "A4:3 D5 C5:3 F5 E5:3 G5 F5:3 E5";
    internal const string End = "D5 F5:.5 A5:.5 C6 A5 G5 F5:.5 E5:.5 D5 A5 D6:4";

    public static Song Write()
    {
        var song = new Song(124, 82);
        song.Play(0, Keys, "D4+A4:1 -:1 D4+A4:1 C4+G4:1", 0.25);
        song.Drum(0, Drums.Kick, "x.x.x.x.", 0.5, 0.6);

        Part(song, 4, Round, "D3+A3+F4:4 C3+G3+E4:4 F3+C4+A4:4 G3+D4+Bb4:2 D3+A3+F4:2", "D2 D2 A1 D2 C2 C2 G1 C2 F1 F1 C2 F1 G1 A1 D2:2");
        Beat(song, 4, 4);

        song.Drum(20, Drums.Crash, "x", 1, 0.3);
        Part(song, 20, Running, "D3+A3+F4:4 Bb2+F3+D4:4 F3+C4+A4:4 C3+G3+E4:4", "D2:.5 D2:.5 D2 A1 D2 Bb1:.5 Bb1:.5 Bb1 F1 Bb1 F1:.5 F1:.5 F1 C2 F1 C2 C2 G1 C2");
        Beat(song, 20, 4);
        // Follows the tune: three bars of half beats, then one of whole beats. It comes on top of
        // the off-beat hat from Beat.
        song.Drum(20, Drums.Hat, "xxxxxxxx xxxxxxxx xxxxxxxx x.x.x.x.", 0.5, 0.22, 0.35);

        song.Play(36, Lead, Slow, 0.2, 0, 0.4);
        song.Play(36, Marimba, Slow, 0.5, 0, 0.3);
        song.Play(36, Pad, "D3+A3+F4:4 F3+C4+A4:4 C3+G3+E4:4 A2+E3+C#4:4", 0.2, 0, 0.4);
        song.Play(36, Bass, "D2:2 D2:2 F1:2 F1:2 C2:2 C2:2 A1:2 A1:2", 0.45, 0, 0);
        song.Drum(36, Drums.SoftKick, "x.x.x.x.x.x.x.x.", 1, 0.8);
        song.Drum(36, Drums.Rim, ".x.x.x.x.x.x.xxx", 1, 0.25, 0.3);
        // At(4) is as long as the last bar of Slow, so the rise started at 48 leads up to the
        // crash at 52.
        song.Put(Drums.Rise(song.At(4)), 48, 0.3);

        song.Drum(52, Drums.Crash, "x", 1, 0.38);
        Part(song, 52, Running, "D3+A3+F4:4 Bb2+F3+D4:4 F3+C4+A4:4 C3+G3+E4:4", "D2:.5 D2:.5 D2 A1 D2 Bb1:.5 Bb1:.5 Bb1 F1 Bb1 F1:.5 F1:.5 F1 C2 F1 C2 C2 G1 C2");
        song.Play(52, Box, Running, 0.14, 0.4, 0.4, 1);
        Beat(song, 52, 4);
        song.Drum(52, Drums.Hat, "xxxxxxxx xxxxxxxx xxxxxxxx x.x.x.x.", 0.5, 0.24, 0.35);

        // The last chord has F#4 where the song's other D chords have F4, so it closes in major.
        // Twelve beats from 68 end at 80, which leaves two for the sound to die away.
        Part(song, 68, End, "D3+A3+F4:4 G3+D4+Bb4:2 A3+E4+C#5:2 D3+A3+F#4:4", "D2 D2 A1 D2 G1 G1 A1 A1 D2:4");
        Beat(song, 68, 2);
        song.Drum(76, Drums.Kick, "x", 1, 0.8);
        song.Drum(76, Drums.Crash, "x", 1, 0.4);
        return song;
    }

    private static void Beat(Song song, double beat, int bars)
    {
        // Each pattern is eight steps of half a beat, exactly one bar, so the bars join without
        // gap or overlap.
        for (int bar = 0; bar < bars; bar++)
        {
            song.Drum(beat + 4 * bar, Drums.Kick, "x..xx...", 0.5, 0.75);
            song.Drum(beat + 4 * bar, Drums.Snare, "..x...x.", 0.5, 0.38);
            song.Drum(beat + 4 * bar, Drums.Hat, ".x.x.x.x", 0.5, 0.2, 0.35);
        }
    }

    private static void Part(Song song, double beat, string tune, string chords, string bass)
    {
        song.Play(beat, Marimba, tune, 0.55, 0.1, 0.2);
        song.Play(beat, Lead, tune, 0.13, -0.1, 0.25);
        song.Play(beat, Pad, chords, 0.13, 0, 0.3);
        song.Play(beat, Bass, bass, 0.42, 0, 0);
    }
}
