using System.IO.Compression;

namespace Tessaroon;

/// <summary>
/// Creates and unpacks level packages: zip archives, without subfolders if created here. Nothing appears at the destination until
/// the package is complete.
/// </summary>
public static class ZipUtils
{
    /// <summary>Far more than any level needs. Keeps malicious packages from filling the disk.</summary>
    public const long MaxUnpackedBytes = 2L << 30;
    /// <summary>Limit for files and folders together.</summary>
    private const int MaxEntries = 10_000;
    private const int MaxFolderDepth = 20;

    /// <summary>Replaces an existing package only once the new one is complete.</summary>
    public static void Zip(string zipPath, string[] files)
    {
        string[] distinctFiles = files.Select(Path.GetFullPath).Distinct().ToArray();
        if (distinctFiles.GroupBy(Path.GetFileName, StringComparer.OrdinalIgnoreCase)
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
            foreach (string file in distinctFiles) archive.CreateEntryFromFile(file, Path.GetFileName(file));
        });
    }

    /// <summary>Never overwrites files. If one exists, or the package is damaged, the destination stays unchanged.</summary>
    /// <exception cref="UnwritableFolderException">The destination isn't writable. Unpacking elsewhere may work.</exception>
    public static void Unzip(string zipPath, string destinationDir)
    {
        string destination = Path.TrimEndingDirectorySeparator(Path.GetFullPath(destinationDir));
        LogDestination(destination);
        // Opening a pipe would wait until another program writes to it.
        if (File.Exists(zipPath) && !QelFile.HasContent(zipPath)) throw new InvalidDataException($"{zipPath} holds nothing");
        string temporaryFolder = Leftovers.UnpackingFolderFor(destination);
        try
        {
            CreateFolder(temporaryFolder);
            Extract(zipPath, temporaryFolder);
            MoveInto(temporaryFolder, destination);
        }
        finally
        {
            if (Directory.Exists(temporaryFolder)) QelDirectory.Delete(temporaryFolder);
        }
    }

    /// <summary>
    /// Whether a folder and its subfolders contain every file of a package. Compares names, sizes and checksums, so nothing is
    /// unpacked. Hidden files, which systems add to archives, are ignored.
    /// </summary>
    public static bool IsUnpackedIn(string zipPath, string folder)
    {
        // Links to folders may form loops.
        var ownFiles = new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };
        ILookup<string, FileInfo> existingFiles = new DirectoryInfo(folder).EnumerateFiles("*", ownFiles)
            .ToLookup(static file => FileNames.ForAllSystems(file.Name));
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, PackageNames.DetectEncoding(zipPath));
        return archive.Entries.All(entry => entry.Name is "" or ['.', ..] || existingFiles[FileNames.ForAllSystems(entry.Name)]
            .Any(file => file.Length == entry.Length && Crc32.OfFile(file.FullName) == entry.Crc32));
    }

    /// <summary>Localization key of the message for an error while unpacking.</summary>
    public static string ProblemKeyOf(Exception error) => error switch
    {
        PackageTooLargeException => "editor.notification.packageTooLarge",
        PackageLockedException => "editor.notification.packageLocked",
        UnwritableFolderException { InnerException: { } cause } => SafeFile.ProblemKeyOf(cause),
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

    private static void CreateFolder(string folder)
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
        using ZipArchive archive = ZipFile.Open(zipPath, ZipArchiveMode.Read, PackageNames.DetectEncoding(zipPath));
        if (archive.Entries.Count > MaxEntries) throw new PackageTooLargeException($"{archive.Entries.Count} files");
        var createdPaths = new HashSet<string>();
        long bytesLeft = MaxUnpackedBytes;
        // Use names that every system accepts, in case several share the disk, unless two files would get the same name.
        bool usesPortableNames =
            archive.Entries.DistinctBy(static entry => ConvertedNameOf(entry, usesPortableName: true)).Count() == archive.Entries.Count;
        foreach (ZipArchiveEntry entry in archive.Entries)
        {
            string path = DestinationOf(entry, usesPortableNames, folder);
            CheckLimits(path, folder, createdPaths);
            if (entry.Name.Length == 0)
            {
                Directory.CreateDirectory(path);
                continue;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (entry.IsEncrypted) throw new PackageLockedException();
            using Stream packed = entry.Open();
            // Without a buffer, errors are thrown while writing, not when the file is closed.
            using var file = new FileStream(path, FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 0);
            bytesLeft = CopyWithLimit(bytesLeft, packed, file, out uint checksum);
            // ZipArchive doesn't check this, and the level would play with noise in its song.
            if (checksum != entry.Crc32) throw new InvalidDataException($"\"{entry.FullName}\" is not what was packed");
        }
    }

    private static string DestinationOf(ZipArchiveEntry entry, bool usesPortableName, string folder)
    {
        if (entry.FullName.Contains('\0')) throw new InvalidDataException("A file of the package has a name that no system takes");
        string path = Path.GetFullPath(Path.Combine(folder, ConvertedNameOf(entry, usesPortableName)));
        return path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : throw new IOException(
            "Extracting Zip entry would have resulted in a file outside the specified destination directory.");
    }

    /// <summary>Older archivers separate folders with "\", and so do some levels.</summary>
    private static string ConvertedNameOf(ZipArchiveEntry entry, bool usesPortableName)
    {
        string name = entry.FullName.Replace('\\', '/');
        return usesPortableName ? FileNames.PathForAllSystems(name) : FileNames.PathForThisSystem(name);
    }

    /// <summary>Counts files and folders. A single entry may create many folders, which take up as much space as files.</summary>
    private static void CheckLimits(string path, string folder, HashSet<string> createdPaths)
    {
        int depth = path.AsSpan(folder.Length + 1).Count(Path.DirectorySeparatorChar);
        if (depth > MaxFolderDepth) throw new PackageTooLargeException($"{depth} folders in each other");
        for (string current = path; current.Length > folder.Length && createdPaths.Add(current);) current = Path.GetDirectoryName(current)!;
        if (createdPaths.Count > MaxEntries) throw new PackageTooLargeException($"more than {MaxEntries} files and folders");
    }

    /// <summary>Counts the bytes that are actually unpacked, because the sizes stated in an archive may be wrong.</summary>
    private static long CopyWithLimit(long bytesLeft, Stream from, FileStream to, out uint checksum)
    {
        byte[] buffer = new byte[1 << 17];
        checksum = 0;
        for (int count; (count = from.Read(buffer)) > 0;)
        {
            bytesLeft -= count;
            if (bytesLeft < 0) throw new PackageTooLargeException($"more than {MaxUnpackedBytes >> 20} MB");
            checksum = Crc32.Append(checksum, buffer.AsSpan(0, count));
            try
            {
                to.Write(buffer, 0, count);
            }
            catch (IOException error)
            {
                throw new UnwritableFolderException(to.Name, error);
            }
        }
        return bytesLeft;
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
        if (Array.Find(files, file => Path.Exists(Path.Combine(destination, file))) is { } existingFile)
            throw new IOException($"'{Path.Combine(destination, existingFile)}' is there already");
        foreach (string file in files)
        {
            string target = Path.Combine(destination, file);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Move(Path.Combine(folder, file), target);
        }
    }
}
