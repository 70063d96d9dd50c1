namespace Tessaroon;

/// <summary>A shape that blinks on the windows of the house.</summary>
public enum OptionsShape
{
    Circle,
    Square,
    Cross,
    Plus,
}
