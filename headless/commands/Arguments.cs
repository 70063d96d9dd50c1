using System.Globalization;

namespace Tessaroon.Probe;

/// <summary>Reads what all commands write alike.</summary>
internal static class Arguments
{
    /// <param name="place">Who needs the number: an option, or a file.</param>
    public static double Number(string text, string place) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            ? number
            : throw new UsageException($"{place} needs a number, not \"{text}\"");

    /// <summary>The first size of a screen among the words, as "1680x720", which is taken out of them.</summary>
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
