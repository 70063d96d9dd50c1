using System.Globalization;

namespace Tessaroon.Desktop;

/// <summary>What the command line asks for.</summary>
/// <param name="Level">A level file or the name of a built-in level; none opens the game itself.</param>
/// <param name="IsPhone">The layout of phones, with the mouse as a finger.</param>
/// <param name="Scene">A scene to open by its name, for developers.</param>
/// <param name="Seconds">Ends by itself after so long, for checks.</param>
internal sealed record Options(string? Level, bool IsPhone, string? Scene, double Seconds)
{
    public const string Usage = "Usage: ./play [FILE | LEVEL] [--phone] [--scene NAME] [--for SECONDS]";

    /// <summary>Null when the words make no sense.</summary>
    public static Options? Read(string[] words)
    {
        var options = new Options(null, false, null, double.PositiveInfinity);
        for (int i = 0; i < words.Length; i++)
        {
            string? next = i + 1 < words.Length ? words[i + 1] : null;
            if (words[i] == "--phone") options = options with { IsPhone = true };
            else if (words[i] == "--scene" && next != null) options = options with { Scene = words[++i] };
            else if (words[i] == "--for" && double.TryParse(next, CultureInfo.InvariantCulture, out double seconds))
            {
                options = options with { Seconds = seconds };
                i++;
            }
            else if (!words[i].StartsWith("--") && options.Level == null) options = options with { Level = words[i] };
            else return null;
        }
        return options;
    }
}
