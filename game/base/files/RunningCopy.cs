namespace Tessaroon;

/// <summary>
/// Only the first running copy of the game writes to the data folder; each later one would undo what another has saved.
/// The file that is held open for it is let go by the system however the program ends.
/// </summary>
public static class RunningCopy
{
    private const string FileName = "running.lock";

    private static FileStream? held;

    public static bool IsFirst { get; private set; } = true;

    private static string FilePath => Path.Combine(AppFolders.Data, FileName);

    internal static void Begin()
    {
        End();
        try
        {
            Directory.CreateDirectory(AppFolders.Data);
            held = Hold();
        }
        catch (Exception error) when (SafeFile.TroubleOf(error) == "error.writing.closed")
        {
            // Saving will fail too, and say so.
        }
        catch (IOException)
        {
            IsFirst = !File.Exists(FilePath);
        }
    }

    /// <summary>Makes a later copy the first one if all before it have ended and the check, which nobody disturbs, agrees.</summary>
    internal static bool TakeOver(Func<bool> mayWrite)
    {
        FileStream? taken = null;
        try
        {
            taken = Hold();
            IsFirst = mayWrite();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another copy still runs, or what is to be checked cannot be read now.
        }
        if (IsFirst) held = taken;
        else taken?.Dispose();
        return IsFirst;
    }

    internal static void End()
    {
        held?.Dispose();
        held = null;
        IsFirst = true;
    }

    /// <summary>Saves that come from a protected copy would be taken for a folder where nothing can be written.</summary>
    private static FileStream Hold()
    {
        var file = new FileInfo(FilePath);
        if (file is { Exists: true, IsReadOnly: true }) file.IsReadOnly = false;
        return new FileStream(FilePath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    }
}
