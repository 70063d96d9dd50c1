/*
 * Describes four lessons as data and turns any of them into a song through Write. A lesson joins
 * step patterns with chords and a tune. Write takes half of the lesson's beats as one pass, gives
 * the first pass to quiet instruments and hands the second to Noon.Play.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T4-1 to T4-4: the tunes of <see cref="Noon"/>. Each level plays one of them twice: softly on a music box, over the same
/// ticking clock, while the player tries something new, then with the whole band.
/// </summary>
internal static class NoonLessons
{
    /// <summary>
    /// Sixteen signs of half a beat make 8 beats, so the eight patterns of a lesson cover 64: two
    /// passes of a tune of 32.
    /// </summary>
    private const string Walk = "x.x.x.x.x.x.x.x.", Skip = "x.x.x.x.x.xxx.x.", Back = "x.x.x.xxx.......";

    public static readonly Lesson[] All =
    [
        new("Two at a Time", 125, Harmony.Of("D G6:2 A7:2 Bm7 Em7:2 A7:2 D G6 Em7:2 A7:2 D", "E3"), Noon.Tune,
            [
                Walk, "x.x.x.x.~x..x.x.", "x.x.~x..x.x.~x..", "x.x.~x..~x..~x..",
                "~x..x.x.~x..~x..", "~x.~x.~x..x.~x..", "~x.~x.~x..~x..~x", "~x.~x.~x..~x..~x",
            ]) { Trial = (8, 24), BendBeat = 25 },
        new("Out of Line", 132, Harmony.Of("Bm7 G6 G6 D/F# Em7 A7 D/F# G6:2 A7:2", "D3"), Noon.TuneAgain,
            [
                Walk, "x..xx.x.x.x.x.x.", "x..xx.x.x.xxx.x.", "x..xx..xx.x.x.x.",
                "x.xxx.x.x.~x..x.", "x..xx..xx.~x..x.", "xx..x..xx.x.~x..", "x..xx..xx.~x..x.",
            ])
            { Trial = (8, 16) },
        new("Uneasy Ground", 140, Harmony.Of("D G6 Bm7 A7 D G6 Em7 A7", "D3"), Noon.Dance,
            [
                Walk, Walk, Skip, "x.x.~x..x.x.~x..",
                "x.xxx.x.x.xxx.x.", "x.x.~x..x.xxx.x.", "x.xxx.x.x.x.~x..", "~x..~x..x.xxx.x.",
            ]) { Trial = (8, 16) },
        new("The Other Way Up", 135, Harmony.Of("G Em7 Bm7 A7 G6 Em7 Bm7 A7", "D3"), Noon.InvertedTuneAgain,
            [Walk, Skip, Back, Walk, "x.x.~x..x.x.~x..", Back, Skip, "~x.~x.~x..~x..~x"])
            { Trial = (24, 32), LeftwardBeats = (16, 40) },
    ];

    public static Song Write(Lesson lesson)
    {
        double half = lesson.Beats / 2;
        Song song = lesson.CreateSong(half);
        song.Beat(-4, Drums.Rim, "x.o.", half + 4, 0.7);
        song.Play(-4, Pad, lesson.Chords.Strum().Part(0, 4), 0.5);
        song.Play(0, MusicBox, lesson.Tune.WithDynamics(), 0.65);
        song.Play(0, Flute, lesson.Tune.Part(0, half).WithDynamics(), 0.55);
        song.Play(0, Pad, lesson.Chords.Strum().Part(0, half), 0.5);
        song.Play(0, Bass, lesson.Chords.Bass("1---5-1-", lowestNote: "D2").Part(0, half), 1.1);
        song.Beat(16, Drums.SoftKick, "x...x...", half - 16, 0.8);
        // The keys enter at 16 and get the chords from beat 16 on, so they agree with the pad,
        // which has played since 0.
        song.Play(16, Keys, lesson.Chords.Strum(".x.x").Part(16, half), 0.5);
        song.AddRiser(half, 4);
        // No limit is passed, so this pass lasts as long as the chords, which must therefore fill
        // exactly half of the lesson.
        Noon.Play(song, half, lesson.Chords, lesson.Tune, isFullBand: true);
        lesson.PlayEnding(song, "D", "A5 F#5 D5:3");
        return song;
    }
}
