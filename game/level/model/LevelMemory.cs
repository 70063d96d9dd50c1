namespace Tessaroon;

/// <summary>
/// A level as it was at one moment: the editor keeps one for each step of undo. It shares with the level, and with the steps
/// beside it, whatever did not change in between, so that a step of a long level costs next to nothing.
/// </summary>
public sealed class LevelMemory
{
    private readonly LevelData settingsAndPath;
    private readonly (LevelEvent Event, int Tile)[] events, decorations;

    public LevelMemory(LevelData level)
    {
        settingsAndPath = level.CopyWithoutEvents();
        events = Remember(level.levelEvents);
        decorations = Remember(level.decorations);
    }

    /// <summary>A level of its own, which may be changed.</summary>
    public LevelData Recall()
    {
        LevelData level = settingsAndPath.CopyWithoutEvents();
        level.levelEvents.AddRange(events.Select(static each => each.Event.Recall(each.Tile)));
        level.decorations.AddRange(decorations.Select(static each => each.Event.Recall(each.Tile)));
        return level;
    }

    public override string ToString() => string.Concat(events.Select(static each => each.Event));

    /// <summary>The tile stands beside its event, since a tile more or less gives all events behind it another one.</summary>
    private static (LevelEvent, int)[] Remember(List<LevelEvent> events)
    {
        var remembered = new (LevelEvent, int)[events.Count];
        for (int i = 0; i < remembered.Length; i++) remembered[i] = (events[i].Remember(), events[i].floor);
        return remembered;
    }
}
