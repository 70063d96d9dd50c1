/*
 * Holds three lessons as data and writes the song for whichever one Write is given. The lessons
 * share one tune and differ in title, tempo, chords, step patterns and trial, put together by
 * Make. Write fills the first half with a few parts that enter at beats 0, 8 and 12, then hands
 * the second half to Overseer.PlayFullBand.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T5-1 to T5-3: the lullaby of <see cref="Overseer"/>, too fast to fall asleep to. A low tom hints at the dangers.
/// </summary>
internal static class OverseerLessons
{
    private const string Walk = "x.x.x.x.x.x.x.x.", Skip = "x.x.x.xxx.x.xxx.", Spin = "x.x.~x..x.x.~x..", Run = "x.~x..~x..~x..x.",
        Field = "x...............................";

    private static readonly Phrase tune = Overseer.Lullaby.Then(Overseer.Answer);
    private static readonly Harmony low = Harmony.Of("Am F C E Dm Am F E", "D3"), quiet = Harmony.Of("Am Dm F E Am Dm E Am", "D3"),
        restless = Harmony.Of("Am G F E Dm Am E E", "D3");

    /// <summary>
    /// Must stay below tune and the harmonies: static fields are set in the order they are written,
    /// and Make reads tune, so higher up it would still be unset.
    /// </summary>
    public static readonly Lesson[] All =
    [
        Make("Night Light", 140, low, Walk, Walk, Skip, Spin, Skip, Spin, Run, Spin) with { Trial = (8, 24) },
        Make("Eyes Shut", 132, quiet, Walk, Skip, Field, Spin, Field, Run) with { Trial = (8, 16) },
        Make("Right Behind You", 156, restless, Walk, Skip, Walk, Spin, Skip, Run, Spin, Run) with { Trial = (8, 24) },
    ];

    public static Song Write(Lesson lesson)
    {
        double half = lesson.Beats / 2;
        Song song = lesson.CreateSong(half);
        song.Play(-4, Pad, "A2+E3+A3:4", 0.5);
        song.Play(0, MusicBox, tune.WithDynamics(), 0.8);
        song.Play(0, Pad, lesson.Chords.Strum().Part(0, half), 0.9);
        song.Beat(0, Drums.Shaker, ".o.x", half, 0.8, 0.25);
        // The chords are cut from beat 8 because the bass enters there, which keeps it in step
        // with the pad that began at 0.
        song.Play(8, Bass, lesson.Chords.Bass("1---5-1-", lowestNote: "A1").Part(8, half), 0.85);
        song.Beat(8, Drums.SoftKick, "x...x...", half - 8, 0.8);
        for (double danger = 12; danger < lesson.Beats; danger += 8) song.Beat(danger, Drums.LowTom, "x.ox", 0, 0.7);
        song.AddRiser(half, 4);

        Overseer.PlayFullBand(song, half, half, lesson.Chords, tune, 1);
        song.Play(half, Flute, tune.WithDynamics(), 0.6);
        song.AddRiser(lesson.Beats, 4);
        lesson.PlayEnding(song, "Am", "E5 C5 A4:3");
        return song;
    }

    private static Lesson Make(string title, double bpm, Harmony chords, params string[] steps) =>
        new(title, bpm, chords, tune, steps) { LastNote = "A4:4!" };
}
