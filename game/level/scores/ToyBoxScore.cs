namespace Tessaroon;

/// <summary>
/// On which beats toys and hammers arrive in the toy box level. The song plays each toy's own instrument there, and the level's
/// script throws the toy.
/// </summary>
public static class ToyBoxScore
{
    public const double LineBeats = 16;
    public const char Sweet = 's', BlueBear = 'b', PinkBear = 'p', Costume = 'c', Television = 't', Hammer = 'h';

    /// <summary>
    /// The toys and hammers that arrive: a text for each line of the song, with a character for each beat. After these lines, the
    /// song has one more, in which the toys are tidied up.
    /// </summary>
    public static readonly string[] Lines =
    [
        ".... .... .... ....",
        "s... s... s... s...",
        "b... p... b... p...",
        "s.b. s.p. s.b. p...",
        "c... c... c... c...",
        "t... t... t... t...",
        "...h ...h ...h ....",
        "s.b. p.c. t.s. b...",
        "cbps tcbh pstc bs..",
    ];

    /// <summary>The beat on which the song's last line begins.</summary>
    public static double TidyingBeat => Lines.Length * LineBeats;

    /// <summary>All toys and hammers that arrive, with their beats in the song.</summary>
    public static IEnumerable<(double Beat, char Sign)> Arrivals =>
        Lines.SelectMany(static (_, line) => ArrivalsIn(line).Select(arrival => (line * LineBeats + arrival.Beat, arrival.Sign)));

    /// <summary>The toys and hammers that arrive in one line, with their beats in this line.</summary>
    public static IEnumerable<(double Beat, char Sign)> ArrivalsIn(int line) =>
        Lines[line].Replace(" ", "").Select(static (sign, beat) => ((double)beat, sign)).Where(static arrival => arrival.sign != '.');
}
