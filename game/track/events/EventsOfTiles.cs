namespace Tessaroon;

/// <summary>The events of a level, grouped by tile. Remembers them to tell which tiles an edit affects.</summary>
internal sealed class EventsOfTiles(List<LevelEvent>?[]? sorted = null)
{
    /// <summary>
    /// An event as it was at the last update. <c>Data</c> and <c>Disabled</c> are copies that share the event's values until it
    /// changes.
    /// </summary>
    private readonly record struct Known(
        LevelEvent Event, LevelEventType Type, int Floor, bool IsActive, PropertyMap<object?> Data, PropertyMap<bool> Disabled)
    {
        public static Known Of(LevelEvent e) => new(e, e.eventType, e.floor, e.active, e.data.Copy(), e.disabled.Copy());

        /// <param name="valuesStand">
        /// Whether no event's values have changed since the last update. The values of an event that is still the same object
        /// then needn't be compared.
        /// </param>
        public bool IsStill(LevelEvent e, bool valuesStand) =>
            e.floor == Floor && e.active == IsActive
                && (valuesStand && e == Event || e.eventType == Type && e.data.IsSameAs(Data) && e.disabled.IsSameAs(Disabled));
    }

    private readonly List<Known> known = [];
    private long knownChanges = -1;
    private List<LevelEvent>?[] byTile = sorted ?? [];
    /// <summary>
    /// Number of tiles that the events were grouped for; -1 if they must be grouped again, for example because some are beyond
    /// the last tile.
    /// </summary>
    private int sortedTiles = -1;

    /// <summary>
    /// Whether the last update had to group the events again. If not, only their tile numbers can have changed.
    /// </summary>
    public bool IsSortedAnew { get; private set; }

    /// <summary>Whether an event places its tile relative to another one, which may be anywhere on the path.</summary>
    public bool HasReferences { get; private set; }
    public bool HasFields { get; private set; }
    /// <summary>The highest number of planets on any tile.</summary>
    public int LargestRing { get; private set; } = 2;

    /// <summary>The tile's events in the order of the level; null if it has none.</summary>
    public List<LevelEvent>? this[int tile] => byTile[tile] is { Count: > 0 } events ? events : null;

    public static EventsOfTiles Sort(int tiles, IReadOnlyList<LevelEvent> events, bool activeOnly)
    {
        var result = new EventsOfTiles();
        result.Take(tiles, events, activeOnly);
        return result;
    }

    public static int RingAfter(LevelEvent levelEvent) => levelEvent.eventType == LevelEventType.MultiPlanet ? CoreEvents.RingOf(levelEvent) : 2;

    /// <summary>Adjusts tile numbers after tiles were inserted or removed.</summary>
    public void Move(TrackShift shift)
    {
        known.RemoveAll(each => shift.TakesOut(each.Floor));
        for (int i = 0; i < known.Count; i++) known[i] = known[i] with { Floor = shift.Of(known[i].Floor) };
        MoveSorted(shift);
    }

    /// <summary>Groups the events again if necessary, and returns the range of tiles whose events have changed.</summary>
    public TrackStretch Update(int tiles, IReadOnlyList<LevelEvent> events)
    {
        int most = Math.Min(known.Count, events.Count), same = 0, sameAtEnd = 0;
        IsSortedAnew = false;
        long changes = EventChanges.Count;
        bool valuesStand = knownChanges == changes;
        knownChanges = changes;
        for (; same < most && known[same].IsStill(events[same], valuesStand); same++)
        {
            if (known[same].Event == events[same]) continue;
            // After an undo, another object may have the same values.
            known[same] = known[same] with { Event = events[same] };
            sortedTiles = -1;
        }
        if (same == known.Count && same == events.Count && sortedTiles == tiles) return TrackStretch.None;
        Take(tiles, events, activeOnly: true);
        while (sameAtEnd < most - same && known[^(sameAtEnd + 1)].IsStill(events[events.Count - sameAtEnd - 1], valuesStand)) sameAtEnd++;
        TrackStretch changed = TrackStretch.None;
        int knownEnd = known.Count - sameAtEnd, end = events.Count - sameAtEnd;
        for (int i = same; i < knownEnd; i++) changed.Include(known[i].Floor);
        known.RemoveRange(same, knownEnd - same);
        for (int i = same; i < end; i++) changed.Include(events[i].floor);
        known.InsertRange(same, Enumerable.Range(same, end - same).Select(i => Known.Of(events[i])));
        return changed;
    }

    /// <summary>
    /// Moves the groups with their tiles. If the array has too little room, or tiles were removed, the next update groups the
    /// events again.
    /// </summary>
    private void MoveSorted(TrackShift shift)
    {
        int tiles = sortedTiles;
        sortedTiles = -1;
        if (shift.Count < 0 || tiles < 0 || tiles + shift.Count > byTile.Length) return;
        Array.Copy(byTile, shift.First, byTile, shift.First + shift.Count, tiles - shift.First);
        Array.Clear(byTile, shift.First, shift.Count);
        sortedTiles = tiles + shift.Count;
    }

    private void Take(int tiles, IReadOnlyList<LevelEvent> events, bool activeOnly)
    {
        foreach (List<LevelEvent>? ofTile in byTile) ofTile?.Clear();
        // Leave room for tiles that are added in the editor.
        if (byTile.Length < tiles) Array.Resize(ref byTile, tiles + tiles / 8);
        HasReferences = HasFields = false;
        LargestRing = 2;
        sortedTiles = tiles;
        IsSortedAnew = true;
        foreach (LevelEvent levelEvent in events)
        {
            if ((uint)levelEvent.floor >= (uint)tiles) sortedTiles = -1;
            if (activeOnly && !levelEvent.active || (uint)levelEvent.floor >= (uint)tiles) continue;
            (byTile[levelEvent.floor] ??= []).Add(levelEvent);
            HasFields |= levelEvent.eventType == LevelEventType.FreeRoam;
            LargestRing = Math.Max(LargestRing, RingAfter(levelEvent));
            HasReferences |= levelEvent.eventType == LevelEventType.PositionTrack
                && levelEvent["relativeTo"] is ValueTuple<int, TileRelativeTo> and not (0, TileRelativeTo.ThisTile);
        }
    }
}
