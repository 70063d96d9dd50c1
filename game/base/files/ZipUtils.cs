using System.IO.Compression;

namespace Tessaroon;

/// <summary>Level packages: flat archives of files under their bare names. Either all of one is there or nothing.</summary>
public static class ZipUtils
{
    /// <summary>Far above any level with its song and video; keeps a hostile package from filling the disk.</summary>
    private const long LargestUnpackedBytes = 2L << 30;
    private const int MostEntries = 10_000;

    /// <summary>An older package at the path stays until the new one is complete.</summary>
    public static void Zip(string zipPath, string[] files)
    {
        string[] different = files.Select(Path.GetFullPath).Distinct().ToArray();
        if (different.GroupBy(Path.GetFileName, StringComparer.OrdinalIgnoreCase)
            .FirstOrDefault(static same => same.Count() > 1) is { } clash)
            throw new IOException($"Two files of a package have the same name: {string.Join(" and ", clash)}");
        string folder = Path.GetDirectoryName(Path.GetFullPath(zipPath))!;
        if (File.Exists(zipPath)) Log.Message($"Zip: Overwriting existing file at '{zipPath}'.");
        else if (!Directory.Exists(folder))
        {
            Log.Message($"Zip: Creating directory at '{folder}'.");
            Directory.CreateDirectory(folder);
        }
        SafeFile.Write(zipPath, stream =>
        {
            using var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true);
            foreach (string file in different) archive.CreateEntryFromFile(file, Path.GetFileName(file));
        });
    }

    /// <summary>Overwrites nothing. After an error the destination is as it was.</summary>
    public static void Unzip(string zipPath, string destinationDir)
    {
        string destination = Path.TrimEndingDirectorySeparator(Path.GetFullPath(destinationDir));
        LogDestination(destination);
        string parent = Path.GetDirectoryName(destination)!, name = $".{Path.GetFileName(destination)}.unpacking";
        string unfinished = QelUtils.GetAvailableDirectoryName(Path.Combine(parent, name));
        try
        {
            Directory.CreateDirectory(unfinished);
            Extract(zipPath, unfinished);
            MoveInto(unfinished, destination);
        }
        finally
        {
            if (Directory.Exists(unfinished)) Directory.Delete(unfinished, recursive: true);
        }
    }

    /// <summary>What a failed unpacking is called towards the player: the key of a text.</summary>
    public static string TroubleOf(Exception error) => error is PackageTooLargeException
        ? "editor.notification.packageTooLarge" : "editor.notification.unzipFailed";

    private static void LogDestination(string folder)
    {
        if (!Directory.Exists(folder)) Log.Message($"Unzip: Creating directory to extract to at '{folder}'.");
        else if (Directory.EnumerateFileSystemEntries(folder).Any())
            Log.Warning($"Unzip: Extracting to non-empty directory at '{folder}'.");
        else Log.Message($"Unzip: Extracting to existing empty directory at '{folder}'.");
    }

    private static void Extract(string zipPath, string folder)
    {
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, PackageNames.EncodingOf(zipPath));
        if (archive.Entries.Count > MostEntries) throw new PackageTooLargeException($"{archive.Entries.Count} files");
        long left = LargestUnpackedBytes;
        foreach (ZipArchiveEntry entry in archive.Entries)
        {
            // Older archivers separate folders by "\", as levels may do too.
            string path = Path.GetFullPath(Path.Combine(folder, entry.FullName.Replace('\\', '/')));
            if (!path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
                throw new IOException(
                    "Extracting Zip entry would have resulted in a file outside the specified destination directory.");
            if (entry.Name.Length == 0)
            {
                Directory.CreateDirectory(path);
                continue;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using Stream packed = entry.Open();
            using var file = new FileStream(path, FileMode.CreateNew);
            left = CopyAtMost(left, packed, file);
        }
    }

    /// <summary>Counts what really comes out: the sizes that an archive names may be wrong.</summary>
    private static long CopyAtMost(long left, Stream from, Stream to)
    {
        byte[] buffer = new byte[1 << 17];
        for (int count; (count = from.Read(buffer)) > 0;)
        {
            left -= count;
            if (left < 0) throw new PackageTooLargeException($"more than {LargestUnpackedBytes >> 20} MB");
            to.Write(buffer, 0, count);
        }
        return left;
    }

    private static void MoveInto(string folder, string destination)
    {
        if (!Directory.Exists(destination))
        {
            Directory.Move(folder, destination);
            return;
        }
        string[] files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file)).ToArray();
        if (Array.Find(files, file => Path.Exists(Path.Combine(destination, file))) is { } taken)
            throw new IOException($"'{Path.Combine(destination, taken)}' is there already");
        foreach (string file in files)
        {
            string target = Path.Combine(destination, file);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Move(Path.Combine(folder, file), target);
        }
    }
}
