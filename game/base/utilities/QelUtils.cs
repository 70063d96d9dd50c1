using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>Small stateless helpers for all parts of the game.</summary>
public static partial class QelUtils
{
    /// <summary>Eleven colours that go well together.</summary>
    private static readonly Color[] colorChoices = Array.ConvertAll(
    [
        0xFFC65B4A, 0xFFC67F4A, 0xFF4AC6A7, 0xFF4AA2C6, 0xFF4A79C6, 0xFF4A4AC6, 0xFF734AC6, 0xFF964AC6, 0xFFB64AC6, 0xFFC64AA4, 0xFFC64A7F,
    ], QelExtensions.ARGBToColor);

    /// <summary>Words for "none" in the tag fields of conditional events, in several languages.</summary>
    public static readonly string[] noneTags = ["NONE", "无", "無", "AUCUN", "ŽÁDNÝ", "NICHTS"];

    /// <summary>A random colour from the list above, other than the given one.</summary>
    public static Color CycleColor(Color color) => Chance.Pick([.. colorChoices.Where(other => !other.IsNear(color))]);

    /// <summary>Reads a colour as RRGGBB or RRGGBBAA, as in level files. If that fails, the colour is opaque black.</summary>
    public static bool TryHexToColor(string? text, out Color color)
    {
        color = Color.Black;
        if (text == null || text.Length < 6) return false;
        byte alpha = 255;
        if (!TryParseByte(text, 0, out byte red) || !TryParseByte(text, 2, out byte green) || !TryParseByte(text, 4, out byte blue))
            return false;
        if (text.Length >= 8 && !TryParseByte(text, 6, out alpha)) return false;
        color = new Color(red / 255f, green / 255f, blue / 255f, alpha / 255f);
        return true;
    }

    public static Color HexToColor(string? text)
    {
        TryHexToColor(text, out Color color);
        return color;
    }

    public static string ToHex(this Color color, bool useAlpha = false, bool hash = false) =>
        (hash ? "#" : "") + $"{ToByte(color.R):X2}{ToByte(color.G):X2}{ToByte(color.B):X2}"
        + (useAlpha ? $"{ToByte(color.A):X2}" : "");

    /// <summary>Truncates instead of rounding, because stored colours rely on it.</summary>
    public static byte ToByte(float channel) => (byte)(Math.Clamp(channel, 0, 1) * 255);

    /// <summary>Hue in degrees, after rounding the colour to 8 bits per channel.</summary>
    public static float GetHue(Color color)
    {
        float r = MathF.Round(color.R * 255), g = MathF.Round(color.G * 255), b = MathF.Round(color.B * 255);
        float max = Math.Max(r, Math.Max(g, b)), range = max - Math.Min(r, Math.Min(g, b));
        if (range == 0) return 0;
        float sixth = max == r ? (g - b) / range : max == g ? 2 + (b - r) / range : 4 + (r - g) / range;
        return sixth < 0 ? 60 * sixth + 360 : 60 * sixth;
    }

    private static bool TryParseByte(string text, int index, out byte value) =>
        byte.TryParse(text.AsSpan(index, 2), System.Globalization.NumberStyles.HexNumber, null, out value);

    public static int Clamp(int value, int min, int max) => Math.Min(Math.Max(value, min), max);
    public static int Clamp01(int value) => Clamp(value, 0, 1);

    /// <summary>The remainder, with the sign of <paramref name="b"/>.</summary>
    public static int FlooredModulo(int a, int b) => a - b * (int)MathF.Floor((float)a / b);

    public static float NormalizedSin(float value) => (MathF.Sin(value) + 1) / 2;
    public static float OutQuad(float t, float d) => 1 - (1 - t / d) * (1 - t / d);

    /// <summary>Rounds up to a multiple, but ignores rounding errors that put a number just above one.</summary>
    public static float CeilToNearestMultiple(float n, float multiple)
    {
        float nearest = MathF.Round(n / multiple) * multiple;
        return WithinSmallMargin(nearest, n) ? nearest : MathF.Ceiling(n / multiple) * multiple;
    }

    /// <summary>The remainder, which is never negative for a positive size.</summary>
    public static T Mod<T>(T value, T size) where T : INumber<T> => (value % size + size) % size;

