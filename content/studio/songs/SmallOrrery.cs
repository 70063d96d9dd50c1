/*
 * Writes a song of 198.5 beats as sections laid end to end: an intro at 0, Theme at 4, Runs at 36,
 * Calm at 68, Climb at 100, Light at 116 and End at 180. The starts are fixed numbers, so the
 * tune, chords and bass of a section must add up to the gap before the next one. Part lays tune
 * and harmony and Beat the drum kit, while Calm and Climb are written out in Write. The Song comes
 * back unmixed; its Finish does that.
 */
using static Tessaroon.Studio.Voices;

namespace Tessaroon.Studio;

/// <summary>1-X: everything the world has taught, in one sky. The tune of the first level comes back at its height.</summary>
public static class SmallOrrery
{
    /// <summary>
    /// Eight bars of four beats, 32 in all, and so are ThemeChords and ThemeBass. The fourth bar
    /// changes chord halfway, D to E, and the bass turns with it.
    /// </summary>
    internal const string Theme = "E5 A4:.5 B4:.5 C5 E5 D5:.5 C5:.5 B4 G4 B4 A4 C5:.5 E5:.5 A5 G5 F5:.5 E5:.5 D5 E5 B4 "
        + "E5 A4:.5 B4:.5 C5 E5 G5:.5 F5:.5 E5 C5 E5 F5 D5:.5 E5:.5 F5 A5 G5:.5 F5:.5 E5 D5 B4";
    internal const string ThemeChords = "A2+E3+C4:4 G2+D3+B3:4 F2+C3+A3:4 D3+A3+F4:2 E3+B3+G#4:2 A2+E3+C4:4 C3+G3+E4:4 D3+A3+F4:4 G2+D3+B3:4";
    internal const string ThemeBass = "A1 A1:.5 A1:.5 E2 A1 G1 G1:.5 G1:.5 D2 G1 F1 F1:.5 F1:.5 C2 F1 D2 D2 E2 E2 "
        + "A1 A1:.5 A1:.5 E2 A1 C2 C2:.5 C2:.5 G1 C2 D2 D2:.5 D2:.5 A1 D2 G1 G1:.5 G1:.5 D2 G1";

    /// <summary>
    /// Three bars, 12 beats. The space at the end is needed because Runs appends notes directly:
    /// without it "F5" and "E5:.5" would fuse and be read as one F5 of half a beat, a beat too
    /// short at each join.
    /// </summary>
    internal const string Run = "A5:.5 G5:.5 E5:.5 D5:.5 E5:.5 G5:.5 A5 G5:.5 E5:.5 D5:.5 C5:.5 D5:.5 E5:.5 G5 F5:.5 E5:.5 C5:.5 A4:.5 C5:.5 E5:.5 F5 ";
    /// <summary>
    /// Each pass gets its own fourth bar, which makes 16 beats. The second has G#4 in place of G4
    /// because RunChords ends on E with a G#, not on G.
    /// </summary>
    internal const string Runs = Run + "E5:.5 D5:.5 B4:.5 G4:.5 B4 D5 " + Run + "E5:.5 D5:.5 B4:.5 G#4:.5 B4 E5";
    internal const string RunChords = "A2+E3+C4:4 C3+G3+E4:4 F2+C3+A3:4 G2+D3+B3:4 A2+E3+C4:4 C3+G3+E4:4 F2+C3+A3:4 E3+B3+G#4:4";
    internal const string RunBass = "A1:1.5 A1:.5 A1 E2 C2:1.5 C2:.5 C2 G1 F1:1.5 F1:.5 F1 C2 G1:1.5 G1:.5 G1 D2 A1:1.5 A1:.5 A1 E2 C2:1.5 C2:.5 C2 G1 F1:1.5 F1:.5 F1 C2 E2 E2 E2 E2";

    internal const string Calm = "C5:3 E5 G5:3 E5 D5:3 F5 A5:3 G5 E5:3 C5 A4:3 C5 D5:3 E5 D5:3 G4";
    internal const string CalmChords = "C3+G3+E4:4 B2+G3+D4:4 D3+A3+F4:4 F2+C3+A3:4 C3+G3+E4:4 A2+E3+C4:4 F2+C3+A3:4 G2+D3+B3:4";

    /// <summary>
    /// Eight single beats, twelve halves and two singles make 16 beats. The bass and the snare in
    /// Write strike at these same moments, so a change of rhythm here has to be made there too.
    /// </summary>
    internal const string Climb = "G4 G4 A4 A4 B4 B4 C5 C5 D5:.5 D5:.5 E5:.5 E5:.5 F5:.5 F5:.5 G5:.5 G5:.5 A5:.5 A5:.5 B5:.5 B5:.5 B5 D6";

