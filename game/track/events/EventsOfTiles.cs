namespace Tessaroon;

/// <summary>The events of a level, sorted by the tiles on which they sit.</summary>
internal static class EventsOfTiles
{
    /// <summary>One list for each tile that has events, in the order of the level; null for the others.</summary>
    public static List<LevelEvent>?[] Sort(int tiles, IReadOnlyList<LevelEvent> events, bool activeOnly)
    {
        var byTile = new List<LevelEvent>?[tiles];
        foreach (LevelEvent levelEvent in events)
        {
            if (activeOnly && !levelEvent.active || (uint)levelEvent.floor >= (uint)tiles) continue;
            (byTile[levelEvent.floor] ??= []).Add(levelEvent);
        }
        return byTile;
    }
}
