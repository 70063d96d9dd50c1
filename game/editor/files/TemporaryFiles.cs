using System.Text;

namespace Tessaroon;

/// <summary>
/// A folder for temporary files such as downloads, deleted when the program ends. Each running game has its own. If a game was
/// killed, the next one deletes its folder. Folders with unsaved work are kept.
/// </summary>
public static class TemporaryFiles
{
    private const int MaxNameLength = 80;
    /// <summary>Extension of the lock file beside each folder, which is held open while the game is running.</summary>
    private const string LockSuffix = ".running";

    private static string? ownPath;
    private static FileStream? lockFile;

    /// <summary>Cleans up on Closing, not on Quitting, because the editor may still write backups until then.</summary>
    static TemporaryFiles() => Application.Closing += Close;

    private static string Root => Path.Combine(Persistence.DataPath, "Temp");

    public static string Folder =>
        ownPath != null && Path.GetDirectoryName(ownPath) == Root && Directory.Exists(ownPath) ? ownPath : CreateOwnFolder();

    public static bool Contains(string path) => path.Length > 0 && IsBelow(Root, Path.GetFullPath(path));

    /// <summary>Whether the game that created this folder is still running.</summary>
    public static bool IsInUse(string folder)
    {
        string lockPath = folder + LockSuffix;
        if (folder == ownPath || !File.Exists(lockPath)) return folder == ownPath;
        try
        {
            new FileStream(lockPath, FileMode.Open, FileAccess.ReadWrite, FileShare.None).Dispose();
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    /// <summary>
    /// Returns a path in this game's folder, named after the last part of a URL or path. Characters that could lead out of the
    /// folder are left out.
    /// </summary>
    public static string PathFor(string address)
    {
        string path = Uri.TryCreate(address, UriKind.Absolute, out Uri? link) ? link.AbsolutePath : address;
        var name = new StringBuilder();
        foreach (char letter in Uri.UnescapeDataString(path[(path.LastIndexOf('/') + 1)..]))
            if (char.IsLetterOrDigit(letter) || letter is '.' or '-' or '_' or ' ') name.Append(letter);
        string safeName = name.ToString(0, Math.Min(name.Length, MaxNameLength)).Trim('.', ' ');
        return Path.Combine(Folder, safeName.Length > 0 ? safeName : "level");
    }

    /// <summary>Returns an unused path for a new folder.</summary>
    public static string NewFolderPath() =>
        QelUtils.GetAvailableDirectoryName(Path.Combine(Folder, Path.GetFileNameWithoutExtension(Path.GetRandomFileName())));

    /// <summary>
    /// Copies a file and everything in its folder from the temporary folder of an ended game to this game's, and returns the new
    /// path. Any other path is returned unchanged.
    /// </summary>
    public static string CopyIfFromEndedGame(string path)
    {
        string folder = Path.GetDirectoryName(path)!, ownFolder = Folder;
        if (!Contains(path) || folder.StartsWith(ownFolder, StringComparison.Ordinal)) return path;
        string newFolder = NewFolderPath();
        QelDirectory.Copy(folder, newFolder, recursive: true);
        return Path.Combine(newFolder, Path.GetFileName(path));
    }

    private static string CreateOwnFolder()
    {
        lockFile?.Dispose();
        Directory.CreateDirectory(Root);
        ClearLeftovers();
        string folder = Path.Combine(Root, Path.GetFileNameWithoutExtension(Path.GetRandomFileName()));
        lockFile = new FileStream(folder + LockSuffix, FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        return ownPath = Directory.CreateDirectory(folder).FullName;
    }

    private static void ClearLeftovers()
    {
        foreach (string lockPath in Directory.GetFiles(Root, "*" + LockSuffix))
        {
            string folder = lockPath[..^LockSuffix.Length];
            if (!HoldsUnsavedWork(folder) && !IsInUse(folder)) Delete(folder, lockPath);
        }
    }

    internal static void Close()
    {
        if (ownPath == null) return;
        lockFile?.Dispose();
        if (!HoldsUnsavedWork(ownPath)) Delete(ownPath, ownPath + LockSuffix);
        (ownPath, lockFile) = (null, null);
    }

    private static bool HoldsUnsavedWork(string folder) => BackupNote.LoadAll().Any(note => note.Owner.Length > 0
        && (IsBelow(folder, note.Path) || IsBelow(folder, note.LevelPath)));

    private static bool IsBelow(string folder, string path) =>
        path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    private static void Delete(string folder, string lockPath)
    {
        try
        {
            if (Directory.Exists(folder)) QelDirectory.Delete(folder);
            File.Delete(lockPath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Temporary files cannot be deleted: {error.Message}");
        }
    }
}
