namespace Tessaroon;

/// <summary>
/// The events of a level, sorted by the tiles on which they sit. Remembers what it was given, so that it can tell which tiles
/// an edit concerns.
/// </summary>
internal sealed class EventsOfTiles(List<LevelEvent>?[]? sorted = null)
{
    /// <summary>The maps are copies, which share the event's values until the event changes.</summary>
    private readonly record struct Known(
        LevelEvent Event, LevelEventType Type, int Floor, bool IsActive, PropertyMap<object?> Data, PropertyMap<bool> Disabled)
    {
        public static Known Of(LevelEvent e) => new(e, e.eventType, e.floor, e.active, e.data.Copy(), e.disabled.Copy());

        /// <param name="valuesStand">No event has changed: the same one still says the same.</param>
        public bool IsStill(LevelEvent e, bool valuesStand) =>
            e.floor == Floor && e.active == IsActive
                && (valuesStand && e == Event || e.eventType == Type && e.data.IsSameAs(Data) && e.disabled.IsSameAs(Disabled));
    }

    private readonly List<Known> known = [];
    private long knownChanges = -1;
    private List<LevelEvent>?[] byTile = sorted ?? [];
    /// <summary>The tiles that the events were sorted for; below zero where some lie behind the last one.</summary>
    private int sortedTiles = -1;

    /// <summary>The last update met other events than the one before it, not just tiles that moved along.</summary>
    public bool IsSortedAnew { get; private set; }

    /// <summary>An event places its tile by another one, which may lie anywhere.</summary>
    public bool HasReferences { get; private set; }
    public bool HasFields { get; private set; }
    /// <summary>Of planets, on any tile.</summary>
    public int LargestRing { get; private set; } = 2;

    /// <summary>In the order of the level; null for tiles without events.</summary>
    public List<LevelEvent>? this[int tile] => byTile[tile] is { Count: > 0 } events ? events : null;

    public static EventsOfTiles Sort(int tiles, IReadOnlyList<LevelEvent> events, bool activeOnly)
    {
        var result = new EventsOfTiles();
        result.Take(tiles, events, activeOnly);
        return result;
    }

    public static int RingAfter(LevelEvent levelEvent) => levelEvent.eventType == LevelEventType.MultiPlanet ? CoreEvents.RingOf(levelEvent) : 2;

    /// <summary>What it remembers goes along with its tiles.</summary>
    public void Move(TrackShift shift)
    {
        known.RemoveAll(each => shift.TakesOut(each.Floor));
        for (int i = 0; i < known.Count; i++) known[i] = known[i] with { Floor = shift.Of(known[i].Floor) };
        MoveSorted(shift);
    }

    /// <summary>Sorts anew and gives the tiles whose events are others than before.</summary>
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
            // After an undo: another one that says the same.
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

    /// <summary>Where there is no more room, or an event has gone with its tile, they are sorted anew.</summary>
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
        // With room for the tiles that an editor lays next.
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
