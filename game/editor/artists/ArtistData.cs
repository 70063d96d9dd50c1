namespace Tessaroon;

/// <summary>An artist in the list of those who were asked for their music.</summary>
public sealed class ArtistData
{
    public required int id { get; init; }
    public required string name { get; init; }
    public required ApprovalLevel approvalLevel { get; init; }
    /// <summary>For finding; the name as it is shown differs.</summary>
    public string nameLowercase => field ??= name.ToLowerInvariant();
    public List<string> evidenceURLs { get; init; } = [];
    public string? link1 { get; init; }
    public string? link2 { get; init; }

    public List<string> GetLinks() =>
        [.. new[] { link1, link2 }.Where(static link => !string.IsNullOrEmpty(link)).Select(static link => link!)];

    /// <summary>An entry of the list; one that is none throws a <see cref="FormatException"/>.</summary>
    public static ArtistData Read(object? entry)
    {
        if (entry is not Dictionary<string, object?> values) throw new FormatException("an artist is no object");
        return new ArtistData
        {
            id = Whole(values, "id"),
            name = (values.GetValueOrDefault("name") as string ?? "").Replace("\r", "").Replace("\n", "").Trim(),
            approvalLevel = (ApprovalLevel)Whole(values, "status"),
            evidenceURLs = ReadEvidence(values.GetValueOrDefault("evidence_url") as string),
            link1 = values.GetValueOrDefault("link_1") as string,
            link2 = values.GetValueOrDefault("link_2") as string,
        };
    }

    private static int Whole(Dictionary<string, object?> values, string key) =>
        values.GetValueOrDefault(key) is int number ? number
            : throw new FormatException($"the \"{key}\" of an artist is no whole number");

    /// <summary>A list inside a text.</summary>
    private static List<string> ReadEvidence(string? text) =>
        string.IsNullOrWhiteSpace(text) ? [] : [.. (Json.Parse(text) as IEnumerable<object?> ?? []).OfType<string>()];
}
