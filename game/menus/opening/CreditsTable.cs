using System.Globalization;
using System.Text;

namespace Tessaroon;

/// <summary>
/// The credits. Most sections begin with a role, or with several roles of the same people ("music+soundDesign"). Entries are
/// localization keys; those without a dot lack "credits." at the start. Roles without people are not shown.
/// </summary>
internal static class CreditsTable
{
    public const string UsualHeadingColor = "#ffffffaa";
    private const string Localization = "localization";
    private const string Language = "credits.language";
    private const float HeadingSize = 34;
    private const float LargeHeading = 1.25f;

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

    internal static string TextOf(string[][] sections, float size, string headingColor = UsualHeadingColor)
    {
        var roll = new StringBuilder();
        foreach (string[] section in sections)
        {
            if (HasNobody(section)) continue;
            for (int i = 0; i < section.Length; i++) roll.Append(Entry(section, i, size, headingColor));
            roll.Append('\n');
        }
        return roll.ToString();
    }

    private static bool HasNobody(string[] section) =>
        !section[0].Contains('.') && !section.Skip(1).Any(static key => !key.Contains(Language) && TextOf(key).Length > 0);

    private static string Entry(string[] section, int index, float size, string headingColor)
    {
        string key = section[index];
        if (section[0] == Localization)
        {
            if (index == 0) return Heading(TextOf(key), MathF.Round(size * LargeHeading), headingColor) + "\n";
            // Don't end the line after the name of a language, because its translators follow on the same line.
            if (key.Contains(Language)) return Heading($"{TextOf(key)}{QelString.GetColon()} ", size, headingColor);
        }
        else if (index == 0 && section.Length > 1)
            return string.Concat(key.Split('+').Select(role => Heading(TextOf(role), size, headingColor) + "\n"));
        return TextOf(key) + "\n";
    }

    private static string TextOf(string key) =>
        key.Length == 0 ? "" : QelString.Get(key.Contains('.') ? key : "credits." + key);

    private static string Heading(string text, float size, string color) =>
        $"<color={color}><size={size.ToString(CultureInfo.InvariantCulture)}>{text}</size></color>";
}
