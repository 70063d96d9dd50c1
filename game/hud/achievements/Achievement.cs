namespace Tessaroon;

/// <summary>An achievement, with the texts and the icon that players see.</summary>
public sealed record Achievement(string id, string name, string description, Sprite? icon)
{
    private static readonly string[] kinds = ["Complete", "Perfect", "Trial"];

    /// <summary>All IDs. Worlds are numbered as in the world table, which counts the first six from 0.</summary>
    public static IReadOnlyList<string> Names { get; } =
    [
        .. kinds.SelectMany(static kind => Enumerable.Range(0, 6).Select(world => $"World{world}{kind}")),
        "Game100PercentComplete", "BonusComplete",
        .. Enumerable.Range(7, 6).SelectMany(static world => kinds.Select(kind => $"World{world}{kind}")),
        .. Enumerable.Range(1, 5).Select(static world => $"WorldT{world}Complete"),
        "ZephraneEXComplete", "LyrrixComplete", "XtraComplete", "XtraTrial",
    ];

    /// <summary>Achievements of worlds share texts and icons; the others have their own texts and one common icon.</summary>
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

    /// <summary>Converts the number in an ID to the one that players see: IDs count the first six worlds from 0.</summary>
    private static string NumberOf(string world) => int.TryParse(world, out int index) && index < 6 ? $"{index + 1}" : world;
}