    /// <summary>Replaces NaN, which stands for a value that was left empty.</summary>
    public static float SetIfNaN(float f, float value) => float.IsNaN(f) ? value : f;
    public static Vector2 SetIfNaN(Vector2 f, Vector2 value) => new(SetIfNaN(f.X, value.X), SetIfNaN(f.Y, value.Y));

    /// <summary>Converts a playback speed, where 1 is normal, to the change in pitch that it causes.</summary>
    public static float PitchPercentToSemitones(float ratio) => 12 * MathF.Log2(ratio);
    public static float PitchSemitonestoPercent(float semitones) => MathF.Pow(2, semitones / 12);

    public static bool WithinSmallMargin(float a, float b) => MathF.Abs(a - b) < 0.001f;

    public static bool Approximately(Vector2 a, Vector2 b) => Engine.Numbers.IsNear(a.X, b.X) && Engine.Numbers.IsNear(a.Y, b.Y);
    public static bool ApproximatelyXY(Vector3 a, Vector3 b) => Approximately(a.xy(), b.xy());

    /// <summary>Whether two rectangles given by centre and size overlap; touching edges do not count.</summary>
    public static bool CheckTouched(Vector2 pos1, Vector2 size1, Vector2 pos2, Vector2 size2)
    {
        Vector2 distance = Vector2.Abs(pos1 - pos2), maxDistance = (size1 + size2) / 2;
        return distance.X < maxDistance.X && distance.Y < maxDistance.Y;
    }

    public static void Add<T>(this List<T> list, T[] items) => list.AddRange(items);

