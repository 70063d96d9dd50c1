namespace Tessaroon;

/// <summary>
/// Would judge presses outside the frame loop. This isn't needed, because presses get frames of their own, so it stays off.
/// </summary>
public static class AsyncInputManager
{
    public static bool isActive => false;

    public static void ToggleHook(bool active) { }
}
