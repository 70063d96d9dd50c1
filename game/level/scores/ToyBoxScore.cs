namespace Tessaroon;

/// <summary>
/// What arrives on which beat in the toy box's level: the song has the toy's own instrument play there, and the level's script throws
/// the toy.
/// </summary>
public static class ToyBoxScore
{
    public const double LineBeats = 16;
    public const char Sweet = 's', BlueBear = 'b', PinkBear = 'p', Costume = 'c', Television = 't', Hammer = 'h';

    /// <summary>A line of the song each, a sign for each beat. The song's last line tidies up.</summary>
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

    /// <summary>Where the last line begins.</summary>
    public static double TidyingBeat => Lines.Length * LineBeats;

    /// <summary>All that arrives, by the beats of the song.</summary>
    public static IEnumerable<(double Beat, char Sign)> Arrivals =>
        Lines.SelectMany(static (_, line) => In(line).Select(arrival => (line * LineBeats + arrival.Beat, arrival.Sign)));

    /// <summary>What arrives in one line, by its own beats.</summary>
    public static IEnumerable<(double Beat, char Sign)> In(int line) =>
        Lines[line].Replace(" ", "").Select(static (sign, beat) => ((double)beat, sign)).Where(static arrival => arrival.sign != '.');
}
