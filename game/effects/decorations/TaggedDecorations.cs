namespace Tessaroon;

/// <summary>The decorations that an effect applies to: all that have at least one of its tags.</summary>
public readonly struct TaggedDecorations(string[] tags)
{
    public static TaggedDecorations Of(LevelEvent evnt) => new(scrDecoration.SplitTags(evnt["tag"] as string));

    /// <summary>The matching decorations of one type.</summary>
    /// <param name="onceForEachTag">Whether a decoration is listed once for each of its matching tags, not just once.</param>
    public List<T> Find<T>(bool onceForEachTag = false) where T : scrDecoration
    {
        var matches = new List<T>();
        if (scnGame.suitableDecManager.OrNull() is not { } manager) return matches;
        HashSet<scrDecoration>? seen = tags.Length > 1 && !onceForEachTag ? [] : null;
        foreach (string tag in tags)
        {
            if (!manager.taggedDecorations.TryGetValue(tag, out List<scrDecoration>? tagged)) continue;
            foreach (scrDecoration decoration in tagged)
                if (decoration is T match && match.Exists() && seen?.Add(match) != false) matches.Add(match);
        }
        return matches;
    }
}
