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

    internal static void Begin()
    {
        End();
        string path = Path.Combine(AppFolders.Data, FileName);
        try
        {
            Directory.CreateDirectory(AppFolders.Data);
            held = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (UnauthorizedAccessException)
        {
            // Saving will fail too, and say so.
        }
        catch (IOException)
        {
            IsFirst = !File.Exists(path);
        }
    }

    internal static void End()
    {
        held?.Dispose();
        held = null;
        IsFirst = true;
    }
}
