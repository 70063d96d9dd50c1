namespace Tessaroon.Studio;

/// <summary>The picture of 3-X: four hammers take turns through the night, until the fire burns high and day breaks.</summary>
internal static class FourHammers
{
    private const double LineBeats = 16, BarBeats = 4, ThreesAndFours = 96, AllFour = 112, End = 156;
    private const int Hammers = 4;
    /// <summary>
    /// Patterns for the lines of the song: the beat of the bar on which each of the four hammers strikes, or null if it rests.
    /// </summary>
    private static readonly int?[] one = [null, 0, null, null], two = [null, 0, 2, null], all = [0, 1, 2, 3];
    private static readonly int?[][] shifts = [one, one, two, two, two, one, two, all, all, all];

    public static void Play(Stage stage)
    {
        stage.Hang("3/main");
        foreach ((int line, int?[] shift) in shifts.Index()) Work(stage, shift, line * LineBeats);
        for (double bar = ThreesAndFours; bar <= AllFour; bar += BarBeats) FlashAll(stage, bar);
        Burn(stage);
        GoHome(stage);
    }

    private static void Work(Stage stage, int?[] shift, double begin)
    {
        for (int i = 0; i < Hammers; i++)
        {
            if (shift[i] is not { } turn) continue;
            double first = begin + turn;
            stage.Repeat(first, Math.Min(first + LineBeats, End + turn), BarBeats, () => Smithy.Strike(stage[$"hammer-{i}"], stage[$"sparks-{i}"], first));
        }
    }

    /// <summary>Where rhythms of three and four notes to the bar meet, all anvils spark at the beginning of each bar.</summary>
    private static void FlashAll(Stage stage, double beat)
    {
        foreach (Thing sparks in stage.All("sparks"))
        {
            sparks.Go(beat + 0.01, opacity: 100, picture: "anvil/sparks-0");
            sparks.Go(beat + 0.26, opacity: 0);
        }
    }

    private static void Burn(Stage stage)
    {
        Thing fire = stage["fire"];
        for (double begin = 0; begin < AllFour; begin += LineBeats)
        {
            string mood = fire.At(begin).Picture[..^1];
            fire.Run(begin, begin + LineBeats, 1, mood + "0", mood + "1");
            if (begin > 0 && mood != fire.At(begin - 1).Picture[..^1]) Grow(fire, begin);
        }
        Grow(fire, AllFour);
        SleepyFire.Sing(fire, stage.Steps.Where(static step => step.SongBeat >= AllFour));
        stage["coals"].Run(AllFour, End, 1, "hearth/coals-1", "hearth/coals-0");
    }

    private static void Grow(Thing fire, double beat)
    {
        double size = fire.At(beat).Height;
        fire.Go(beat, size: 0.7 * size);
        fire.Go(beat + 0.02, 2, size: size, ease: "OutBack");
    }

    /// <summary>At the end all hammers stay down, the iron cools from left to right, and the fire goes to sleep.</summary>
    private static void GoHome(Stage stage)
    {
        const double yawnBeat = End + 2, asleepBeat = End + 4;
        foreach ((int i, string shape) in new[] { "bar", "hook", "key", "star" }.Index())
        {
            stage[$"hammer-{i}"].Go(End - 0.1, 0.1, turn: 0, ease: "InQuad", stays: true);
            stage[$"sparks-{i}"].Go(End, opacity: 100, picture: "anvil/sparks-0");
            stage[$"sparks-{i}"].Go(End + 0.3, picture: "anvil/sparks-1");
            stage[$"sparks-{i}"].Go(End + 0.6, opacity: 0);
            stage[$"piece-{i}"].Go(End + 1 + i, picture: $"anvil/{shape}", stays: true);
            stage[$"light-{i}"].Go(End + 1 + i, 1, opacity: 0, stays: true);
        }
        stage["fire"].Go(yawnBeat, size: 1.5, picture: "fire/yawn");
        stage["fire"].Go(asleepBeat, y: -5.52, size: 1.5, picture: "fire/asleep-0", stays: true);
        stage["coals"].Go(asleepBeat, picture: "hearth/coals-dark", stays: true);
        stage["mouth"].Go(yawnBeat, 4, color: "1a0a0c", stays: true);
        stage["glow"].Go(yawnBeat, 4, opacity: 14, stays: true);
    }
}
