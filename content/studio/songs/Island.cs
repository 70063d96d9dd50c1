/*
 * Arranges a song in three sections whose borders Write derives from the lengths of the phrases
 * and chords: tune, open field, tune again. Every part is then placed relative to these borders,
 * so a section can change length without shifting the others by hand. The last chord follows where
 * the closing harmony ends.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T3-1: the fair's tune on a music box. In the middle the planets roam an open field, and the band accompanies them without the
/// tune.
/// </summary>
public static class Island
{
    /// <summary>
    /// Has to match both the single note of Field and the eight four-beat chords of the field
    /// harmony, 8 * 4 = 32.
    /// </summary>
    internal const double FieldBeats = 32;

    internal static readonly Phrase There = "G4 C5 D5 E5 E5 D5 C5 A4 G4 C5 D5 E5 G5 E5 D5 C5", Field = "C5:32",
        Home = "A4 D5 E5 F5 F5 E5 D5 C5 G4 C5 D5 E5 D5 B4 C5 D5 C5:8";

    private static readonly Harmony there = Harmony.Of("C Am C Em"), field = Harmony.Of("F G Em Am F G C G"), home = Harmony.Of("Dm F C G");

    public static Song Write()
    {
        // With the present phrases this gives 16, 48 and 64. The end comes from the chords, not
        // from Home, which lasts 24 beats because of its long final note.
        double fieldStart = There.Beats, homeStart = fieldStart + FieldBeats, end = homeStart + home.Beats;
        var song = new Song(126, end + 10, countInBeats: 4);
        song.Beat(-4, Drums.Rim, "x.x.x.x.", 0, 0.9);
        song.Play(0, MusicBox.Quantized, There.WithDynamics(0.4), 1.2);
        song.Play(0, Marimba.Low, There.WithDynamics(0.4), 0.6);
        song.Play(0, Pad, there.Strum(), 0.6);
        song.Play(0, Bass, there.Bass("1---5---"), 0.7);
        song.Beat(0, Drums.SoftKick, "x...x...", fieldStart, 0.9);
        song.Beat(8, Drums.Shaker, "x,o,", fieldStart - 8, 0.9);
        song.AddRiser(fieldStart, 4);
        song.Play(fieldStart, Harp, field.Arpeggio("12324232"), 0.8);
        song.Play(fieldStart, Pad, field.Strum(), 0.7);
        song.Play(fieldStart, Bass, field.Bass("1-.-5-1-"), 0.8);
        // Enters after two chords and lasts 24 beats, so it stops exactly where the tune returns:
        // 16 + 8 + 24 = 48.
        song.Play(fieldStart + 8, Flute, "A5:3 G5:1 B5:4 G5:3 E5:1 A5:4 C6:3 A5:1 B5:3 G5:1", 0.7);
        song.Beat(fieldStart, Drums.Kick, "x...x...", FieldBeats, 0.6);
        song.Beat(fieldStart, Drums.Clap, "..x...x.", FieldBeats, 0.5);
        song.Beat(fieldStart, Drums.Hat, "x.o.", FieldBeats, 0.7);
        song.AddRiser(homeStart, 4);
        // Only the first 16 beats are played, as the final C5 would overlap the last chord.
        song.Play(homeStart, MusicBox.Quantized, Home.Part(0, 16).WithDynamics(0.4), 1.2);
        song.Play(homeStart, Horn, Home.Part(0, 16).Transpose(-12).WithDynamics(), 1.1);
        song.Play(homeStart, Keys, home.Strum(".x.x"), 1.2);
        song.Play(homeStart, Pad, home.Strum(), 1.1);
        song.Play(homeStart, Bass, home.Bass("1-.15-8."), 1.2);
        song.Beat(homeStart, Drums.Kick, "x...x..o", 16, 1);
        // Two beats shorter than kick and hat, which thins out the drums just before the last
        // chord.
        song.Beat(homeStart, Drums.Snare, "..x...x.", 14, 0.7);
        song.Beat(homeStart, Drums.Hat, "x.o.", 16, 1);
        PlayLastChord(song, end, "C");
        return song;
    }
}
