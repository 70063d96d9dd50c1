namespace Tessaroon;

/// <summary>An achievement as players see it.</summary>
public sealed record Achievement(string id, string name, string description, Sprite? icon)
{
    private static readonly string[] kinds = ["Complete", "Perfect", "Trial"];

    /// <summary>All there are, in the order in which they are listed. Worlds are named as the world table counts them.</summary>
    public static IReadOnlyList<string> Names { get; } =
    [
        .. kinds.SelectMany(static kind => Enumerable.Range(0, 6).Select(world => $"World{world}{kind}")),
        "Game100PercentComplete", "BonusComplete",
        .. Enumerable.Range(7, 6).SelectMany(static world => kinds.Select(kind => $"World{world}{kind}")),
        .. Enumerable.Range(1, 5).Select(static world => $"WorldT{world}Complete"),
        "ZephraneEXComplete", "LyrrixComplete", "XtraComplete", "XtraTrial",
    ];

    /// <summary>Those of worlds share their words and pictures; the others have words of their own.</summary>
    public static Achievement Of(string id)
    {
        string? kind = id.StartsWith("World", StringComparison.Ordinal)
            ? Array.Find(kinds, kind => id.EndsWith(kind, StringComparison.Ordinal)) : null;
        string world = kind == null ? "" : NumberOf(id["World".Length..^kind.Length]);
        string key = "achievement." + (kind ?? id);
        return new Achievement(id, QelString.Get(key + ".title", ("world", world)),
            QelString.Get(key + ".description", ("world", world)), Content.FindSprite(PictureOf(id)));
    }

    private static string PictureOf(string id) =>
        "achievements/" + (Array.Find(kinds, kind => id.EndsWith(kind, StringComparison.Ordinal)) is { } kind
            && id.StartsWith("World", StringComparison.Ordinal) ? kind.ToLowerInvariant() : "other");

    /// <summary>Achievements count the first worlds from 0, as the world table does.</summary>
    private static string NumberOf(string world) => int.TryParse(world, out int index) && index < 6 ? $"{index + 1}" : world;
}
