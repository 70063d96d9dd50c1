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
    private const int MostLevels = 10;
    /// <summary>How many characters of a level are searched for file names. The song's name comes much earlier.</summary>
    private const int LongestStart = 4 << 20;

    /// <summary>Korean, Japanese, Chinese, Cyrillic and other European code pages.</summary>
    private static readonly int[] codePages = [949, 932, 936, 950, 866, 850, 852, 857, 437, 1251, 1252];

    /// <summary>The encoding of all names that aren't marked as UTF-8.</summary>
    public static Encoding EncodingOf(string zipPath)
    {
        HashSet<string> known;
        using (ZipArchive archive = ZipFile.OpenRead(zipPath))
        {
            if (!archive.Entries.Any(static entry => entry.FullName.Contains('\uFFFD'))) return Encoding.UTF8;
            known = archive.Entries
                .Where(static entry => !entry.IsEncrypted && entry.Name.EndsWith(".korvex", StringComparison.OrdinalIgnoreCase))
                .Take(MostLevels).SelectMany(TextsAtStartOf).ToHashSet();
        }
        return codePages.Select(static page => CodePagesEncodingProvider.Instance.GetEncoding(page)!)
            .MaxBy(encoding => CountKnown(zipPath, encoding, known))!;
    }

    private static int CountKnown(string zipPath, Encoding encoding, HashSet<string> known)
    {
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, encoding);
        return archive.Entries.Count(entry => known.Contains(entry.Name));
    }

    private static string[] TextsAtStartOf(ZipArchiveEntry level)
    {
        using var reader = new StreamReader(level.Open());
        char[] start = new char[LongestStart];
        return new string(start, 0, reader.ReadBlock(start)).Split('"');
    }
}
