namespace Tessaroon;

/// <summary>Which judgements the events of a level wait for: on some tiles a tag stands for each.</summary>
public sealed class EventConditions
{
    /// <summary>Taken where a judgement has no tag of its own; null where nothing takes its place.</summary>
    private static readonly string?[] groupKeys =
        [null, "hitTag", "hitTag", "barelyTag", "barelyTag", "missTag", "missTag", null, null];

    private readonly Dictionary<int, string?[]> tagsByTile = [];

    public EventConditions(IEnumerable<LevelEvent> events)
    {
        foreach (LevelEvent evnt in events)
            if (evnt.active && evnt.eventType == LevelEventType.SetConditionalEvents) tagsByTile[evnt.floor] = TagsOf(evnt);
    }

    public IEnumerable<int> Tiles => tagsByTile.Keys;

    /// <summary>One flag for each judgement; null for an event that waits for none.</summary>
    public bool[]? Of(LevelEvent evnt)
    {
        if (!tagsByTile.TryGetValue(evnt.floor, out string?[]? tags)) return null;
        var own = evnt["eventTag"] as string;
        bool[] flags = Array.ConvertAll(tags, tag => !QelUtils.IsNoneConditionalTag(tag) && tag == own);
        return flags.Contains(true) ? flags : null;
    }

    private static string?[] TagsOf(LevelEvent evnt)
    {
        var tags = new string?[scnGame.ConditionalEventTags.Length];
        for (int i = 0; i < tags.Length; i++)
        {
            tags[i] = evnt[scnGame.ConditionalEventTags[i]] as string;
            if (groupKeys[i] is { } group) tags[i] = QelUtils.NullIfEmptyConditionalTag(tags[i]) ?? evnt[group] as string;
        }
        return tags;
    }
}
