using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// The song of the level browser, which loops. It is unobtrusive, because players are looking for something. A short hook passes
/// from one instrument to the next.
/// </summary>
public static class OpenShelf
{
    private const string Hook = "E5 G5:.5 F#5:.5 E5 B4 D5 E5:.5 D5:.5 C5 A4 ";
    private static readonly Phrase tune = Hook + "B4 D5:.5 C5:.5 B4 G4 A4 B4:3 "
        + Hook + "B4 D5:.5 E5:.5 F#5 A5 G5 E5:3";
    private static readonly Phrase answer = "G5:1.5 F#5:.5 E5 D5 E5:1.5 D5:.5 C5 B4 A4:1.5 B4:.5 C5 E5 D5 B4:3 "
        + "G5:1.5 F#5:.5 E5 D5 E5:1.5 D5:.5 C5 B4 A4 C5:.5 B4:.5 A4 F#4 G4 B4:3";

    private static readonly Harmony verse = Harmony.Of("Em7 Am7 G/B Bm7 Em7 Am7 Bm7 Em7"),
        aside = Harmony.Of("Cmaj7 G/B Am7 Bm7 Cmaj7 G/B Am7 Bm7");

    public static Song Write()
    {
        var song = new Song(96, 128);
        // The music box begins with the hook.
        song.Play(0, MusicBox.Quantized, tune.Swell(0.7, 1).WithDynamics(0.7), 0.9);
        song.Play(0, Pad, verse.Strum(), 0.7);
        song.Play(0, Keys, verse.Strum("x--.o-.."), 0.8);
        song.Play(0, Bass, verse.Bass("1---..5-"), 0.6);
        song.Beat(0, Drums.SoftKick, "x...,...", 32, 0.8);
        song.Beat(16, Drums.Brush, "..x...x.", 16, 0.8);

        // The marimba takes over the hook.
        song.Play(32, Marimba, tune.Swell(0.85, 1.1).WithDynamics(0.75), 0.95);
        song.Play(32, Flute, verse.VoiceBelow(tune.WithDynamics(0.7)), 0.4);
        PlayWalk(song, 32, verse, 0.85);
        song.Play(62, Harp, "B4:.5 E5:.5 G5:.5 B5:.5", 0.8);

        // A middle part for the flute.
        song.Play(64, Flute, answer.Swell(0.75, 1.15).WithDynamics(0.8), 1.1);
        song.Play(64, Pad, aside.Strum(), 0.95);
        song.Play(64, Harp, aside.Arpeggio("12342343"), 0.75);
        song.Play(64, Bass, aside.Bass("1---1-5-"), 1.1);
        song.Beat(64, Drums.SoftKick, "x.......", 32, 0.8);
        song.Beat(80, Drums.Shaker, "x,o,", 14, 0.7, 0.25);
        song.AddRiser(96, 4, 0.7);

        // Marimba and music box together, getting softer until the song starts again.
        song.Play(96, Marimba, tune.Swell(1.15, 0.7).WithDynamics(0.75), 1);
        song.Play(96, MusicBox.Quantized, tune.Transpose(12).Swell(1, 0.5).WithDynamics(0.5), 0.5);
        song.Play(96, Horn, "E4:4 E4:4 D4:4 D4:4 E4:4 E4:4 F#4:4 E4:4", 0.6);
        PlayWalk(song, 96, verse, 1);
        return song;
    }

    private static void PlayWalk(Song song, double beat, Harmony chords, double volume)
    {
        song.Play(beat, Pad, chords.Strum(), 0.85 * volume);
        song.Play(beat, Keys, chords.Strum("..x-..xo"), 0.85 * volume);
        song.Play(beat, Harp, chords.Arpeggio("1-2-3-2-"), 0.7 * volume);
        song.Play(beat, Bass, chords.Bass("1--1.5-7"), volume);
        song.Beat(beat, Drums.Kick, "X..o,.x,", 32, 0.8 * volume);
        song.Beat(beat, Drums.Rim, "..X..,x.", 32, 0.8 * volume);
        song.Beat(beat, Drums.Hat, ",o,X,x,o", 32, 0.8 * volume);
        song.Beat(beat, Drums.Shaker, "X,o,x,o,", 32, 0.7 * volume, 0.25);
    }
}
