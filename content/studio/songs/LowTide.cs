using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T2-X: someone can't sleep. Each scene plays the same tune in another way: above the waves, on bed springs, upside down, with
/// closed eyes, on a quiet flute, with the whole band, against a clock, and more and more tired. Beat 0 is the first tile, as in
/// the level's script.
/// </summary>
public static class LowTide
{
    private const double CountInBeats = 4, Beats = 229;

    internal static readonly Phrase Tune = "D5:1.5 B4:.5 A4 G4 B4:2 A4:2 E5:1.5 D5:.5 B4 A4 G4:4";
    internal static readonly Phrase TuneHigher = "D5:1.5 B4:.5 A4 G4 B4:2 D5:2 G5:1.5 E5:.5 D5 B4 A4:4";
    /// <summary>
    /// The tune upside down: it rises where the original falls. In this song, the flute plays it when the room gets too cold.
    /// </summary>
    internal static readonly Phrase InvertedTune = "G4:1.5 B4:.5 D5 E5 B4:2 D5:2 A4:1.5 B4:.5 D5 E5 F#5:4";
    internal static readonly Phrase DreamTune = "D5:1.5 B4:.5 A4:1 G4:2 B4:1.5 D5:.5 E5:1 G5:2 E5:1.5 D5:.5 B4:1 A4:2 "
        + "D5:1.5 E5:.5 G5:1 B5:2 A5:1.5 G5:.5 E5:1 D5:2 B4:1.5 A4:.5 G4:1 G4:2";
    internal static readonly Phrase TiredTune = "D5:1.5 B4:1.5 A4 G4:1.5 B4:1.5 A4 E5:1.5 D5:1.5 B4 A4:1.5 G4:1.5 A4 "
        + "D5:1.5 B4:1.5 A4 G4:1.5 B4:1.5 A4 B4:1.5 A4:1.5 G4 D4:1.5 E4:1.5 F#4";

    private static readonly Harmony sea = Harmony.Of("G Em C D G Em C/E D", "D3"),
        night = Harmony.Of("Em:8 C:8 G:8 D:8", "D3"), dream = Harmony.Of("G:5 C:5 Em:5 D:5 C:5 D:5", "D3"),
        clock = Harmony.Of("Em:4 C:4 Am:4 B7:3", "E3"), tired = Harmony.Of("G Em C D G Em C D", "D3");

    /// <summary>The phrases that the path follows, a step for each note. Tile 1 is on beat 0.</summary>
    internal static readonly Phrase[] Steps =
    [
        sea.StepsAlong(SwervePattern, Tune, 0, 0.25), sea.StepsAlong(RollingPattern.Times(3), Tune.Part(8, 16).Then(TuneHigher), 8),
        Rooms.StepsAlong(RollingPattern.Times(6) + "x.~x~x..", RoomTune),
        Eyes.StepsAlong("x..x..x.x...x...~.x.....x...x...", Tune, 0, 0.25),
        Eyes.StepsAlong("x.x.x.~x..~x..x.".Times(2) + "x.x.~x..~x..x.xx", Tune.Part(8, 16).Then(Tune)),
        night.StepsAlong(SwervePattern, TuneHigher, 0, 0.25),
        night.StepsAlong(RollingPattern.Times(2) + "x.~x..~x..~x..~x", TuneHigher.Part(8, 16).Then(Tune), 8),
        dream.StepsAlong("x~x~x~x.~x~x~x~x".Times(3) + "x~x~x.~x~x.x", DreamTune),
        .. WakingSteps,
    ];

    internal static readonly Phrase[] ExtraPathSteps =
    [
        sea.StepsAlong("x~x.~x~x..~x~xxx".Times(4), Tune.Then(TuneHigher)),
        StepsOnStrips(),
        Eyes.StepsAlong("x.x.~x..~x..x.xx".Times(3) + "x.x.~x..~x..~x.x", Tune.Then(Tune)),
        night.StepsAlong(RollingPattern.Times(3) + "x.~x..~x~x.x~x.x", TuneHigher.Then(Tune)),
        dream.StepsAlong("x~~x~~x~x~".Times(6), DreamTune),
        .. WakingSteps,
    ];

