namespace Tessaroon.Engine;

/// <summary>The running program as game code sees it, with or without a window.</summary>
public static class Application
{
    /// <summary>Raised by <see cref="Quit"/>; a handler that returns false keeps the program running.</summary>
    public static event Func<bool>? QuitRequested;
    public static event Action<bool>? FocusChanged;
    /// <summary>True when the system suspends the program, false when it resumes it.</summary>
    public static event Action<bool>? SuspendedChanged;

    /// <summary>Raised once the program is certain to end, for handing unfinished work over to saves and backups.</summary>
    public static event Action? Quitting;

    /// <summary>Raised after <see cref="Quitting"/>, for writing data that is still only in memory and for cleaning up.</summary>
    public static event Action? Closing;

    /// <summary>Whether the program ends after this frame.</summary>
    public static bool IsQuitting { get; private set; }

    public static void Quit()
    {
        // Cancel an open file dialog, which would cover a question about quitting.
        FileDialogs.CancelLatest();
        if (QuitRequested != null)
            foreach (Delegate handler in QuitRequested.GetInvocationList())
                if (!AllowsQuit((Func<bool>)handler)) return;
        End();
    }

    /// <summary>Ends the program without raising <see cref="QuitRequested"/>.</summary>
    internal static void End()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        InvokeAll(Quitting);
        InvokeAll(Closing);
    }

    internal static void SetFocused(bool isFocused)
    {
        if (Window.IsFocused == isFocused) return;
        Window.IsFocused = isFocused;
        FocusChanged?.Invoke(isFocused);
    }

    internal static void RaiseSuspendedChanged(bool isSuspended) => SuspendedChanged?.Invoke(isSuspended);

    internal static void Begin() => IsQuitting = false;

    /// <summary>A handler that fails doesn't keep the program running: unsaved changes are still written when it ends.</summary>
    private static bool AllowsQuit(Func<bool> canQuit)
    {
        try
        {
            return canQuit();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return true;
        }
    }

    /// <summary>Runs every handler, even if one fails, because the others still have data to save.</summary>
    private static void InvokeAll(Action? handlers)
    {
        foreach (Action handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
