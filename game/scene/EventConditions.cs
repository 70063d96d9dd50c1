namespace Tessaroon;

/// <summary>
/// Finds out whether an event waits for certain judgements, a loss or a checkpoint. A SetConditionalEvents event on the same tile
/// defines which event tags wait for which of these.
/// </summary>
public sealed class EventConditions
{
    /// <summary>Keys of the shared tags for judgements that have no tag of their own.</summary>
    private static readonly Dictionary<string, string> sharedTagKeys = new()
    {
        ["earlyPerfectTag"] = "hitTag", ["latePerfectTag"] = "hitTag",
        ["veryEarlyTag"] = "barelyTag", ["veryLateTag"] = "barelyTag",
        ["tooEarlyTag"] = "missTag", ["tooLateTag"] = "missTag",
    };

    private readonly Dictionary<int, string?[]> conditionTagsByTile = [];

    public EventConditions(IEnumerable<LevelEvent> events)
    {
        foreach (LevelEvent evnt in events)
            if (evnt.active && evnt.eventType == LevelEventType.SetConditionalEvents) conditionTagsByTile[evnt.floor] = ConditionTagsOf(evnt);
    }

    public IEnumerable<int> Tiles => conditionTagsByTile.Keys;

    /// <summary>
    /// A flag for each judgement, for a loss and for a checkpoint: whether the event waits for it. Null if it waits for none.
    /// </summary>
    public bool[]? ConditionFlagsFor(LevelEvent evnt)
    {
        if (!conditionTagsByTile.TryGetValue(evnt.floor, out string?[]? tags)) return null;
        var eventTag = evnt["eventTag"] as string;
        bool[] flags = Array.ConvertAll(tags, tag => !QelUtils.IsNoneConditionalTag(tag) && tag == eventTag);
        return flags.Contains(true) ? flags : null;
    }

    private static string?[] ConditionTagsOf(LevelEvent evnt)
    {
        var tags = new string?[scnGame.ConditionalEventTags.Length];
        for (int i = 0; i < tags.Length; i++)
        {
            string key = scnGame.ConditionalEventTags[i];
            tags[i] = evnt[key] as string;
            if (sharedTagKeys.TryGetValue(key, out string? shared)) tags[i] = QelUtils.NullIfEmptyConditionalTag(tags[i]) ?? evnt[shared] as string;
        }
        return tags;
    }
}
