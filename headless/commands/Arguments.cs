using System.Globalization;

namespace Tessaroon.Probe;

/// <summary>Reads arguments that several commands share.</summary>
internal static class Arguments
{
    /// <param name="source">The argument or file that needs the number, for the error message.</param>
    public static double ParseNumber(string text, string source) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            ? number
            : throw new UsageException($"{source} needs a number, not \"{text}\"");

    /// <summary>
    /// Removes the first screen size, such as "1680x720", from the arguments and returns it. 1280x720 if there is none.
    /// </summary>
    public static (int Width, int Height) TakeSize(ref string[] arguments)
    {
        foreach (string word in arguments)
        {
            if (word.Split('x') is not [var w, var h] || !int.TryParse(w, out int width) || !int.TryParse(h, out int height)) continue;
            arguments = [.. arguments.Except([word])];
            return (width, height);
        }
        return (1280, 720);
    }
}
