/*
 * Turns loosely typed values of level files into typed ones and writes typed values back as text
 * in the files' layout. The Encode methods build a value's text and pass it, directly or through
 * one another, to Member, which adds the indentation, the key and the separator. Callers join the
 * returned pieces themselves and set IndentationLevel first, because the indentation is static and
 * shared by members and brackets. Other helpers map types and units and handle query strings and
 * links.
 */
using System.Collections;
using System.Globalization;
using System.Net;
using System.Text;

namespace Tessaroon;

/// <summary>Helpers for level files and the editor: converting values, writing members of files, and links.</summary>
public static class QelEditorUtils
{
    private const string FilterPropertyPrefix = "filter_";
    private const int SignificantDigits = 7;

    /// <summary>
    /// Applies to later members and brackets until IndentationLevel is set again; opening or
    /// closing a dictionary doesn't change it.
    /// </summary>
    private static string indentation = "\t";

    /// <summary>
    /// Unboxes without converting: null or a value of another type throws, whereas DecodeString
    /// turns both into null.
    /// </summary>
    public static bool DecodeBool(object? value) => (bool)value!;
    public static int DecodeInt(object? value) => LevelValues.ToInt(value);
    public static float DecodeFloat(object? value) => LevelValues.ToFloat(value);
    public static string? DecodeString(object? value) => value as string;
    public static float[] DecodeFloatArray(IList list) => list.Cast<object?>().Select(DecodeFloat).ToArray();
    public static string?[] DecodeStringArray(IList list) => list.Cast<object?>().Select(DecodeString).ToArray();
    public static object?[] DecodeModsArray(IList list) => list.Cast<object?>().ToArray();

    public static bool IsNullOrEmpty(string? text) => string.IsNullOrEmpty(text);

