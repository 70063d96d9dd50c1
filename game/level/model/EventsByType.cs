namespace Tessaroon;

/// <summary>Groups a level's events by type, so that code that runs after each edit needn't search all of them.</summary>
internal sealed class EventsByType
{
    private readonly EventListTracker tracker = new();
    private ILookup<LevelEventType, LevelEvent>? grouped;

    /// <summary>The events of one type, in the order of the level.</summary>
    public IEnumerable<LevelEvent> Get(LevelEventType type, List<LevelEvent> events)
    {
        if (tracker.DetectChange(events) || grouped == null) grouped = tracker.Events.ToLookup(static each => each.eventType);
        return grouped[type];
    }
}
