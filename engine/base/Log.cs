namespace Tessaroon.Engine;

/// <summary>
/// The log of the whole program. Errors say what was wrong, where, and what happens now. Those of the main thread are shown to
/// the player, so mistakes in levels and their files are only warnings. Receivers are called on the thread that logs.
/// </summary>
public static class Log
{
    private static readonly HashSet<string> writtenStacks = [];

    /// <summary>Raised for each entry. By default, the console shows warnings and errors; the log file gets everything.</summary>
    public static event Action<LogEntry>? Written = WriteToConsole;

    public static int ErrorCount { get; private set; }

    public static void Message(string text) => Write(new LogEntry(LogLevel.Message, text));
    public static void Warning(string text) => Write(new LogEntry(LogLevel.Warning, text));
    public static void Error(string text) => Write(new LogEntry(LogLevel.Error, text));

    /// <param name="context">What was affected, usually an object of the scene; the entry includes its text.</param>
    public static void Exception(Exception error, object? context = null)
    {
        string location = context == null ? "" : $" in {context}";
        Write(new LogEntry(LogLevel.Exception, $"{error.GetType().Name}{location}: {error.Message}", error.ToString()));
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
        // Write each exception once: one that is thrown in every frame would bury everything else.
        if (entry.Stack is { } stack)
            lock (writtenStacks)
                if (!writtenStacks.Add(stack)) return;
        Console.Error.WriteLine($"{entry.Level}: {entry.FullText}");
    }
}
