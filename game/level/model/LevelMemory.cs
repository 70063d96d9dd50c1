namespace Tessaroon;

/// <summary>
/// A level as it was at one moment: the editor keeps one for each step of undo. It shares with the level, and with the steps
/// beside it, whatever did not change in between, so that a step of a long level costs next to nothing.
/// </summary>
public sealed class LevelMemory
{
    private readonly LevelData settingsAndPath;
    private readonly LevelEvent[] events, decorations;
    /// <summary>Apart from the events, since a tile more or less gives all events behind it another one.</summary>
    private readonly int[] tilesOfEvents, tilesOfDecorations;

    public LevelMemory(LevelData level)
    {
        settingsAndPath = level.CopyWithoutEvents();
        events = level.eventKeeper.Remember(level.levelEvents);
        decorations = level.decorationKeeper.Remember(level.decorations);
        tilesOfEvents = TilesOf(level.levelEvents);
        tilesOfDecorations = TilesOf(level.decorations);
    }

    /// <summary>A level of its own, which may be changed.</summary>
    public LevelData Recall()
    {
        LevelData level = settingsAndPath.CopyWithoutEvents();
        level.levelEvents.AddRange(events.Zip(tilesOfEvents, static (each, tile) => each.Recall(tile)));
        level.decorations.AddRange(decorations.Zip(tilesOfDecorations, static (each, tile) => each.Recall(tile)));
        return level;
    }

    public override string ToString() => string.Concat<LevelEvent>(events);

    private static int[] TilesOf(List<LevelEvent> events)
    {
        var tiles = new int[events.Count];
        for (int i = 0; i < tiles.Length; i++) tiles[i] = events[i].floor;
        return tiles;
    }
}
