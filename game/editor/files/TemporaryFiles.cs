using System.Text;

namespace Tessaroon;

/// <summary>
/// A folder for temporary files such as downloads, deleted when the program ends. Each running game has its own. If a game was
/// killed, the next one deletes its folder. Folders with unsaved work are kept.
/// </summary>
public static class TemporaryFiles
{
    private const int LongestName = 80;
    /// <summary>Extension of the lock file beside each folder, which is held open while the game is running.</summary>
    private const string LockSuffix = ".running";

    private static string? own;
    private static FileStream? held;

    /// <summary>Cleans up on Closing, not on Quitting, because the editor may still write backups until then.</summary>
    static TemporaryFiles() => Application.Closing += Close;

    private static string Root => Path.Combine(Persistence.DataPath, "Temp");

    public static string Folder => own != null && Path.GetDirectoryName(own) == Root && Directory.Exists(own) ? own : Open();

    public static bool Contains(string path) => path.Length > 0 && IsBelow(Root, Path.GetFullPath(path));

    /// <summary>Whether the game that created this folder is still running.</summary>
    public static bool IsInUse(string folder)
    {
        string guard = folder + LockSuffix;
        if (folder == own || !File.Exists(guard)) return folder == own;
        try
        {
            new FileStream(guard, FileMode.Open, FileAccess.ReadWrite, FileShare.None).Dispose();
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
        string safe = name.ToString(0, Math.Min(name.Length, LongestName)).Trim('.', ' ');
        return Path.Combine(Folder, safe.Length > 0 ? safe : "level");
    }

    /// <summary>Returns an unused path for a new folder.</summary>
    public static string NewFolderPath() =>
        QelUtils.GetAvailableDirectoryName(Path.Combine(Folder, Path.GetFileNameWithoutExtension(Path.GetRandomFileName())));

    /// <summary>
    /// Copies a file and everything in its folder from the temporary folder of an ended game to this game's, and returns the new
    /// path. Any other path is returned unchanged.
    /// </summary>
    public static string TakeOver(string path)
    {
        string folder = Path.GetDirectoryName(path)!, mine = Folder;
        if (!Contains(path) || folder.StartsWith(mine, StringComparison.Ordinal)) return path;
        string place = NewFolderPath();
        QelDirectory.Copy(folder, place, recursive: true);
        return Path.Combine(place, Path.GetFileName(path));
    }

    private static string Open()
    {
        held?.Dispose();
        Directory.CreateDirectory(Root);
        ClearLeftovers();
        string folder = Path.Combine(Root, Path.GetFileNameWithoutExtension(Path.GetRandomFileName()));
        held = new FileStream(folder + LockSuffix, FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        return own = Directory.CreateDirectory(folder).FullName;
    }

    private static void ClearLeftovers()
    {
        foreach (string guard in Directory.GetFiles(Root, "*" + LockSuffix))
        {
            string folder = guard[..^LockSuffix.Length];
            if (!HoldsUnsavedWork(folder) && !IsInUse(folder)) Delete(folder, guard);
        }
    }

    private static void Close()
    {
        if (own == null) return;
        held?.Dispose();
        if (!HoldsUnsavedWork(own)) Delete(own, own + LockSuffix);
        (own, held) = (null, null);
    }

    private static bool HoldsUnsavedWork(string folder) => BackupNote.All().Any(note => note.Owner.Length > 0
        && (IsBelow(folder, note.Path) || IsBelow(folder, note.Level)));

    private static bool IsBelow(string folder, string path) =>
        path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    private static void Delete(string folder, string guard)
    {
        try
        {
            if (Directory.Exists(folder)) QelDirectory.Delete(folder);
            File.Delete(guard);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Temporary files cannot be deleted: {error.Message}");
        }
    }
}
