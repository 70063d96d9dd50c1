using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Evaluates calculations typed into number fields, such as <c>4*(5+1)</c>: the four basic operations, %, signs and brackets.
/// Accepts a decimal comma, which many countries use.
/// </summary>
public static class Arithmetic
{
    private const int MostBrackets = 100;

    /// <summary>False if the text isn't a valid calculation or has no finite result.</summary>
    public static bool TryEvaluate(string text, out float result)
    {
        var reader = new Reader(Narrow(text));
        double value = reader.Sum(0);
        // "-0" becomes 0.
        result = (float)value + 0f;
        return reader.IsAtEnd && float.IsFinite(result);
    }

    /// <summary>Converts full-width characters, which Japanese input methods usually write, to ASCII.</summary>
    public static string Narrow(string text) =>
        string.Concat(text.Select(static sign => sign is >= '\uFF01' and <= '\uFF5E' ? (char)(sign - 0xFEE0) : sign));

    /// <summary>Parses from left to right. Numbers and brackets that can't be read become NaN.</summary>
    private ref struct Reader(ReadOnlySpan<char> text)
    {
        private readonly ReadOnlySpan<char> text = text;
        private int at;

        public bool IsAtEnd => Peek() == '\0';

        public double Sum(int depth)
        {
            double sum = Product(depth);
            while (Peek() is '+' or '-') sum += text[at++] == '+' ? Product(depth) : -Product(depth);
            return sum;
        }

        private double Product(int depth)
        {
            double product = Factor(depth);
            while (Peek() is '*' or '/' or '%')
                product = text[at++] switch
                {
                    '*' => product * Factor(depth),
                    '/' => product / Factor(depth),
                    _ => product % Factor(depth),
                };
            return product;
        }

        private double Factor(int depth)
        {
            bool isNegative = false;
            for (; Peek() is '+' or '-'; at++) isNegative ^= text[at] == '-';
            double value = Peek() == '(' ? Brackets(depth) : Number();
            return isNegative ? -value : value;
        }

        private double Brackets(int depth)
        {
            if (depth >= MostBrackets) return double.NaN;
            at++;
            double inner = Sum(depth + 1);
            if (Peek() != ')') return double.NaN;
            at++;
            return inner;
        }

        private double Number()
        {
            int start = at;
            while (at < text.Length && (char.IsAsciiDigit(text[at]) || text[at] is '.' or ',')) at++;
            if (at > start) at += LengthOfExponent(text[at..]);
            string digits = text[start..at].ToString().Replace(',', '.');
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
            while (at < text.Length && char.IsWhiteSpace(text[at])) at++;
            return at < text.Length ? text[at] : '\0';
        }
    }
}
