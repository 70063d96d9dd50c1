namespace Tessaroon.Engine;

/// <summary>The running program as game code sees it, with or without a window.</summary>
public static class Application
{
    /// <summary>Asked before the program ends; an answer of false keeps it running.</summary>
    public static event Func<bool>? QuitAsked;
    public static event Action<bool>? FocusChanged;
    /// <summary>True when the system puts the program to sleep, false when it wakes.</summary>
    public static event Action<bool>? SuspendedChanged;

    /// <summary>Nothing holds the end up any more: the moment to hand over what is unfinished, to saves and backups.</summary>
    public static event Action? Quitting;

    /// <summary>All others are done: the moment to write what is only in memory, and to clear up.</summary>
    public static event Action? Closing;

    /// <summary>The program ends after this frame.</summary>
    public static bool IsQuitting { get; private set; }

    public static void Quit()
    {
        // A question about the end would lie under it.
        FileDialogs.CallOff();
        if (QuitAsked != null)
            foreach (Delegate handler in QuitAsked.GetInvocationList())
                if (!MayQuit((Func<bool>)handler)) return;
        End();
    }

    /// <summary>Ends the program without asking <see cref="QuitAsked"/>.</summary>
    internal static void End()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Finish(Quitting);
        Finish(Closing);
    }

    internal static void ChangeFocus(bool isFocused)
    {
        if (Window.IsFocused == isFocused) return;
        Window.IsFocused = isFocused;
        FocusChanged?.Invoke(isFocused);
    }

    internal static void ChangeSuspended(bool isSuspended) => SuspendedChanged?.Invoke(isSuspended);

    internal static void Begin() => IsQuitting = false;

    /// <summary>Who cannot answer holds nobody back: what is unsaved is written at the end all the same.</summary>
    private static bool MayQuit(Func<bool> ask)
    {
        try
        {
            return ask();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return true;
        }
    }

    /// <summary>One that fails must not take from the others what they have to save.</summary>
    private static void Finish(Action? handlers)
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