    private const string RollingPattern = "x.~x..~x..~x~x.x";
    /// <summary>A step pattern in quarters of a beat. Its second and third step are off the beat, which bends the path.</summary>
    private const string SwervePattern = "x..x..x.~.x.....~.x.....~.x.x.x.";

    private static Harmony Rooms => Harmony.Of("Em:3 C:3 G:3 D:3 Am:3 Em:3 C:3 B7:3 ".Times(2) + "Em:4", "E3");
    private static Harmony Eyes => Harmony.Of("C:2 Em:2 Am:2 D:2 ".Times(4), "E3");
    private static Phrase RoomTune => Tune.Then(InvertedTune).Then(Tune).Then("G4:4");

    private static Phrase[] WakingSteps =>
    [
        clock.StepsAlong("x~x.~x~x..~x~x.x" + "x~x.~x~x.~x~xx", Tune), tired.StepsAlong("x..x..x.x..x..x.".Times(4), TiredTune), "G4:4!",
    ];

    public static Song Write() => Write(Steps, isExtra: false);
    public static Song WriteExtra() => Write(ExtraPathSteps, isExtra: true);

    private static Song Write(Phrase[] phrases, bool isExtra)
    {
        var song = new Song(LowTideScore.Normal.Tempo, Beats + 10, countInBeats: CountInBeats);
        double beat = 0;
        foreach (Phrase steps in phrases)
        {
            song.Play(beat, Marimba, steps.WithDynamics(0.7), beat is 116 or 193 ? 0.6 : 0.8);
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Velocity > 1 ? "X" : "o", 0, 0.6);
            beat += steps.Beats;
        }
        PlaySea(song);
        PlayRoom(song, isExtra);
        PlayHalfAsleep(song);
        PlayNight(song);
        PlayDream(song);
        PlayClock(song);
        PlayNoddingOff(song);
        return song;
    }

    /// <summary>
    /// The harder variant's steps from beat 32 to 84: midspins on the holes in the paper strips, and plain steps between them.
    /// </summary>
    private static Phrase StepsOnStrips()
    {
        double[] plain =
        [
            32, 33, 34, 35, 35.5, 36, 37, 38, 39, 39.5, 40, 41.5, 42, 43, 43.5, 44.5, 45.5, 46.5, 47, 48, 49, 49.5, 50, 51, 51.5, 52,
            52.5, 53.75, 54.75, 55.25, 55.75, 56.75, 57.5, 58, 59, 59.5, 60.5, 61, 62, 62.5, 63.5, 64, 64.5, 66, 66.5, 67, 67.5, 69,
            69.5, 70, 71, 72, 72.5, 73, 74, 75, 75.5, 76, 76.5, 78, 81,
        ];
        string[] low = ["E4", "G4", "B4", "D4"], high = ["B4", "D5", "E5", "G5", "F#5"];
        (double Beat, bool IsHole)[] steps =
            [.. plain.Select(static beat => (beat, false)).Concat(LowTideScore.Holes.Select(static hole => (hole.Beat, true))).Order()];
        var notes = new List<Note>();
        for (int i = 0; i < steps.Length; i++)
        {
            (double beat, bool isHole) = steps[i];
            string key = isHole ? high[i % high.Length] : low[(int)(beat / 3) % low.Length];
            notes.Add(new Note(beat - 32, (i + 1 < steps.Length ? steps[i + 1].Beat : 84) - beat, Note.KeyOf(key), isHole ? 1.2 : 0.8)
            {
                Press = isHole ? Press.Midspin : Press.Tap,
            });
        }
        return new Phrase(notes, 52);
    }

    private static void PlaySea(Song song)
    {
        for (double wave = -4; wave < 32; wave += 8) song.AddRiser(wave + 8, 7, 0.9);
        song.Play(-4, Pad, "G2+D3+B3:4", 0.5);
        song.Play(0, Pad, sea.Strum(), 0.8);
        song.Play(0, MusicBox, Tune.Then(TuneHigher).WithDynamics(), 0.8);
        song.Play(8, Bass, Harmony.Of("C D G Em C/E D").Bass("1---5---"), 0.8);
        song.Beat(16, Drums.SoftKick, "x...x...", 16, 0.7);
        // A descending run for each manta ray of paper that crosses the sky.
        foreach (double ray in (ReadOnlySpan<double>)[16, 20, 24]) song.Play(ray, Harp, "B5:.5 A5:.5 G5:.5 E5:.5 D5:2", 1.1);
        song.Beat(31, Drums.Brush, "oxxX", 0, 0.9, 0.25);
    }

    /// <summary>
    /// In bars of three beats. Horn and electric piano play when the room is hot, flute and music box when it is cold, and bed
    /// springs creak all along.
    /// </summary>
    private static void PlayRoom(Song song, bool isExtra)
    {
        bool isHot = true;
        double[] turns = [34, 44, 56, 62, 68, 74, 80];
        for (int i = 0; i < turns.Length - 1; i++, isHot = !isHot)
        {
            double from = turns[i], beats = turns[i + 1] - from;
            Harmony chords = Harmony.Of(string.Join(' ', Enumerable.Repeat(isHot ? "Em:3 C:3 G:3 D:3" : "Am:3 Em:3 C:3 B7:3", 2)), "E3");
            song.Play(from, Pad, chords.Strum().Part(0, beats), isHot ? 0.9 : 0.7);
            song.Play(from, Bass, chords.Bass("1--15-").Part(0, beats), 1);
            song.Play(from, isHot ? Keys : MusicBox, chords.Strum(isHot ? "x.x" : "x.....").Part(0, beats), isHot ? 0.9 : 0.8);
            song.Play(from, isHot ? Horn : Flute, (isHot ? Tune : InvertedTune).Part(0, beats).WithDynamics(), 0.9);
        }
        for (double bar = 34; bar < 79; bar += 3)
            foreach (double spring in (ReadOnlySpan<double>)[0, 0.75, 1.75, 2.5])
            {
                song.Beat(bar + spring, Drums.Kick, "x", 0, 0.9);
                song.Beat(bar + spring, Drums.Rim, "x", 0, 0.9);
            }
        song.Beat(46, Drums.Clap, "....x.", 34, 0.7);
        if (isExtra)
            foreach ((double hole, _) in LowTideScore.Holes)
            {
                song.Play(hole, MusicBox, "B5+E6:1", 1.3);
                song.Beat(hole, Drums.Clap, "x", 0, 0.6);
            }
        song.AddRiser(84, 5);
    }

    /// <summary>The band plays for two beats, then only drums and steps are heard for two.</summary>
    private static void PlayHalfAsleep(Song song)
    {
        song.Beat(84, Drums.Kick, "x...x..o", 32, 0.95);
        song.Beat(84, Drums.Snare, "....x...", 32, 0.8);
        for (double wave = 84; wave < 116; wave += 4)
        {
            bool isWarm = (wave - 84) % 8 >= 4;
            song.Play(wave, Pad, isWarm ? "C3+G3+E4:2" : "A2+E3+C4:2", 1.1);
            song.Play(wave, Keys, isWarm ? "C4+E4+G4 C4+E4+G4" : "A3+C4+E4 A3+C4+E4", 1);
            song.Play(wave, Bass, isWarm ? "C2:1.5 G1:.5" : "A1:1.5 E1:.5", 1.1);
            song.Play(wave, Horn, Tune.Part((wave - 84) % 16, (wave - 84) % 16 + 2).WithDynamics(), 1.1);
            song.Beat(wave, Drums.Hat, "x.o.", 2, 0.9);
        }
        song.Play(84, Bass, "A1:2 -:2 C2:2 -:2", 0.5);
        song.Beat(114, Drums.Brush, "x.o.", 0, 0.7);
    }

    /// <summary>Very quiet. The music box plays a note for each burst of sparks.</summary>
    private static void PlayNight(Song song)
    {
        song.Play(116, Pad, night.Strum(), 0.9);
        song.Play(116, Bass, night.Bass("1-------5-------"), 0.75);
        song.Beat(116, Drums.SoftKick, "x.......", 32, 0.6);
        double[] sparks = [116.75, 117, 117.25, 117.5, 119.75, 120.25, 123, 123.25, 123.5, 123.75, 124, 132.25, 132.5, 132.75, 133,
            133.25, 133.5, 135.75, 136.25, 136.75, 139, 139.25, 139.5, 139.75, 140];
        string[] climb = ["G5", "B5", "D6", "E6", "G6"];
        for (int i = 0; i < sparks.Length; i++) song.Play(sparks[i], MusicBox, $"{climb[i % climb.Length]}:2", 1.1);
        song.Play(132, Flute, Tune.WithDynamics(), 0.7);
        song.Play(140, Harp, "G4:.5 A4:.5 B4:.5 D5:.5 E5:.5 G5:.5 A5:.5 B5:.5 D6:.5 E6:.5 G6:2", 0.9);
        song.AddRiser(148, 8, 1.3);
    }

    /// <summary>The whole band, in bars of five beats.</summary>
    private static void PlayDream(Song song)
    {
        song.Beat(148, Drums.Crash, "x", 0, 1);
        song.Play(148, Horn, DreamTune.Transpose(-12).WithDynamics(), 1.3);
        song.Play(148, Lead, DreamTune.WithDynamics(), 0.7);
        song.Play(148, Flute, dream.VoiceBelow(DreamTune).WithDynamics(), 0.6);
        song.Play(148, Pad, dream.Strum(), 1.2);
        song.Play(148, Keys, dream.Strum("x..x..x.x."), 1);
        song.Play(148, Bass, dream.Bass("1-.15-8-5-", lowestNote: "A1"), 1.2);
        song.Beat(148, Drums.Kick, "x..x..x...", 30, 1);
        song.Beat(148, Drums.Snare, "....x...x.", 30, 1);
        song.Beat(148, Drums.Hat, "x.o.x.o.x.", 30, 0.9);
        song.Beat(176, Drums.LowTom, "x.x.", 0, 0.8);
    }

    /// <summary>The clock ticks thirteen times in seven beats, against the rhythm of the drum.</summary>
    private static void PlayClock(Song song)
    {
        song.Play(178, Pad, clock.Strum(), 0.9);
        song.Play(178, Bass, clock.Bass("1-5-"), 0.9);
        song.Play(178, Reed, Tune.Part(0, 15).Transpose(-12).WithDynamics(), 0.9);
        song.Beat(178, Drums.SoftKick, "x...x...", 15, 0.9);
        for (int tick = 0; tick < 13; tick++)
        {
            song.Beat(185 + tick * 7 / 12.0, Drums.Rim, "X", 0, 1.3);
            song.Play(185 + tick * 7 / 12.0, MusicBox, tick % 2 == 0 ? "B5:.5" : "F#5:.5", 0.9);
        }
        song.AddRiser(193, 4);
    }

    /// <summary>Four phrases of the tired tune, each slower, softer and one note shorter than the last.</summary>
    private static void PlayNoddingOff(Song song)
    {
        for (int round = 0; round < 4; round++)
        {
            double from = 193 + 8 * round, volume = 1.1 - 0.13 * round;
            song.Play(from, Pad, tired.Strum().Part(8 * (round % 2), 8 * (round % 2) + 8), volume);
            song.Play(from, Horn, new Phrase([.. TiredTune.Part(8 * round, 8 * round + 8).Notes.Take(6 - round)], 8).WithDynamics(), volume);
            song.Play(from, Bass, tired.Bass("1---5---").Part(8 * (round % 2), 8 * (round % 2) + 8), volume);
            song.Beat(from, Drums.SoftKick, "x...x...", 8, volume);
            if (round < 3) song.Beat(from, Drums.Brush, "..x...x.", 8, 0.9 * volume);
        }
        // An alarm beeps, then the waves of the beginning return.
        for (int beep = 0; beep < 3; beep++) song.Play(225 + beep, Lead, "D6:.25 -:.12 D6:.25", 1.1);
        song.AddRiser(232, 4, 1);
        song.Play(228, Pad, "G2+D3+B3+D4:6", 0.9);
        song.Play(228, Bass, "G1:5", 0.7);
        song.Play(228, MusicBox, "D5:1.5 B4:.5 A4 G4:4", 0.9);
        song.Play(232, Harp, Harmony.Of("G:6").Roll(7), 1.1);
        song.Play(232, Keys, Harmony.Of("G:6").Strum(), 1);
        song.Play(232, Bass, "G1:6", 0.8);
    }
}
