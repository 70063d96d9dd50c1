namespace Tessaroon;

/// <summary>The built-in levels around whose road a script stages a story.</summary>
public static class StoryLevels
{
    private static readonly Dictionary<string, Func<SceneObject>> known = new()
    {
        ["T1-X"] = static () => BarsStage.Build(isExtra: false),
        ["T1EX-X"] = static () => BarsStage.Build(isExtra: true),
    };

    /// <summary>Null for all other levels. The road must be laid.</summary>
    public static SceneObject? Build(string level) => known.TryGetValue(level, out Func<SceneObject>? build) ? build() : null;
}
