namespace Tessaroon;

// Unexpected errors are shown to the player, who may send a report or play on.
public static partial class QuorStartup
{
    public static ErrorCanvas? errorCanvas;

    private static int mainThread;
    private static bool isShowingError;

    public static void ShowError(string message)
    {
        errorCanvas = errorCanvas.OrNull() ?? ErrorScreenTemplate.Make();
        errorCanvas.ShowError(message);
    }

    internal static void WatchErrors()
    {
        mainThread = Environment.CurrentManagedThreadId;
        Log.Written -= LogMessageReceived;
        Log.Written += LogMessageReceived;
    }

    /// <summary>Errors of other threads reach the main one where their result is waited for.</summary>
    internal static void LogMessageReceived(LogEntry entry)
    {
        // An error while the screen itself is made would bring it up again without end.
        if (entry.Level < LogLevel.Error || isShowingError || Environment.CurrentManagedThreadId != mainThread) return;
        isShowingError = true;
        try
        {
            ShowError($"{entry.Level}:\n{entry.Text}\n{entry.Stack}");
        }
        finally
        {
            isShowingError = false;
        }
    }
}
