/*
 * Turns tables of localization keys into one marked-up string. The public TextOf chooses a table
 * and scales the heading size, and the internal one walks through the sections, skips those
 * without people and ends each with a blank line. FormatEntry decides by an entry's position and
 * its section's first key whether it becomes a heading or plain text.
 */
using System.Globalization;
using System.Text;

namespace Tessaroon;

/// <summary>
/// The credits. Most sections begin with a role, or with several roles of the same people ("music+soundDesign"). Entries are
/// localization keys; those without a dot lack "credits." at the start. Roles without people are not shown.
/// </summary>
internal static class CreditsTable
{
    public const string DefaultHeadingColor = "#ffffffaa";
    private const string LocalizationSection = "localization";
    private const string LanguageKeyPrefix = "credits.language";
    private const float HeadingSize = 34;
    private const float LargeHeadingScale = 1.25f;

    private static readonly string[][] gameCredits =
    [
        ["leadGameDesign+artAndVisualDesign+leadProgramming+levelDesign+levelVFX+music+soundDesign+localization", "tessaroon"],
        ["programming", "dotnet", "sdl", "silk", "skia", "svg", "harfbuzz", "nvorbis", "nlayer", "naudio", "vorbisEncoder", "presence", "icu"],
        ["fontDesign", "openSans"],
        ["levelSelect.subtitle"],
    ];

    private static readonly string[][] zephraneCredits =
    [
        ["director+programming+music+soundDesign+characterDesign+backgroundDesign", "tessaroon"], ["levelSelect.subtitle"],
    ];

    public static string TextOf(scrCreditsText.CreditsType type, float fontScale, string headingColor) => TextOf(
        type == scrCreditsText.CreditsType.GameCredits ? gameCredits : zephraneCredits, fontScale * HeadingSize, headingColor);

    internal static string TextOf(string[][] sections, float size, string headingColor = DefaultHeadingColor)
    {
        var text = new StringBuilder();
        foreach (string[] section in sections)
        {
            if (HasNoPeople(section)) continue;
            for (int i = 0; i < section.Length; i++) text.Append(FormatEntry(section, i, size, headingColor));
            text.Append('\n');
        }
        return text.ToString();
    }

    /// <summary>
    /// A first key with a dot is a text rather than a role, so its section stays. Otherwise some
    /// later entry must have a text; names of languages don't count, so a localization section
    /// listing only languages is dropped.
    /// </summary>
    private static bool HasNoPeople(string[] section) =>
        !section[0].Contains('.') && !section.Skip(1).Any(static key => !key.Contains(LanguageKeyPrefix) && TextOf(key).Length > 0);

    private static string FormatEntry(string[] section, int index, float size, string headingColor)
    {
        string key = section[index];
        // Compares the whole first key, so a joint one such as "music+localization" is handled as
        // ordinary roles below.
        if (section[0] == LocalizationSection)
        {
            // At a size of 34 the heading gets 42, since 42.5 is rounded to the even number.
            if (index == 0) return FormatHeading(TextOf(key), MathF.Round(size * LargeHeadingScale), headingColor) + "\n";
            // Don't end the line after the name of a language, because its translators follow on the same line.
            if (key.Contains(LanguageKeyPrefix)) return FormatHeading($"{TextOf(key)}{QelString.GetColon()} ", size, headingColor);
        }
        else if (index == 0 && section.Length > 1)
            return string.Concat(key.Split('+').Select(role => FormatHeading(TextOf(role), size, headingColor) + "\n"));
        // Reached by people, translators and the sole entry of a section, which therefore gets no
        // heading markup.
        return TextOf(key) + "\n";
    }

    /// <summary>
    /// An empty key gives an empty text without a lookup, so it doesn't count as a person in
    /// HasNoPeople.
    /// </summary>
    private static string TextOf(string key) =>
        key.Length == 0 ? "" : QelString.Get(key.Contains('.') ? key : "credits." + key);

    /// <summary>
    /// The invariant culture keeps a point in sizes such as 37.4, where some languages would write
    /// a comma into the markup.
    /// </summary>
    private static string FormatHeading(string text, float size, string color) =>
        $"<color={color}><size={size.ToString(CultureInfo.InvariantCulture)}>{text}</size></color>";
}
