namespace Tessaroon;

/// <summary>
/// Presses that are judged outside the frame loop. Each press has a frame of its own instead, so this stays off.
/// </summary>
public static class AsyncInputManager
{
    public static bool isActive => false;

    public static void ToggleHook(bool active) { }
}
