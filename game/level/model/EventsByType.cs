namespace Tessaroon;

/// <summary>Groups a level's events by type, so that code that runs after each edit needn't search all of them.</summary>
internal sealed class EventsByType
{
    private readonly EventRow row = new();
    private ILookup<LevelEventType, LevelEvent>? sorted;

    /// <summary>The events of one type, in the order of the level.</summary>
    public IEnumerable<LevelEvent> Of(LevelEventType type, List<LevelEvent> events)
    {
        if (row.Take(events) || sorted == null) sorted = row.Events.ToLookup(static each => each.eventType);
        return sorted[type];
    }
}