    /// <summary>
    /// The length is checked too, since parsing alone would accept a shorter number: "FFF" is
    /// refused.
    /// </summary>
    public static bool IsValidHexColor(string text, bool hasAlpha) =>
        text.Length == (hasAlpha ? 8 : 6) && uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _);

    public static bool CheckModsDependency(Array? mods) => mods is { Length: > 0 };

    /// <summary>
    /// The unit in which level files store a filter's parameter: degrees for rotations, percent for other floats, none for other
    /// types.
    /// </summary>
    public static string FilterFieldToUnit(PropertyType type, string name) =>
        name.Contains("rotation", StringComparison.OrdinalIgnoreCase) ? "°" : type == PropertyType.Float ? "%" : "";

    public static float UnitMultiplier(string unit) => unit == "%" ? 100 : 1;

    /// <summary>
    /// Compares exact types, so bool, enums and the rest end up as String.
    /// </summary>
    public static PropertyType TypeToPropertyType(Type type) =>
        type == typeof(int) ? PropertyType.Int
        : type == typeof(float) ? PropertyType.Float
        : type == typeof(Color) ? PropertyType.Color
        : type == typeof(Vector2) ? PropertyType.Vector2
        : PropertyType.String;

    /// <summary>A key without "=" has the value null. If a key occurs twice, the first one counts.</summary>
    public static Dictionary<string, string?> ParseQueryString(string query)
    {
        var values = new Dictionary<string, string?>();
        foreach (string part in query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            // Only the first "=" separates, so "a=b=c" gives the key "a" and the value "b=c". The
            // key isn't decoded.
            int equals = part.IndexOf('=');
            if (equals < 0) values.TryAdd(part, null);
            else values.TryAdd(part[..equals], WebUtility.UrlDecode(part[(equals + 1)..]));
        }
        return values;
    }

    public static string BuildQueryString(Dictionary<string, string?> query) =>
        string.Join('&', query.Select(static entry => $"{entry.Key}={WebUtility.UrlEncode(entry.Value)}"));

    /// <summary>Yields the direct download address for a shared link.</summary>
    public static IEnumerator ParseLevelURL(string url)
    {
        yield return LevelLinks.Current.ToDownloadAddress(url);
    }

    /// <summary>Number of tabs before each member.</summary>
    public static int IndentationLevel { set => indentation = new string('\t', value); }

    public static string EncodeInt(string key, int value, bool lastValue = false) =>
        Member(key, value.ToString(CultureInfo.InvariantCulture), lastValue);

    public static string EncodeBool(string key, bool value, bool lastValue = false) =>
        Member(key, value ? "true" : "false", lastValue);

    public static string EncodeFloat(string key, float value, bool lastValue = false) => Member(key, FormatNumber(value), lastValue);

    /// <summary>The text must already be escaped.</summary>
    public static string EncodeString(string key, string value, bool lastValue = false) => Member(key, $"\"{value}\"", lastValue);

    public static string EncodeVector2(string key, float x, float y, bool lastValue = false) =>
        Member(key, FormatPair(x, y), lastValue);

    public static string EncodeTile(string key, (int, TileRelativeTo) tile, bool lastValue = false) =>
        Member(key, $"[{tile.Item1.ToString(CultureInfo.InvariantCulture)}, \"{tile.Item2}\"]", lastValue);

    public static string EncodeFloatArray(string key, IEnumerable<float> values, bool lastValue = false) =>
        Member(key, $"[{string.Join(", ", values.Select(FormatNumber))}]", lastValue);

    public static string EncodeFloatPair(string key, (float, float) pair, bool lastValue = false) =>
        EncodeVector2(key, pair.Item1, pair.Item2, lastValue);

    public static string EncodeVector2Range(string key, (Vector2, Vector2) range, bool lastValue = false)
    {
        (Vector2 min, Vector2 max) = range;
        // Unlike the numbers within a pair, the two pairs have no space between them: [[0, 1],[2,
        // 3]].
        return Member(key, $"[{FormatPair(min.X, min.Y)},{FormatPair(max.X, max.Y)}]", lastValue);
    }

    public static string EncodeModsArray(string key, Array values, bool lastValue = false) =>
        Member(key, Json.Write(values), lastValue) + (lastValue ? " " : "");

    /// <summary>
    /// The value goes in unchanged, so it must already be valid JSON, with quotes if it is a text.
    /// </summary>
    public static string EncodeRaw(string key, string value, bool lastValue = false) => Member(key, value, lastValue);

    /// <summary>
    /// Writes the enabled parameters of a filter as a text that contains the members of a JSON object, without its braces.
    /// </summary>
    public static string EncodeFilterProperties(
        string key, PropertyMap<object?> data, PropertyMap<bool> disabled, bool lastValue = false)
    {
        var members = new StringBuilder();
        foreach ((string name, object? value) in data)
        {
            if (!name.StartsWith(FilterPropertyPrefix, StringComparison.Ordinal) || disabled.GetValueOrDefault(name)) continue;
            // Names and texts are escaped here for the inner members, then once more with the
            // whole text below, because that is itself a JSON string. Reading it back takes two
            // steps of unescaping.
            string safeName = LevelEvent.EscapeTextForJSON(name);
            // Values of any other type, including null, add nothing and so are left out of the
            // file.
            members.Append(value switch
            {
                float number => EncodeFloat(safeName, number),
                int number => EncodeInt(safeName, number),
                string text => EncodeString(safeName, LevelEvent.EscapeTextForJSON(text)),
                Vector2 vector => EncodeVector2(safeName, vector.X, vector.Y),
                _ => "",
            });
        }
        // Remove the comma after the last member, but keep the space.
        if (members.Length > 0) members.Remove(members.Length - 2, 1);
        return EncodeString(key, LevelEvent.EscapeTextForJSON(members.ToString()), lastValue) + (lastValue ? " " : "");
    }

    public static string OpenDictionary() => "{\n";
    public static string OpenDictionary(string header) => $"{indentation}\"{header}\":\n{indentation}{{\n";
    public static string OpenArray(string header) => $"{indentation}\"{header}\":\n{indentation}[\n";
    /// <summary>
    /// Uses the indentation set at this moment, so the level must be the one with which the bracket
    /// was opened for both to line up.
    /// </summary>
    public static string CloseDictionary(bool isLastMember = false) => indentation + (isLastMember ? "}\n" : "},\n");
    public static string CloseArray(bool isLastMember = false) => indentation + (isLastMember ? "]\n" : "],\n");

    /// <summary>
    /// At the default level, EncodeInt("floor", 3) gives a tab, "floor": 3 and a comma with a
    /// space. No line break is added and the key isn't escaped, so callers see to both.
    /// </summary>
    private static string Member(string key, string value, bool lastValue) =>
        string.Concat([indentation, "\"", key, "\": ", value, lastValue ? " " : ", "]);

    private static string FormatPair(float x, float y) => $"[{FormatNumberOrNull(x)}, {FormatNumberOrNull(y)}]";

    /// <summary>
    /// Lets one coordinate of a pair be absent: (NaN, 2) becomes [null, 2]. The test must come
    /// before FormatNumber, which would turn NaN into 0.
    /// </summary>
    private static string FormatNumberOrNull(float value) => float.IsNaN(value) ? "null" : FormatNumber(value);

    /// <summary>
    /// Writes up to seven significant digits, or more if the rounded number would change again when the level is next saved.
    /// Never writes an exponent, which older readers take for 0.
    /// </summary>
    private static string FormatNumber(float value)
    {
        if (!float.IsFinite(value)) return "0";
        // Whole numbers below a million need no rounding; this also writes -0 as 0.
        if (value == (int)value && MathF.Abs(value) < 1e6f) return ((int)value).ToString(CultureInfo.InvariantCulture);
        string text = value.ToString("G7", CultureInfo.InvariantCulture);
        // Texts of up to seven characters survive anyway and skip the check. "R" gives the
        // shortest text that parses back to the same float, but may also contain an exponent.
        if (text.Length > SignificantDigits && !SurvivesRoundTrip(text)) text = value.ToString("R", CultureInfo.InvariantCulture);
        return text.Contains('E') ? WithoutExponent(text) : text;
    }

    /// <summary>
    /// Compares texts, not floats: the value may change by rounding as long as the next save writes
    /// the same text.
    /// </summary>
    private static bool SurvivesRoundTrip(string text) =>
        float.Parse(text, CultureInfo.InvariantCulture).ToString("G7", CultureInfo.InvariantCulture) == text;

    private static string WithoutExponent(string text)
    {
        int e = text.IndexOf('E'),
            exponent = int.Parse(text.AsSpan(e + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        string sign = text[0] == '-' ? "-" : "", digits = text[sign.Length..e].Replace(".", "");
        // "1.5E-05" has the digits 15 and gets 5 - 1 = 4 zeros after the point: 0.000015. With a
        // positive exponent the zeros follow the digits: "1.234568E+07" has seven digits and gets
        // 7 - 7 + 1 = 1 zero: 12345680.
        return exponent < 0
            ? $"{sign}0.{new string('0', -exponent - 1)}{digits}"
            : sign + digits + new string('0', exponent - digits.Length + 1);
    }
}
