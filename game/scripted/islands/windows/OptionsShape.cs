namespace Tessaroon;

/// <summary>What blinks on the windows of a house.</summary>
public enum OptionsShape
{
    Circle,
    Square,
    Cross,
    Plus,
}
