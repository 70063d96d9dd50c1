using System.Globalization;

namespace Tessaroon;

/// <summary>Converts property values to the text in the inspector's fields, which is the same on every system.</summary>
internal static class PropertyTexts
{
    private const string SixDecimalsFormat = "0.######";

    public static string Of(object? value) => value switch
    {
        null => "",
        Vector2 vector => $"({Of(vector.X)}, {Of(vector.Y)})",
        float number => Of(number),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };

    /// <summary>
    /// Writes up to six decimal places, or all digits (with an exponent if needed) if reading the text would otherwise give
    /// another number.
    /// </summary>
    public static string Of(float number)
    {
        string text = number.ToString(SixDecimalsFormat, CultureInfo.InvariantCulture);
        return float.Parse(text, CultureInfo.InvariantCulture) == number ? text : number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The text for one part of a vector. Missing parts (NaN) are shown as an empty field.</summary>
    public static string OfVectorPart(float number) => float.IsNaN(number) ? "" : Of(number);

    /// <summary>Reads a number, which may have an exponent. For calculations, use <see cref="Arithmetic"/>.</summary>
    public static bool TryParseNumber(string text, out double number) =>
        double.TryParse(Arithmetic.ToHalfWidth(text).Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out number)
        && float.IsFinite((float)number);
}