    /// <summary>The tune of the first level in four lines, each a little busier at its end.</summary>
    internal static readonly string[] Light =
    [
        "G4 C5 D5:.5 E5:.5 G5 E5 D5 C5:.5 B4:.5 C5 A4 C5 D5:.5 E5:.5 F5 D5 B4 C5:.5 D5:.5 E5:.5 F5:.5",
        "G5 E5 C5:.5 D5:.5 E5 G5:.5 A5:.5 G5 E5 B4 F5 E5:.5 D5:.5 B4 D5 C5 E5:.5 G5:.5 C6 G5",
        "A5 G5:.5 F5:.5 A5 C6 G5 F5:.5 E5:.5 G5 C6 F5:.5 G5:.5 F5 E5 D5 D5 G5:.5 F5:.5 E5 D5",
        "G4 C5 D5:.5 E5:.5 G5 A5 G5:.5 E5:.5 C5 E5 F5:.5 G5:.5 A5 C6 A5 G5:.5 F5:.5 E5:.5 D5:.5 B4:.5 D5:.5 G5",
    ];
    internal const string LightChords = "C3+G3+E4:4 A2+E3+C4:4 F2+C3+A3:4 G2+D3+B3:4 C3+G3+E4:4 E3+B3+G4:4 G2+D3+B3:4 C3+G3+E4:4 "
        + "F2+C3+A3:4 C3+G3+E4:4 D3+A3+F4:4 G2+D3+B3:4 C3+G3+E4:4 A2+E3+C4:4 F2+C3+A3:4 G2+D3+B3:4";
    internal const string LightBass = "C2 C2:.5 C2:.5 G1 C2 A1 A1:.5 A1:.5 E2 A1 F1 F1:.5 F1:.5 C2 F1 G1 G1:.5 G1:.5 D2 G1 "
        + "C2 C2:.5 C2:.5 G1 C2 E2 E2:.5 E2:.5 B1 E2 G1 G1:.5 G1:.5 D2 G1 C2 C2:.5 C2:.5 G1 C2 "
        + "F1 F1:.5 F1:.5 C2 F1 C2 C2:.5 C2:.5 G1 C2 D2 D2:.5 D2:.5 A1 D2 G1 G1:.5 G1:.5 D2 G1 "
        + "C2 C2:.5 C2:.5 G1 C2 A1 A1:.5 A1:.5 E2 A1 F1 F1:.5 F1:.5 C2 F1 G1 G1:.5 G1:.5 D2 G1";

    internal const string End = "G4 C5 D5 E5 G5 E5 D5 G5 A5 G5 E5 G5 C6:4";

