namespace Tessaroon;

/// <summary>
/// Copies a level's list of events for <see cref="LevelSnapshot"/>. Undo steps share one array until the list or an event changes.
/// </summary>
internal sealed class EventCopyCache
{
    private readonly EventListTracker tracker = new();
    private LevelEvent[] copies = [];
    private long lastChangeCount = -1;

    public LevelEvent[] GetCopies(List<LevelEvent> events)
    {
        long changeCount = EventChanges.Count;
        if (!tracker.DetectChange(events) && lastChangeCount == changeCount) return copies;
        lastChangeCount = changeCount;
        return copies = Array.ConvertAll(tracker.Events, static each => each.GetSnapshot());
    }
}
