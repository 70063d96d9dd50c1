/*
 * Gives the opposite and the unit vector of a direction, with Y pointing up.
 */
namespace Tessaroon;

public static class MoveDirectionHelper
{
    /// <summary>
    /// Left is 1, so 3 - 1 gives Right.
    /// </summary>
    public static MoveDirection Invert(this MoveDirection direction) => 3 - direction;

    public static Vector2 GetVector(this MoveDirection direction) => direction switch
    {
        MoveDirection.Up => Vector2.UnitY,
        MoveDirection.Left => -Vector2.UnitX,
        MoveDirection.Right => Vector2.UnitX,
        _ => -Vector2.UnitY,
    };
}
