namespace Tessaroon;

/// <summary>
/// What the planets type in XT, which nobody translates: each letter is a tile of the road, and a note of the song. Signs need no press of
/// their own, they come with the letter before them.
/// </summary>
public static class TypedLetter
{
    /// <summary>So long after the last letter of a line the bell rings, and then the carriage is on its way back.</summary>
    public const double BellBeats = 1, CarriageBeats = 2;

    /// <summary>Who reads down their first letters knows what the dormouse is too polite to write.</summary>
    public static readonly string[] Lines =
    [
        "Pardon the typos.",
        "Lamps have no hands.",
        "Each night: tick, tick.",
        "A clock? No, only you.",
        "Such a lively sound!",
        "Even I stay awakzzz",
        "Gosh. Where was I?",
        "Oh yes. Your bed.",
        "Truly, not one creak!",
        "Outstanding craft.",
        "Best I never heard.",
        "Each line starts well.",
        "Dozily yours, Sef x",
    ];

    public static bool IsTyped(char sign) => char.IsAsciiLetter(sign);
}
