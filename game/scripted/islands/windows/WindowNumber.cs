namespace Tessaroon;

/// <summary>
/// A number in lit windows. Each digit is three windows wide and five high, with a free column after it. The degree sign is a
/// ring at the top of the last column.
/// </summary>
internal sealed class WindowNumber
{
    private const int DigitWidth = 3;
    /// <summary>For each digit its rows from the top, each from left to right.</summary>
    private static readonly string[] digits =
    [
        "111 101 101 101 111", "010 110 010 010 111", "111 001 111 100 111", "111 001 111 001 111", "101 101 111 001 001",
        "111 100 111 001 111", "111 100 111 101 111", "111 001 001 010 010", "111 101 111 101 111", "111 101 111 001 111",
    ];

    private readonly string text;

    public WindowNumber(int degrees) => text = degrees.ToString();

    /// <summary>In columns, including the degree sign.</summary>
    public int Width => text.Length * (DigitWidth + 1);

    /// <param name="column">From the left.</param>
    /// <param name="row">From the top.</param>
    public bool IsLit(int column, int row)
    {
        int digit = column / (DigitWidth + 1), columnInDigit = column % (DigitWidth + 1);
        return column >= 0 && digit < text.Length && columnInDigit < DigitWidth
            && digits[text[digit] - '0'][row * (DigitWidth + 1) + columnInDigit] == '1';
    }

    public bool IsDegreeSign(int column, int row) => column == Width - 1 && row == 0;
}
