using System.IO.Compression;
using System.Text;

namespace Tessaroon;

/// <summary>
/// Some archivers write file names in the code page of their maker's system and do not say in which. Levels name the files
/// beside them, so the right one is that in which most names of a package stand in its levels too.
/// </summary>
internal static class PackageNames
{
    private const int MostLevels = 10;
    /// <summary>The song is named long before.</summary>
    private const int LongestStart = 4 << 20;

    /// <summary>Korean, Japanese, Chinese, Cyrillic, and the letters of Europe.</summary>
    private static readonly int[] codePages = [949, 932, 936, 950, 866, 850, 852, 857, 437, 1251, 1252];

    /// <summary>For all names that are not marked as UTF-8.</summary>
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
