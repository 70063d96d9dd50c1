namespace Tessaroon;

/// <summary>How often the events of a level are repeated, by tile and tag.</summary>
public sealed class EventRepeats
{
    /// <summary>Limit for all repetitions in a level together, because each one is an effect that takes memory.</summary>
    private const int MaxRepetitionsPerLevel = 500_000;

    private readonly Dictionary<int, Dictionary<string, EventRepeat>> repeatsByTile = [];
    private int remaining = MaxRepetitionsPerLevel;

    public EventRepeats(IEnumerable<LevelEvent> events)
    {
        foreach (LevelEvent evnt in events)
            if (evnt.active && evnt.eventType == LevelEventType.RepeatEvents) Add(evnt);
    }

    /// <summary>
    /// How often the event is repeated, by the first of its tags that is repeated on its tile. Without such a tag, not at all.
    /// </summary>
    public EventRepeat RepeatFor(LevelEvent evnt)
    {
        if (evnt["eventTag"] is string tags && repeatsByTile.TryGetValue(evnt.floor, out Dictionary<string, EventRepeat>? repeatsByTag))
            foreach (string tag in tags.Split(' '))
                if (repeatsByTag.TryGetValue(tag, out EventRepeat repeat)) return ApplyLimit(repeat);
        return default;
    }

    private EventRepeat ApplyLimit(EventRepeat repeat)
    {
        if (repeat.Count > remaining && remaining > 0)
            Log.Warning($"The level repeats its events more than {MaxRepetitionsPerLevel} times; further events are not repeated");
        repeat = repeat with { Count = Math.Min(repeat.Count, remaining) };
        remaining -= repeat.Count;
        return repeat;
    }

    private void Add(LevelEvent evnt)
    {
        bool isByBeat = evnt.Get<RepeatType>("repeatType") == RepeatType.Beat;
        string countKey = isByBeat ? "repetitions" : "floorCount";
        int count = evnt.GetInt(countKey), max = evnt.info.propertiesInfo[countKey].int_max;
        if (count > max)
        {
            Log.Warning($"Tile {evnt.floor} repeats events {count} times, but only {max} are possible");
            count = max;
        }
        var repeat = new EventRepeat(count, isByBeat ? evnt.GetFloat("interval") : -1, evnt.GetBool("executeOnCurrentFloor"));
        if (!repeatsByTile.TryGetValue(evnt.floor, out Dictionary<string, EventRepeat>? repeatsByTag)) repeatsByTile[evnt.floor] = repeatsByTag = [];
        foreach (string tag in (evnt["tag"] as string ?? "").Split(' ')) repeatsByTag[tag] = repeat;
    }
}
