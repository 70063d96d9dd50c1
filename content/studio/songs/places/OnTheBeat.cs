/*
 * Writes a song of 64 beats at 130 beats per minute: a count-in of four beats, three parts of 16
 * beats, and a last part from beat 52. Write places each part at its absolute beat and adds
 * instruments on top, while PlayBand lays down what the parts share: tune, chords, bass and kick.
 * No start is computed from a length, so a longer tune or harmony would run into the next part,
 * and a shorter one would leave a gap.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// The song for the calibration: a note and a drum on every beat, and only soft percussion between them, so that players press
/// without thinking.
/// </summary>
public static class OnTheBeat
{
    private static readonly Phrase walk = "C5 E5 G5 E5 A5 G5 E5 C5 F5 A5 G5 F5 E5 D5 B4 D5";
    private static readonly Phrase walkOn = "C5 E5 G5 E5 A5 G5 E5 C5 F5 A5 C6 A5 B5 G5 D5 G5";
    private static readonly Phrase climb = "A4 C5 E5 A5 G5 E5 C5 E5 F5 A5 C6 A5 B5 G5 D5 G5";
    /// <summary>
    /// Twelve notes of one beat, where the other tunes have sixteen. Started at beat 52, its C6
    /// falls on beat 63, together with the last chord.
    /// </summary>
    private static readonly Phrase home = "C5 E5 G5 E5 A5 G5 E5 C5 F5 A5 B5 C6";

    private static readonly Harmony first = Harmony.Of("C Am F G"), second = Harmony.Of("C Am F G");
    private static readonly Harmony third = Harmony.Of("Am C/G F G"), last = Harmony.Of("C Am F:2 G:1 C:1");

    public static Song Write()
    {
        var song = new Song(130, 64);
        song.Beat(0, Drums.Rim, "X.x.x.x.", 4, 1.3);
        song.Beat(0, Drums.SoftKick, "x.", 4, 1.1);
        // A G chord, which leads to the C at beat 4.
        song.Play(2, Pad, "G3+B3+D4:2", 0.6);

        PlayBand(song, 4, walk, first, 0.6);
        song.Beat(4, Drums.Rim, "..x...x.", 16, 0.8);

        PlayBand(song, 20, walkOn, second, 0.85);
        song.Play(20, Flute, second.VoiceBelow(walkOn), 0.7);
        song.Beat(20, Drums.Clap, "..x...x.", 16);
        song.Beat(20, Drums.Shaker, "xoxo", 16, 0.8);

        PlayBand(song, 36, climb, third, 1);
        song.Play(36, Harp, third.Strum("x.x.x.x."), 0.7);
        song.Beat(36, Drums.Clap, "..x...x.", 16, 1.1);
        song.Beat(36, Drums.Hat, "xoxo", 16, 0.7);
        song.Beat(36, Drums.Shaker, "x,o,", 16, 0.7, 0.25);
        song.Play(48, MusicBox, "D6 B5 G5 B5", 0.7);
        song.AddRiser(52, 3);

        song.Beat(52, Drums.Crash, "x", 0, 0.8);
        PlayBand(song, 52, home, last, 1.1);
        song.Play(52, Horn, "E4:4 E4:4 F4:2 G4", 1.2);
        song.Play(52, Harp, last.Arpeggio("1-3-2-3-"), 1.1);
        song.Play(52, MusicBox, home.Transpose(12), 0.8);
        song.Beat(52, Drums.Clap, "..x...x.", 11, 1.1);
        song.Beat(52, Drums.Hat, "xoxo", 11, 0.8);
        song.Beat(52, Drums.Shaker, "x,o,", 11, 0.8, 0.25);
        PlayLastChord(song, 63, "C", beats: 4);
        return song;
    }

    /// <summary>Plays tune and chords on the beat, with a kick drum on every beat.</summary>
    private static void PlayBand(Song song, double beat, Phrase tune, Harmony chords, double volume)
    {
        // The kick must stop at beat 63, where the last chord begins. The last harmony has 12
        // beats, so from beat 52 it gets min(12, 63 - 52) = 11, while the earlier parts keep their
        // 16.
        double beats = Math.Min(chords.Beats, 63 - beat);
        song.Play(beat, Marimba.Quantized, tune.WithDynamics(), volume);
        song.Play(beat, Pad, chords.Strum(), 0.9 * volume);
        song.Play(beat, Keys.Quantized, chords.Strum("..x-..x-"), 0.8 * volume);
        song.Play(beat, Bass, chords.Bass("1-1-5-1-"), volume);
        song.Beat(beat, Drums.Kick, "x.", beats, volume);
    }
}
