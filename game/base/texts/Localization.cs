namespace Tessaroon;

/// <summary>The text tables in the current language. Use <see cref="QelString"/>, which considers the platform.</summary>
public static class Localization
{
    /// <summary>Marks a text that is the same as in English.</summary>
    public const string EmptyCell = "null";
    public const LangCode DefaultLanguage = LangCode.English;
    public const LangSection DefaultSection = LangSection.Translations;

    /// <summary>
    /// File in the data folder with a translator's own texts, which take precedence over the built-in ones of the default
    /// section.
    /// </summary>
    public const string DocName = "KorvexLocalization";

    private static readonly Dictionary<(LangSection, LangCode), Dictionary<string, string>> tables = [];

    public static event Action? OnLanguageChanged;

    public static LangCode CurrentLanguage { get; private set; }

    public static void SetLanguage(LangCode lang)
    {
        CurrentLanguage = lang;
        OnLanguageChanged?.Invoke();
    }

    public static string GetLocalizedString(string token, LangSection section = DefaultSection) =>
        Find(token, section) ?? token + "_key_not_found";

    /// <summary>Used to show each language's own name.</summary>
    public static string GetLocalizedString(string token, LangSection section, LangCode lang) =>
        Find(token, section, lang) ?? token;

    public static bool ExistsLocalizedString(string token, LangSection section = DefaultSection) => Find(token, section) != null;

    internal static string? Find(string token, LangSection section) => Find(token, section, CurrentLanguage);

    /// <summary>
    /// Finds the first key that the current language has, otherwise the first in English. A general text in the player's language
    /// is better than an English one for this device.
    /// </summary>
    internal static string? FindFirst(ReadOnlySpan<string> tokens, LangSection section) =>
        FindFirst(tokens, GetTable(section, CurrentLanguage)) ?? FindFirst(tokens, GetTable(section, DefaultLanguage));

    private static string? FindFirst(ReadOnlySpan<string> tokens, Dictionary<string, string> table)
    {
        foreach (string token in tokens)
            if (table.TryGetValue(token, out string? text)) return text;
        return null;
    }

    /// <summary>Clears the cache, so that the next text reads the files again.</summary>
    internal static void ClearCache() => tables.Clear();

    /// <summary>Uses the English text if the language has none.</summary>
    private static string? Find(string token, LangSection section, LangCode language) =>
        GetTable(section, language).GetValueOrDefault(token) ?? GetTable(section, DefaultLanguage).GetValueOrDefault(token);

    /// <summary>The texts of one section in one language, read on first use.</summary>
    private static Dictionary<string, string> GetTable(LangSection section, LangCode language)
    {
        if (tables.TryGetValue((section, language), out Dictionary<string, string>? table)) return table;
        tables[(section, language)] = table = [];
        string folder = $"localization/{language}";
        foreach (string name in Content.NamesIn(folder))
            if (SectionOf(name) == section) Add($"{folder}/{name}.txt", Content.ReadText($"{folder}/{name}.txt")!, language);
        if (table.Count == 0 && (section, language) == (DefaultSection, DefaultLanguage))
            Log.Error($"The texts are missing: {Content.PathOf(folder)}");
        if (section == DefaultSection && ReadCustomTexts() is { } customTexts) Add(DocName + ".txt", customTexts, DefaultLanguage);
        return table;

        void Add(string name, string file, LangCode fileLanguage)
        {
            foreach ((string key, LangCode textLanguage, string text) in TextFile.Read(name, file, fileLanguage))
                if (textLanguage == language) table[key] = text;
        }
    }

    /// <summary>Files of the default section are named by subject, those of other sections by section.</summary>
    private static LangSection SectionOf(string name) => Enum.TryParse(name, out LangSection section) ? section : DefaultSection;

    private static string? ReadCustomTexts()
    {
        string path = Path.Combine(AppFolders.Data, DocName + ".txt");
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{path}\" cannot be read, the shipped texts stay: {error.Message}");
            return null;
        }
    }
}
