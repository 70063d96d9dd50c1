using System.Text;

namespace Tessaroon;

/// <summary>Keeps this run's log in the data folder, where players find it for a report.</summary>
public static class LogFile
{
    /// <summary>A second running copy leaves the first one's log alone, also when it goes on alone.</summary>
    public static string Name { get; private set; } = "Player.log";

    private static readonly Lock guard = new();
    private static StreamWriter? writer;

    public static void Open()
    {
        Name = RunningCopy.IsFirst ? "Player.log" : "Player-second.log";
        try
        {
            Directory.CreateDirectory(AppFolders.Data);
            string path = Path.Combine(AppFolders.Data, Name);
            KeepLast(path);
            var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite);
            // Names in levels may hold broken characters, at which a writer by default gives up for good.
            writer = new StreamWriter(stream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false)) { AutoFlush = true };
            Log.Written += Write;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No log is kept of this run: {error.Message}");
        }
    }

    internal static void Close()
    {
        Log.Written -= Write;
        lock (guard) writer?.Dispose();
    }

    /// <summary>Who looks for what ended the game has often started it again.</summary>
    private static void KeepLast(string path)
    {
        try
        {
            if (File.Exists(path)) File.Move(path, Path.ChangeExtension(path, null) + "-before.log", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Message($"The last run's log is not kept: {error.Message}");
        }
    }

    private static void Write(LogEntry entry)
    {
        string level = entry.Level == LogLevel.Message ? "" : $"{entry.Level}: ";
        try
        {
            lock (guard) writer!.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level}{entry.Whole}");
        }
        catch (IOException)
        {
            // A full disk: the game goes on without its log.
        }
    }
}
