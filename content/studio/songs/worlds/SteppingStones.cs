/*
 * Builds one song as a fixed score: Write lays phrases and harmonies on absolute beats, mostly in
 * blocks of 16 beats that start at 4, 20, 36, 52, 68 and 84, and the closing block starts at 100.
 * PlayTune and PlayClimb add layers that recur, while the single Play and Beat calls colour one
 * block. A phrase and its harmony must fill the same block, because nothing shifts the later
 * entries if a length changes.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// 1-2: long and short steps. The path turns down on long notes and up on short ones. So falling tunes limp down stairs, rising
/// ones skip up, and later ones mix both on hills.
/// </summary>
public static class SteppingStones
{
    /// <summary>
    /// Eight beats, long before short in each pair: 1.5 + .5, four times. A note without a length
    /// lasts one beat, so Down adds 4 beats and then 1 + 3 to reach 16.
    /// </summary>
    private const string Stairs = "A5:1.5 G5:.5 E5:1.5 D5:.5 F5:1.5 E5:.5 C5:1.5 B4:.5 ";
    /// <summary>
    /// Twelve beats, short before long, so the phrases built on it need only one more bar, such as
    /// "A5 E5:3".
    /// </summary>
    private const string Steps = "A4:.5 B4:1.5 C5:.5 E5:1.5 B4:.5 C5:1.5 D5:.5 F5:1.5 C5:.5 D5:1.5 E5:.5 G5:1.5 ";
    /// <summary>
    /// Eight beats in the order short, long, long, short, which puts two long notes side by side in
    /// each bar.
    /// </summary>
    private const string Hills = "C5:.5 E5:1.5 D5:1.5 C5:.5 D5:.5 F5:1.5 E5:1.5 D5:.5 ";

    internal static readonly Phrase Down = Stairs + "D5:1.5 C5:.5 B4:1.5 G4:.5 C5 E5:3";
    internal static readonly Phrase DownHome = Stairs + "D5:1.5 C5:.5 B4:1.5 G#4:.5 A4 A4:3";
    internal static readonly Phrase Up = Steps + "A5 E5:3";
    internal static readonly Phrase UpHigher = Steps + "B5 G#5:3";
    internal static readonly Phrase OverHills = Hills + "C5:.5 E5:1.5 D5:1.5 B4:.5 C5 A4:3";
    internal static readonly Phrase OverHigherHills = Hills + "E5:.5 A5:1.5 G5:1.5 E5:.5 B5 G#5:3";
    internal static readonly Phrase Home = Stairs + "A4:.5 C5:1.5 E5:.5 G5:1.5 A5:8";

    /// <summary>
    /// A chord without a length lasts four beats, so each of these harmonies fills 16 beats, like
    /// its phrase.
    /// </summary>
    private static readonly Harmony down = Harmony.Of("Am F G C"), downHome = Harmony.Of("Am F E Am");
    private static readonly Harmony up = Harmony.Of("Am7 G/B C Am"), upHigher = Harmony.Of("Am7 G/B C E");
    private static readonly Harmony hills = Harmony.Of("Am Dm C:2 G:2 Am"), higherHills = Harmony.Of("Am Dm Am/C E");
    /// <summary>
    /// Only 12 beats, though Home lasts 20: the held A5 of the last 8 beats gets its chord from
    /// PlayLastChord.
    /// </summary>
    private static readonly Harmony home = Harmony.Of("Am F Am:2 Em:2");

    public static Song Write()
    {
        // The last note of Home starts at beat 112 and ends at 120, the same two numbers as here.
        var song = new Song(112, 120);
        song.Play(0, Pad, "A3+C4+E4:4", 0.7);
        song.Beat(0, Drums.Shaker, "xoxo", 4, 1.2);
        song.Beat(0, Drums.Rim, "x..x..x.", 4);

        // The tune on a harp, first with a sparse accompaniment, then with the band.
        PlayTune(song, 4, Down, 0.7);
        song.Play(4, Pad, down.Strum(), 0.7);
        song.Play(4, Bass, down.Bass(), 0.6);
        song.Beat(4, Drums.Shaker, "xoxo", 16);
        song.Beat(4, Drums.Rim, "x..x..x.", 13, 0.7);
        // Answers the tune while its last note is held: that note starts at 4 + 13 = 17, where the
        // rim also stops.
        song.Play(17, MusicBox, "-:.5 E5:.5 G5:.5 C6:.5 E6:.5");
        PlayTune(song, 20, DownHome, 0.85);
        song.Play(20, Pad, downHome.Strum(), 0.7);
        song.Play(20, Keys, downHome.Strum("..x-..xo"));
        song.Play(20, Bass, downHome.Bass("1--15--1"), 0.9);
        song.Beat(20, Drums.Kick, "x..x....", 14, 0.7);
        song.Beat(20, Drums.Shaker, "x,o,", 16);

        // The way up: more drums join, and the second time a flute below the tune.
        PlayTune(song, 36, Up, 1);
        PlayClimb(song, 36, up);
        song.Play(50, Harp, "G5:.5 E5:.5 C5:.5 G4:.5");
        PlayTune(song, 52, UpHigher, 1);
        // The second voice is worked out from the harmony and the tune together, so both must be
        // the ones that sound in this block.
        song.Play(52, Flute, upHigher.VoiceBelow(UpHigher), 0.9);
        PlayClimb(song, 52, upHigher);
        // Starts in the last bar of the block, one beat before the drums of PlayClimb stop at 52 +
        // 13 = 65.
        song.Beat(64, Drums.HighTom, "..oxX", 0, 0.9);

        // The valley: the tune almost alone, with answers from a clarinet.
        song.Play(68, Marimba, OverHills.WithDynamics(), 0.7);
        song.Play(68, Pad, hills.Strum(), 0.75);
        song.Play(68, Harp, hills.Arpeggio("1-3-2-3-"), 0.8);
        song.Play(68, Bass, hills.Bass(), 0.6);
        song.Beat(68, Drums.Brush, "..x...x.", 16, 0.8);
        song.Play(81, Reed, "-:.5 C5:.5 B4:.5 A4:.5 G4:.5 B4:.5", 0.7);
        PlayTune(song, 84, OverHigherHills, 0.95);
        // One note to a chord, and each belongs to its chord: E in Am, F in Dm, E in Am/C, G# in
        // E.
        song.Play(84, Reed, "E4:4 F4:4 E4:4 G#4:4", 0.7);
        song.Play(84, Pad, higherHills.Strum());
        song.Play(84, Bass, higherHills.Bass("1--15--1"), 0.9);
        // Kick and hat stop at 96 and leave the last bar open before the crash at 100.
        song.Beat(84, Drums.Kick, "x..x....", 12, 0.8);
        song.Beat(84, Drums.Hat, ",o,x", 12);
        song.AddRiser(100, 3, 1.2);

        song.Beat(100, Drums.Crash, "x");
        PlayTune(song, 100, Home, 1.1);
        song.Play(100, MusicBox.Quantized, Home.Transpose(12), 0.8);
        PlayClimb(song, 100, home, 1.1);
        PlayLastChord(song, 112, "Am");
        return song;
    }

    private static void PlayTune(Song song, double beat, Phrase tune, double volume)
    {
        song.Play(beat, Harp.Quantized, tune.WithDynamics(), 1.2 * volume);
        song.Play(beat, Marimba, tune.WithDynamics(), 0.75 * volume);
    }

    private static void PlayClimb(Song song, double beat, Harmony chords, double volume = 1)
    {
        // Drums stop after 13 beats, where the three-beat note that ends a 16-beat phrase begins.
        // The 12 beats of home stay 12, so the drums end at 112, just as the last chord enters.
        double beats = Math.Min(chords.Beats, 13);
        song.Play(beat, Pad, chords.Strum(), volume);
        song.Play(beat, Keys, chords.Strum(".x-.x-.o"), volume);
        song.Play(beat, Bass, chords.Bass("1-.11-.1"), volume);
        song.Beat(beat, Drums.Kick, "x..xx...", beats, volume);
        song.Beat(beat, Drums.Clap, "..x...X.", beats, 1.1 * volume);
        song.Beat(beat, Drums.Hat, ",o,x,o,X", beats, volume);
        song.Beat(beat, Drums.Shaker, "o,,,", beats, 0.8 * volume, 0.25);
    }
}
