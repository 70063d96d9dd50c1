using System.Globalization;

namespace Tessaroon;

/// <summary>Values of properties as the inspector's fields show them, in the same way on every system.</summary>
internal static class PropertyTexts
{
    private const string SixPlaces = "0.######";

    public static string Of(object? value) => value switch
    {
        null => "",
        Vector2 vector => $"({Of(vector.X)}, {Of(vector.Y)})",
        float number => Of(number),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };

    /// <summary>Tiny and huge numbers keep their exponent: what is shown reads back as it is.</summary>
    public static string Of(float number)
    {
        string text = number.ToString(SixPlaces, CultureInfo.InvariantCulture);
        return float.Parse(text, CultureInfo.InvariantCulture) == number ? text : number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>An empty part of a vector is an empty field.</summary>
    public static string OfPart(float number) => float.IsNaN(number) ? "" : Of(number);

    /// <summary>A number with an exponent too, such as a value that was shown; sums are for <see cref="Arithmetic"/>.</summary>
    public static bool TryReadPlain(string text, out double number) =>
        double.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out number)
        && float.IsFinite((float)number);
}
