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
}
