using System.Collections;

namespace Tessaroon;

/// <summary>What the level files and the editor share: values from JSON, members of level files, keys, files and links.</summary>
public static partial class QelEditorUtils
{
    public static bool DecodeBool(object? value) => (bool)value!;
    public static int DecodeInt(object? value) => 0; // declared only
    public static float DecodeFloat(object? value) => 0; // declared only
    public static string? DecodeString(object? value) => value as string;
    public static float[] DecodeFloatArray(IList list) => []; // declared only
    public static string?[] DecodeStringArray(IList list) => []; // declared only
    public static object?[] DecodeModsArray(IList list) => []; // declared only

    public static bool IsNullOrEmpty(string? text) => string.IsNullOrEmpty(text);
    public static bool IsValidHexColor(string text, bool hasAlpha) => false; // declared only
    public static bool CheckModsDependency(Array? mods) => mods is { Length: > 0 };

    public static string FilterFieldToUnit(PropertyType type, string name) => ""; // declared only
    public static float UnitMultiplier(string unit) => unit == "%" ? 100 : 1;
    public static PropertyType TypeToPropertyType(Type type) => PropertyType.String; // declared only
}
