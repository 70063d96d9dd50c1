using System.IO.Compression;
using System.Text;

namespace Tessaroon;

/// <summary>
/// Determines the encoding of file names in a package. Some archivers use the code page of their system without saying which.
/// Levels refer to the files beside them, so the right code page is the one in which most names also occur in the package's
/// levels.
/// </summary>
internal static class PackageNames
{
    private const int MaxLevels = 10;
    /// <summary>How many characters of a level are searched for file names. The song's name comes much earlier.</summary>
    private const int MaxSearchedLength = 4 << 20;

    /// <summary>
    /// Korean, Japanese, Chinese, Cyrillic and other European code pages, then Greek, Thai and Vietnamese ones. Of several with
    /// equally many matches, the first is used.
    /// </summary>
    private static readonly int[] codePages = [949, 932, 936, 950, 866, 850, 852, 857, 437, 1251, 1252, 737, 874, 1258];

    /// <summary>The encoding of all names that aren't marked as UTF-8.</summary>
    public static Encoding DetectEncoding(string zipPath)
    {
        IEnumerable<Encoding> encodings = codePages.Select(static page => CodePagesEncodingProvider.Instance.GetEncoding(page)!);
        HashSet<string> referencedNames;
        using (ZipArchive archive = ZipFile.OpenRead(zipPath))
        {
            if (archive.Entries.All(static entry => Ascii.IsValid(entry.FullName))) return Encoding.UTF8;
            // Short names in a code page can be valid UTF-8 by chance, such as "фон".
            if (!archive.Entries.Any(static entry => entry.FullName.Contains('\uFFFD'))) encodings = encodings.Prepend(Encoding.UTF8);
            referencedNames = archive.Entries.Where(static entry => !entry.IsEncrypted && IsLevel(entry.Name))
                .Take(MaxLevels).SelectMany(SplitStart).ToHashSet(StringComparer.OrdinalIgnoreCase);
        }
        return encodings.MaxBy(encoding => CountReferenced(zipPath, encoding, referencedNames))!;
    }

    /// <summary>
    /// Counts the files and folders that occur in a level, and the levels themselves: in a wrong code page, the last letter of a
    /// name can swallow the dot after it. Folders aren't split at "\", which is also the second byte of some Asian characters.
    /// </summary>
    private static int CountReferenced(string zipPath, Encoding encoding, HashSet<string> referencedNames)
    {
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, encoding);
        return archive.Entries.SelectMany(static entry => entry.FullName.Split('/')[..^1].Append(entry.Name)).Count(name =>
            IsLevel(name) || referencedNames.Contains(name) || referencedNames.Contains(Json.Write(name)[1..^1]));
    }

    private static bool IsLevel(string name) => name.EndsWith(".korvex", StringComparison.OrdinalIgnoreCase);

    /// <summary>Splits the start of a level into texts, and paths into the names of folders and files.</summary>
    private static string[] SplitStart(ZipArchiveEntry level)
    {
        using var reader = new StreamReader(level.Open());
        char[] start = new char[MaxSearchedLength];
        return new string(start, 0, reader.ReadBlock(start)).Split('"', '/');
    }
}
