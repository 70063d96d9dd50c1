namespace Tessaroon.Engine;

/// <summary>
/// JSON as plain values: objects are dictionaries in the order of the text, arrays lists, whole numbers 32-bit integers,
/// numbers with a point or an exponent (or too large for an integer) 32-bit floats.
/// </summary>
public static class Json
{
    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong and where.</summary>
    /// <param name="stopAt">Ends the reading at the first member of this name and gives the outermost object so far.</param>
    public static object? Parse(string text, string? stopAt = null) => new JsonReader(text, stopAt).ReadAll();

    /// <summary>Null when the text is no JSON or holds something other than an object.</summary>
    public static Dictionary<string, object?>? ParseObject(string text, string? stopAt = null)
    {
        try
        {
            return Parse(text, stopAt) as Dictionary<string, object?>;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>Without blanks and line breaks; enumeration values are written as their names.</summary>
    public static string Write(object? value) => new JsonWriter().Write(value);
}
