using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// T5-X: a lullaby played far too fast to sleep by, a music box over drums at 200. It slows until it is one, three voices take it
/// up in major, and at last everybody falls asleep. Beats are those of the level's staging; the dangers in it are notes.
/// </summary>
public static partial class Overseer
{
    private const double CountIn = 4;

    internal static readonly Phrase Lullaby = "A4:1.5 C5:.5 E5 D5 C5:2 B4:2 A4:1.5 C5:.5 E5 G5 E5:4";
    internal static readonly Phrase Answer = "F5:1.5 E5:.5 D5 C5 D5:2 E5:2 C5:1.5 B4:.5 A4 G#4 A4:4";
    private static readonly Phrase whole = Lullaby.Then(Answer);
    /// <summary>In major, for the first time.</summary>
    private static readonly Phrase awake = "A4:1.5 C#5:.5 E5 F#5 E5:2 C#5:2 D5:1.5 E5:.5 F#5 A5 E5:4 "
        + "F#5:1.5 E5:.5 D5 C#5 B4:2 D5:2 C#5:1.5 B4:.5 A4 G#4 A4:4";

    private static readonly Harmony chords = Harmony.Of("Am F C E Dm Am F E", "E3"), quiet = Harmony.Of("Am:8 F:8 Dm:8 E:8", "D3"),
        fever = Harmony.Of("Am:3 F:3 Dm:3 E:3", "E3"),
        hanging = Harmony.Of("Am:8 F:8 Dm:8 E:8 Am:8 F:8 Dm:8 E:8 Am:8 F:8", "D3"), major = Harmony.Of("A F#m D E D A Bm7 E", "E3");

    private const string Running = "x.x.x.~x..~x..x.", Feverish = "x.~x..~x..~x..~x", Doors = "x.x.~x.x", Faster = "x.~x.~x.",
        Thin = "x..x..x.....x..x..x.x..x..x.....x..x..x.x..x..x.....";

    /// <summary>
    /// The beat of every tile: tile 1 lies on beat 0, and each note of these phrases, one after the other, is a tile. Where the
    /// song almost stands still the planets turn faster than its beats.
    /// </summary>
    internal static readonly (Phrase Steps, double Pace)[] Road =
    [
        (chords.Walk("x.x.x.x..x..x.x.x.x.x.x.........", Lullaby), 1), ("A4:3 C5:3 E5:3 D5:3 C5:4", 1),
        (chords.Walk(Running.Times(7) + "x.~xx.", whole.Times(2)), 1),
        .. Fields,
        (quiet.Walk(Thin.Times(3), whole.Times(3)), 1), ("A4", 1),
        (chords.Walk(Running.Times(2) + "x.".Times(9), whole.Times(2)), 1),
        (chords.Walk("x.x.x.~x..x.x.x.xxx." + "x.x.~x..x.x.x.~x..xx".Times(5), whole.Times(2)), 1), ("A4:5", 1),
        (fever.Walk(Feverish.Times(6) + "xx", whole.Times(2)), 1), ("A4", 1),
        (chords.Walk(Running.Times(6) + "x.x.x.xxx.", whole.Times(2)), 1), ("E5", 1), ("A4:69", 1),
        (chords.Walk(Doors.Times(4) + Faster.Times(3) + "x.x.x.xx", whole.Times(2)), 1),
        ("A3:32", 1),
        (quiet.Walk("xxx.".Times(4), Lullaby), 1), (major.Walk("xxxxxxxxxxx." + "xxxxxxxxxxx.", awake), 1),
        (major.Walk("x~x~x.xx~x.~x.xx" + "~x.~x.~xx~x.x~x.".Times(5) + "~x.~x.~x.~x.x.~x".Times(3), awake.Times(3)), 1),
        (quiet.Walk("xx.".Times(17) + "xxxxx", Lullaby.Times(2), 0, 0.125), 4),
        ("A4:8!", 1),
    ];

    /// <summary>Five fields in which one goes as one likes, a step between them.</summary>
    private static (Phrase, double)[] Fields =>
        [("A4", 1), ("E5:12", 1), ("D5", 1), ("C5:11", 1), ("E5", 1), ("D5:11", 1), ("C5", 1), ("B4:11", 1), ("A4", 1), ("E5:17", 1), ("D5 C5", 1)];

    public static Song Write() => Write(OverseerScore.Long, OverseerScore.LongerBeats);
    public static Song WriteShort() => Write(OverseerScore.Short, 0);

    private static Song Write(LevelScore score, double later)
    {
        var song = new Song(score.Tempo, 674 + later, countIn: CountIn);
        PlaySteps(song, later);
        DrawCurtain(song);
        Chase(song);
        Watch(song);
        Hang(song);
        StrikeBack(song);
        BurnUp(song);
        Race(song);
        CloseDoors(song);
        if (later > 0) Tell(song);
        WakeUp(song, later);
        FallAsleep(song, later);
        return song;
    }

    /// <summary>What the player steps on; the short version waits less at the climax.</summary>
    private static void PlaySteps(Song song, double later)
    {
        double beat = 0;
        foreach ((Phrase steps, _) in Road)
        {
            bool isWait = steps.Notes.Count == 1 && steps.Beats > 10;
            if (!isWait)
            {
                song.Play(beat, beat > 560 ? Box : Marimba, steps.Sung(0.7), 0.85);
                foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Force > 1 ? "X" : "o", 0, 0.6);
            }
            beat += isWait && steps.Beats == 32 ? 24 + later : steps.Beats;
        }
    }

    /// <summary>Everybody plays.</summary>
    internal static void Full(Song song, double from, double beats, Harmony harmony, Phrase tune, double level)
    {
        for (double round = 0; round < beats; round += harmony.Beats)
        {
            double rest = Math.Min(harmony.Beats, beats - round);
            song.Play(from + round, Horn, tune.Part(0, rest).Up(-12).Sung(), 1.25 * level);
            song.Play(from + round, Pad, harmony.Strum().Part(0, rest), 1.05 * level);
            song.Play(from + round, Keys, harmony.Strum("..x...x.").Part(0, rest), level);
            song.Play(from + round, Bass, harmony.Bass("1-.15-8.", lowest: "A1").Part(0, rest), 1.15 * level);
        }
        song.Beat(from, Drums.Crash, "x", 0, 0.8 * level);
        song.Beat(from, Drums.Kick, "x...x..o", beats, level);
        song.Beat(from, Drums.Snare, "..x...x.", beats, 0.95 * level);
        song.Beat(from, Drums.Hat, "x.o.", beats, 0.9 * level);
    }
}
