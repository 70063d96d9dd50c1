/*
 * Separates the moments a button changes from its lasting positions.
 */
namespace Tessaroon;

public enum ButtonState
{
    WentDown = 0,
    WentUp = 1,
    IsDown = 2,
    IsUp = 3,
}
