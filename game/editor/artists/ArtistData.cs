namespace Tessaroon;

/// <summary>An artist in the list of those who were asked whether levels may use their music.</summary>
public sealed class ArtistData
{
    public required int id { get; init; }
    public required string name { get; init; }
    public required ApprovalLevel approvalLevel { get; init; }
    /// <summary>For searching and comparing.</summary>
    public string nameLowercase => field ??= name.ToLowerInvariant();
    public List<string> evidenceURLs { get; init; } = [];
    public string? link1 { get; init; }
    public string? link2 { get; init; }

    public List<string> GetLinks() =>
        [.. new[] { link1, link2 }.Where(static link => !string.IsNullOrEmpty(link)).Select(static link => link!)];

    /// <summary>Reads an entry of the list. Throws a <see cref="FormatException"/> if it is invalid.</summary>
    public static ArtistData Read(object? entry)
    {
        if (entry is not Dictionary<string, object?> values) throw new FormatException("an artist is not an object");
        return new ArtistData
        {
            id = ReadInt(values, "id"),
            name = (values.GetValueOrDefault("name") as string ?? "").Replace("\r", "").Replace("\n", "").Trim(),
            approvalLevel = (ApprovalLevel)ReadInt(values, "status"),
            evidenceURLs = ReadEvidence(values.GetValueOrDefault("evidence_url") as string),
            link1 = values.GetValueOrDefault("link_1") as string,
            link2 = values.GetValueOrDefault("link_2") as string,
        };
    }

    private static int ReadInt(Dictionary<string, object?> values, string key) =>
        values.GetValueOrDefault(key) is int number ? number
            : throw new FormatException($"the \"{key}\" of an artist is not a whole number");

    /// <summary>Reads a JSON list that is stored as text.</summary>
    private static List<string> ReadEvidence(string? text) =>
        string.IsNullOrWhiteSpace(text) ? [] : [.. (Json.Parse(text) as IEnumerable<object?> ?? []).OfType<string>()];
}
