namespace Tessaroon.Studio;

/// <summary>
/// One note of a phrase: the beat it begins on and how many it is held, its key (60 is middle C) and how firmly it is
/// played (1 is usual).
/// </summary>
public readonly record struct Note(double Beat, double Beats, double Key, double Force = 1)
{
    public Press Press { get; init; }
    /// <summary>How often the tile of a road wants to be tapped: somebody knocks.</summary>
    public int Taps { get; init; } = 1;
    /// <summary>How many it takes of a road.</summary>
    public int Tiles => Press == Press.Midspin ? 2 : 1;

    /// <summary>The key of a written name: "C4", "F#5", "Bb3".</summary>
    public static double KeyOf(string name) => name.Length > 1 && char.IsAsciiDigit(name[^1])
        ? 12 * (name[^1] - '0' + 1) + Letter(name)
        : throw new FormatException($"The note \"{name}\" lacks its octave, as in F#5");

    /// <summary>Semitones above C of a name without its octave, or with it.</summary>
    public static int Letter(string name) => name[0] is < 'A' or > 'G' ? throw new FormatException($"There is no note \"{name}\": they go from A to G") :
        "C.D.EF.G.A.B".IndexOf(name[0]) + (name.Contains('#') ? 1 : name.AsSpan(1).Contains('b') ? -1 : 0);
}
