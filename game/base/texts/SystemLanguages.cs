/*
 * Maps the system's UI culture to a game language, settling Chinese by script or region and
 * matching others by English name, from the specific culture up through its parents.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>Determines the language of the player's system.</summary>
public static class SystemLanguages
{
    public static SystemLanguage Current => Of(CultureInfo.CurrentUICulture);

    /// <summary>
    /// "pt-BR" is named "Portuguese (Brazil)", which doesn't parse, so its parent "pt" gives
    /// Portuguese.
    /// </summary>
    internal static SystemLanguage Of(CultureInfo culture)
    {
        if (culture.TwoLetterISOLanguageName == "zh")
            return IsTraditional(culture) ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified;
        // The values are named after the languages' English names.
        for (; culture.Name.Length > 0; culture = culture.Parent)
            if (Enum.TryParse(culture.EnglishName, out SystemLanguage language)) return language;
        // Reached at the invariant culture, whose name is empty, for example from Italian.
        return SystemLanguage.English;
    }

    private static bool IsTraditional(CultureInfo culture) =>
        culture.Name.Contains("Hant", StringComparison.Ordinal) || culture.Name is "zh-TW" or "zh-HK" or "zh-MO";
}
