namespace Tessaroon;

/// <summary>
/// Copies a level's list of events for <see cref="LevelMemory"/>. Undo steps share one array until the list or an event changes.
/// </summary>
internal sealed class EventKeeper
{
    private readonly EventRow row = new();
    private LevelEvent[] remembered = [];
    private long changes = -1;

    public LevelEvent[] Remember(List<LevelEvent> events)
    {
        long changesNow = EventChanges.Count;
        if (!row.Take(events) && changes == changesNow) return remembered;
        changes = changesNow;
        return remembered = Array.ConvertAll(row.Events, static each => each.Remember());
    }
}
