using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T5-X: a lullaby played far too fast to sleep, on a music box over drums at 200 beats per minute. It slows down until it is a
/// real lullaby, returns in major, and finally everybody falls asleep. The level's dangers have notes of their own. Beat 0 is the
/// first tile, as in the level's script.
/// </summary>
public static class Overseer
{
    private const double CountInBeats = 4;

    internal static readonly Phrase Lullaby = "A4:1.5 C5:.5 E5 D5 C5:2 B4:2 A4:1.5 C5:.5 E5 G5 E5:4";
    internal static readonly Phrase Answer = "F5:1.5 E5:.5 D5 C5 D5:2 E5:2 C5:1.5 B4:.5 A4 G#4 A4:4";
    private static readonly Phrase fullTune = Lullaby.Then(Answer);
    /// <summary>The lullaby in major.</summary>
    private static readonly Phrase majorTune = "A4:1.5 C#5:.5 E5 F#5 E5:2 C#5:2 D5:1.5 E5:.5 F#5 A5 E5:4 "
        + "F#5:1.5 E5:.5 D5 C#5 B4:2 D5:2 C#5:1.5 B4:.5 A4 G#4 A4:4";

    private static readonly Harmony chords = Harmony.Of("Am F C E Dm Am F E", "E3"), quiet = Harmony.Of("Am:8 F:8 Dm:8 E:8", "D3"),
        fever = Harmony.Of("Am:3 F:3 Dm:3 E:3", "E3"),
        hanging = Harmony.Of("Am:8 F:8 Dm:8 E:8 Am:8 F:8 Dm:8 E:8 Am:8 F:8", "D3"), major = Harmony.Of("A F#m D E D A Bm7 E", "E3");

    private const string Running = "x.x.x.~x..~x..x.", Feverish = "x.~x..~x..~x..~x", Doors = "x.x.~x.x", Faster = "x.~x.~x.",
        Thin = "x..x..x.....x..x..x.x..x..x.....x..x..x.x..x..x.....";

    /// <summary>
    /// The phrases that the path follows, a step for each note, and the planets' speed. Tile 1 is on beat 0. Where the song
    /// almost stands still, the planets are faster than its beats.
    /// </summary>
    internal static readonly (Phrase Steps, double Pace)[] PathPhrases =
    [
        (chords.StepsAlong("x.x.x.x..x..x.x.x.x.x.x.........", Lullaby), 1), ("A4:3 C5:3 E5:3 D5:3 C5:4", 1),
        (chords.StepsAlong(Running.Times(7) + "x.~xx.", fullTune.Times(2)), 1),
        .. Fields,
        (quiet.StepsAlong(Thin.Times(3), fullTune.Times(3)), 1), ("A4", 1),
        (chords.StepsAlong(Running.Times(2) + "x.".Times(9), fullTune.Times(2)), 1),
        (chords.StepsAlong("x.x.x.~x..x.x.x.xxx." + "x.x.~x..x.x.x.~x..xx".Times(5), fullTune.Times(2)), 1), ("A4:5", 1),
        (fever.StepsAlong(Feverish.Times(6) + "xx", fullTune.Times(2)), 1), ("A4", 1),
        (chords.StepsAlong(Running.Times(6) + "x.x.x.xxx.", fullTune.Times(2)), 1), ("E5", 1), ("A4:69", 1),
        (chords.StepsAlong(Doors.Times(4) + Faster.Times(3) + "x.x.x.xx", fullTune.Times(2)), 1),
        ("A3:32", 1),
        (quiet.StepsAlong("xxx.".Times(4), Lullaby), 1), (major.StepsAlong("xxxxxxxxxxx." + "xxxxxxxxxxx.", majorTune), 1),
        (major.StepsAlong("x~x~x.xx~x.~x.xx" + "~x.~x.~xx~x.x~x.".Times(5) + "~x.~x.~x.~x.x.~x".Times(3), majorTune.Times(3)), 1),
        (quiet.StepsAlong("xx.".Times(17) + "xxxxx", Lullaby.Times(2), 0, 0.125), 4),
        ("A4:8!", 1),
    ];

