namespace Tessaroon.Engine;

/// <summary>The pointer and the keys as the interface uses them, before the frame's scripts run.</summary>
public static class Interface
{
    /// <summary>The pointer is over something that takes it, so a click there is no press of the game.</summary>
    public static bool IsPointerOver { get; private set; }

    internal static void HandleInput() { }

    /// <summary>All canvases on the screen, in pixels from its lower left corner, from back to front.</summary>
    internal static void WriteQuads(QuadList quads) { }
}
