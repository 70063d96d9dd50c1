using System.Globalization;

namespace Tessaroon.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Usage = """
        Usage: ./play [LEVEL] [OPTIONS]
          LEVEL           a level file, a package, or the name of one of the game's own levels, such as 1-1 or T1-X;
                          without it the game begins on its map
          --auto          the level plays itself
          --beat BEAT     the level begins at this beat
          --from TILE     the level begins at this tile
          --live          for makers: changed code, plans and drawings show while the game runs
          --phone         as on a phone, with the mouse as the finger
          --scene NAME    opens a scene by its name
          --for SECONDS   ends by itself after so long
        """;

    /// <summary>The full path of a level file or package, or the name of a built-in level; none opens the game itself.</summary>
    public string? Level { get; private set; }
    /// <summary>Where in the level play begins.</summary>
    public int? FromTile { get; private set; }
    public double? FromBeat { get; private set; }
    /// <summary>The level plays itself, from the start on.</summary>
    public bool IsAuto { get; private set; }
    /// <summary>The layout of phones, with the mouse as a finger.</summary>
    public bool IsPhone { get; private set; }
    /// <summary>A scene to open by its name, for developers.</summary>
    public string? Scene { get; private set; }
    /// <summary>Ends by itself after so long, for checks.</summary>
    public double Seconds { get; private set; } = double.PositiveInfinity;

    /// <summary>Somebody asks what the words mean.</summary>
    public bool IsQuestion { get; private set; }

    /// <summary>Null when the words make no sense.</summary>
    public static Options? Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            if (words[i] is "--help" or "-h") options.IsQuestion = true;
            else if (words[i] == "--phone") options.IsPhone = true;
            else if (words[i] == "--auto") options.IsAuto = true;
            else if (!words[i].StartsWith("--") && options.Level == null) options.Level = File.Exists(words[i]) ? Path.GetFullPath(words[i]) : words[i];
            else if (i + 1 == words.Length || !options.Take(words[i], words[++i])) return null;
        }
        return options;
    }

    private bool Take(string option, string value)
    {
        bool isNumber = double.TryParse(value, CultureInfo.InvariantCulture, out double number);
        switch (option)
        {
            case "--scene": Scene = value; return true;
            case "--for" when isNumber: Seconds = number; return true;
            case "--beat" when isNumber: FromBeat = number; return true;
            case "--from" when isNumber && number >= 0: FromTile = (int)number; return true;
            default: return false;
        }
    }
}
