/*
 * Turns the JSON values of a gradient setting into objects and back into text. Reading starts at
 * ReadMinMax with a value that is already parsed, and goes down through gradients to their keys,
 * with GetMembers checking the shape at each level. Writing goes the same way down, but appends to
 * one shared StringBuilder, so the pieces rely on each other's order for their commas. No state is
 * kept between calls.
 */
using System.Globalization;
using System.Text;

namespace Tessaroon;

/// <summary>Reads gradients as JSON, and writes them with members in a fixed order.</summary>
internal static class GradientJson
{
    public static SerializedMinMaxGradient ReadMinMax(object? json)
    {
        // A bare string is a single colour: the mode keeps its default and the other members stay
        // null.
        if (json is string color) return new SerializedMinMaxGradient { color1 = color };
        Dictionary<string, object?> members = GetMembers(json);
        return new SerializedMinMaxGradient
        {
            mode = ReadMode<MinMaxGradientMode>(members),
            color1 = members.GetValueOrDefault("color1") as string,
            color2 = members.GetValueOrDefault("color2") as string,
            gradient1 = ReadGradient(members.GetValueOrDefault("gradient1")),
            gradient2 = ReadGradient(members.GetValueOrDefault("gradient2")),
        };
    }

    public static string Write(SerializedMinMaxGradient value)
    {
        var output = new StringBuilder("{");
        if (value.color1 != null) output.Append($"\"color1\":{Json.Write(value.color1)},");
        if (value.color2 != null) output.Append($"\"color2\":{Json.Write(value.color2)},");
        if (value.gradient1 is { } first) WriteGradient(output.Append("\"gradient1\":"), first);
        if (value.gradient2 is { } second) WriteGradient(output.Append("\"gradient2\":"), second);
        // The mode comes last and is written even if all else is null, so each member before it
        // can end with a comma.
        return output.Append($"\"mode\":\"{value.mode}\"}}").ToString();
    }

    private static SerializedGradient? ReadGradient(object? json)
    {
        if (json == null) return null;
        Dictionary<string, object?> members = GetMembers(json);
        return new SerializedGradient
        {
            mode = ReadMode<GradientMode>(members),
            alphaKeys = ReadKeys(members, "alphaKeys", static key =>
                new SerializedGradient.AlphaKey(Number(key, "time"), Number(key, "alpha"))),
            colorKeys = ReadKeys(members, "colorKeys", static key =>
                new SerializedGradient.ColorKey(Number(key, "time"), key.GetValueOrDefault("color") as string)),
        };
    }

    private static void WriteGradient(StringBuilder output, SerializedGradient gradient)
    {
        // The mode comes first here, so each list of keys can begin with a comma and be left out
        // if it is null.
        output.Append($"{{\"mode\":\"{gradient.mode}\"");
        WriteKeys(output, "alphaKeys", gradient.alphaKeys,
            static key => $"\"time\":{Number(key.time)},\"alpha\":{Number(key.alpha)}");
        WriteKeys(output, "colorKeys", gradient.colorKeys,
            static key => $"\"time\":{Number(key.time)},\"color\":{Json.Write(key.color)}");
        output.Append("},");
    }

    private static void WriteKeys<T>(StringBuilder output, string name, List<T>? keys, Func<T, string> write)
    {
        if (keys != null) output.Append($",\"{name}\":[").AppendJoin(',', keys.Select(key => $"{{{write(key)}}}")).Append(']');
    }

    /// <summary>The members by name, ignoring case.</summary>
    private static Dictionary<string, object?> GetMembers(object? json)
    {
        if (json is not Dictionary<string, object?> members)
            throw new FormatException($"{Json.Write(json)} is neither a colour nor a gradient");
        var caseInsensitive = new Dictionary<string, object?>(StringComparer.OrdinalIgnoreCase);
        // Assigning by index lets the later of two names that differ only in case win, where Add
        // would throw.
        foreach ((string name, object? value) in members) caseInsensitive[name] = value;
        return caseInsensitive;
    }

    /// <summary>
    /// A missing or null list stays null, while an empty one stays empty. WriteKeys keeps the same
    /// difference. A key that isn't an object fails the whole read.
    /// </summary>
    private static List<T>? ReadKeys<T>(
        Dictionary<string, object?> members, string name, Converter<Dictionary<string, object?>, T> read) =>
        members.GetValueOrDefault(name) is { } list ? LevelValues.ToList(list).ConvertAll(key => read(GetMembers(key))) : null;

    /// <summary>Reads a mode, given by name or number.</summary>
    private static T ReadMode<T>(Dictionary<string, object?> members) where T : struct, Enum =>
        members.GetValueOrDefault("mode") switch
    {
        // TryParse also accepts digits in a string, such as "99", so IsDefined has to reject
        // values without a name.
        null => default,
        string name when Enum.TryParse(name, ignoreCase: true, out T mode) && Enum.IsDefined(mode) => mode,
        int number when Enum.IsDefined((T)Enum.ToObject(typeof(T), number)) => (T)Enum.ToObject(typeof(T), number),
        var other => throw new FormatException($"{Json.Write(other)} is no way to colour"),
    };

    private static float Number(Dictionary<string, object?> key, string name) => LevelValues.ToFloat(key.GetValueOrDefault(name));

    private static string Number(float value)
    {
        // JSON has no notation for NaN or infinity.
        if (!float.IsFinite(value)) return "0.0";
        string text = value.ToString("G7", CultureInfo.InvariantCulture);
        // Seven digits keep 0.1 short, but a third becomes 0.3333333, which parses to a different
        // float, so it is written with nine as 0.333333343.
        if (float.Parse(text, CultureInfo.InvariantCulture) != value) text = value.ToString("G9", CultureInfo.InvariantCulture);
        // 1 becomes "1.0", while "1E+10" stays, because a suffix after the exponent would make it
        // invalid.
        return text.AsSpan().IndexOfAny('.', 'E') < 0 ? text + ".0" : text;
    }
}
