namespace Tessaroon;

/// <summary>Directions on the phone menu's map. Opposite ones add up to 3.</summary>
public enum MoveDirection
{
    Up = 0,
    Left = 1,
    Right = 2,
    Down = 3,
}
