using System.Text;

namespace Tessaroon;

/// <summary>
/// The level folders that the browser has listed before, one a line of a file beside the saves, so that it can tell what was
/// installed since.
/// </summary>
internal static class KnownLevels
{
    private const string FileName = "clslevels.txt";

    /// <summary>The keys that no earlier call was given. From now on they are known; on the first visit all are.</summary>
    public static List<string> TakeNew(IReadOnlyCollection<string> keys)
    {
        string path = Path.Combine(Persistence.DataPath, FileName);
        try
        {
            if (!File.Exists(path))
            {
                Write(path, keys);
                return [];
            }
            HashSet<string> known = [.. File.ReadLines(path)];
            List<string> added = [.. keys.Where(key => !known.Contains(key))];
            if (added.Count > 0) Write(path, added.Concat(keys.Where(known.Contains)));
            return added;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be used, so no level is marked as new: {error.Message}");
            return [];
        }
    }

    private static void Write(string path, IEnumerable<string> keys) =>
        SafeFile.WriteAllText(path, string.Concat(keys.Select(static key => key + Environment.NewLine)), new UTF8Encoding(false));
}
