using System.Text;

namespace Tessaroon;

/// <summary>Writes the log to a file in the data folder, where players can find it for a report.</summary>
public static class LogFile
{
    /// <summary>A second running copy of the game has its own log file, and keeps it after the first copy has ended.</summary>
    public static string Name { get; private set; } = "Player.log";

    private static readonly Lock writeLock = new();
    private static StreamWriter? writer;

    public static void Open()
    {
        Name = RunningCopy.IsFirst ? "Player.log" : "Player-second.log";
        try
        {
            Directory.CreateDirectory(AppFolders.Data);
            string path = Path.Combine(AppFolders.Data, Name);
            KeepLastLog(path);
            var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite);
            // Names in levels may contain invalid characters. With its default encoding, the writer would fail at the first one
            // and at everything after it.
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
        lock (writeLock) writer?.Dispose();
    }

    /// <summary>
    /// Keeps the log of the last run, because players have often restarted the game before they look for the cause of a crash.
    /// </summary>
    private static void KeepLastLog(string path)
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
            lock (writeLock) writer!.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level}{entry.FullText}");
        }
        catch (IOException)
        {
            // The disk may be full. Continue without the log.
        }
    }
}
