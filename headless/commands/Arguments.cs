using System.Globalization;

namespace Tessaroon.Probe;

/// <summary>Reads arguments that several commands share.</summary>
internal static class Arguments
{
    /// <param name="place">The argument or file that needs the number, for the error message.</param>
    public static double Number(string text, string place) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            ? number
            : throw new UsageException($"{place} needs a number, not \"{text}\"");

    /// <summary>
    /// Removes the first screen size, such as "1680x720", from the arguments and returns it. 1280x720 if there is none.
    /// </summary>
    public static (int Width, int Height) TakeSize(ref string[] words)
    {
        foreach (string word in words)
        {
            if (word.Split('x') is not [var across, var up] || !int.TryParse(across, out int width) || !int.TryParse(up, out int height)) continue;
            words = [.. words.Except([word])];
            return (width, height);
        }
        return (1280, 720);
    }
}
