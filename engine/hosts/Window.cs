namespace Tessaroon.Engine;

/// <summary>The picture's size and the player's attention, the same for a real window and a run without one.</summary>
public static class Window
{
    public static int Width { get; internal set; } = 1280;
    public static int Height { get; internal set; } = 720;
    public static float Aspect => (float)Width / Height;
    public static bool IsFocused { get; internal set; } = true;
}
