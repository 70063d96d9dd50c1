namespace Tessaroon.Studio;

/// <summary>
/// A note of a phrase: the beat on which it begins, its length in beats, its key (60 is middle C), and how firmly it is played
/// (normally 1).
/// </summary>
public readonly record struct Note(double Beat, double Beats, double Key, double Velocity = 1)
{
    public Press Press { get; init; }
    /// <summary>How often the player has to tap the note's tile.</summary>
    public int Taps { get; init; } = 1;
    /// <summary>The number of tiles that the note takes on a path.</summary>
    public int Tiles => Press == Press.Midspin ? 2 : 1;

    /// <summary>Converts a note name such as "C4", "F#5" or "Bb3" to its key.</summary>
    public static double KeyOf(string name) => name.Length > 1 && char.IsAsciiDigit(name[^1])
        ? 12 * (name[^1] - '0' + 1) + SemitonesAboveC(name)
        : throw new FormatException($"The note \"{name}\" needs an octave, as in F#5");

    /// <summary>Semitones above C, for a note name with or without its octave.</summary>
    public static int SemitonesAboveC(string name) =>
        name[0] is < 'A' or > 'G' ? throw new FormatException($"Unknown note \"{name}\": notes are named A to G") :
        "C.D.EF.G.A.B".IndexOf(name[0]) + (name.Contains('#') ? 1 : name.AsSpan(1).Contains('b') ? -1 : 0);
}
