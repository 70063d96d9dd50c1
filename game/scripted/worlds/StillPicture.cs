namespace Tessaroon;

/// <summary>
/// With few effects the first part's picture stays for a whole level: what later parts would move, colour or fade stands as it is.
/// The large levels of the worlds behind the first one are prepared so.
/// </summary>
internal static class StillPicture
{
    public static void Prepare(LevelData level)
    {
        if (Persistence.visualEffects != VisualEffects.Minimum) return;
        int second = SecondPart(level);
        level.levelEvents.RemoveAll(change => change.eventType == LevelEventType.MoveDecorations && change.floor >= second);
    }

    /// <summary>Each part begins with a sky of its own.</summary>
    private static int SecondPart(LevelData level)
    {
        int second = int.MaxValue;
        foreach (LevelEvent change in level.levelEvents)
            if (change.eventType == LevelEventType.CustomBackground) second = Math.Min(second, change.floor);
        return second;
    }
}
