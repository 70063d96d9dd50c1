using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Tessaroon;

/// <summary>
/// Replaces a whole file in one step: after a crash or on a full disk either the old or the new one is there. Who may write to it
/// stays as it was.
/// </summary>
public static partial class SafeFile
{
    private const string UnfinishedSuffix = ".new";
    private const int LongestStem = 40;
    private const int WindowsFileInUse = unchecked((int)0x80070020);
    private const int ReadOnlyDisk = 30;
    /// <summary>Of folders that cannot be moved: on Linux and macOS, and on Windows, where a file in them is open.</summary>
    private const int ClosedFolder = 13, WindowsFolderInUse = unchecked((int)0x80070005);
    /// <summary>What systems say of places that know no such step.</summary>
    private static readonly int[] cannotSync = [22, 95, 45];
    /// <summary>Scanners and indexers look at a new file for a moment, in which Windows lets nobody replace it.</summary>
    private const int MostTries = 20, MsBetweenTries = 50;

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

    /// <summary>Lets the caller fill a new file, which takes the old one's place when it is complete and on the disk.</summary>
    /// <param name="followsLink">
    /// Only for files that the player has chosen to be where they are: links in a folder from elsewhere may lead to any file of his.
    /// Without it the new file takes the place of the link.
    /// </param>
    public static void Write(string path, Action<FileStream> fill, bool followsLink = false)
    {
        path = Path.GetFullPath(path);
        if (followsLink && new FileInfo(path).LinkTarget != null) path = File.ResolveLinkTarget(path, returnFinalTarget: true)!.FullName;
        string unfinished = NewNameBeside(path);
        try
        {
            using (var stream = new FileStream(unfinished, FileMode.CreateNew))
            {
                TakeAccessRights(stream, path);
                fill(stream);
                FlushToDisk(stream);
            }
            Replace(path, unfinished);
        }
        catch
        {
            TryDelete(unfinished);
            throw;
        }
    }

    /// <summary>What a failed writing is called towards the player: the key of a text.</summary>
    public static string TroubleOf(Exception error) => "error.writing." + error switch
    {
        UnauthorizedAccessException or IOException { HResult: ReadOnlyDisk or ClosedFolder } => "closed",
        DirectoryNotFoundException => "gone",
        IOException { HResult: WindowsFileInUse or WindowsFolderInUse } => "busy",
        _ when DiskSpace.IsUsedUp(error) => "full",
        _ => "other",
    };

    /// <summary>
    /// Where power was cut, disks may give zeros in place of a part. As letters of a name they would pass for a whole file that has
    /// little in it.
    /// </summary>
    public static bool HasHole(string text) => text.Contains('\0');

    /// <summary>A dated name beside a damaged file: renamed to it, the file stays for whoever can mend it.</summary>
    public static string AsideNameOf(string path)
    {
        string name = Path.GetFileName(path);
        int end = name.IndexOf('.');
        string aside = $"corrupted_{name[..end]}_{DateTime.Now:yyyy'-'MM'-'dd'_'HH'-'mm'-'ss}{name[end..]}";
        return QelUtils.GetAvailableDirectoryName(Path.Combine(Path.GetDirectoryName(path)!, aside));
    }

    /// <summary>One that nobody can know beforehand. What a program left there that was killed meanwhile goes a day later.</summary>
    private static string NewNameBeside(string path)
    {
        string folder = Path.GetDirectoryName(path)!;
        // Long names would become too long.
        string stem = Path.GetFileName(path).Truncate(LongestStem) + ".";
        string name = stem + Path.GetFileNameWithoutExtension(Path.GetRandomFileName()) + UnfinishedSuffix;
        foreach (FileInfo left in new DirectoryInfo(folder).EnumerateFiles())
        {
            if (left.Name.Length == name.Length && left.Name.StartsWith(stem, StringComparison.Ordinal)
                && left.Name.EndsWith(UnfinishedSuffix, StringComparison.Ordinal)
                && left.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-1)) TryDelete(left.FullName);
        }
        return Path.Combine(folder, name);
    }

    /// <summary>
    /// Shared folders say only now that they are full, and the runtime would keep that to itself: half a file took the place of a whole
    /// one.
    /// </summary>
    private static void FlushToDisk(FileStream stream)
    {
        stream.Flush();
        if (!OperatingSystem.IsWindows() && SyncFile(stream.SafeFileHandle) != 0 && Marshal.GetLastPInvokeError() is var error
            && !cannotSync.Contains(error)) throw new IOException(Marshal.GetPInvokeErrorMessage(error), error);
        stream.Flush(flushToDisk: true);
    }

    [LibraryImport("libc", EntryPoint = "fsync", SetLastError = true)]
    private static partial int SyncFile(SafeFileHandle file);

    /// <summary>Sticks and shared folders may have rights of their own, which nobody can change.</summary>
    private static void TakeAccessRights(FileStream stream, string path)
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

    private static void Replace(string path, string unfinished)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                File.Move(unfinished, path, overwrite: true);
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && IsHeld(path, error))
            {
                if (tries == MostTries) throw new IOException($"another program has \"{path}\" open", WindowsFileInUse);
                Thread.Sleep(MsBetweenTries);
            }
        }
    }

    /// <summary>Windows says of a file that is open elsewhere, too, that access to it is denied.</summary>
    private static bool IsHeld(string path, Exception error) => error.HResult == WindowsFileInUse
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
