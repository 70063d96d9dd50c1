namespace Tessaroon;

/// <summary>The events of a level, grouped by tile. Remembers them to tell which tiles an edit affects.</summary>
internal sealed class EventsByTile(List<LevelEvent>?[]? grouped = null)
{
    /// <summary>
    /// An event as it was at the last update. <c>Data</c> and <c>Disabled</c> are copies that share the event's values until it
    /// changes.
    /// </summary>
    private readonly record struct EventSnapshot(
        LevelEvent Event, LevelEventType Type, int Floor, bool IsActive, PropertyMap<object?> Data, PropertyMap<bool> Disabled)
    {
        public static EventSnapshot Of(LevelEvent e) => new(e, e.eventType, e.floor, e.active, e.data.Copy(), e.disabled.Copy());

        /// <param name="areValuesUnchanged">
        /// Whether no event's values have changed since the last update. The values of an event that is still the same object
        /// then needn't be compared.
        /// </param>
        public bool Matches(LevelEvent e, bool areValuesUnchanged) =>
            e.floor == Floor && e.active == IsActive
                && (areValuesUnchanged && e == Event
                    || e.eventType == Type && e.data.SharesStorageWith(Data) && e.disabled.SharesStorageWith(Disabled));
    }

    private readonly List<EventSnapshot> snapshots = [];
    private long lastChangeCount = -1;
    private List<LevelEvent>?[] byTile = grouped ?? [];
    /// <summary>
    /// Number of tiles that the events were grouped for; -1 if they must be grouped again, for example because some are beyond
    /// the last tile.
    /// </summary>
    private int groupedTileCount = -1;

    /// <summary>
    /// Whether the last update had to group the events again. If not, only their tile numbers can have changed.
    /// </summary>
    public bool WasRegrouped { get; private set; }

    /// <summary>Whether an event places its tile relative to another one, which may be anywhere on the path.</summary>
    public bool HasTileReferences { get; private set; }
    public bool HasFreeRoamFields { get; private set; }
    public int MaxPlanetCount { get; private set; } = 2;

    /// <summary>The tile's events in the order of the level; null if it has none.</summary>
    public List<LevelEvent>? this[int tile] => byTile[tile] is { Count: > 0 } events ? events : null;

    public static EventsByTile GroupByTile(int tileCount, IReadOnlyList<LevelEvent> events, bool activeOnly)
    {
        var result = new EventsByTile();
        result.Group(tileCount, events, activeOnly);
        return result;
    }

    public static int PlanetCountOrTwo(LevelEvent levelEvent) =>
        levelEvent.eventType == LevelEventType.MultiPlanet ? CoreEvents.PlanetCountOf(levelEvent) : 2;

    /// <summary>Adjusts tile numbers after tiles were inserted or removed.</summary>
    public void RenumberTiles(PathEdit edit)
    {
        snapshots.RemoveAll(each => edit.Removes(each.Floor));
        for (int i = 0; i < snapshots.Count; i++) snapshots[i] = snapshots[i] with { Floor = edit.NewIndexOf(snapshots[i].Floor) };
        RenumberGroups(edit);
    }

    /// <summary>Groups the events again if necessary, and returns the range of tiles whose events have changed.</summary>
    public TileInterval Update(int tileCount, IReadOnlyList<LevelEvent> events)
    {
        int maxSame = Math.Min(snapshots.Count, events.Count), sameAtStart = 0, sameAtEnd = 0;
        WasRegrouped = false;
        long changeCount = EventChanges.Count;
        bool areValuesUnchanged = lastChangeCount == changeCount;
        lastChangeCount = changeCount;
        for (; sameAtStart < maxSame && snapshots[sameAtStart].Matches(events[sameAtStart], areValuesUnchanged); sameAtStart++)
        {
            if (snapshots[sameAtStart].Event == events[sameAtStart]) continue;
            // After an undo, another object may have the same values.
            snapshots[sameAtStart] = snapshots[sameAtStart] with { Event = events[sameAtStart] };
            groupedTileCount = -1;
        }
        if (sameAtStart == snapshots.Count && sameAtStart == events.Count && groupedTileCount == tileCount) return TileInterval.None;
        Group(tileCount, events, activeOnly: true);
        while (sameAtEnd < maxSame - sameAtStart && snapshots[^(sameAtEnd + 1)].Matches(events[events.Count - sameAtEnd - 1], areValuesUnchanged))
            sameAtEnd++;
        TileInterval changed = TileInterval.None;
        int oldEnd = snapshots.Count - sameAtEnd, newEnd = events.Count - sameAtEnd;
        for (int i = sameAtStart; i < oldEnd; i++) changed.Include(snapshots[i].Floor);
        snapshots.RemoveRange(sameAtStart, oldEnd - sameAtStart);
        for (int i = sameAtStart; i < newEnd; i++) changed.Include(events[i].floor);
        snapshots.InsertRange(sameAtStart, Enumerable.Range(sameAtStart, newEnd - sameAtStart).Select(i => EventSnapshot.Of(events[i])));
        return changed;
    }

    /// <summary>
    /// Moves the groups with their tiles. If the array has too little room, or tiles were removed, the next update groups the
    /// events again.
    /// </summary>
    private void RenumberGroups(PathEdit edit)
    {
        int tileCount = groupedTileCount;
        groupedTileCount = -1;
        if (edit.Count < 0 || tileCount < 0 || tileCount + edit.Count > byTile.Length) return;
        Array.Copy(byTile, edit.First, byTile, edit.First + edit.Count, tileCount - edit.First);
        Array.Clear(byTile, edit.First, edit.Count);
        groupedTileCount = tileCount + edit.Count;
    }

    private void Group(int tileCount, IReadOnlyList<LevelEvent> events, bool activeOnly)
    {
        foreach (List<LevelEvent>? group in byTile) group?.Clear();
        // Leave room for tiles that are added in the editor.
        if (byTile.Length < tileCount) Array.Resize(ref byTile, tileCount + tileCount / 8);
        HasTileReferences = HasFreeRoamFields = false;
        MaxPlanetCount = 2;
        groupedTileCount = tileCount;
        WasRegrouped = true;
        foreach (LevelEvent levelEvent in events)
        {
            if ((uint)levelEvent.floor >= (uint)tileCount) groupedTileCount = -1;
            if (activeOnly && !levelEvent.active || (uint)levelEvent.floor >= (uint)tileCount) continue;
            (byTile[levelEvent.floor] ??= []).Add(levelEvent);
            HasFreeRoamFields |= levelEvent.eventType == LevelEventType.FreeRoam;
            MaxPlanetCount = Math.Max(MaxPlanetCount, PlanetCountOrTwo(levelEvent));
            HasTileReferences |= levelEvent.eventType == LevelEventType.PositionTrack
                && levelEvent["relativeTo"] is ValueTuple<int, TileRelativeTo> and not (0, TileRelativeTo.ThisTile);
        }
    }
}
