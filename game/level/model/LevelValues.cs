using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Converts parsed JSON to the values of events. Old files write some types in several ways. A value that fits none of them
/// throws a <see cref="FormatException"/>.
/// </summary>
public static class LevelValues
{
    public static bool ToBool(object? json) => json switch
    {
        bool flag => flag,
        string text => text == "Enabled",
        _ => throw MakeException(json, "neither true nor false"),
    };

    /// <summary>Rounds to the nearest integer, halves to the even one. Numbers out of range are clamped.</summary>
    public static int ToInt(object? json) => json switch
    {
        int number => number,
        string text when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
        _ => (int)Math.Clamp(Math.Round((double)ToFloat(json)), int.MinValue, int.MaxValue),
    };

    public static float ToFloat(object? json) => json switch
    {
        null => 0,
        float number => number,
        int number => number,
        double number => (float)number,
        bool flag => flag ? 1 : 0,
        string text when float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            && !float.IsNaN(number) => number,
        _ => throw MakeException(json, "no number"),
    };

    /// <summary>An angle in degrees. Infinity would make the positions of all later tiles invalid.</summary>
    public static float ToAngle(object? json) =>
        ToFloat(json) is var angle && float.IsFinite(angle) ? angle : throw MakeException(json, "no direction");

    public static string ToText(object? json) => json switch
    {
        null => "",
        string text => text,
        bool flag => flag ? "true" : "false",
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => throw MakeException(json, "no text"),
    };

    /// <summary>The value with this exact name or number.</summary>
    public static object ToEnum(object? json, Type type) => json switch
    {
        string name when LevelEnumerations.ValuesOf(type).TryGetValue(name, out object? value) => value,
        int number => Enum.ToObject(type, number),
        _ => throw MakeException(json, $"no {type.Name}"),
    };

    /// <summary>Reads a pair of numbers, or one number for both axes. A null in the pair leaves an axis empty.</summary>
    public static Vector2 ToVector2(object? json)
    {
        if (json is not (null or List<object?>)) return new Vector2(ToFloat(json));
        (float x, float y) = ToFloatPair(json);
        return new Vector2(x, y);
    }

    public static (float, float) ToFloatPair(object? json) =>
        json is List<object?> { Count: 2 } parts
            ? (ToFloatOrNaN(parts[0]), ToFloatOrNaN(parts[1]))
            : throw MakeException(json, "no pair of numbers");

    public static (Vector2, Vector2) ToVector2Range(object? json) =>
        json is List<object?> { Count: 2 } parts
            ? (ToVector2(ToList(parts[0])), ToVector2(ToList(parts[1])))
            : throw MakeException(json, "no pair of number pairs");

    public static (int, TileRelativeTo) ToTile(object? json) =>
        json is List<object?> { Count: 2 } parts
            ? (ToInt(parts[0]), (TileRelativeTo)ToEnum(parts[1], typeof(TileRelativeTo)))
            : throw MakeException(json, "no reference to a tile");

    public static object?[] ToArray(object? json) => ToList(json).ToArray();

    public static List<object?> ToList(object? json) => json as List<object?> ?? throw MakeException(json, "no list");

    private static float ToFloatOrNaN(object? json) => json == null ? float.NaN : ToFloat(json);

    private static FormatException MakeException(object? json, string problem)
    {
        string value = Json.Write(json);
        return new FormatException($"{(value.Length > 60 ? value[..60] + "..." : value)} is {problem}");
    }
}
