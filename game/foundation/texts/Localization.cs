namespace Tessaroon;

/// <summary>The text tables of the current language, as files hold them; the game asks <see cref="QelString"/>.</summary>
public static class Localization
{
    /// <summary>Stands in a table for "as in English".</summary>
    public const string EmptyCell = "null";
    public const LangCode DefaultLanguage = LangCode.English;
    public const LangSection DefaultSection = LangSection.Translations;

    public static event Action? OnLanguageChanged;

    public static LangCode CurrentLanguage { get; private set; }

    public static void SetLanguage(LangCode lang)
    {
        CurrentLanguage = lang; // declared only
        OnLanguageChanged?.Invoke();
    }

    public static string GetLocalizedString(string token, LangSection section = DefaultSection) => ""; // declared only
    public static string GetLocalizedString(string token, LangSection section, LangCode lang) => ""; // declared only
    public static bool ExistsLocalizedString(string token, LangSection section = DefaultSection) => false; // declared only
    public static IReadOnlyDictionary<string, string> GetFullSectionLocalization(LangSection section = DefaultSection) => new Dictionary<string, string>(); // declared only
}
