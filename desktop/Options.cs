using System.Globalization;

namespace Tessaroon.Desktop;

/// <summary>The options on the command line.</summary>
internal sealed record Options
{
    public const string Usage = """
        Usage: ./play [LEVEL] [OPTIONS]
          LEVEL           a level file, a package, or a built-in level such as 1-1 or T1-X;
                          without it, the game opens its map
          --auto          the level starts and plays by itself
          --beat BEAT     starts the level at this beat of the song
          --from TILE     starts the level on this tile, counted from 0
          --live          shows changes to code, scene plans and drawings while the game is running
          --phone         uses the layout for phones, with the mouse as a finger
          --scene NAME    opens this scene
          --for SECONDS   quits after this time
        """;

    /// <summary>
    /// The full path of a level file or package, or the name of a built-in level; null to open the game itself.
    /// </summary>
    public string? Level { get; private set; }
    /// <summary>The tile on which play begins, if one was given.</summary>
    public int? FromTile { get; private set; }
    public double? FromBeat { get; private set; }
    /// <summary>Whether the level starts and plays by itself.</summary>
    public bool IsAuto { get; private set; }
    /// <summary>Whether to use the layout of phones, with the mouse as a finger.</summary>
    public bool IsPhone { get; private set; }
    /// <summary>A scene to open by its name, for developers.</summary>
    public string? Scene { get; private set; }
    /// <summary>The game quits after this time, for automatic checks.</summary>
    public double TimeLimitSeconds { get; private set; } = double.PositiveInfinity;

    public bool IsHelpRequested { get; private set; }

    /// <summary>Null if the arguments are invalid.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            if (args[i] is "--help" or "-h") options.IsHelpRequested = true;
            else if (args[i] == "--phone") options.IsPhone = true;
            else if (args[i] == "--auto") options.IsAuto = true;
            else if (!args[i].StartsWith("--") && options.Level == null) options.Level = File.Exists(args[i]) ? Path.GetFullPath(args[i]) : args[i];
            else if (i + 1 == args.Length || !options.TrySet(args[i], args[++i])) return null;
        }
        return options;
    }

    private bool TrySet(string option, string value)
    {
        bool isNumber = double.TryParse(value, CultureInfo.InvariantCulture, out double number);
        switch (option)
        {
            case "--scene": Scene = value; return true;
            case "--for" when isNumber: TimeLimitSeconds = number; return true;
            case "--beat" when isNumber: FromBeat = number; return true;
            case "--from" when isNumber && number >= 0: FromTile = (int)number; return true;
            default: return false;
        }
    }
}
