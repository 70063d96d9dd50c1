/*
 * Places the band's notes for one song on the Song that is passed in, with a method for each scene
 * and one for the clock beneath them. Beats are absolute, and negative ones come before beat 0, so
 * the scenes meet only through matching numbers: Dark ends with a rise to 32, the beat on which
 * Lit begins. Moving a scene therefore means moving the beats of the later scenes and of Tick.
 * Lit, Turned and Swing leave their main sections to the shared Play, which gets chords and tune
 * as arguments.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

// Who plays in each of its scenes.
public static partial class Noon
{
    /// <summary>Never quite silent: it is a clock.</summary>
    private static void Tick(Song song)
    {
        // The fourth argument is the length of a run in beats: -4 + 96 stops at 92, 104 + 118 at
        // 222, and 238 + 12 at 250. Bells fills the gap from 222 to 238 with a rim pattern of its
        // own.
        song.Beat(-4, Drums.Rim, "x.o.", 96, 0.8);
        song.Beat(104, Drums.Rim, "x.o.", 118, 0.7);
        song.Beat(238, Drums.Rim, "x.o.", 12, 0.8);
        song.Beat(256, Drums.Rim, "x...o...", 140, 0.7);
    }

    private static void Dark(Song song)
    {
        song.Play(-4, Pad, "B2+F#3+B3:4", 0.5);
        song.Play(0, Pad, Night.Strum(), 0.7);
        // The line lasts 16 beats, so the bass stops at 24, just where the harp begins its run.
        song.Play(8, Bass, "B1:3 F#1:1 G1:3 A1:1 B1:3 F#1:1 B1:3 A1:1", 0.7);
        song.Play(0, Box, "F#6:4 D6:4 B5:4 C#6:4", 0.5);
        // One click of a switch, and the whole band.
        song.Beat(16, Drums.Clap, "x", 0, 1.1);
        song.Beat(16, Drums.Crash, "x", 0, 0.7);
        song.Beat(16, Drums.Kick, "x...x...", 12, 0.8);
        song.Beat(16, Drums.Hat, "x.o.", 12, 0.8);
        song.Play(16, Keys, Night.Strum(".x.x"), 0.6);
        song.Play(24, Harp, "D4:.5 F#4:.5 A4:.5 D5:.5 F#5:.5 A5:.5 D6:.5 F#6:.5", 1);
        song.Beat(30, Drums.Snare, "oxxX", 0, 0.8);
        song.RiseTo(32, 4);
    }

    private static void Lit(Song song)
    {
        Play(song, 32, Day, Tune, full: false);
        Play(song, 64, Afternoon, TuneAgain, full: true);
        // A clap every four beats, counted from 34, with its softer echo half a beat later. The
        // list is written out because 66 and 94 are left out.
        foreach (double clap in (ReadOnlySpan<double>)[34, 38, 42, 46, 50, 54, 58, 62, 70, 74, 78, 82, 86, 90])
        {
            song.Beat(clap, Drums.Clap, "x", 0, 0.8);
            song.Beat(clap + 0.5, Drums.Clap, "o", 0, 0.6);
        }
        song.Beat(92, Drums.Snare, "x.o.x.oxo", 0, 0.8);
        song.Play(96, Pad, Dusk.Strum(), 0.9);
        song.Play(96, Bass, Dusk.Bass("1-5-"), 0.9);
        song.Play(96, Horn, "F#4:2 G4:2 F#4:2 E4:2", 0.9);
        song.Beat(96, Drums.SoftKick, "x..ox...", 8, 0.9);
        song.Beat(96, Drums.Brush, "..x...x.", 8, 0.9);
        Harmony drift = Harmony.Of("D G Bm A", "E3");
        song.Play(104, Pad, drift.Strum(), 0.9);
        song.Play(104, Harp, drift.Break("12324232"), 0.8);
        song.Play(104, Bass, drift.Bass("1---5-1-"), 0.9);
        song.Beat(104, Drums.SoftKick, "x...x...", 16, 0.8);
        song.Play(120, Pad, "D3+A3+E4:2", 0.8);
        song.RiseTo(122, 2);
    }

    /// <summary>The tune in long notes, and a soft drum for each time the view snaps flat.</summary>
    private static void Drowsy(Song song)
    {
        song.Play(122, Reed, Sleepy.Up(-12).Sung(), 1.2);
        // Part takes a start and an end beat. Beats 16 to 48 of the tune start at 122 + 16 = 138,
        // which keeps the flute in step with the reed, so both numbers must move together.
        song.Play(138, Flute, Sleepy.Part(16, 48).Sung(), 0.6);
        song.Play(122, Pad, Doze.Strum(), 1);
        song.Play(122, Harp, Doze.Break("1-3-2-4-"), 0.6);
        song.Play(122, Bass, Doze.Bass("1-----5-1---5---"), 0.85);
        song.Beat(126, Drums.SoftKick, "x...", 44, 0.9);
        song.Beat(138, Drums.Brush, "..x...x.", 30, 0.7);
        song.Beat(154, Drums.Shaker, "x,o,", 14, 0.7, 0.25);
        song.RiseTo(170, 4);
    }

    /// <summary>
    /// Three strokes lead from 170 to 174. Below then lasts 16 beats and Deep 32, which puts the
    /// second section on 190 and the end of the scene on 222, where Bells begins.
    /// </summary>
    private static void Turned(Song song)
    {
        song.Play(170, Pad, "E3+B3+G4:4", 1);
        song.Play(170, Harp, Strokes("G5 E5 C#5"), 1);
        song.Beat(170, Drums.HighTom, "x", 0, 0.9);
        song.Beat(170 + Stroke, Drums.HighTom, "x", 0, 0.9);
        song.Beat(170 + 2 * Stroke, Drums.LowTom, "x", 0, 0.9);
        song.RiseTo(174, 3);
        Play(song, 174, Below, Over, full: false);
        Play(song, 190, Deep, OverAgain, full: true);
    }

    /// <summary>Twelve strokes over a stopped band; each takes the chords one step further from the day.</summary>
    private static void Bells(Song song)
    {
        song.Play(222, Pad, "D3+A3+F#4:4 B2+F#3+D4:4 G2+D3+B3:4 A2+E3+C#4:4", 0.9);
        song.Play(222, Bass, "D2:4 B1:4 G1:4 A1:4", 0.8);
        for (int i = 0; i < 12; i++)
        {
            song.Play(222 + i * Stroke, Box, "D5+D6:3", 1.1);
            song.Beat(222 + i * Stroke, Drums.SoftKick, "x", 0, 0.7 + 0.03 * i);
            // Four steps of a quarter stroke fill one stroke. The length is 0.1 short to stay
            // clear of the next stroke, where the following round starts its own run.
            song.Beat(222 + i * Stroke, Drums.Rim, "x,o,", Stroke - 0.1, 0.5 + 0.03 * i, Stroke / 4);
        }
        song.RiseTo(238, 5, 1.2);
    }

    private static void Swing(Song song)
    {
        // A chord without a number lasts 4 beats, so these last 4 + 4 + 4 + 2 + 2 + 3 = 19 and
        // bring the dance to 257.
        Harmony down = Harmony.Of("D G A Bm:2 G:2 A:3", "E3");
        song.Play(238, Pad, down.Strum(), 1);
        song.Play(238, Bass, down.Bass("1-5-"), 1);
        song.Beat(238, Drums.Kick, "x...", 12, 0.9);
        song.Beat(238, Drums.Snare, "..x.", 12, 0.8);
        song.Beat(252, Drums.Snare, "oxoxxX", 0, 0.9);
        // The rounds start at 257 and 289. Only 24 beats are left for the second, and the limit of
        // 313 keeps it out of the held chord that follows.
        for (double bar = 257; bar < 313; bar += 32) Play(song, bar, Round, Dance, full: true, until: 313);
        // A cuckoo is never far from a clock.
        for (double call = 263; call < 313; call += 16) song.Play(call, Flute, "B5 G5:1", 1.1);
        song.Play(313, Pad, "A2+E3+C#4:4", 1);
        song.RiseTo(317, 4);
    }

    /// <summary>Night again: the same tempo, but only a third of the notes.</summary>
    private static void Lamp(Song song)
    {
        for (double bar = 317; bar < 381; bar += 32)
        {
            song.Play(bar, Box, Dance.Sung(), 1);
            song.Play(bar, Pad, Round.Strum(), 0.9);
            song.Play(bar, Bass, Round.Bass("1---5-1-", lowest: "A1"), 1.25);
            song.Beat(bar, Drums.Brush, "....x...", 32, 0.8);
            song.Beat(bar, Drums.SoftKick, "x.......", 32, 0.8);
            // The loop runs twice, at 317 and 349. The horn joins the second round only, an octave
            // below the music box.
            if (bar > 317) song.Play(bar, Horn, Dance.Up(-12).Sung(), 0.9);
        }
        song.RiseTo(381, 8, 1.3);
        // Both lines last 16 beats. The dashes are rests: the first one holds the answer back
        // until 382, a beat after the question has begun.
        Phrase ask = "F#5:2 A5:.5 B5:3.5 A5:2 F#5:2 A5:2 D6:1.5 B5:1 A5:1.5", answer = "-:1 D5 -:2 E5 -:1 F#5 -:1 F#5 -:1 G5 -:1 E5 -:1 G5 C#5";
        Harmony home = Harmony.Of("D:4 G:4 D:4 G:2 A:2", "E3");
        song.Play(381, Lead, ask.Sung(), 0.8);
        song.Play(381, Horn, ask.Up(-12).Sung(), 1.1);
        song.Play(381, Harp, answer, 1.1);
        song.Play(381, Pad, home.Strum(), 1.1);
        song.Play(381, Keys, home.Strum(".x.x"), 0.9);
        song.Play(381, Bass, home.Bass("1-5-1-8-"), 1.1);
        song.Beat(381, Drums.Kick, "x.o.x...", 16, 1);
        song.Beat(381, Drums.Clap, "..x.", 16, 0.9);
        song.Beat(381, Drums.Hat, "x.o.", 16, 0.9);
        song.RiseTo(397, 4);
        Close(song, 397, "D", 8);
        song.Play(399, Box, "A5 F#5 D5:3", 0.8);
        song.Beat(402, Drums.Rim, "x", 0, 0.7);
    }
}
