namespace Tessaroon;

/// <summary>The decorations that an effect means: all that bear one of its tags.</summary>
public readonly struct TaggedDecorations(string[] tags)
{
    public static TaggedDecorations Of(LevelEvent evnt) => new(scrDecoration.SplitTags(evnt["tag"] as string));

    /// <summary>Those of one kind, each once, however many of the tags it bears.</summary>
    public List<T> Find<T>() where T : scrDecoration
    {
        var matches = new List<T>();
        if (scnGame.suitableDecManager.OrNull() is not { } manager) return matches;
        HashSet<scrDecoration>? seen = tags.Length > 1 ? [] : null;
        foreach (string tag in tags)
        {
            if (!manager.taggedDecorations.TryGetValue(tag, out List<scrDecoration>? tagged)) continue;
            foreach (scrDecoration decoration in tagged)
                if (decoration is T match && match.Exists() && seen?.Add(match) != false) matches.Add(match);
        }
        return matches;
    }
}
