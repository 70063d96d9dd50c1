namespace Tessaroon;

/// <summary>
/// Lets only one running copy of the game save progress and settings, because others would overwrite what it has saved. It holds
/// a lock file open, which the system releases however the program ends.
/// </summary>
public static class RunningCopy
{
    private const string FileName = "running.lock";

    private static FileStream? lockFile;

    public static bool IsFirst { get; private set; } = true;

    private static string FilePath => Path.Combine(AppFolders.Data, FileName);

    internal static void Begin()
    {
        End();
        try
        {
            Directory.CreateDirectory(AppFolders.Data);
            lockFile = OpenLockFile();
        }
        catch (Exception error) when (SafeFile.ProblemKeyOf(error) == "error.writing.closed")
        {
            // The data folder is write-protected. Saving will fail too, and show a message.
        }
        catch (IOException)
        {
            IsFirst = !File.Exists(FilePath);
        }
    }

    /// <summary>
    /// Lets a later copy save from now on if the one that could save before has ended and <paramref name="canSaveSafely"/> returns
    /// true. No other copy can save during that check.
    /// </summary>
    internal static bool TryTakeOver(Func<bool> canSaveSafely)
    {
        FileStream? newLockFile = null;
        try
        {
            newLockFile = OpenLockFile();
            IsFirst = canSaveSafely();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another copy is still running, or a file that is to be checked can't be read.
        }
        if (IsFirst) lockFile = newLockFile;
        else newLockFile?.Dispose();
        return IsFirst;
    }

    internal static void End()
    {
        lockFile?.Dispose();
        lockFile = null;
        IsFirst = true;
    }

    /// <summary>
    /// Opens and locks the lock file. If it is write-protected, like files copied from a write-protected medium, makes it
    /// writable first: otherwise the whole folder would be taken for write-protected.
    /// </summary>
    private static FileStream OpenLockFile()
    {
        var file = new FileInfo(FilePath);
        if (file is { Exists: true, IsReadOnly: true }) file.IsReadOnly = false;
        return new FileStream(FilePath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }
}