    public static Song Write()
    {
        // The last note ends at 196. The 2.5 beats after it last about 1.09 seconds, so the
        // 0.6-second fade in Finish begins only once that note is over.
        var song = new Song(138, 198.5);
        song.Play(0, Pad, "A2+E3+C4:4", 0.16);
        song.Drum(0, Drums.Kick, "x.x.x.x.", 0.5, 0.5);
        // The length is passed in seconds: At(4) is 4 * 60 / 138, about 1.74, which from beat 0
        // reaches to the entry of the theme at 4.
        song.Put(Drums.Rise(song.At(4)), 0, 0.2);

        Part(song, 4, Theme, ThemeChords, ThemeBass, Harp);
        Beat(song, 4, 8, "x...x.x.", "..x...x.");

        song.Drum(36, Drums.Crash, "x", 1, 0.35);
        Part(song, 36, Runs, RunChords, RunBass, Keys);
        Beat(song, 36, 8, "x..xx...", "..x...x.");
        song.Drum(36, Drums.Shaker, string.Concat(Enumerable.Repeat("oxoxoxox", 8)), 0.5, 0.25, -0.4);

        song.Drum(68, Drums.Crash, "o", 1, 0.4);
        song.Play(68, Box, Calm, 0.4, 0.15, 0.6);
        song.Play(68, Marimba, Calm, 0.5, -0.1, 0.4);
        song.Play(68, Pad, CalmChords, 0.2, 0, 0.5);
        song.Play(68, Bass, "C2:4 B1:4 D2:4 F1:4 C2:4 A1:4 F1:4 G1:4", 0.4, 0, 0);
        // Drum remembers only hits of Drums.Kick for ducking, so this softer drum does not push
        // down the calm music.
        song.Drum(68, Drums.SoftKick, string.Concat(Enumerable.Repeat("x..x", 8)), 1, 0.7);
        song.Drum(84, Drums.Rim, string.Concat(Enumerable.Repeat(".xx.", 4)), 1, 0.2, 0.3);

        song.Play(100, Lead, Climb, 0.2, 0, 0.3);
        song.Play(100, Marimba, Climb, 0.5, 0, 0.2);
        song.Play(100, Pad, "G2+D3+B3:16", 0.16, 0, 0.3);
        song.Play(100, Bass, "G1:1 G1 G1 G1 G1 G1 G1 G1 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1:.5 G1 G1", 0.42, 0, 0);
        song.Drum(100, Drums.Snare, "o.o.o.o.o.o.o.o.xxxxxxxxxxxxx.x.", 0.5, 0.32);
        song.Drum(100, Drums.Kick, "x.x.x.x.x.x.x.x.x.x.x.x.x.x.x.x.", 0.5, 0.7);
        song.Put(Drums.Rise(song.At(8)), 108, 0.4);

        song.Drum(116, Drums.Crash, "x", 1, 0.42);
        song.Drum(148, Drums.Crash, "x", 1, 0.36);
        // Play splits at spaces, so the lines need one between them. Four lines of 16 beats give
        // 64, which is the 16 bars asked of Beat below.
        string light = string.Join(' ', Light);
        Part(song, 116, light, LightChords, LightBass, Keys);
        song.Play(116, Lead, light, 0.16, 0, 0.3);
        song.Play(116, Box, light, 0.15, 0.4, 0.4, 1);
        Beat(song, 116, 16, "x..xx.x.", "..x...x.");
        song.Drum(116, Drums.Clap, string.Concat(Enumerable.Repeat("..x...x.", 16)), 0.5, 0.3);
        song.Drum(116, Drums.OpenHat, string.Concat(Enumerable.Repeat(".x.x.x.x", 16)), 0.5, 0.13, -0.3);

        song.Drum(180, Drums.Crash, "x", 1, 0.42);
        Part(song, 180, End, "C3+G3+E4:4 A2+E3+C4:4 F2+C3+A3:2 G2+D3+B3:2 C3+G3+E4:4", "C2 C2 G1 C2 A1 A1 E2 A1 F1 F1 G1 G1 C2:4", Keys);
        song.Play(180, Lead, End, 0.16, 0, 0.3);
        song.Play(180, Box, End, 0.18, 0.4, 0.4, 1);
        // Three bars reach 192, where the final chord is held over a single kick and crash.
        Beat(song, 180, 3, "x.x.x.x.", "..x...x.");
        song.Drum(192, Drums.Kick, "x", 1, 0.8);
        song.Drum(192, Drums.Crash, "x", 1, 0.45);
        return song;
    }

    /// <summary>
    /// Both voices play the same tune, the marimba louder and a little to the right, the second to
    /// the left. The bass has room 0, so none of it goes to the reverb.
    /// </summary>
    private static void Part(Song song, double beat, string tune, string chords, string bass, Voice second)
    {
        song.Play(beat, Marimba, tune, 0.55, 0.1, 0.2);
        song.Play(beat, second, tune, 0.2, -0.2, 0.22);
        song.Play(beat, Pad, chords, 0.13, 0, 0.3);
        song.Play(beat, Bass, bass, 0.42, 0, 0);
    }

    private static void Beat(Song song, double beat, int bars, string kick, string snare)
    {
        for (int bar = 0; bar < bars; bar++)
        {
            // Every eighth bar is a fill: 8 bars have one, 16 have two, 3 have none. From beat 4
            // the fill bar starts at 32; the snare hits at 33, the high tom at 34 and 35, the low
            // tom at 35 and 36, so its last hit meets the next section.
            bool isFill = bar % 8 == 7;
            song.Drum(beat + 4 * bar, Drums.Kick, kick, 0.5, 0.75);
            song.Drum(beat + 4 * bar, Drums.Snare, isFill ? "..x....." : snare, 0.5, 0.38);
            song.Drum(beat + 4 * bar, Drums.Hat, ".x.x.x.x", 0.5, 0.2, 0.35);
            if (!isFill) continue;
            song.Drum(beat + 4 * bar + 2, Drums.HighTom, "x.x.", 0.5, 0.5, 0.3);
            song.Drum(beat + 4 * bar + 3, Drums.LowTom, "x.x.", 0.5, 0.5, -0.3);
        }
    }
}
