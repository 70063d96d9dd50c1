namespace Tessaroon;

/// <summary>
/// Presses with a time stamp of their own, from outside the frame loop. No platform offers them yet, so this stays off.
/// </summary>
public static class AsyncInputManager
{
    public static bool isActive => false;

    public static void ToggleHook(bool active) { }
}
