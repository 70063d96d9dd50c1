using System.Text;

namespace Tessaroon;

/// <summary>
/// Names that files can have on every system. Packages are written with them, and on Windows they are unpacked and found by them,
/// since levels from elsewhere name files like "Who?.ogg".
/// </summary>
public static class FileNames
{
    private const char StandIn = '_';
    private const string Refused = "?:\"<>|*";
    /// <summary>In UTF-8; Windows counts letters, of which a name of the East has three times as few.</summary>
    private const int MostBytes = 255;

    /// <summary>Devices of Windows, with any ending.</summary>
    private static readonly HashSet<string> devices = new(
        ["CON", "PRN", "AUX", "NUL", .. Enumerable.Range(1, 9).SelectMany(static n => new[] { $"COM{n}", $"LPT{n}" })],
        StringComparer.OrdinalIgnoreCase);

    /// <summary>A name without folders; one that every system takes stays as it is.</summary>
    public static string ForAllSystems(string name)
    {
        // Windows leaves these away by itself.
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

    /// <summary>The folders and the file of a path with "/". Steps up and to the same place stay.</summary>
    public static string PathForAllSystems(string path) => Each(path, ForAllSystems);

    /// <summary>Renamed only as far as this system asks for it.</summary>
    public static string PathForThisSystem(string path) => Each(path, OperatingSystem.IsWindows() ? ForAllSystems : Shorten);

    private static string Each(string path, Func<string, string> rename) =>
        string.Join('/', path.Split('/').Select(name => name is "" or "." or ".." ? name : rename(name)));

    /// <summary>The ending stays.</summary>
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
