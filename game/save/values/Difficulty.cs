namespace Tessaroon;

public enum Difficulty
{
    Lenient,
    Normal,
    Strict,
}
