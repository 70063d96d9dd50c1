namespace Tessaroon;

/// <summary>The members of a level file, piece by piece, in its fixed layout.</summary>
public static partial class QelEditorUtils
{
    /// <summary>How many tabs stand before each member.</summary>
    public static int IndentationLevel { set { } } // declared only

    public static string EncodeInt(string key, int value, bool lastValue = false) => ""; // declared only
    public static string EncodeBool(string key, bool value, bool lastValue = false) => ""; // declared only
    public static string EncodeFloat(string key, float value, bool lastValue = false) => ""; // declared only
    public static string EncodeString(string key, string? value, bool lastValue = false) => ""; // declared only
    public static string EncodeVector2(string key, float x, float y, bool lastValue = false) => ""; // declared only
    public static string EncodeTile(string key, (int, TileRelativeTo) tile, bool lastValue = false) => ""; // declared only
    public static string EncodeFloatArray(string key, IEnumerable<float> values, bool lastValue = false) => ""; // declared only
    public static string EncodeFloatPair(string key, (float, float) pair, bool lastValue = false) => ""; // declared only
    public static string EncodeVector2Range(string key, (Vector2, Vector2) range, bool lastValue = false) => ""; // declared only
    public static string EncodeModsArray(string key, Array values, bool lastValue = false) => ""; // declared only
    public static string EncodeRaw(string key, string value, bool lastValue = false) => ""; // declared only
    public static string EncodeFilterProperties(
        string key, PropertyMap<object?> data, PropertyMap<bool> disabled, bool lastValue = false) => ""; // declared only

    public static string OpenDictionary() => ""; // declared only
    public static string OpenDictionary(string header) => ""; // declared only
    public static string OpenArray(string header) => ""; // declared only
    public static string CloseDictionary(bool isLastMember = false) => ""; // declared only
    public static string CloseArray(bool isLastMember = false) => ""; // declared only
}
