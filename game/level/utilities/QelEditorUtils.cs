using System.Collections;
using System.Globalization;

namespace Tessaroon;

/// <summary>What the level files and the editor share: values from JSON, members of level files, keys, files and links.</summary>
public static partial class QelEditorUtils
{
    public static bool DecodeBool(object? value) => (bool)value!;
    public static int DecodeInt(object? value) => LevelValues.ToInt(value);
    public static float DecodeFloat(object? value) => LevelValues.ToFloat(value);
    public static string? DecodeString(object? value) => value as string;
    public static float[] DecodeFloatArray(IList list) => list.Cast<object?>().Select(DecodeFloat).ToArray();
    public static string?[] DecodeStringArray(IList list) => list.Cast<object?>().Select(DecodeString).ToArray();
    public static object?[] DecodeModsArray(IList list) => list.Cast<object?>().ToArray();

    public static bool IsNullOrEmpty(string? text) => string.IsNullOrEmpty(text);

    public static bool IsValidHexColor(string text, bool hasAlpha) =>
        text.Length == (hasAlpha ? 8 : 6) && uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _);

    public static bool CheckModsDependency(Array? mods) => mods is { Length: > 0 };

    /// <summary>The unit in which level files hold a filter's parameter: angles in degrees, other numbers in percent.</summary>
    public static string FilterFieldToUnit(PropertyType type, string name) =>
        name.Contains("rotation", StringComparison.OrdinalIgnoreCase) ? "°" : type == PropertyType.Float ? "%" : "";

    public static float UnitMultiplier(string unit) => unit == "%" ? 100 : 1;

    public static PropertyType TypeToPropertyType(Type type) =>
        type == typeof(int) ? PropertyType.Int
        : type == typeof(float) ? PropertyType.Float
        : type == typeof(Color) ? PropertyType.Color
        : type == typeof(Vector2) ? PropertyType.Vector2
        : PropertyType.String;
}
