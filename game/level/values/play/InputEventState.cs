namespace Tessaroon;

/// <summary>Whether a level's input event waits for a key to be pressed or released.</summary>
public enum InputEventState
{
    Down = 0,
    Up = 1,
}
