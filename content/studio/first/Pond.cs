/*
 * Writes a song from two versions of one tune: First is the tune twice, and Second follows at the
 * change of tempo and ends on a long note. PondRoad lays its tiles from the same two phrases, and
 * PondScore fixes the tiles and beats where the sections meet. Changing the number or length of
 * notes here therefore means changing the score too.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>The song of T9: a tune that returns at another tempo.</summary>
public static class Pond
{
    /// <summary>
    /// 18 notes in 16 beats, as a note without a length lasts one beat. Twice that makes 36 notes
    /// and 32 beats, so Second begins on tile 37 of PondScore.
    /// </summary>
    private static readonly Phrase tune = "C5 E5 G5 E5 A5:.5 G5:.5 E5 D5 C5 D5 F5 A5 F5 G5:.5 F5:.5 E5 D5 B4";
    private static readonly Harmony chords = Harmony.Of("C Am Dm G C Am Dm G"), end = Harmony.Of("C Am Dm G C G");

    internal static readonly Phrase First = tune.Then(tune), Second = tune.Then("C5 E5 G5 E5 A5:.5 G5:.5 F5 D5 B4 C5:8");

    public static Song Write()
    {
        // First lasts 32 beats and the last note of Second begins 16 + 8 = 24 beats into it, so
        // lastNoteBeat is 56, the beat PondScore gives its end tile.
        double changeBeat = First.Beats, lastNoteBeat = changeBeat + Second.Notes[^1].Beat;
        // The 10 beats after the last note leave room for the closing chord, which rings for 8.
        var song = new Song(PondScore.Normal.Tempo, lastNoteBeat + 10, countInBeats: 4);
        song.Beat(-4, Drums.Rim, "x.x.x.x.", 0);
        song.Play(-4, Pad, "G4+D5:4", 0.7);
        song.Play(0, Marimba, tune.WithDynamics(), 0.8);
        song.Play(16, Marimba, tune.WithDynamics());
        song.Play(16, Flute, chords.VoiceBelow(tune), 0.7);
        song.Play(0, Keys, chords.Strum("x...x..."));
        song.Play(16, Pad, chords.Strum().Part(16, 32));
        song.Play(0, Bass, chords.Bass("1---5-1-"));
        song.Beat(0, Drums.Kick, "x...x...", changeBeat);
        song.Beat(0, Drums.Snare, "..x...x.", changeBeat, 0.7);
        song.Beat(0, Drums.Hat, "x,o,", changeBeat, 0.8);
        song.AddRiser(changeBeat, 4);

        song.RestartBars(changeBeat);
        song.Play(changeBeat, Marimba.Low, Second.WithDynamics(), 0.9);
        song.Play(changeBeat, Flute, Second.WithDynamics(), 0.8);
        song.Play(changeBeat, Harp, end.Arpeggio("12324232"));
        song.Play(changeBeat, Pad, end.Strum());
        song.Play(changeBeat, Bass, end.Bass("1---5-1-"));
        song.Beat(changeBeat, Drums.Kick, "x...x...", end.Beats, 0.8);
        song.Beat(changeBeat, Drums.Clap, "..x...x.", end.Beats, 0.6);
        song.Beat(changeBeat, Drums.Shaker, "x,o,", end.Beats + 4);
        PlayLastChord(song, lastNoteBeat, "C");
        return song;
    }
}
