using System.Text;

namespace Tessaroon;

/// <summary>
/// Converts file names to names that every system accepts. Packages are written and, if possible, unpacked with such names.
/// Levels may still refer to "Who?.ogg", and find the file under its converted name.
/// </summary>
public static class FileNames
{
    private const char Replacement = '_';
    private const string InvalidCharacters = "?:\"<>|*";
    /// <summary>In UTF-8 bytes. Windows counts characters instead, so Chinese names from there can be too long.</summary>
    private const int MaxBytes = 255;

    /// <summary>Device names, which Windows reserves with any extension.</summary>
    private static readonly HashSet<string> reservedNames = new(
        ["CON", "PRN", "AUX", "NUL", .. Enumerable.Range(1, 9).SelectMany(static n => new[] { $"COM{n}", $"LPT{n}" })],
        StringComparer.OrdinalIgnoreCase);

    /// <summary>Converts a name without folders. A name that every system accepts stays the same.</summary>
    public static string ForAllSystems(string name)
    {
        // Windows drops these characters at the end of a name.
        string cleanedName = name.TrimEnd(' ', '.');
        if (cleanedName.Length == 0) return Replacement.ToString();
        cleanedName = string.Create(cleanedName.Length, cleanedName, static (letters, from) =>
        {
            for (int i = 0; i < letters.Length; i++)
                letters[i] = from[i] < ' ' || InvalidCharacters.Contains(from[i]) ? Replacement : from[i];
        });
        int end = cleanedName.IndexOf('.');
        string stem = end < 0 ? cleanedName : cleanedName[..end];
        return Shorten(reservedNames.Contains(stem.TrimEnd()) ? stem + Replacement + cleanedName[stem.Length..] : cleanedName);
    }

    /// <summary>Converts each part of a path with "/", except for "." and "..".</summary>
    public static string PathForAllSystems(string path) => ConvertParts(path, ForAllSystems);

    /// <summary>Converts only what this system requires: on Windows everything, elsewhere only names that are too long.</summary>
    public static string PathForThisSystem(string path) => ConvertParts(path, OperatingSystem.IsWindows() ? ForAllSystems : Shorten);

    private static string ConvertParts(string path, Func<string, string> convert) =>
        string.Join('/', path.Split('/').Select(name => name is "" or "." or ".." ? name : convert(name)));

    /// <summary>Shortens a name that is too long, but keeps its extension.</summary>
    private static string Shorten(string name)
    {
        if (Encoding.UTF8.GetByteCount(name) <= MaxBytes) return name;
        string stem = Path.GetFileNameWithoutExtension(name), extension = name[stem.Length..];
        int bytesLeft = MaxBytes - Encoding.UTF8.GetByteCount(extension), end = 0;
        foreach (Rune rune in stem.EnumerateRunes())
        {
            bytesLeft -= rune.Utf8SequenceLength;
            if (bytesLeft < 0) break;
            end += rune.Utf16SequenceLength;
        }
        return stem[..end] + extension;
    }
}