    public static T Pop<T>(this List<T> list)
    {
        T last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    /// <summary>Creates an object with one component, optionally in a container that objects with this name share.</summary>
    public static T Create<T>(string name, bool makeContainer = false, int suffixNumber = -1,
        string? customContainer = null) where T : Component, new()
    {
        var created = new SceneObject(name);
        if (makeContainer)
            created.Transform.SetParent(GOExtensions.GetOrCreateContainer(name, customContainer, suffixNumber), keepWorldPosition: false);
        return created.Add<T>();
    }

    /// <summary>Finds an active object by name. If there is none, copies the template or creates an empty object.</summary>
    public static SceneObject SpawnIfNotFound(string name, SceneObject? template = null) =>
        World.FindObject(name) ?? template?.Copy(name: name) ?? new SceneObject(name);

    /// <summary>For particles: a random value between the two numbers.</summary>
    public static MinMaxCurve ToRandomCurve((float, float) pair, float multiplier = 1) =>
        MinMaxCurve.Between(pair.Item1 * multiplier, pair.Item2 * multiplier);

    /// <summary>For particles: a value that changes from the first number to the second over their lifetime.</summary>
    public static MinMaxCurve ToLinearCurve((float, float) pair, float multiplier = 1) =>
        MinMaxCurve.Ramp(pair.Item1 * multiplier, pair.Item2 * multiplier);

    /// <summary>Rotates the object around the Z axis, to an angle or, if relative, by an angle.</summary>
    public static void Rotate2D(Transform transform, float rotation, bool relative = false)
    {
        Vector3 angles = transform.LocalEulerDeg;
        transform.LocalEulerDeg = angles with { Z = relative ? angles.Z + rotation : rotation };
    }

    public static int targetFrameRate { get => Window.FrameCap; set => Window.FrameCap = value; }

    /// <summary>MD5 hash with 32 hexadecimal digits: zeros for an empty file, null for a missing one.</summary>
    public static string? GenerateHash(string path)
    {
        if (!File.Exists(path)) return null;
        using FileStream file = File.OpenRead(path);
        return file.Length == 0 ? new string('0', 32) : Md5.Hex(file);
    }

    /// <summary>The path itself or, if it exists, the path with the first free number appended.</summary>
    public static string GetAvailableDirectoryName(string path)
    {
        string candidate = path;
        for (int i = 0; Path.Exists(candidate); i++) candidate = path + i;
        return candidate;
    }

    /// <summary>Whether a folder is somewhere inside another one. Ignores case, as most desktop systems do.</summary>
    public static bool IsSubDirectoryOf(string candidate, string other)
    {
        string otherPath = Path.TrimEndingDirectorySeparator(Path.GetFullPath(other));
        for (DirectoryInfo? parent = new DirectoryInfo(candidate).Parent; parent != null; parent = parent.Parent)
            if (parent.FullName.Equals(otherPath, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    public static bool CheckForProcess(string name) => Process.GetProcessesByName(name).Length > 0;

    private static readonly char[] separators =
        [Path.PathSeparator, Path.DirectorySeparatorChar, Path.AltDirectorySeparatorChar, Path.VolumeSeparatorChar];

    /// <summary>Escapes a path for a URL, except for the characters that separate its parts.</summary>
    public static string SanitizeProtocolPath(string path) =>
        separators.Aggregate(Uri.EscapeDataString(path),
            static (escaped, separator) => escaped.Replace(Uri.HexEscape(separator), separator.ToString()));

    /// <summary>The file URL for a path or URL; null if it is a URL of another kind.</summary>
    public static string? ToFileUri(string path)
    {
        if (Path.IsPathFullyQualified(path))
            return "file://" + (path[0] == '/' ? "" : "/") + SanitizeProtocolPath(path.Replace('\\', '/'));
        var uri = new Uri(path);
        return uri.IsFile ? uri.AbsoluteUri : null;
    }

    /// <summary>Looks for a library that mods use to change running code.</summary>
    public static bool GameIsModded()
    {
        try
        {
            return AppDomain.CurrentDomain.GetAssemblies()
                .Any(static assembly => assembly.FullName?.Contains("0Harmony", StringComparison.Ordinal) == true);
        }
        catch (Exception error)
        {
            Log.Warning($"The loaded libraries cannot be listed, so the game counts as modded: {error.Message}");
            return true;
        }
    }

    public static (int Year, int Month, int Day) GetDateOfChineseNewYear()
    {
        DateTime day = new ChineseLunisolarCalendar().ToDateTime(DateTime.UtcNow.Year, 1, 1, 0, 0, 0, 0);
        return (day.Year, day.Month, day.Day);
    }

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

    /// <summary>Finds an enumeration's value by name, ignoring case. An unknown name is logged and gives the default.</summary>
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
        return RepeatedWhitespace().Replace(text, " ").Trim();
    }

    public static bool IsHex(string text) => text.All(char.IsAsciiHexDigit);
    public static bool IsDigitsOnly(string text) => text.All(char.IsAsciiDigit);
    public static string TrimAllSpaces(string text) => text.Replace(" ", "");
    public static string? NullIfEmpty(this string? text) => string.IsNullOrEmpty(text) ? null : text;
    public static bool IsNoneConditionalTag(string? tag) => noneTags.Contains(tag);
    public static string? NullIfEmptyConditionalTag(string? tag) => IsNoneConditionalTag(tag) ? null : NullIfEmpty(tag);

    /// <summary>Removes everything between "&lt;" and "&gt;". Brackets without a counterpart stay.</summary>
    public static string RemoveRichTags(string text)
    {
        var result = new StringBuilder(text.Length);
        int open = -1;
        foreach (char letter in text)
        {
            if (letter == '<') open = result.Length;
            if (letter == '>' && open >= 0)
            {
                result.Length = open;
                open = -1;
            }
            else result.Append(letter);
        }
        return result.ToString();
    }

    /// <summary>
    /// Makes a name safe for messages. Names from other people may contain rich-text tags or be extremely long.
    /// </summary>
    public static string SafeDisplayName(string name)
    {
        const int maxLength = 100;
        string plain = RemoveRichTags(name);
        return plain.Length <= maxLength ? plain : plain[..maxLength] + "…";
    }

    private static float ParseFloat(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    [GeneratedRegex("([a-z])([A-Z])")]
    private static partial Regex LowerThenUpper();

    [GeneratedRegex(@"\b([A-Z]+)([A-Z])([a-z])")]
    private static partial Regex CapitalsBeforeWord();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();

    [GeneratedRegex(@"\s{2,}")]
    private static partial Regex RepeatedWhitespace();

    [Flags]
    public enum UnCamelCaseOptions
    {
        None = 0,
        SpaceBeforeNumbers = 1,
        UnderbarToSpace = 2,
    }
}
