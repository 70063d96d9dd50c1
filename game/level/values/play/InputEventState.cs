namespace Tessaroon;

/// <summary>Which edge of a key a level's input event waits for.</summary>
public enum InputEventState
{
    Down = 0,
    Up = 1,
}
