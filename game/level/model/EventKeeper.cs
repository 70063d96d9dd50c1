namespace Tessaroon;

/// <summary>
/// Remembers a level's list of events for <see cref="LevelMemory"/>. Until the list or one of its events changes, each step of
/// undo gets the same array.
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
