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

    /// <summary>Korean, Japanese, Chinese, Cyrillic and other European code pages.</summary>
    private static readonly int[] codePages = [949, 932, 936, 950, 866, 850, 852, 857, 437, 1251, 1252];

    /// <summary>The encoding of all names that aren't marked as UTF-8.</summary>
    public static Encoding DetectEncoding(string zipPath)
    {
        HashSet<string> referencedNames;
        using (ZipArchive archive = ZipFile.OpenRead(zipPath))
        {
            if (!archive.Entries.Any(static entry => entry.FullName.Contains('\uFFFD'))) return Encoding.UTF8;
            referencedNames = archive.Entries
                .Where(static entry => !entry.IsEncrypted && entry.Name.EndsWith(".korvex", StringComparison.OrdinalIgnoreCase))
                .Take(MaxLevels).SelectMany(SplitStartAtQuotes).ToHashSet();
        }
        return codePages.Select(static page => CodePagesEncodingProvider.Instance.GetEncoding(page)!)
            .MaxBy(encoding => CountReferenced(zipPath, encoding, referencedNames))!;
    }

    private static int CountReferenced(string zipPath, Encoding encoding, HashSet<string> referencedNames)
    {
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, encoding);
        return archive.Entries.Count(entry => referencedNames.Contains(entry.Name));
    }

    private static string[] SplitStartAtQuotes(ZipArchiveEntry level)
    {
        using var reader = new StreamReader(level.Open());
        char[] start = new char[MaxSearchedLength];
        return new string(start, 0, reader.ReadBlock(start)).Split('"');
    }
}
