using System.IO.Compression;

namespace Tessaroon;

/// <summary>Level packages: flat archives of files under their bare names. Either all of one is there or nothing.</summary>
public static class ZipUtils
{
    /// <summary>Far above any level with its song and video; keeps a hostile package from filling the disk.</summary>
    public const long LargestUnpackedBytes = 2L << 30;
    /// <summary>Of files and folders together.</summary>
    private const int MostEntries = 10_000;
    private const int DeepestFolder = 20;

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
    /// <exception cref="UnwritableFolderException">The package may be a good one: elsewhere it can be unpacked.</exception>
    public static void Unzip(string zipPath, string destinationDir)
    {
        string destination = Path.TrimEndingDirectorySeparator(Path.GetFullPath(destinationDir));
        LogDestination(destination);
        // Opening a pipe waits for somebody to write.
        if (File.Exists(zipPath) && !QelFile.HoldsSomething(zipPath)) throw new InvalidDataException($"{zipPath} holds nothing");
        string unfinished = Leftovers.UnpackingNameOf(destination);
        try
        {
            Begin(unfinished);
            Extract(zipPath, unfinished);
            MoveInto(unfinished, destination);
        }
        finally
        {
            if (Directory.Exists(unfinished)) QelDirectory.Delete(unfinished);
        }
    }

    /// <summary>
    /// Whether each file of a package lies somewhere in a folder. The archive keeps sizes and checksums, so nothing is unpacked for it;
    /// what systems hide in archives counts for nothing.
    /// </summary>
    public static bool IsUnpackedIn(string zipPath, string folder)
    {
        // Links to folders can lead round and round.
        var ownFiles = new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };
        ILookup<string, FileInfo> there = new DirectoryInfo(folder).EnumerateFiles("*", ownFiles)
            .ToLookup(static file => FileNames.ForAllSystems(file.Name));
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, PackageNames.EncodingOf(zipPath));
        return archive.Entries.All(entry => entry.Name is "" or ['.', ..] || there[FileNames.ForAllSystems(entry.Name)]
            .Any(file => file.Length == entry.Length && Checksum.OfFile(file.FullName) == entry.Crc32));
    }

    /// <summary>What a failed unpacking is called towards the player: the key of a text.</summary>
    public static string TroubleOf(Exception error) => error switch
    {
        PackageTooLargeException => "editor.notification.packageTooLarge",
        PackageLockedException => "editor.notification.packageLocked",
        UnwritableFolderException { InnerException: { } cause } => SafeFile.TroubleOf(cause),
        UnauthorizedAccessException => "editor.notification.loadingFailed.UnauthorizedAccess",
        FileNotFoundException or DirectoryNotFoundException => "editor.notification.loadingFailed.MissingFile",
        _ => "editor.notification.unzipFailed",
    };

    private static void LogDestination(string folder)
    {
        if (!Directory.Exists(folder)) Log.Message($"Unzip: Creating directory to extract to at '{folder}'.");
        else if (Directory.EnumerateFileSystemEntries(folder).Any())
            Log.Warning($"Unzip: Extracting to non-empty directory at '{folder}'.");
        else Log.Message($"Unzip: Extracting to existing empty directory at '{folder}'.");
    }

    private static void Begin(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new UnwritableFolderException(folder, error);
        }
    }

    private static void Extract(string zipPath, string folder)
    {
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, PackageNames.EncodingOf(zipPath));
        if (archive.Entries.Count > MostEntries) throw new PackageTooLargeException($"{archive.Entries.Count} files");
        var made = new HashSet<string>();
        long left = LargestUnpackedBytes;
        // Disks that several systems share take no other names. Two files may be one there that are two here.
        bool areForAll = archive.Entries.DistinctBy(static entry => NameOf(entry, isForAll: true)).Count() == archive.Entries.Count;
        foreach (ZipArchiveEntry entry in archive.Entries)
        {
            string path = PathOf(entry, areForAll, folder);
            Count(path, folder, made);
            if (entry.Name.Length == 0)
            {
                Directory.CreateDirectory(path);
                continue;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (entry.IsEncrypted) throw new PackageLockedException();
            using Stream packed = entry.Open();
            // Whatever the disk refuses is told at once, not when the file is closed.
            using var file = new FileStream(path, FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 0);
            left = CopyAtMost(left, packed, file, out uint checksum);
            // The library unpacks on, and the level would play with noise in its song.
            if (checksum != entry.Crc32) throw new InvalidDataException($"\"{entry.FullName}\" is not what was packed");
        }
    }

    private static string PathOf(ZipArchiveEntry entry, bool isForAll, string folder)
    {
        if (entry.FullName.Contains('\0')) throw new InvalidDataException("A file of the package has a name that no system takes");
        string path = Path.GetFullPath(Path.Combine(folder, NameOf(entry, isForAll)));
        return path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : throw new IOException(
            "Extracting Zip entry would have resulted in a file outside the specified destination directory.");
    }

    /// <summary>Older archivers separate folders by "\", as levels may do too.</summary>
    private static string NameOf(ZipArchiveEntry entry, bool isForAll)
    {
        string name = entry.FullName.Replace('\\', '/');
        return isForAll ? FileNames.PathForAllSystems(name) : FileNames.PathForThisSystem(name);
    }

    /// <summary>One name may stand for many folders, which cost the disk as much as files do.</summary>
    private static void Count(string path, string folder, HashSet<string> made)
    {
        int depth = path.AsSpan(folder.Length + 1).Count(Path.DirectorySeparatorChar);
        if (depth > DeepestFolder) throw new PackageTooLargeException($"{depth} folders in each other");
        for (string at = path; at.Length > folder.Length && made.Add(at);) at = Path.GetDirectoryName(at)!;
        if (made.Count > MostEntries) throw new PackageTooLargeException($"more than {MostEntries} files and folders");
    }

    /// <summary>Counts what really comes out: the sizes that an archive names may be wrong.</summary>
    private static long CopyAtMost(long left, Stream from, FileStream to, out uint checksum)
    {
        byte[] buffer = new byte[1 << 17];
        checksum = 0;
        for (int count; (count = from.Read(buffer)) > 0;)
        {
            left -= count;
            if (left < 0) throw new PackageTooLargeException($"more than {LargestUnpackedBytes >> 20} MB");
            checksum = Checksum.Continue(checksum, buffer.AsSpan(0, count));
            try
            {
                to.Write(buffer, 0, count);
            }
            catch (IOException error)
            {
                throw new UnwritableFolderException(to.Name, error);
            }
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
