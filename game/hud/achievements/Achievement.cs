namespace Tessaroon;

/// <summary>An achievement, with the texts and the icon that players see.</summary>
public sealed record Achievement(string id, string name, string description, Sprite? icon)
{
    private static readonly string[] goalsPerWorld = ["Complete", "Perfect", "Trial"];

    /// <summary>All IDs. Worlds are numbered as in the world table, which counts the first six from 0.</summary>
    public static IReadOnlyList<string> Names { get; } =
    [
        .. goalsPerWorld.SelectMany(static goal => Enumerable.Range(0, 6).Select(world => $"World{world}{goal}")),
        "Game100PercentComplete", "BonusComplete",
        .. Enumerable.Range(7, 6).SelectMany(static world => goalsPerWorld.Select(goal => $"World{world}{goal}")),
        .. Enumerable.Range(1, 5).Select(static world => $"WorldT{world}Complete"),
        "ZephraneEXComplete", "LyrrixComplete", "XtraComplete", "XtraTrial",
    ];

    /// <summary>Achievements of worlds share texts and icons; the others have their own texts and one common icon.</summary>
    public static Achievement Of(string id)
    {
        string? goal = id.StartsWith("World", StringComparison.Ordinal)
            ? Array.Find(goalsPerWorld, goal => id.EndsWith(goal, StringComparison.Ordinal)) : null;
        string world = goal == null ? "" : DisplayedNumberOf(id["World".Length..^goal.Length]);
        string key = "achievement." + (goal ?? id);
        return new Achievement(id, QelString.Get(key + ".title", ("world", world)),
            QelString.Get(key + ".description", ("world", world)), Content.FindSprite(IconPathOf(id)));
    }

    private static string IconPathOf(string id) =>
        "achievements/" + (Array.Find(goalsPerWorld, goal => id.EndsWith(goal, StringComparison.Ordinal)) is { } goal
            && id.StartsWith("World", StringComparison.Ordinal) ? goal.ToLowerInvariant() : "other");

    /// <summary>Converts the number in an ID to the one that players see: IDs count the first six worlds from 0.</summary>
    private static string DisplayedNumberOf(string world) => int.TryParse(world, out int index) && index < 6 ? $"{index + 1}" : world;
}
