using System.Text;

namespace Tessaroon;

/// <summary>
/// Remembers which level folders the browser has listed, so that it recognises newly installed levels. They are in a file in the
/// data folder, one per line.
/// </summary>
internal static class KnownLevels
{
    private const string FileName = "clslevels.txt";

    /// <summary>
    /// Returns the keys that aren't known yet, and remembers them. On the first visit, without a file, all keys count as known.
    /// If the file can't be used, returns none.
    /// </summary>
    public static List<string> RegisterNew(IReadOnlyCollection<string> keys)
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
