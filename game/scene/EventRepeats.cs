namespace Tessaroon;

/// <summary>How often the events of a level are repeated, by tile and tag.</summary>
public sealed class EventRepeats
{
    /// <summary>Limit for all repetitions in a level together, because each one is an effect that takes memory.</summary>
    private const int MostInLevel = 500_000;

    private readonly Dictionary<int, Dictionary<string, EventRepeat>> byTile = [];
    private int left = MostInLevel;

    public EventRepeats(IEnumerable<LevelEvent> events)
    {
        foreach (LevelEvent evnt in events)
            if (evnt.active && evnt.eventType == LevelEventType.RepeatEvents) Add(evnt);
    }

    /// <summary>
    /// How often the event is repeated, by the first of its tags that is repeated on its tile. Without such a tag, not at all.
    /// </summary>
    public EventRepeat Of(LevelEvent evnt)
    {
        if (evnt["eventTag"] is string tags && byTile.TryGetValue(evnt.floor, out Dictionary<string, EventRepeat>? onTile))
            foreach (string tag in tags.Split(' '))
                if (onTile.TryGetValue(tag, out EventRepeat repeat)) return Limited(repeat);
        return default;
    }

    private EventRepeat Limited(EventRepeat repeat)
    {
        if (repeat.Count > left && left > 0)
            Log.Warning($"The level repeats its events more than {MostInLevel} times; further events are not repeated");
        repeat = repeat with { Count = Math.Min(repeat.Count, left) };
        left -= repeat.Count;
        return repeat;
    }

    private void Add(LevelEvent evnt)
    {
        bool isByBeat = evnt.Get<RepeatType>("repeatType") == RepeatType.Beat;
        string countKey = isByBeat ? "repetitions" : "floorCount";
        int count = evnt.GetInt(countKey), most = evnt.info.propertiesInfo[countKey].int_max;
        if (count > most)
        {
            Log.Warning($"Tile {evnt.floor} repeats events {count} times, but only {most} are possible");
            count = most;
        }
        var repeat = new EventRepeat(count, isByBeat ? evnt.GetFloat("interval") : -1, evnt.GetBool("executeOnCurrentFloor"));
        if (!byTile.TryGetValue(evnt.floor, out Dictionary<string, EventRepeat>? onTile)) byTile[evnt.floor] = onTile = [];
        foreach (string tag in (evnt["tag"] as string ?? "").Split(' ')) onTile[tag] = repeat;
    }
}
