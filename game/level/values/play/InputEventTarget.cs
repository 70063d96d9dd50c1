namespace Tessaroon;

/// <summary>Which keys a level's input event waits for.</summary>
public enum InputEventTarget
{
    Any = 0,
    Action1 = 1,
    Action2 = 2,
    Confirm = 3,
    Up = 4,
    Down = 5,
    Left = 6,
    Right = 7,
}
