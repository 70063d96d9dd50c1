namespace Tessaroon;

/// <summary>The text tables in the current language. The game asks <see cref="QelString"/>, which knows the platform.</summary>
public static class Localization
{
    /// <summary>Stands in a table for "as in English".</summary>
    public const string EmptyCell = "null";
    public const LangCode DefaultLanguage = LangCode.English;
    public const LangSection DefaultSection = LangSection.Translations;

    /// <summary>A translator's own texts: a file of this name in the game's data folder goes before the shipped ones.</summary>
    public const string DocName = "KorvexLocalization";

    private static readonly Dictionary<LangSection, TextTable> tables = [];

    public static event Action? OnLanguageChanged;

    public static LangCode CurrentLanguage { get; private set; }

    /// <summary>A text was asked for already, so others may be asked for without a first reading of the files.</summary>
    public static bool IsLoaded => tables.Count > 0;

    public static void SetLanguage(LangCode lang)
    {
        CurrentLanguage = lang;
        OnLanguageChanged?.Invoke();
    }

    public static string GetLocalizedString(string token, LangSection section = DefaultSection) =>
        Table(section).Find(token, CurrentLanguage) ?? token + "_key_not_found";

    /// <summary>Used to show each language's own name.</summary>
    public static string GetLocalizedString(string token, LangSection section, LangCode lang) =>
        Table(section).Find(token, lang) ?? token;

    public static bool ExistsLocalizedString(string token, LangSection section = DefaultSection) => Find(token, section) != null;

    public static IReadOnlyDictionary<string, string> GetFullSectionLocalization(LangSection section = DefaultSection)
    {
        TextTable table = Table(section);
        return table.Keys.ToDictionary(static key => key, key => table.Find(key, CurrentLanguage)!);
    }

    internal static string? Find(string token, LangSection section) => Table(section).Find(token, CurrentLanguage);

    /// <summary>Reads the files anew with the next text.</summary>
    internal static void Forget() => tables.Clear();

    private static TextTable Table(LangSection section)
    {
        if (tables.TryGetValue(section, out TextTable? table)) return table;
        tables[section] = table = new TextTable();
        string shipped = $"localization/{section}.txt";
        if (Content.ReadText(shipped) is { } text) table.Read(text, shipped);
        else Log.Error($"The texts are missing: {Content.PathOf(shipped)}");
        if (section == DefaultSection) ReadOwn(table);
        return table;
    }

    private static void ReadOwn(TextTable table)
    {
        string path = Path.Combine(AppFolders.Data, DocName + ".txt");
        if (!File.Exists(path)) return;
        try
        {
            table.Read(File.ReadAllText(path), path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{path}\" cannot be read, the shipped texts stay: {error.Message}");
        }
    }
}
