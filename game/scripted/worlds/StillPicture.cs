namespace Tessaroon;

/// <summary>
/// The pictures of the worlds' levels where players want few effects. What only moves has a tag and stands still, all else changes with the
/// verse, at once. In levels without that tag the first part's picture stays, in each in its own way.
/// </summary>
public static class StillPicture
{
    /// <summary>The event tag of what only moves. The studio writes it.</summary>
    public const string Moves = "moves";

    /// <summary>For levels that have no picture of their own way to stand still.</summary>
    public static void PrepareTagged(LevelData level) => HaltTagged(level);

    public static void Prepare(LevelData level) => Still(level, static _ => true);

    /// <summary>Where it grows light the road changes with the picture: things come and go all the same, but none of them moves.</summary>
    public static void PrepareMorning(LevelData level) => Still(level, MovesThings);

    /// <summary>The first world's pictures begin nearly empty: lights go on and things come, but nothing moves from the first step on.</summary>
    public static void PrepareFirstWorld(LevelData level) => Still(level, from: 1, MovesThings);

    private static void Still(LevelData level, Func<LevelEvent, bool> isTooMuch) => Still(level, SecondPart(level), isTooMuch);

    private static void Still(LevelData level, int from, Func<LevelEvent, bool> isTooMuch)
    {
        if (Persistence.visualEffects != VisualEffects.Minimum || HaltTagged(level)) return;
        level.levelEvents.RemoveAll(change => change.eventType == LevelEventType.MoveDecorations && change.floor >= from && isTooMuch(change));
    }

    /// <returns>False for a level that tags nothing, and stays as it is.</returns>
    private static bool HaltTagged(LevelData level)
    {
        if (level.levelEvents.RemoveAll(static change =>
            change.eventType is LevelEventType.MoveDecorations or LevelEventType.AddComponent && OnlyMoves(change)) == 0) return false;
        foreach (LevelEvent change in level.levelEvents)
            if (change.eventType == LevelEventType.MoveDecorations) change["duration"] = 0f;
        return true;
    }

    private static bool OnlyMoves(LevelEvent change) => change.GetString("eventTag")?.Split(' ').Contains(Moves) == true;

    private static bool MovesThings(LevelEvent change) => change.disabled.GetValueOrDefault("opacity");

    /// <summary>Each part begins with a sky of its own.</summary>
    private static int SecondPart(LevelData level)
    {
        int second = int.MaxValue;
        foreach (LevelEvent change in level.levelEvents)
            if (change.eventType == LevelEventType.CustomBackground) second = Math.Min(second, change.floor);
        return second;
    }
}
