namespace Tessaroon.Engine;

/// <summary>
/// Where every part reports to. Errors say what was wrong, where, and what happens now. Receivers are called on the
/// thread that logs. Errors are shown to the player: what a level or its files get wrong is a warning.
/// </summary>
public static class Log
{
    private static readonly HashSet<string> writtenStacks = [];

    /// <summary>Receives each entry. The console is the first of them: it shows what went wrong, the log file all.</summary>
    public static event Action<LogEntry>? Written = WriteToConsole;

    public static int ErrorCount { get; private set; }

    public static void Message(string text) => Write(new LogEntry(LogLevel.Message, text));
    public static void Warning(string text) => Write(new LogEntry(LogLevel.Warning, text));
    public static void Error(string text) => Write(new LogEntry(LogLevel.Error, text));

    /// <param name="where">What it happened to; its text is the place.</param>
    public static void Exception(Exception error, object? where = null)
    {
        string place = where == null ? "" : $" in {where}";
        Write(new LogEntry(LogLevel.Exception, $"{error.GetType().Name}{place}: {error.Message}", error.ToString()));
    }

    public static void SilenceConsole() => Written -= WriteToConsole;

    private static void Write(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Error) ErrorCount++;
        Written?.Invoke(entry);
    }

    private static void WriteToConsole(LogEntry entry)
    {
        if (entry.Level == LogLevel.Message) return;
        // What fails in every frame would bury everything else.
        if (entry.Stack is { } stack)
            lock (writtenStacks)
                if (!writtenStacks.Add(stack)) return;
        Console.Error.WriteLine($"{entry.Level}: {entry.Whole}");
    }
}
