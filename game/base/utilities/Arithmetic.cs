using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Evaluates calculations typed into number fields, such as <c>4*(5+1)</c>: the four basic operations, %, signs and brackets.
/// Accepts a decimal comma, which many countries use.
/// </summary>
public static class Arithmetic
{
    private const int MaxBracketDepth = 100;

    /// <summary>False if the text isn't a valid calculation or has no finite result.</summary>
    public static bool TryEvaluate(string text, out float result)
    {
        var reader = new Reader(ToHalfWidth(text));
        double value = reader.ReadSum(0);
        // "-0" becomes 0.
        result = (float)value + 0f;
        return reader.IsAtEnd && float.IsFinite(result);
    }

    /// <summary>Converts full-width characters, which Japanese input methods usually write, to ASCII.</summary>
    public static string ToHalfWidth(string text) =>
        string.Concat(text.Select(static sign => sign is >= '\uFF01' and <= '\uFF5E' ? (char)(sign - 0xFEE0) : sign));

    /// <summary>Parses from left to right. Numbers and brackets that can't be read become NaN.</summary>
    private ref struct Reader(ReadOnlySpan<char> text)
    {
        private readonly ReadOnlySpan<char> text = text;
        private int position;

        public bool IsAtEnd => Peek() == '\0';

        public double ReadSum(int depth)
        {
            double sum = ReadProduct(depth);
            while (Peek() is '+' or '-') sum += text[position++] == '+' ? ReadProduct(depth) : -ReadProduct(depth);
            return sum;
        }

        private double ReadProduct(int depth)
        {
            double product = ReadFactor(depth);
            while (Peek() is '*' or '/' or '%')
                product = text[position++] switch
                {
                    '*' => product * ReadFactor(depth),
                    '/' => product / ReadFactor(depth),
                    _ => product % ReadFactor(depth),
                };
            return product;
        }

        private double ReadFactor(int depth)
        {
            bool isNegative = false;
            for (; Peek() is '+' or '-'; position++) isNegative ^= text[position] == '-';
            double value = Peek() == '(' ? ReadBrackets(depth) : ReadNumber();
            return isNegative ? -value : value;
        }

        private double ReadBrackets(int depth)
        {
            if (depth >= MaxBracketDepth) return double.NaN;
            position++;
            double inner = ReadSum(depth + 1);
            if (Peek() != ')') return double.NaN;
            position++;
            return inner;
        }

        private double ReadNumber()
        {
            int start = position;
            while (position < text.Length && (char.IsAsciiDigit(text[position]) || text[position] is '.' or ',')) position++;
            if (position > start) position += LengthOfExponent(text[position..]);
            string digits = text[start..position].ToString().Replace(',', '.');
            const NumberStyles parts = NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent;
            return double.TryParse(digits, parts, CultureInfo.InvariantCulture, out double number) ? number : double.NaN;
        }

        /// <summary>Number fields may show very small and very large numbers with an exponent.</summary>
        private static int LengthOfExponent(ReadOnlySpan<char> rest)
        {
            if (rest is not ['e' or 'E', ..]) return 0;
            int end = rest is [_, '+' or '-', ..] ? 2 : 1, digits = end;
            while (end < rest.Length && char.IsAsciiDigit(rest[end])) end++;
            return end > digits ? end : 0;
        }

        private char Peek()
        {
            while (position < text.Length && char.IsWhiteSpace(text[position])) position++;
            return position < text.Length ? text[position] : '\0';
        }
    }
}
