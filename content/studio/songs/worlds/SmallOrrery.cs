/*
 * Writes a whole song by placing parts at absolute beats. Write and WriteHaunted each create a new
 * Song and hand it to Play, which adds the sections in order: an opening at beat 0, then new ones
 * at 4, 36, 68, 100, 116 and 180, with the last chord at 192. PlayFinale adds the four lines of
 * the climax and the ending, fuller each time. Phrases hold the tunes and harmonies the chords
 * under them, so their lengths must fit these beats; lengthening one means moving everything after
 * it.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>1-X: everything that the world has taught. The tune of the first level returns at the climax.</summary>
public static class SmallOrrery
{
    internal static readonly Phrase Theme = "E5 A4:.5 B4:.5 C5 E5 D5:.5 C5:.5 B4 G4 B4 A4 C5:.5 E5:.5 A5 G5 F5:.5 E5:.5 D5 E5 B4 "
        + "E5 A4:.5 B4:.5 C5 E5 G5:.5 F5:.5 E5 C5 E5 F5 D5:.5 E5:.5 F5 A5 G5:.5 F5:.5 E5 D5 B4";

    /// <summary>
    /// Three bars, or 12 beats. Runs adds a fourth bar twice, with G4 over the G chord the first
    /// time and G#4 over the E chord the second.
    /// </summary>
    private const string Run =
        "A5:.5 G5:.5 E5:.5 D5:.5 E5:.5 G5:.5 A5 G5:.5 E5:.5 D5:.5 C5:.5 D5:.5 E5:.5 G5 F5:.5 E5:.5 C5:.5 A4:.5 C5:.5 E5:.5 F5 ";
    internal static readonly Phrase Runs = Run + "E5:.5 D5:.5 B4:.5 G4:.5 B4 D5 " + Run + "E5:.5 D5:.5 B4:.5 G#4:.5 B4 E5";

    /// <summary>The tune of the first level, slow and sleepy, as a hint of what is coming.</summary>
    internal static readonly Phrase Calm = "C5:3 D5 E5:3 G5 E5:3 D5 C5:3 A4 C5:3 D5 E5:3 D5 C5:3 E5 D5:4";

    /// <summary>The last note is long, but ends a beat early, because the next tune begins with an upbeat.</summary>
    internal static readonly Phrase Climb =
        "G4 G4 A4 A4 B4 B4 C5 C5 D5:.5 D5:.5 E5:.5 F5:.5 G5:.5 A5:.5 B5:.5 C6:.5 D6:3";

    /// <summary>The tune of the first level in four lines, each with its upbeat and a run at its end.</summary>
    internal static readonly Phrase[] Light =
    [
        "G4 C5 D5:.5 E5:.5 G5 A5:.5 G5:.5 E5 D5:.5 C5:.5 A4 G4:.5 A4:.5 C5 D5:.5 E5:.5 D5 E5:.5 D5:.5 C5 E5:.5 G5:.5 C6",
        "G4 C5 D5:.5 E5:.5 G5 A5:.5 G5:.5 A5 G5:.5 E5:.5 C5 D5:.5 E5:.5 D5 E5:.5 D5:.5 B4 G4:.5 B4:.5 C5 D5:.5 E5:.5 F5",
        "G5 A5 G5:.5 F5:.5 E5 F5:.5 E5:.5 G5 F5:.5 E5:.5 D5 E5:.5 D5:.5 F5 E5:.5 D5:.5 C5 D5:.5 E5:.5 D5 G5:.5 F5:.5 D5",
        "G4 C5 D5:.5 E5:.5 G5 A5:.5 G5:.5 E5 D5:.5 C5:.5 A4 C5:.5 E5:.5 F5 G5:.5 A5:.5 C6 A5:.5 F5:.5 D6:3",
    ];
    /// <summary>
    /// The upbeat G4 falls on beat 179, the next twelve notes fill 180 to 192, and C6 arrives
    /// together with the last chord.
    /// </summary>
    internal static readonly Phrase End = "G4 C5 D5 E5 G5 A5 G5 E5 G5 A5 G5 A5 B5 C6:8";

    private static readonly Harmony theme = Harmony.Of("Am7 G F Dm:2 E:2 Am7 C Dm7 G"),
        runs = Harmony.Of("Am C/G F G Am C/G F E");
    private static readonly Harmony calm = Harmony.Of("C C/E Am7 F C/E Am7 F G7");
    /// <summary>
    /// One harmony for each line of Light, 16 beats each. They begin on the bar, one beat after the
    /// upbeat of their tune.
    /// </summary>
    private static readonly Harmony[] light =
        [Harmony.Of("C Am F:2 G:2 C"), Harmony.Of("C F G C"), Harmony.Of("F C/E Dm G"), Harmony.Of("C Am F G")];
    private static readonly Harmony end = Harmony.Of("C Am F:2 G:2");

    /// <summary>
    /// The 202 beats match the end of Play, where the last chord starts at 192 and is given 10.
    /// </summary>
    public static Song Write() => Play(new Song(138, 202));

    /// <summary>For the week of Halloween: the same song in C minor, with a glass harp.</summary>
    public static Song WriteHaunted()
    {
        Song song = Play(new Song(138, 202) { KeyMap = Darken });
        song.Play(68, Glass, Calm.Transpose(12).WithDynamics(0.3), 0.8);
        // Lays glass chords over the four climax lines at 116, 132, 148 and 164, rising in volume
        // from 0.25 to 0.55.
        for (int line = 0; line < 4; line++) song.Play(116 + 16 * line, Glass, light[line].Strum(), 0.25 + 0.1 * line);
        return song;
    }

    /// <summary>
    /// Lowers E, G# and A by a semitone in every octave, so key 64 becomes 63. G# has to move too,
    /// or it would meet the lowered A on the same key. The cast only picks the note: 64.5 becomes
    /// 63.5 and keeps its fraction.
    /// </summary>
    private static double Darken(double key) => key - ((int)key % 12 is 4 or 8 or 9 ? 1 : 0);

    private static Song Play(Song song)
    {
        song.Play(0, Pad, "A3+C4+E4:4", 0.7);
        song.Beat(0, Drums.SoftKick, "x.x.x.x.");
        song.AddRiser(4, 4);

        song.Play(4, Harp.Quantized, Theme.WithDynamics(), 1.1);
        song.Play(4, Marimba, Theme.WithDynamics(), 0.8);
        song.Play(4, Pad, theme.Strum(), 0.7);
        song.Play(4, Bass, theme.Bass("1-.15-1-"), 0.8);
        song.Beat(4, Drums.Kick, "x...x.o.", 32, 0.8);
        song.Beat(4, Drums.Rim, "..x...x.", 16);
        // Takes over from the rim at beat 20 and stops at 34, two beats before the next section.
        song.Beat(20, Drums.Snare, "..x...x.", 14, 0.8);
        song.Beat(20, Drums.Hat, ".x.x", 16);
        song.Play(20, Keys, "C4+E4:4 E4+G4:4 F4+A4:4 D4+G4:4", 0.9);

        song.Beat(36, Drums.Crash, "x", 0, 0.8);
        song.Play(36, Marimba, Runs.WithDynamics());
        song.Play(36, Keys, runs.Strum("x-.x-.x-"));
        song.Play(36, Pad, runs.Strum(), 0.8);
        song.Play(36, Bass, runs.Bass("1--11-5-"));
        song.Play(52, Flute, "C5:4 C5:4 A4:4 G#4:4", 0.9);
        song.Beat(36, Drums.Kick, "x..xx...", 32);
        song.Beat(36, Drums.Snare, "..x..,x, ..x.,.xo", 30);
        song.Beat(36, Drums.Hat, ",x,o", 32);
        song.Beat(52, Drums.Shaker, "o,,,", 16, 1, 0.25);

        // A quiet part, mainly for music box and flute.
        song.Play(68, MusicBox.Quantized, Calm.WithDynamics(0.3), 1.6);
        song.Play(68, Marimba, Calm.WithDynamics(0.3), 0.5);
        song.Play(68, Pad, calm.Strum(), 1);
        song.Play(68, Bass, calm.Bass(), 0.5);
        song.Play(84, Flute, "G4:4 E4:4 F4:4 B4:4", 0.8);
        song.Play(84, Harp, calm.Arpeggio("1-2-3-2-"), 0.5);

        song.Play(100, Marimba, Climb.Swell(0.6, 1.1));
        song.Play(100, Lead, Climb.Swell(0.2, 1), 0.7);
        song.Play(100, Pad, "G3+B3+D4:8 A3+C4+F4:4 B3+D4+G4:3", 0.8);
        // Fills 12 beats, like the 24 half-beat steps of the drums below, so all three stop at 112
        // and leave the last D6 of Climb to ring over the pad until 115.
        song.Play(100, Bass, ((Phrase)"G1 G1 G1 G1 G1 G1 G1 G1 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5").Swell(0.6, 1));
        song.Beat(100, Drums.Snare, "o.o.o.o.o.o.o.o.xoxoxxxX", 0, 0.7);
        song.Beat(100, Drums.Kick, "x.x.x.x.x.x.x.x.x.x.x.x.", 0, 0.9);
        song.AddRiser(116, 8, 1.6);

        for (int line = 0; line < 4; line++) PlayFinale(song, 116 + 16 * line, Light[line], light[line], line);
        song.Play(116, Horn, "E4:4 E4:4 F4:2 D4:2 E4:4 G4:4 A4:4 B4:4 G4:4 A4:4 G4:4 F4:4 G4:4 C5:4 C5:4 A4:4 B4:4", 0.9);

        song.AddRiser(180, 3, 1.4);

        PlayFinale(song, 180, End, end, 4);
        song.Play(180, Horn, "G4:4 C5:4 A4:2 B4:2 C5:8");
        PlayLastChord(song, 192, "C", 10, 1.1);
        return song;
    }

    private static void PlayFinale(Song song, double startBeat, Phrase tune, Harmony chords, int lineIndex)
    {
        // Volume grows from 1 to 1.16 over indices 0 to 4. Index 3 gets only 12 beats of drums,
        // which leaves its long last note free, and index 4 gets 12 because the last chord
        // follows.
        double volume = 1 + 0.04 * lineIndex, beats = lineIndex < 3 ? 16 : 12;
        if (lineIndex % 2 == 0) song.Beat(startBeat, Drums.Crash, "x");
        // Tunes start one beat early because each opens with an upbeat; chords and drums start on
        // the bar.
        song.Play(startBeat - 1, Marimba, tune.WithDynamics(), volume);
        song.Play(startBeat - 1, Lead, tune.WithDynamics(), 0.6 * volume);
        if (lineIndex > 1) song.Play(startBeat - 1, MusicBox.Quantized, tune.Transpose(12).WithDynamics(), 0.7 * volume);
        song.Play(startBeat, Pad, chords.Strum(), volume);
        song.Play(startBeat, Keys, chords.Strum("x-.x-.x-"), volume);
        song.Play(startBeat, Bass, chords.Bass(lineIndex < 2 ? "1-.15-1-" : "11.1518-"), volume);
        song.Beat(startBeat, Drums.Kick, lineIndex < 2 ? "x..xx.x." : "x.x.x.xo", beats, volume);
        // Stops two beats early, which in the 16-beat lines makes room for the toms at beat 14.
        song.Beat(startBeat, Drums.Snare, "..x..,x,", beats - 2, volume);
        if (lineIndex > 0) song.Beat(startBeat, Drums.Clap, "..x...x.", beats - 2, 0.7 * volume);
        song.Beat(startBeat, Drums.Hat, ",o,x", beats, volume);
        song.Beat(startBeat, Drums.Shaker, ",,o,", beats, volume, 0.25);
        if (lineIndex > 1) song.Beat(startBeat, Drums.OpenHat, ".x.x", beats, volume);
        // Lines with 12 beats of drums end here, since a fill at beat 14 would fall after their
        // drums have stopped.
        if (beats < 16) return;
        song.Beat(startBeat + 14, Drums.HighTom, "xx..", 0, volume);
        song.Beat(startBeat + 14, Drums.LowTom, "..xX", 0, volume);
    }
}
