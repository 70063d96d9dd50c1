/*
 * Defines four lessons from step patterns, chords and a tune, and writes the backing song for the
 * one that is passed to Write. All is filled through Make, and Write works only from the lesson it
 * gets. The song turns at BandEntryBeat: before it, a music box previews part of the path over
 * soft chords, and after it the band plays the tune. Some entries are fixed at beat 32, so Write
 * counts on a lesson longer than that.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T2-1 to T2-4: by the sea, before anybody tries to sleep. A music box plays the steps that are shown on paper strips, then the
/// band enters with the tune of <see cref="LowTide"/>.
/// </summary>
internal static class LowTideLessons
{
    /// <summary>The beats on which the paper strips begin and end, and on which the band enters.</summary>
    private const double StripsStartBeat = 3, StripsEndBeat = 15, BandEntryBeat = 16;
    /// <summary>
    /// Sixteen characters each, like the patterns spelled out in All. A lesson lists six of them
    /// beside twelve chords, so a new length on one side needs a matching one on the other.
    /// </summary>
    private const string Walk = "x.x.x.x.x.x.x.x.", Skip = "x.x.xxx.x.xxx.x.", Spin = "x.x.~x..x.x.~x..", Spins = "x.~x..~x..~x..x.";

    private static readonly Harmony sea = Harmony.Of("G Em7 C6 D7 G Em7 C/E D7 G Em7 Am7 D7", "D3"),
        shore = Harmony.Of("G D7/F# Em7 C6 G Em7 C6 D7 C6 D7 Em7 D7", "D3"), dusk = Harmony.Of("Em7 C6 G D7 Em7 C6 G D7 C6 G Am7 D7", "D3"),
        night = Harmony.Of("C6 G Am7 Em7 C6 G D7 Em7 C6 D7 G D7", "D3");

    /// <summary>
    /// Has to stay below the harmonies: static fields are initialised in textual order, and Make
    /// would otherwise be given null chords.
    /// </summary>
    public static readonly Lesson[] All =
    [
        Make("Punched Paper", sea, LowTide.Tune.Then(LowTide.TuneHigher).Then(LowTide.Tune), Walk, Skip, Walk, Skip, Skip, Skip)
            with { Trial = (0, 16) },
        Make("Pinholes", shore, LowTide.TuneHigher.Then(LowTide.Tune).Then(LowTide.TuneHigher),
            "x.x.x.x.~x..x.x.", "x.x.~x..x.~x..x.", Walk, Spin, Spin, Spins) with { Trial = (0, 16) },
        // The same six beats twice, the second time in the dark.
        Make("Lights Down", dusk, LowTide.InvertedTune.Then(LowTide.Tune).Then(LowTide.InvertedTune),
            "x.x.x.x.x.~x..x.", "x.x.x.~x..x.x.x.", Walk, Spin, Skip, Spin) with { Trial = (8, 16) },
        Make("By Heart", night, LowTide.Tune.Then(LowTide.InvertedTune).Then(LowTide.TuneHigher),
            "x.x.x.x.~x..x.x.", "x.x.~x..x.~x..x.", Spin, Spins, Spin, Spins) with { Trial = (8, 16) },
    ];

    public static Song Write(Lesson lesson)
    {
        double beat = 0, rest = lesson.Beats - BandEntryBeat;
        Song song = lesson.CreateSong(BandEntryBeat);
        foreach (Phrase steps in lesson.PathPhrases)
        {
            // The range is tested on the beat in the song, not in the phrase: with beat at 8, a
            // step at 6.5 falls on 14.5 and is heard, while one at 7 falls on 15 and is not. The
            // note's own beat becomes 0 because Play already gets its place.
            foreach (Note step in steps.Notes.Where(step => beat + step.Beat is >= StripsStartBeat and < StripsEndBeat))
                song.Play(beat + step.Beat, MusicBox, new Phrase([step with { Beat = 0 }], 1).Transpose(12), 0.9);
            beat += steps.Beats;
        }
        // Runs for -4, 4 and 12, so the risers are set for beats 4, 12 and 20.
        for (double wave = -4; wave < BandEntryBeat; wave += 8) song.AddRiser(wave + 8, 7, 0.8);
        song.Play(-4, Pad, "G2+D3+B3:4", 0.5);
        song.Play(0, Pad, lesson.Chords.Strum().Part(0, BandEntryBeat), 0.5);
        song.Play(0, Keys, lesson.Chords.Arpeggio("12324232").Part(0, BandEntryBeat), 0.5);
        song.Beat(0, Drums.Shaker, ".o", 6, 0.6);
        song.Play(8, Bass, lesson.Chords.Bass("1---5---").Part(8, BandEntryBeat), 0.7);

        song.Beat(BandEntryBeat, Drums.Crash, "x", 0, 0.6);
        song.Play(BandEntryBeat, Pad, lesson.Chords.Strum().Part(BandEntryBeat, lesson.Beats), 0.7);
        // Part and Play get the same beat, which keeps the tune in line with the chords. The horn
        // therefore starts 16 beats into the tune.
        song.Play(BandEntryBeat, Horn, lesson.Tune.Part(BandEntryBeat, lesson.Beats).Transpose(-12).WithDynamics(), 1.1);
        song.Play(BandEntryBeat, Bass, lesson.Chords.Bass("1-.15-8.", lowestNote: "A1").Part(BandEntryBeat, lesson.Beats), 1);
        song.Play(BandEntryBeat, Keys, lesson.Chords.Strum(".x.x.xx.").Part(BandEntryBeat, lesson.Beats), 0.9);
        song.Beat(BandEntryBeat, Drums.Kick, "x...x..o", rest, 0.85);
        song.Beat(BandEntryBeat, Drums.Brush, "..x...x.", rest, 0.9);
        song.Play(32, Flute, lesson.Tune.Part(32, lesson.Beats).WithDynamics(), 0.8);
        song.Beat(32, Drums.Hat, "x.o.", lesson.Beats - 32, 0.8);
        song.AddRiser(lesson.Beats, 4);
        lesson.PlayEnding(song, "G", "D6 B5 G5:3");
        return song;
    }

    /// <summary>
    /// The tempo is read once, at beat 0 of the normal score, so a lesson gets a single number.
    /// </summary>
    private static Lesson Make(string title, Harmony chords, Phrase tune, params string[] steps) =>
        new(title, LowTideScore.Normal.Tempo.BpmAt(0), chords, tune, steps) { LastNote = "G4:4!" };
}
