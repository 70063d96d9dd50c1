namespace Tessaroon;

/// <summary>A way over the map of the phone's menu. Opposite ones add up to 3.</summary>
public enum MoveDirection
{
    Up = 0,
    Left = 1,
    Right = 2,
    Down = 3,
}
