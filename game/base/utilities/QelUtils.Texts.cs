using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tessaroon;

// Reading and shaping texts.
public static partial class QelUtils
{
    private const int LongestName = 100;

    [Flags]
    public enum UnCamelCaseOptions
    {
        None = 0,
        SpaceBeforeNumbers = 1,
        UnderbarToSpace = 2,
    }

    /// <summary>What the tag field of a conditional event holds to mean "none", in each language of the editor.</summary>
    public static readonly string[] noneTags = ["NONE", "无", "無", "AUCUN", "ŽÁDNÝ", "NICHTS"];

    /// <summary>Reads "(1, 2)" or "1, 2".</summary>
    public static Vector2 StringToVector2(string text)
    {
        (float x, float y) = StringToFloatPair(text);
        return new Vector2(x, y);
    }

    public static (float, float) StringToFloatPair(string text)
    {
        (string first, string second) = StringToStringTuple(text);
        return (ParseFloat(first), ParseFloat(second));
    }

    public static (string, string) StringToStringTuple(string text)
    {
        bool isEnclosed = text.StartsWith('(') && text.EndsWith(')');
        string[] parts = (isEnclosed ? text[1..^1] : text).Split(',');
        return (parts[0], parts[1]);
    }

    /// <summary>By name, in any letter case; an unknown one is logged and gives the default.</summary>
    public static T ParseEnum<T>(string? text, T defaultValue = default) where T : struct, Enum =>
        ToEnum(text, defaultValue, showWarning: true);

    public static T ToEnum<T>(this string? text, T defaultValue = default, bool showWarning = false) where T : struct, Enum
    {
        if (Enum.TryParse(text, ignoreCase: true, out T value)) return value;
        if (showWarning)
            Log.Warning($"ParseEnum(): Returned default value {defaultValue} because couldn't find string value {text}");
        return defaultValue;
    }

    public static T[] GetValues<T>() where T : struct, Enum => Enum.GetValues<T>();

    /// <summary>"bgImageColor" becomes "Bg Image Color".</summary>
    public static string UnCamelCase(string text, UnCamelCaseOptions options = UnCamelCaseOptions.None)
    {
        text = LowerThenUpper().Replace(text, "$1 $2");
        text = CapitalsBeforeWord().Replace(text, "$1 $2$3");
        text = char.ToUpper(text[0]) + text[1..];
        if (options.HasFlag(UnCamelCaseOptions.SpaceBeforeNumbers)) text = Numbers().Replace(text, " $0");
        if (options.HasFlag(UnCamelCaseOptions.UnderbarToSpace)) text = text.Replace('_', ' ');
        return Gaps().Replace(text, " ").Trim();
    }

    public static bool IsHex(string text) => text.All(char.IsAsciiHexDigit);
    public static bool IsDigitsOnly(string text) => text.All(char.IsAsciiDigit);
    public static string TrimAllSpaces(string text) => text.Replace(" ", "");
    public static string? NullIfEmpty(this string? text) => string.IsNullOrEmpty(text) ? null : text;
    public static bool IsNoneConditionalTag(string? tag) => noneTags.Contains(tag);
    public static string? NullIfEmptyConditionalTag(string? tag) => IsNoneConditionalTag(tag) ? null : NullIfEmpty(tag);

    /// <summary>Without anything between "&lt;" and "&gt;"; single brackets stay.</summary>
    public static string RemoveRichTags(string text)
    {
        var kept = new StringBuilder(text.Length);
        int open = -1;
        foreach (char letter in text)
        {
            if (letter == '<') open = kept.Length;
            if (letter == '>' && open >= 0)
            {
                kept.Length = open;
                open = -1;
            }
            else kept.Append(letter);
        }
        return kept.ToString();
    }

    /// <summary>
    /// A name from elsewhere as it can stand in a sentence: strangers' files may be called by a tag for giant letters, or by a book.
    /// </summary>
    public static string PlainName(string name)
    {
        string plain = RemoveRichTags(name);
        return plain.Length <= LongestName ? plain : plain[..LongestName] + "…";
    }

    private static float ParseFloat(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    [GeneratedRegex("([a-z])([A-Z])")]
    private static partial Regex LowerThenUpper();

    [GeneratedRegex(@"\b([A-Z]+)([A-Z])([a-z])")]
    private static partial Regex CapitalsBeforeWord();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();

    [GeneratedRegex(@"\s{2,}")]
    private static partial Regex Gaps();
}
