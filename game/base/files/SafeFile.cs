using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Tessaroon;

/// <summary>
/// Replaces whole files with atomic writes: after a crash or on a full disk, either the old or the new version exists. On Linux
/// and macOS, the file keeps its permissions if possible.
/// </summary>
public static partial class SafeFile
{
    private const string UnfinishedSuffix = ".new";
    private const int MaxStemLength = 40;
    private const int WindowsFileInUse = unchecked((int)0x80070020);
    private const int ReadOnlyFileSystem = 30;
    /// <summary>
    /// Error codes if a folder can't be moved: permission denied on Linux and macOS; on Windows, a file in it is open.
    /// </summary>
    private const int PermissionDenied = 13, WindowsFolderInUse = unchecked((int)0x80070005);
    /// <summary>Errors of file systems that don't support fsync.</summary>
    private static readonly int[] syncUnsupportedErrors = [22, 95, 45];
    /// <summary>Virus scanners and indexers open new files for a moment. Windows doesn't let them be replaced then.</summary>
    private const int MaxTries = 20, RetryDelayMs = 50;

    /// <param name="followsLink">See <see cref="Write"/>.</param>
    public static void WriteAllText(string path, string text, Encoding encoding, bool followsLink = false) =>
        Write(path, stream =>
        {
            stream.Write(encoding.GetPreamble());
            stream.Write(encoding.GetBytes(text));
        }, followsLink);

    public static void Copy(string source, string destination) =>
        Write(destination, stream =>
        {
            using FileStream original = File.OpenRead(source);
            original.CopyTo(stream);
        });

    /// <summary>Lets the caller fill a new file, and replaces the old one once the new one is completely on the disk.</summary>
    /// <param name="followsLink">
    /// Writes to the file that a link points to, instead of replacing the link. Only for the game's own saves and for paths that
    /// the player has chosen: a link in a downloaded folder may point to any of the player's files.
    /// </param>
    public static void Write(string path, Action<FileStream> fill, bool followsLink = false)
    {
        path = Path.GetFullPath(path);
        if (followsLink && new FileInfo(path).LinkTarget != null) path = File.ResolveLinkTarget(path, returnFinalTarget: true)!.FullName;
        string temporaryPath = PrepareTemporaryPath(path);
        try
        {
            using (var stream = new FileStream(temporaryPath, FileMode.CreateNew))
            {
                CopyPermissions(stream, path);
                fill(stream);
                FlushToDisk(stream);
            }
            Replace(path, temporaryPath);
        }
        catch
        {
            TryDelete(temporaryPath);
            throw;
        }
    }

    /// <summary>Localization key of the message for an error while writing.</summary>
    public static string ProblemKeyOf(Exception error) => "error.writing." + error switch
    {
        UnauthorizedAccessException or IOException { HResult: ReadOnlyFileSystem or PermissionDenied } => "closed",
        DirectoryNotFoundException => "gone",
        IOException { HResult: WindowsFileInUse or WindowsFolderInUse } => "busy",
        _ when DiskSpace.IsDiskFullError(error) => "full",
        _ => "other",
    };

    /// <summary>
    /// Whether a part of the file was lost. After a power cut, disks may return zeros for it. Within a quoted text, the JSON
    /// reader accepts them, so the file would seem intact, but nearly empty.
    /// </summary>
    public static bool ContainsNulls(string text) => text.Contains('\0');

    /// <summary>A new name with the date for a damaged file, which is renamed so that it can still be repaired.</summary>
    public static string PathForDamagedFile(string path)
    {
        string name = Path.GetFileName(path);
        int end = name.IndexOf('.');
        string newName = $"corrupted_{name[..end]}_{DateTime.Now:yyyy'-'MM'-'dd'_'HH'-'mm'-'ss}{name[end..]}";
        return QelUtils.GetAvailableDirectoryName(Path.Combine(Path.GetDirectoryName(path)!, newName));
    }

    /// <summary>
    /// A random name, so that nobody can prepare a link under it. Also deletes unfinished versions of this file that are more
    /// than a day old, left by programs that were killed.
    /// </summary>
    private static string PrepareTemporaryPath(string path)
    {
        string folder = Path.GetDirectoryName(path)!;
        // Shorten long names, because the name limit also includes what is appended.
        string stem = Path.GetFileName(path).Truncate(MaxStemLength) + ".";
        string name = stem + Path.GetFileNameWithoutExtension(Path.GetRandomFileName()) + UnfinishedSuffix;
        foreach (FileInfo file in new DirectoryInfo(folder).EnumerateFiles())
        {
            if (file.Name.Length == name.Length && file.Name.StartsWith(stem, StringComparison.Ordinal)
                && file.Name.EndsWith(UnfinishedSuffix, StringComparison.Ordinal)
                && file.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-1)) TryDelete(file.FullName);
        }
        return Path.Combine(folder, name);
    }

    /// <summary>
    /// Calls fsync directly, because .NET ignores its errors. Network shares only report here that they are full, and an
    /// incomplete file once replaced a complete one.
    /// </summary>
    private static void FlushToDisk(FileStream stream)
    {
        stream.Flush();
        if (!OperatingSystem.IsWindows() && SyncFile(stream.SafeFileHandle) != 0 && Marshal.GetLastPInvokeError() is var error
            && !syncUnsupportedErrors.Contains(error)) throw new IOException(Marshal.GetPInvokeErrorMessage(error), error);
        stream.Flush(flushToDisk: true);
    }

    [LibraryImport("libc", EntryPoint = "fsync", SetLastError = true)]
    private static partial int SyncFile(SafeFileHandle file);

    /// <summary>Copies the old file's permissions if possible. USB sticks and network shares may not allow that.</summary>
    private static void CopyPermissions(FileStream stream, string path)
    {
        if (OperatingSystem.IsWindows() || new FileInfo(path) is not { Exists: true, LinkTarget: null } old) return;
        try
        {
            if (old.UnixFileMode != File.GetUnixFileMode(stream.SafeFileHandle)) File.SetUnixFileMode(stream.SafeFileHandle, old.UnixFileMode);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Message($"\"{path}\" gets the usual access rights: {error.Message}");
        }
    }

    private static void Replace(string path, string temporaryPath)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                File.Move(temporaryPath, path, overwrite: true);
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && IsInUse(path, error))
            {
                if (tries == MaxTries) throw new IOException($"another program has \"{path}\" open", WindowsFileInUse);
                Thread.Sleep(RetryDelayMs);
            }
        }
    }

    /// <summary>Whether another program has the file open. Windows may report that as "access denied", too.</summary>
    private static bool IsInUse(string path, Exception error) => error.HResult == WindowsFileInUse
        || error is UnauthorizedAccessException && File.Exists(path) && !File.GetAttributes(path).HasFlag(FileAttributes.ReadOnly);

    private static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The unfinished file \"{path}\" could not be removed: {error.Message}");
        }
    }
}
