namespace Tessaroon.Engine;

/// <summary>
/// JSON as plain values: objects are dictionaries in the order of the text, arrays lists, whole numbers 32-bit integers,
/// numbers with a point or an exponent (or too large for an integer) 32-bit floats.
/// </summary>
public static class Json
{
    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong and where.</summary>
    /// <param name="only">
    /// Gives the outermost object with no member but this one, and ends with it: nothing else takes memory or has to be right.
    /// </param>
    public static object? Parse(string text, string? only = null) => new JsonReader(text, only).ReadAll();

    /// <summary>Null when the text is no JSON or holds something other than an object.</summary>
    public static Dictionary<string, object?>? ParseObject(string text, string? only = null)
    {
        try
        {
            return Parse(text, only) as Dictionary<string, object?>;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>Without blanks and line breaks; enumeration values are written as their names.</summary>
    public static string Write(object? value) => new JsonWriter().Write(value);
}
