using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T4-1 to T4-4: the tunes of noon on their own, over the same clock. Each is played twice: on a music box with hardly more than
/// its steps, while something new is tried, and then by the whole band.
/// </summary>
internal static class NoonLessons
{
    private const string Walk = "x.x.x.x.x.x.x.x.", Skip = "x.x.x.x.x.xxx.x.", Back = "x.x.x.xxx.......";

    public static readonly Lesson[] All =
    [
        new("Two at a Time", 125, Noon.Day, Noon.Tune,
            [
                Walk, "x.x.x.x.~x..x.x.", "x.x.~x..x.x.~x..", "x.x.~x..~x..~x..",
                "~x..x.x.~x..~x..", "~x.~x.~x..x.~x..", "~x.~x.~x..~x..~x", "~x.~x.~x..~x..~x",
            ]) { Trial = (8, 24) },
        new("Out of Line", 132, Noon.Afternoon, Noon.TuneAgain, 
            [
                Walk, "x..xx.x.x.x.x.x.", "x..xx.x.x.xxx.x.", "x..xx..xx.x.x.x.",
                "x.xxx.x.x.~x..x.", "x..xx..xx.~x..x.", "xx..x..xx.x.~x..", "x..xx..xx.~x..x.",
            ])
            { Trial = (8, 16) },
        new("Uneasy Ground", 140, Noon.Round, Noon.Dance,
            [
                Walk, Walk, Skip, "x.x.~x..x.x.~x..",
                "x.xxx.x.x.xxx.x.", "x.x.~x..x.xxx.x.", "x.xxx.x.x.x.~x..", "~x..~x..x.xxx.x.",
            ]) { Trial = (8, 16) },
        new("The Other Way Up", 135, Noon.Deep, Noon.OverAgain, 
            [Walk, Skip, Back, Walk, "x.x.~x..x.x.~x..", Back, Skip, "~x.~x.~x..~x..~x"])
            { Trial = (24, 32), Turned = (16, 40) },
    ];

    public static Song Write(Lesson lesson)
    {
        var song = new Song(lesson.Bpm, lesson.Beats + 8, countIn: 4);
        double beat = 0, half = lesson.Beats / 2;
        foreach (Phrase steps in lesson.Road)
        {
            song.Play(beat, Marimba, steps.Sung(0.7), beat < half ? 0.7 : 0.75);
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Force > 1 ? "X" : "o", 0, 0.7);
            beat += steps.Beats;
        }
        song.Beat(-4, Drums.Rim, "x.o.", half + 4, 0.8);
        song.Play(-4, Pad, lesson.Chords.Strum().Part(0, 4), 0.5);
        song.Play(0, Box, lesson.Tune.Sung(), 0.65);
        song.Play(0, Pad, lesson.Chords.Strum().Part(0, half), 0.8);
        song.Play(8, Bass, lesson.Chords.Bass("1---5-1-", lowest: "A1").Part(8, half), 0.8);
        song.Beat(16, Drums.SoftKick, "x...x...", half - 16, 0.8);
        song.Play(16, Keys, lesson.Chords.Strum(".x.x").Part(16, half), 0.6);
        song.RiseTo(half, 4);
        Noon.Play(song, half, lesson.Chords, lesson.Tune, full: true);
        Close(song, lesson.Beats, "D");
        song.Play(lesson.Beats + 2, Box, "A5 F#5 D5:3", 0.8);
        return song;
    }
}
