namespace Tessaroon;

/// <summary>Finds a level's events of one type without a walk past all others, for what follows each edit.</summary>
internal sealed class EventsByType
{
    private readonly EventRow row = new();
    private ILookup<LevelEventType, LevelEvent>? sorted;

    /// <summary>In the order of the level.</summary>
    public IEnumerable<LevelEvent> Of(LevelEventType type, List<LevelEvent> events)
    {
        if (row.Take(events) || sorted == null) sorted = row.Events.ToLookup(static each => each.eventType);
        return sorted[type];
    }
}
