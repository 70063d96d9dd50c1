namespace Tessaroon;

/// <summary>
/// The message that the planets type in the level XT. It isn't translated, because each of its letters is a tile of the path and
/// a note of the song. Punctuation needs no press, and appears with the letter before it.
/// </summary>
public static class TypedMessage
{
    /// <summary>Beats from the last letter of a line to the bell, and from there until the carriage is back.</summary>
    public const double BellDelayBeats = 1, CarriageReturnBeats = 2;

    /// <summary>The first characters of the lines spell what the dormouse is too polite to write.</summary>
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

    public static bool IsTyped(char character) => char.IsAsciiLetter(character);
}
