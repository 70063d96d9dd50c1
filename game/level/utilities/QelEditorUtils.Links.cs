using System.Collections;
using System.Net;

namespace Tessaroon;

public static partial class QelEditorUtils
{
    /// <summary>A key without "=" has no value; of a key that comes twice the first one counts.</summary>
    public static Dictionary<string, string?> ParseQueryString(string query)
    {
        var values = new Dictionary<string, string?>();
        foreach (string part in query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = part.IndexOf('=');
            if (equals < 0) values.TryAdd(part, null);
            else values.TryAdd(part[..equals], WebUtility.UrlDecode(part[(equals + 1)..]));
        }
        return values;
    }

    public static string BuildQueryString(Dictionary<string, string?> query) =>
        string.Join('&', query.Select(static entry => $"{entry.Key}={WebUtility.UrlEncode(entry.Value)}"));

    /// <summary>Yields the direct download address for a shared link.</summary>
    public static IEnumerator ParseLevelURL(string url)
    {
        yield return LevelLinks.Current.ToDownload(url);
    }
}
