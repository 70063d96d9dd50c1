namespace Tessaroon;

/// <summary>Which pictures a level shows, by the names that its settings, events and decorations give them.</summary>
public static class LevelPictures
{
    /// <summary>Each as often as it is named; some are empty.</summary>
    public static IEnumerable<string?> NamesIn(LevelData level)
    {
        yield return level.bgImage;
        yield return level.trackSettings["trackTexture"] as string;
        foreach (LevelEvent evnt in level.levelEvents.Concat(level.decorations))
        {
            if (KeyOf(evnt) is { } key) yield return evnt.GetString(key);
            if (evnt.eventType == LevelEventType.AddComponent && evnt.GetString("properties") is { Length: > 0 } members
                && Json.ParseObject("{" + members + "}")?.GetValueOrDefault("newSprite") is string picture) yield return picture;
        }
    }

    /// <summary>The property by which an event or a decoration names a picture; null when it shows none.</summary>
    public static string? KeyOf(LevelEvent evnt) => evnt.eventType switch
    {
        LevelEventType.CustomBackground => "bgImage",
        LevelEventType.ColorTrack => "trackTexture",
        LevelEventType.MoveDecorations when evnt.IsUsed("decorationImage") => "decorationImage",
        LevelEventType.AddDecoration or LevelEventType.AddParticle => "decorationImage",
        _ => null,
    };
}
