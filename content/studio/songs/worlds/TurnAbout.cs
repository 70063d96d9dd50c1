/*
 * Builds a dance as a fixed score on absolute beats. After four beats of introduction, Write
 * places blocks of 16 beats from beat 4 to 116, and then the ending, which lasts until 132.
 * PlayDance carries the round tune with the full band and PlayRace the fast middle part; the soft
 * opening and the slow part are written out call by call. Each block must keep its length, because
 * the next one starts at a fixed beat.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>1-3: a round dance that changes its direction and sometimes its speed.</summary>
public static class TurnAbout
{
    /// <summary>
    /// Twelve beats. Round and RoundHome each add one bar of four, so they differ only in how they
    /// end.
    /// </summary>
    private const string Turns = "D5 F5:.5 A5:.5 G5 F5 E5 G5:.5 E5:.5 D5 C5 D5 F5:.5 A5:.5 C6 A5 ";

    internal static readonly Phrase Round = Turns + "G5 F5:.5 E5:.5 D5 A4";
    internal static readonly Phrase RoundHome = Turns + "G5 E5:.5 C#5:.5 D5 D5";
    /// <summary>
    /// Static fields are set in the order they are written, so Dash must come after Whirl and
    /// Sprint. It joins their 6 and 2 beats into 8.
    /// </summary>
    internal static readonly Phrase Whirl = "D5:.5 E5:.5 F5:.5 G5:.5 A5:.5 G5:.5 F5:.5 E5:.5 F5:.5 G5:.5 A5:.5 C6:.5",
        Sprint = "A5:.5 G5:.5 F5:.5 E5:.5", Dash = Whirl.Then(Sprint);
    internal static readonly Phrase Skip = "D5:.5 F5:.5 E5:.5 G5:.5 F5:.5 A5:.5 G5:.5 C6:.5 A5 G5 F5 E5";
    /// <summary>The tune of the dance, slow and out of breath.</summary>
    internal static readonly Phrase SlowTune = "D5:3 F5 A5:3 G5 F5:3 E5 G5:3 E5";
    /// <summary>
    /// Eight beats of tune and a D6 held for eight more.
    /// </summary>
    internal static readonly Phrase End = "D5 F5:.5 A5:.5 C6 A5 G5 F5:.5 E5:.5 F5 C#5 D6:8";

    /// <summary>
    /// The last bars follow the tunes: RoundHome has a C#, which needs the A chord, where Round has
    /// C.
    /// </summary>
    private static readonly Harmony round = Harmony.Of("Dm7 C F C:2 Dm:2"), roundHome = Harmony.Of("Dm7 C Bb A:2 Dm:2");
    /// <summary>
    /// The two differ mainly in the last chord. A7 pulls towards the Dm that opens the ending.
    /// </summary>
    private static readonly Harmony running = Harmony.Of("Dm7 F Bb C7"), runningHome = Harmony.Of("Dm7 F Bbmaj7 A7"),
        slow = Harmony.Of("Dm F Bb A7");
    /// <summary>
    /// Covers only the moving half of End, 8 of its 16 beats; PlayLastChord supports the held note.
    /// </summary>
    private static readonly Harmony end = Harmony.Of("Dm Gm:2 A:2");

    public static Song Write()
    {
        var song = new Song(124, 132);
        song.Play(0, Keys, "D4+A4:1 -:1 D4+A4:1 C4+G4:1", 0.9);
        song.Beat(0, Drums.SoftKick, "x.x.x.x.");

        // The dance begins softly.
        song.Play(4, Marimba, Round.WithDynamics(), 0.65);
        song.Play(4, Pad, round.Strum(), 0.6);
        song.Play(4, Keys, round.Strum("x-....o-"), 0.8);
        song.Play(4, Bass, round.Bass("1---5---"), 0.6);
        song.Beat(4, Drums.Rim, "..x...xo", 16);
        song.Beat(4, Drums.SoftKick, "x...x...", 16, 0.8);
        PlayDance(song, 20, RoundHome, roundHome, 0.9);
        // Takes its notes from the harmony and the tune that PlayDance plays at the same beat;
        // change them together.
        song.Play(20, Reed, roundHome.VoiceBelow(RoundHome), 0.6);

        song.Beat(36, Drums.Crash, "x", 0, 0.6);
        PlayRace(song, 36, running, 1);

        // The dance slows down, as if out of breath.
        song.Play(52, Lead, SlowTune.WithDynamics(0.4), 0.6);
        song.Play(52, Marimba, SlowTune.WithDynamics(0.4), 0.6);
        // One note to a chord of slow, each a chord tone: A in Dm, C in F, D in Bb, C# in A7.
        song.Play(52, Flute, "A4:4 C5:4 D5:4 C#5:4", 0.7);
        song.Play(52, Pad, slow.Strum(), 0.9);
        song.Play(52, Harp, slow.Arpeggio("1-2-3-2-"), 0.7);
        song.Play(52, Bass, slow.Bass(), 0.7);
        // Stops at beat 64, which leaves the last bar before the crash at 68 to the riser.
        song.Beat(52, Drums.Brush, "..x...x.", 12, 0.7);
        song.AddRiser(68, 4);

        song.Beat(68, Drums.Crash, "x");
        PlayDance(song, 68, Round, round, 1.05);
        song.Play(68, Reed, round.VoiceBelow(Round), 0.6);
        PlayDance(song, 84, RoundHome, roundHome, 1.05);
        song.Play(84, MusicBox.Quantized, RoundHome.Transpose(12), 0.6);
        PlayRace(song, 100, runningHome, 1.1);
        song.Play(100, Horn, "D4:4 F4:4 F4:4 E4:4", 0.7);

        song.Beat(116, Drums.Crash, "x");
        // PlayDance takes the length of its drums from the chords, so they stop at 116 + 8 = 124,
        // where the last chord enters.
        PlayDance(song, 116, End, end, 1.15);
        song.Play(116, MusicBox.Quantized, End.Transpose(12), 0.7);
        PlayLastChord(song, 124, "Dm");
        return song;
    }

    private static void PlayDance(Song song, double beat, Phrase tune, Harmony chords, double volume)
    {
        song.Play(beat, Marimba, tune.WithDynamics(), volume);
        song.Play(beat, Lead, tune.WithDynamics(), 0.4 * volume);
        song.Play(beat, Pad, chords.Strum(), 0.8 * volume);
        song.Play(beat, Keys, chords.Strum("x-.o..x-"), volume);
        song.Play(beat, Bass, chords.Bass("1-.15-1-"), volume);
        song.Beat(beat, Drums.Kick, "x..xx...", chords.Beats, volume);
        song.Beat(beat, Drums.Snare, "..x..,x, ..x.,.xo", chords.Beats, volume);
        song.Beat(beat, Drums.Hat, "oxox", chords.Beats, volume);
    }

    /// <summary>
    /// Expects chords of 16 beats, because the tune and the drum lengths below are fixed.
    /// </summary>
    private static void PlayRace(Song song, double beat, Harmony chords, double volume)
    {
        // Eight beats of Dash and eight of Skip make up the 16 beats of the block.
        song.Play(beat, Marimba, Dash.Then(Skip).WithDynamics(0.6), volume);
        song.Play(beat, Lead, Dash.Then(Skip).WithDynamics(0.6), 0.4 * volume);
        song.Play(beat, Harp, chords.Arpeggio("1324"), volume);
        song.Play(beat, Pad, chords.Strum(), 0.8 * volume);
        song.Play(beat, Keys, chords.Strum("x-.o..x-"), 0.8 * volume);
        song.Play(beat, Bass, chords.Bass("11.1518."), volume);
        // Kick, snare and shaker play 12 beats and then make room for the toms; the hat goes on
        // through all 16.
        song.Beat(beat, Drums.Kick, "x.o.x.o. x..xx.x.", 12, volume);
        song.Beat(beat, Drums.Snare, "..x..,x,", 12, volume);
        song.Beat(beat, Drums.Hat, "oxox", 16, volume);
        song.Beat(beat, Drums.Shaker, "x,o,", 12, volume, 0.25);
        // The fill takes the last bar: high tom from beat 12, low tom from beat 14.
        song.Beat(beat + 12, Drums.HighTom, "x.x.", 0, 0.8 * volume);
        song.Beat(beat + 14, Drums.LowTom, "x.xx", 0, 0.8 * volume);
    }
}
