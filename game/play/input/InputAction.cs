namespace Tessaroon;

/// <summary>What a key or button does, on whatever device.</summary>
public enum InputAction
{
    Main = 0,
    Skip = 1,
    Cancel = 2,
    Quit = 3,
    Restart = 4,
    Left = 5,
    Right = 6,
    Up = 7,
    Down = 8,
    LeftAlt = 9,
    RightAlt = 10,
    UpAlt = 11,
    DownAlt = 12,
    Action1 = 13,
    Action2 = 14,
    Confirm = 15,
}
