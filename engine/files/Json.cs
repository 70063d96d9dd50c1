namespace Tessaroon.Engine;

/// <summary>
/// JSON as plain values: objects are dictionaries in the order of the text, arrays lists, whole numbers 32-bit integers,
/// numbers with a point or an exponent (or too large for an integer) 32-bit floats.
/// </summary>
public static class Json
{
    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong and where.</summary>
    /// <param name="onlyMember">
    /// If given, the result contains only this member of the outermost object. Parsing stops after it, and the values of other
    /// members take no memory and are hardly checked.
    /// </param>
    public static object? Parse(string text, string? onlyMember = null) => new JsonReader(text, onlyMember).ReadAll();

    /// <summary>Null if the text is not valid JSON or not an object.</summary>
    public static Dictionary<string, object?>? ParseObject(string text, string? onlyMember = null)
    {
        try
        {
            return Parse(text, onlyMember) as Dictionary<string, object?>;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>Writes JSON without spaces and line breaks, and enumeration values as their names.</summary>
    public static string Write(object? value) => new JsonWriter().Write(value);
}
