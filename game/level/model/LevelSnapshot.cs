namespace Tessaroon;

/// <summary>
/// A snapshot of a level for an undo step. It shares unchanged events and settings with the level and the neighbouring steps, so
/// that a step of a long level takes hardly any time and memory.
/// </summary>
public sealed class LevelSnapshot
{
    private readonly LevelData settingsAndPath;
    private readonly LevelEvent[] events, decorations;
    /// <summary>Stored separately, because adding or removing a tile changes the tile numbers of all events after it.</summary>
    private readonly int[] tilesOfEvents, tilesOfDecorations;

    public LevelSnapshot(LevelData level)
    {
        settingsAndPath = level.CopyWithoutEvents();
        events = level.eventCopies.GetCopies(level.levelEvents);
        decorations = level.decorationCopies.GetCopies(level.decorations);
        tilesOfEvents = TilesOf(level.levelEvents);
        tilesOfDecorations = TilesOf(level.decorations);
    }

    /// <summary>Creates an independent level, which may be changed.</summary>
    public LevelData Restore()
    {
        LevelData level = settingsAndPath.CopyWithoutEvents();
        level.levelEvents.AddRange(events.Zip(tilesOfEvents, static (each, tile) => each.Restore(tile)));
        level.decorations.AddRange(decorations.Zip(tilesOfDecorations, static (each, tile) => each.Restore(tile)));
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
