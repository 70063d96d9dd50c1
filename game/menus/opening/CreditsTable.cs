using System.Globalization;
using System.Text;

namespace Tessaroon;

/// <summary>Who made the game. Each section begins with its role; all entries are keys of texts, "credits." left out.</summary>
internal static class CreditsTable
{
    public const string UsualHeadingColor = "#ffffffaa";
    private const string Localization = "localization";
    private const string Language = "credits.language";
    private const float HeadingSize = 34;
    private const float LargeHeading = 1.25f;

    private static readonly string[][] gameCredits =
    [
        ["leadGameDesign", "tessaroon"], ["artAndVisualDesign", "tessaroon"], ["leadProgramming", "tessaroon"],
        ["levelDesign", "tessaroon"], ["music", "tessaroon"], ["soundDesign", "tessaroon"], ["levelSelect.subtitle"],
    ];

    private static readonly string[][] zephraneCredits =
    [
        ["director", "tessaroon"], ["programming", "tessaroon"], ["music", "tessaroon"], ["characterDesign", "tessaroon"],
        ["levelSelect.subtitle"],
    ];

    public static string TextOf(scrCreditsText.CreditsType type, float fontScale, string headingColor) => TextOf(
        type == scrCreditsText.CreditsType.GameCredits ? gameCredits : zephraneCredits, fontScale * HeadingSize, headingColor);

    internal static string TextOf(string[][] sections, float size, string headingColor = UsualHeadingColor)
    {
        var roll = new StringBuilder();
        foreach (string[] section in sections)
        {
            for (int i = 0; i < section.Length; i++) roll.Append(Entry(section, i, size, headingColor));
            roll.Append('\n');
        }
        return roll.ToString();
    }

    private static string Entry(string[] section, int index, float size, string headingColor)
    {
        string key = section[index];
        string text = key.Length == 0 ? "" : QelString.Get(key.Contains('.') ? key : "credits." + key);
        if (section[0] == Localization)
        {
            if (index == 0) return Heading(text, MathF.Round(size * LargeHeading), headingColor) + "\n";
            // The translators follow on the line of their language.
            if (key.Contains(Language, StringComparison.Ordinal))
                return Heading($"{text}{QelString.GetColon()} ", size, headingColor);
        }
        else if (index == 0 && section.Length > 1) return Heading(text, size, headingColor) + "\n";
        return text + "\n";
    }

    private static string Heading(string text, float size, string color) =>
        $"<color={color}><size={size.ToString(CultureInfo.InvariantCulture)}>{text}</size></color>";
}
