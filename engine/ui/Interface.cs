namespace Tessaroon.Engine;

/// <summary>The pointer and the keys as the interface uses them, before the frame's scripts run.</summary>
public static class Interface
{
    /// <summary>The pointer is over something that takes it, so a click there is no press of the game.</summary>
    public static bool IsPointerOver { get; private set; }

    internal static void HandleInput() { }
}
