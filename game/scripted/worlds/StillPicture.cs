namespace Tessaroon;

/// <summary>
/// Keeps the pictures of the worlds' levels still for players with reduced effects. Events that only animate something have a tag
/// and are removed; other changes of decorations happen at once. In levels without this tag, the picture of the first part stays,
/// with the exceptions below.
/// </summary>
public static class StillPicture
{
    /// <summary>Tag of events that only animate something. The studio writes it.</summary>
    public const string AnimationTag = "moves";

    /// <summary>For levels without a method of their own. Only has an effect if the level uses the tag.</summary>
    public static void PrepareTagged(LevelData level) => RemoveTaggedMotion(level);

    public static void Prepare(LevelData level) => RemoveMotionIfReduced(level, static _ => true);

    /// <summary>
    /// For 12-X, where the path changes with the picture. Without the tag, things in later parts still appear and disappear.
    /// </summary>
    public static void PrepareMorning(LevelData level) => RemoveMotionIfReduced(level, KeepsOpacity);

    /// <summary>
    /// For the first world, whose pictures begin nearly empty. Without the tag, things appear, but don't move after the start.
    /// </summary>
    public static void PrepareFirstWorld(LevelData level) => RemoveMotionIfReduced(level, from: 1, KeepsOpacity);

    private static void RemoveMotionIfReduced(LevelData level, Func<LevelEvent, bool> shouldRemove) =>
        RemoveMotionIfReduced(level, FindSecondPart(level), shouldRemove);

    private static void RemoveMotionIfReduced(LevelData level, int from, Func<LevelEvent, bool> shouldRemove)
    {
        if (Persistence.visualEffects != VisualEffects.Minimum || RemoveTaggedMotion(level)) return;
        level.levelEvents.RemoveAll(change => change.eventType == LevelEventType.MoveDecorations && change.floor >= from && shouldRemove(change));
    }

    /// <returns>False if the level doesn't use the tag; it then stays unchanged.</returns>
    private static bool RemoveTaggedMotion(LevelData level)
    {
        if (level.levelEvents.RemoveAll(static change =>
            change.eventType is LevelEventType.MoveDecorations or LevelEventType.AddComponent && HasAnimationTag(change)) == 0) return false;
        foreach (LevelEvent change in level.levelEvents)
            if (change.eventType == LevelEventType.MoveDecorations) change["duration"] = 0f;
        return true;
    }

    private static bool HasAnimationTag(LevelEvent change) => change.GetString("eventTag")?.Split(' ').Contains(AnimationTag) == true;

    private static bool KeepsOpacity(LevelEvent change) => change.disabled.GetValueOrDefault("opacity");

    /// <summary>The first tile of the second part. Each part begins with a new sky.</summary>
    private static int FindSecondPart(LevelData level)
    {
        int second = int.MaxValue;
        foreach (LevelEvent change in level.levelEvents)
            if (change.eventType == LevelEventType.CustomBackground) second = Math.Min(second, change.floor);
        return second;
    }
}
