namespace Tessaroon;

/// <summary>The repetitions of a whole level, by tile and tag.</summary>
public sealed class EventRepeats
{
    /// <summary>All that a level's events may be multiplied by together: each is an effect with memory of its own.</summary>
    private const int MostInLevel = 500_000;

    private readonly Dictionary<int, Dictionary<string, EventRepeat>> byTile = [];
    private int left = MostInLevel;

    public EventRepeats(IEnumerable<LevelEvent> events)
    {
        foreach (LevelEvent evnt in events)
            if (evnt.active && evnt.eventType == LevelEventType.RepeatEvents) Add(evnt);
    }

    /// <summary>The record of the first tag that the event's tile repeats; none repeats nothing.</summary>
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
            Log.Warning($"The level repeats its events more than {MostInLevel} times; the others come once");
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
            Log.Warning($"Tile {evnt.floor} repeats events {count} times; {most} are made");
            count = most;
        }
        var repeat = new EventRepeat(count, isByBeat ? evnt.GetFloat("interval") : -1, evnt.GetBool("executeOnCurrentFloor"));
        if (!byTile.TryGetValue(evnt.floor, out Dictionary<string, EventRepeat>? onTile)) byTile[evnt.floor] = onTile = [];
        foreach (string tag in (evnt["tag"] as string ?? "").Split(' ')) onTile[tag] = repeat;
    }
}
