namespace Tessaroon.Studio;

/// <summary>The picture of 3-X: four hammers take turns through the night, until the fire burns high and day breaks.</summary>
internal static class FourHammers
{
    private const double LineBeats = 16, BarBeats = 4, ThreesAndFoursBeat = 96, AllFourBeat = 112, EndBeat = 156;
    private const int HammerCount = 4;
    /// <summary>
    /// Patterns for the lines of the song: the beat of the bar on which each of the four hammers strikes, or null if it rests.
    /// </summary>
    private static readonly int?[] one = [null, 0, null, null], two = [null, 0, 2, null], all = [0, 1, 2, 3];
    private static readonly int?[][] strikeBeatsPerLine = [one, one, two, two, two, one, two, all, all, all];

    public static void Play(Stage stage)
    {
        stage.Add("3/main");
        foreach ((int line, int?[] strikeBeats) in strikeBeatsPerLine.Index()) StrikeHammers(stage, strikeBeats, line * LineBeats);
        for (double bar = ThreesAndFoursBeat; bar <= AllFourBeat; bar += BarBeats) FlashAll(stage, bar);
        AnimateFire(stage);
        GoHome(stage);
    }

    private static void StrikeHammers(Stage stage, int?[] strikeBeats, double begin)
    {
        for (int i = 0; i < HammerCount; i++)
        {
            if (strikeBeats[i] is not { } strikeBeat) continue;
            double first = begin + strikeBeat;
            stage.Repeat(first, Math.Min(first + LineBeats, EndBeat + strikeBeat), BarBeats,
                () => Smithy.Strike(stage[$"hammer-{i}"], stage[$"sparks-{i}"], first));
        }
    }

    /// <summary>Where rhythms of three and four notes to the bar meet, all anvils spark at the beginning of each bar.</summary>
    private static void FlashAll(Stage stage, double beat)
    {
        foreach (Actor sparks in stage.All("sparks"))
        {
            sparks.Go(beat + 0.01, opacity: 100, picture: "anvil/sparks-0");
            sparks.Go(beat + 0.26, opacity: 0);
        }
    }

    private static void AnimateFire(Stage stage)
    {
        Actor fire = stage["fire"];
        for (double begin = 0; begin < AllFourBeat; begin += LineBeats)
        {
            string mood = fire.At(begin).Picture[..^1];
            fire.PlayFrames(begin, begin + LineBeats, 1, mood + "0", mood + "1");
            if (begin > 0 && mood != fire.At(begin - 1).Picture[..^1]) GrowFire(fire, begin);
        }
        GrowFire(fire, AllFourBeat);
        SleepyFire.Sing(fire, stage.Steps.Where(static step => step.SongBeat >= AllFourBeat));
        stage["coals"].PlayFrames(AllFourBeat, EndBeat, 1, "hearth/coals-1", "hearth/coals-0");
    }

    private static void GrowFire(Actor fire, double beat)
    {
        double size = fire.At(beat).Height;
        fire.Go(beat, size: 0.7 * size);
        fire.Go(beat + 0.02, 2, size: size, ease: "OutBack");
    }

    /// <summary>At the end all hammers stay down, the iron cools from left to right, and the fire goes to sleep.</summary>
    private static void GoHome(Stage stage)
    {
        const double yawnBeat = EndBeat + 2, asleepBeat = EndBeat + 4;
        foreach ((int i, string shape) in new[] { "bar", "hook", "key", "star" }.Index())
        {
            stage[$"hammer-{i}"].Go(EndBeat - 0.1, 0.1, turn: 0, ease: "InQuad", isEssential: true);
            stage[$"sparks-{i}"].Go(EndBeat, opacity: 100, picture: "anvil/sparks-0");
            stage[$"sparks-{i}"].Go(EndBeat + 0.3, picture: "anvil/sparks-1");
            stage[$"sparks-{i}"].Go(EndBeat + 0.6, opacity: 0);
            stage[$"piece-{i}"].Go(EndBeat + 1 + i, picture: $"anvil/{shape}", isEssential: true);
            stage[$"light-{i}"].Go(EndBeat + 1 + i, 1, opacity: 0, isEssential: true);
        }
        stage["fire"].Go(yawnBeat, size: 1.5, picture: "fire/yawn");
        stage["fire"].Go(asleepBeat, y: -5.52, size: 1.5, picture: "fire/asleep-0", isEssential: true);
        stage["coals"].Go(asleepBeat, picture: "hearth/coals-dark", isEssential: true);
        stage["mouth"].Go(yawnBeat, 4, color: "1a0a0c", isEssential: true);
        stage["glow"].Go(yawnBeat, 4, opacity: 14, isEssential: true);
    }
}