    /// <summary>Five fields for the planets to roam, with one step between them.</summary>
    private static (Phrase, double)[] Fields =>
        [("A4", 1), ("E5:12", 1), ("D5", 1), ("C5:11", 1), ("E5", 1), ("D5:11", 1), ("C5", 1), ("B4:11", 1), ("A4", 1), ("E5:17", 1), ("D5 C5", 1)];

    public static Song Write() => Write(OverseerScore.Long, OverseerScore.ClimaxExtensionBeats);
    public static Song WriteShort() => Write(OverseerScore.Short, 0);

    private static Song Write(LevelScore score, double extraClimaxBeats)
    {
        var song = new Song(score.Tempo, 674 + extraClimaxBeats, countInBeats: CountInBeats);
        PlayPathPhrases(song, extraClimaxBeats);
        PlayCurtain(song);
        PlayChase(song);
        PlayFields(song);
        PlayBeams(song);
        PlayCounterattack(song);
        PlayHeat(song);
        PlayRace(song);
        PlayClosingDoors(song);
        if (extraClimaxBeats > 0) PlayInterruptedLullaby(song);
        PlayAwakening(song, extraClimaxBeats);
        PlayFallingAsleep(song, extraClimaxBeats);
        return song;
    }

    /// <summary>
    /// Plays the steps, except where the planets wait or roam a field. The wait at the climax is shorter in the short version.
    /// </summary>
    private static void PlayPathPhrases(Song song, double extraClimaxBeats)
    {
        double beat = 0;
        foreach ((Phrase steps, _) in PathPhrases)
        {
            bool isWait = steps.Notes.Count == 1 && steps.Beats > 10;
            if (!isWait)
            {
                song.Play(beat, beat > 560 ? MusicBox : Marimba, steps.WithDynamics(0.7), 0.85);
                foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Velocity > 1 ? "X" : "o", 0, 0.6);
            }
            beat += isWait && steps.Beats == 32 ? 24 + extraClimaxBeats : steps.Beats;
        }
    }

    internal static void PlayFullBand(Song song, double from, double beats, Harmony harmony, Phrase tune, double volume)
    {
        for (double round = 0; round < beats; round += harmony.Beats)
        {
            double rest = Math.Min(harmony.Beats, beats - round);
            song.Play(from + round, Horn, tune.Part(0, rest).Transpose(-12).WithDynamics(), 1.25 * volume);
            song.Play(from + round, Pad, harmony.Strum().Part(0, rest), 1.05 * volume);
            song.Play(from + round, Keys, harmony.Strum("..x...x.").Part(0, rest), volume);
            song.Play(from + round, Bass, harmony.Bass("1-.15-8.", lowestNote: "A1").Part(0, rest), 1.15 * volume);
        }
        song.Beat(from, Drums.Crash, "x", 0, 0.8 * volume);
        song.Beat(from, Drums.Kick, "x...x..o", beats, volume);
        song.Beat(from, Drums.Snare, "..x...x.", beats, 0.95 * volume);
        song.Beat(from, Drums.Hat, "x.o.", beats, 0.9 * volume);
    }

    /// <summary>The music box, almost alone, and a harp note for each closed eye that appears. Then a drum roll.</summary>
    private static void PlayCurtain(Song song)
    {
        song.Play(-4, Pad, "A2+E3+A3:4", 0.5);
        song.Play(0, MusicBox, Lullaby.WithDynamics(), 1);
        song.Play(0, Pad, quiet.Strum().Part(0, 32), 0.7);
        (double, string)[] eyes =
            [(16, "A3:3"), (20, "C4:2"), (22, "E4:2"), (24, "A4:1"), (25, "C5:1"), (26, "D5:1"), (27, "E5:3")];
        foreach ((double eye, string key) in eyes) song.Play(eye, Harp, key, 1.3);
        song.Beat(8, Drums.SoftKick, "x.......", 20, 0.8);
        song.Beat(28, Drums.Snare, "oooooxxX", 0, 0.8);
        song.AddRiser(32, 4);
    }

    /// <summary>In bars of seven beats. Bass, claps and kick drum divide them unevenly: 1.5, 2, 1.5 and 2 beats.</summary>
    private static void PlayChase(Song song)
    {
        PlayFullBand(song, 32, 7, chords, Lullaby.Part(0, 7), 0.9);
        for (double bar = 39; bar < 88; bar += 7)
        {
            int chord = (int)((bar - 39) / 7);
            string root = new[] { "A1", "F1", "C2", "E1", "D2", "A1", "E1" }[chord % 7];
            foreach (double beat in (ReadOnlySpan<double>)[0, 1.5, 3.5, 5])
            {
                song.Play(bar + beat, Bass, $"{root}:1", 1.2);
                song.Beat(bar + beat, Drums.Clap, "x", 0, 0.9);
                song.Beat(bar + beat, Drums.Kick, "x", 0, 1);
            }
            song.Play(bar, Horn, fullTune.Part(7 * (chord % 4), 7 * (chord % 4) + 7).WithDynamics(), 1.2);
            song.Play(bar, Pad, Harmony.Of(new[] { "Am:7", "F:7", "C:7", "E:7", "Dm:7", "Am:7", "E:7" }[chord % 7], "E3").Strum(), 1);
            song.Beat(bar, Drums.Hat, "x.o.x.o.x.o.x.", 7, 0.9);
        }
        // The view turns in five jerks, each with a higher note.
        for (int click = 0; click < 5; click++) song.Play(75 + 1.5 * click, Lead, $"{new[] { "A4", "B4", "C5", "D5", "E5" }[click]}:.5", 1);
        song.AddRiser(92, 3);
    }

    /// <summary>While the planets roam the fields, toms accompany the warnings of deadly tiles.</summary>
    private static void PlayFields(Song song)
    {
        for (double field = 92; field < 152; field += 12)
        {
            song.Play(field, Pad, Harmony.Of("Am:4 F:4 E:4", "E3").Strum(), 1);
            song.Play(field, Bass, Harmony.Of("Am:4 F:4 E:4", "E3").Bass("1-5-1-8-"), 1);
            song.Play(field, Reed, Lullaby.Part(0, 12).Transpose(-12).WithDynamics(), 1);
            song.Beat(field, Drums.Kick, "x...x...", 12, 0.9);
            song.Beat(field, Drums.Rim, "..x...x.", 12, 0.9);
            song.Beat(field + 3, Drums.LowTom, "x", 0, 1);
            song.Beat(field + 9, Drums.HighTom, "xx.x", 0, 1);
        }
        song.Beat(152, Drums.Snare, "o.o.oxoxxxxX", 0, 0.8);
        song.AddRiser(160, 6);
    }

    /// <summary>
    /// High and thin, at first without drums. Bass and kick drum return for a while each time a lamp starts its beam.
    /// </summary>
    private static void PlayBeams(Song song)
    {
        song.Play(160, Pad, hanging.Strum().Part(0, 62), 0.8);
        song.Play(160, Harp, hanging.Arpeggio("1-3-2-4-").Part(0, 78), 0.7);
        song.Play(176, Flute, fullTune.Then(Lullaby).WithDynamics(), 0.8);
        foreach (double shade in (ReadOnlySpan<double>)[201, 217, 233])
        {
            song.Beat(shade, Drums.Rim, "X", 0, 1.3);
            song.Play(shade, Keys, "E5+A5:2", 1);
            song.Play(shade + 4, Bass, "A1:4 F1:4 E1:4", 1.2);
            song.Beat(shade + 4, Drums.Kick, "x...x...", 12, 0.9);
        }
        song.Play(238, Bass, Harmony.Of("Am F Dm E:2", "E3").Bass("1---5---"), 1);
        song.Beat(238, Drums.Hat, "x.o.", 26, 0.8);
        song.Beat(252, Drums.Kick, "x...x...", 12, 0.9);
        song.AddRiser(264, 8, 1.3);
    }

    /// <summary>
    /// The horn leads. The noise of air swells as tiles draw back, and a cymbal sounds when they hit the Overseer. In the short
    /// version of the level they fade instead.
    /// </summary>
    private static void PlayCounterattack(Song song)
    {
        PlayFullBand(song, 264, 60, chords, fullTune, 1.05);
        for (int kick = 0; kick < 7; kick++)
        {
            song.AddRiser(275.5 + 7.5 * kick, 1, 1);
            song.Beat(276.5 + 7.5 * kick, Drums.Crash, "x", 0, 0.9);
        }
        song.Play(324, Pad, "E3+G#3+B3:5", 1);
        song.Beat(325, Drums.Snare, "o.oxoxxX", 0, 0.9);
        song.AddRiser(329, 5, 1.2);
    }

    /// <summary>
    /// Cold and hot parts alternate, until the whole band plays. The hot ones have more drums, and chords on the lead
    /// synthesizer.
    /// </summary>
    private static void PlayHeat(Song song)
    {
        double[] turns = [329, 341, 353, 365, 377];
        for (int i = 0; i < 4; i++)
        {
            double from = turns[i];
            bool isHot = i % 2 == 1;
            song.Play(from, Horn, fullTune.Part(12 * (i % 2), 12 * (i % 2) + 12).WithDynamics(), 1.2);
            song.Play(from, Pad, fever.Strum().Part(0, 12), isHot ? 1.2 : 0.9);
            song.Play(from, Bass, fever.Bass(isHot ? "1-81-8" : "1--5--").Part(0, 12), 1.2);
            song.Beat(from, Drums.Kick, isHot ? "x.x..o" : "x.....", 12, 1);
            song.Beat(from, Drums.Snare, isHot ? "..x..x" : "...x..", 12, 0.9);
            if (!isHot) continue;
            song.Play(from, Lead, fever.Strum("x.xx.x").Part(0, 12), 0.7);
            song.Beat(from, Drums.Hat, "xoxo", 12, 0.9);
        }
        song.Beat(377, Drums.Crash, "x", 0, 1);
        PlayFullBand(song, 378, 54, chords, fullTune, 1);
        song.AddRiser(433, 4);
    }

    /// <summary>
    /// A ticking clock and fast arpeggios. More and more instruments join while the beam sweeps across the field.
    /// </summary>
    private static void PlayRace(Song song)
    {
        Harmony run = Harmony.Of("Am F Dm E Am F Dm E Am F Dm E Am F Dm E E:5", "E3");
        song.Beat(433, Drums.Rim, "x.x.", 69, 1);
        song.Play(433, Harp, run.Arpeggio("12343234"), 1);
        song.Play(433, Pad, run.Strum(), 0.9);
        song.Play(438, Bass, run.Bass("1-1-1-8-").Part(0, 60), 1.1);
        song.Play(449, Horn, fullTune.Then(fullTune).Part(0, 52).WithDynamics(), 1.1);
        song.Beat(438, Drums.Kick, "x...x...", 62, 1);
        song.Beat(465, Drums.Snare, "..x...x.", 35, 0.9);
        song.Beat(465, Drums.Shaker, "x,o,", 35, 0.9, 0.25);
        song.AddRiser(502, 8, 1.2);
    }

    /// <summary>Six rising notes of the music box, each played twice: when a beam is announced, and when it starts.</summary>
    private static void PlayClosingDoors(Song song)
    {
        PlayFullBand(song, 502, 28, chords, fullTune, 1.05);
        string[] bells = ["A4", "B4", "C5", "D5", "E5", "G5"];
        for (int i = 0; i < 6; i++)
        {
            song.Play(502 + 4 * i, MusicBox, $"{bells[i]}:2", 1.2);
            song.Play(506 + 4 * i, MusicBox, $"{bells[i]}+{bells[i][0]}6:2", 1.4);
        }
        song.AddRiser(534, 4, 1.5);
        song.Beat(534, Drums.Crash, "x", 0, 1.2);
        song.Beat(534, Drums.Kick, "x", 0, 1.2);
        song.Play(536, Pad, "A2+E3+C4:8 F2+C3+A3:8 D2+A2+F3:6", 0.8);
        song.Play(540, MusicBox, "A4:3 C5:1 E5:2 D5:2 C5:4 B4:4", 0.8);
    }

    /// <summary>The lullaby as if played with one finger, and interrupted.</summary>
    private static void PlayInterruptedLullaby(Song song)
    {
        song.Play(558, Pad, "A2+E3+C4:4 F2+C3+A3:4 D3+A3+F4:4 E3+B3+G#4:4", 0.9);
        song.Play(558, MusicBox, "A5:.75 C6:.25 E6:.5 D6:.5", 0.9);
        song.Play(560, Horn, "E5:.25 E5:.25 A5:.5", 1.1);
        song.Play(562, Reed, "A4:.75 C5:.25 E5:.5 D5:.5 C5 B4", 0.9);
    }

    /// <summary>The tune returns in major, with three planets, and then with the whole band.</summary>
    private static void PlayAwakening(Song song, double extraClimaxBeats)
    {
        double slow = extraClimaxBeats + 558, three = extraClimaxBeats + 566, awakeAt = extraClimaxBeats + 578;
        song.Play(slow, Pad, quiet.Strum().Part(0, 8), 0.8);
        song.Play(slow, Bass, "A1:4 F1:4", 0.8);
        song.Play(slow, MusicBox, "A5:1.5 C6:.5 E6 D6 C6:2 B5:2", 0.9);
        song.Play(three, Pad, major.Strum().Part(0, 12), 1);
        song.Play(three, Bass, major.Bass("1-5-").Part(0, 12), 1);
        song.Play(three, Flute, majorTune.Part(0, 12).WithDynamics(), 0.9);
        song.Play(three, Horn, majorTune.Part(0, 12).Transpose(-12).WithDynamics(), 1);
        song.Beat(three, Drums.SoftKick, "x...x...", 12, 0.9);
        song.AddRiser(awakeAt, 3, 1.2);
        PlayFullBand(song, awakeAt, 72, major, majorTune, 1.1);
        for (double round = awakeAt; round < awakeAt + 64; round += 32) song.Play(round, Lead, majorTune.WithDynamics(), 0.7);
        song.Beat(awakeAt, Drums.Shaker, "o,x,", 72, 0.9, 0.25);
    }

    /// <summary>
    /// One long note per beat, each softer than the last, with the Overseer's yawns in between. Then the last chord of the
    /// lullaby.
    /// </summary>
    private static void PlayFallingAsleep(Song song, double extraClimaxBeats)
    {
        double from = extraClimaxBeats + 650;
        string[] low = ["A2+E3+C#4", "F#2+C#3+A3", "D3+A3+F#4", "E3+B3+G#4", "A2+E3+C#4", "D3+A3+F#4", "E3+B3+G#4"];
        string[] sung = ["A4", "C#5", "E5", "F#5", "E5", "D5", "B4"];
        for (int i = 0; i < 7; i++)
        {
            double volume = 1.1 - 0.1 * i;
            song.Play(from + i, Pad, $"{low[i]}:1", volume);
            song.Play(from + i, Bass, $"{low[i].Split('+')[0].Replace('2', '1').Replace('3', '1')}:1", volume);
            song.Play(from + i, Horn, $"{sung[i]}:.9", volume);
            song.Beat(from + i, Drums.SoftKick, "x", 0, volume);
            song.Play(from + i + 0.5, Flute, "A5:.12 E5:.3", 0.5 * volume);
        }
        song.Beat(from + 7, Drums.Crash, "x", 0, 0.8);
        PlayLastChord(song, from + 7, "A", 8, 0.9);
        song.Play(from + 8.5, MusicBox, "E6:1 C#6:1 A5:5", 0.9);
        song.Play(from + 10.5, Keys, Harmony.Of("A:10").Strum(), 1.2);
    }
}
