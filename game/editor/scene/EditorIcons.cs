namespace Tessaroon;

/// <summary>Icons of events and their categories; null for those without a drawing.</summary>
internal static class EditorIcons
{
    public static Sprite? OfEvent(LevelEventType type) => Find("events/" + type);
    public static Sprite? OfCategory(LevelEventCategory category) => Find("categories/" + category);

    private static Sprite? Find(string name) => File.Exists(Content.PathOf($"icons/{name}.svg")) ? Icons.Load(name) : null;
}
