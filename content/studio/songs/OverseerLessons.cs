using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>T5-1 to T5-3: the lullaby of the night watch, too fast to sleep by. What is dangerous is heard as a drum.</summary>
internal static class OverseerLessons
{
    private const string Walk = "x.x.x.x.x.x.x.x.", Skip = "x.x.x.xxx.x.xxx.", Spin = "x.x.~x..x.x.~x..", Run = "x.~x..~x..~x..x.",
        Field = "x...............................";

    private static readonly Phrase tune = Overseer.Lullaby.Then(Overseer.Answer);
    private static readonly Harmony low = Harmony.Of("Am F C E Dm Am F E", "D3"), quiet = Harmony.Of("Am Dm F E Am Dm E Am", "D3"),
        restless = Harmony.Of("Am G F E Dm Am E E", "D3");

    public static readonly Lesson[] All =
    [
        Make("Night Light", 140, low, Walk, Walk, Skip, Spin, Skip, Spin, Run, Spin) with { Trial = (8, 24) },
        Make("Eyes Shut", 132, quiet, Walk, Skip, Field, Spin, Field, Run) with { Trial = (8, 16) },
        Make("Right Behind You", 156, restless, Walk, Skip, Walk, Spin, Skip, Run, Spin, Run) with { Trial = (8, 24) },
    ];

    public static Song Write(Lesson lesson)
    {
        var song = new Song(lesson.Bpm, lesson.Beats + 8, countIn: 4);
        double beat = 0, half = lesson.Beats / 2;
        foreach (Phrase steps in lesson.Road)
        {
            song.Play(beat, Marimba, steps.Sung(0.7), beat < half ? 0.7 : 0.8);
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Force > 1 ? "X" : "o", 0, 0.7);
            beat += steps.Beats;
        }
        song.Play(-4, Pad, "A2+E3+A3:4", 0.5);
        song.Play(0, Box, tune.Sung(), 0.8);
        song.Play(0, Pad, lesson.Chords.Strum(), 0.8);
        song.Play(8, Bass, lesson.Chords.Bass("1---5-1-", lowest: "A1").Part(8, half), 0.85);
        song.Beat(8, Drums.SoftKick, "x...x...", half - 8, 0.8);
        for (double danger = 12; danger < lesson.Beats; danger += 8) song.Beat(danger, Drums.LowTom, "x.ox", 0, 0.8);
        song.RiseTo(half, 4);

        song.Beat(half, Drums.Crash, "x", 0, 0.8);
        song.Play(half, Horn, tune.Up(-12).Sung(), 1.2);
        song.Play(half, Flute, tune.Sung(), 0.6);
        song.Play(half, Pad, lesson.Chords.Strum(), 0.9);
        song.Play(half, Keys, lesson.Chords.Strum(".x.x.xx."), 0.95);
        song.Play(half, Bass, lesson.Chords.Bass("1-.15-8.", lowest: "A1"), 1.1);
        song.Beat(half, Drums.Kick, "x...x..o", half, 1);
        song.Beat(half, Drums.Snare, "..x...x.", half - 2, 0.8);
        song.Beat(half, Drums.Hat, "x.o.", half, 0.9);
        song.RiseTo(lesson.Beats, 4);
        Close(song, lesson.Beats, "Am");
        song.Play(lesson.Beats + 2, Box, "E5 C5 A4:3", 0.8);
        return song;
    }

    private static Lesson Make(string title, double bpm, Harmony chords, params string[] steps) =>
        new(title, bpm, chords, tune, steps) { End = "A4:4!" };
}
