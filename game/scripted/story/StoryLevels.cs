namespace Tessaroon;

/// <summary>The levels of the story by their names, as <see cref="BuiltInLevels"/> has them.</summary>
public static class StoryLevels
{
    internal static readonly Dictionary<string, StoryLevel> known = new()
    {
        ["T1-X"] = new StoryLevel(static () => BarsStage.Build(isExtra: false)),
        ["T1EX-X"] = new StoryLevel(static () => BarsStage.Build(isExtra: true)),
    };

    /// <summary>Null for all other levels.</summary>
    public static StoryLevel? Find(string level) => known.GetValueOrDefault(level);
}
