using System.Text;

namespace Tessaroon;

/// <summary>
/// Converts file names to names that every system accepts. Packages are written and, if possible, unpacked with such names.
/// Levels may still refer to "Who?.ogg", and find the file under its converted name.
/// </summary>
public static class FileNames
{
    private const char StandIn = '_';
    private const string Refused = "?:\"<>|*";
    /// <summary>In UTF-8 bytes. Windows counts characters instead, so Chinese names from there can be too long.</summary>
    private const int MostBytes = 255;

    /// <summary>Device names, which Windows reserves with any extension.</summary>
    private static readonly HashSet<string> devices = new(
        ["CON", "PRN", "AUX", "NUL", .. Enumerable.Range(1, 9).SelectMany(static n => new[] { $"COM{n}", $"LPT{n}" })],
        StringComparer.OrdinalIgnoreCase);

    /// <summary>Converts a name without folders. A name that every system accepts stays the same.</summary>
    public static string ForAllSystems(string name)
    {
        // Windows drops these characters at the end of a name.
        string kept = name.TrimEnd(' ', '.');
        if (kept.Length == 0) return StandIn.ToString();
        kept = string.Create(kept.Length, kept, static (letters, from) =>
        {
            for (int i = 0; i < letters.Length; i++)
                letters[i] = from[i] < ' ' || Refused.Contains(from[i]) ? StandIn : from[i];
        });
        int end = kept.IndexOf('.');
        string stem = end < 0 ? kept : kept[..end];
        return Shorten(devices.Contains(stem.TrimEnd()) ? stem + StandIn + kept[stem.Length..] : kept);
    }

    /// <summary>Converts each part of a path with "/", except for "." and "..".</summary>
    public static string PathForAllSystems(string path) => Each(path, ForAllSystems);

    /// <summary>Converts only what this system requires: on Windows everything, elsewhere only names that are too long.</summary>
    public static string PathForThisSystem(string path) => Each(path, OperatingSystem.IsWindows() ? ForAllSystems : Shorten);

    private static string Each(string path, Func<string, string> rename) =>
        string.Join('/', path.Split('/').Select(name => name is "" or "." or ".." ? name : rename(name)));

    /// <summary>Shortens a name that is too long, but keeps its extension.</summary>
    private static string Shorten(string name)
    {
        if (Encoding.UTF8.GetByteCount(name) <= MostBytes) return name;
        string stem = Path.GetFileNameWithoutExtension(name), ending = name[stem.Length..];
        int room = MostBytes - Encoding.UTF8.GetByteCount(ending), end = 0;
        foreach (Rune letter in stem.EnumerateRunes())
        {
            room -= letter.Utf8SequenceLength;
            if (room < 0) break;
            end += letter.Utf16SequenceLength;
        }
        return stem[..end] + ending;
    }
}
