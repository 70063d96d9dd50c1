namespace Tessaroon;

/// <summary>Every text that players see, by key, in their language and for their platform.</summary>
public static class QelString
{
    private static readonly SystemLanguage[] chinese = [SystemLanguage.Chinese, SystemLanguage.ChineseSimplified, SystemLanguage.ChineseTraditional];

    public static readonly SystemLanguage[] AvailableLanguages =
    [
        SystemLanguage.ChineseSimplified, SystemLanguage.ChineseTraditional, SystemLanguage.Korean, SystemLanguage.Japanese,
        SystemLanguage.English, SystemLanguage.Spanish, SystemLanguage.Portuguese, SystemLanguage.French, SystemLanguage.Polish,
        SystemLanguage.Romanian, SystemLanguage.Russian, SystemLanguage.Vietnamese, SystemLanguage.Czech, SystemLanguage.German,
    ];

    public const SystemLanguage FallbackLanguage = SystemLanguage.English;

    public static SystemLanguage language { get; private set; } = FallbackLanguage;
    public static FontData fontData { get; private set; } = new(Font.Regular, 1, 1);
    public static FontData enFontData { get; private set; } = new(Font.Regular, 1, 1);

    public static bool isChinese => chinese.Contains(language);
    public static bool isCJK => isChinese || language is SystemLanguage.Japanese or SystemLanguage.Korean;

    /// <summary>Empty when no variant of the key exists.</summary>
    public static string Get(string key, IReadOnlyDictionary<string, object?>? parameters = null, LangSection section = LangSection.Translations) =>
        GetWithCheck(key, out _, parameters, section);

    public static string GetWithCheck(string key, out bool exists, IReadOnlyDictionary<string, object?>? parameters = null, LangSection section = LangSection.Translations)
    {
        exists = false;
        return ""; // declared only
    }

    public static string GetEnumValue<T>(T value) where T : struct, Enum => GetEnumValue(typeof(T).Name, value.ToString());
    public static string GetEnumValue(string type, string value) => ""; // declared only

    /// <summary>Puts each value in the place of its name in square brackets.</summary>
    public static string ReplaceParameters(string text, IReadOnlyDictionary<string, object?>? parameters) => text; // declared only

    public static void Setup() { } // declared only
    public static void ChangeLanguage(SystemLanguage newLanguage) { } // declared only

    /// <summary>Gives a text the language's font, size and line spacing, once.</summary>
    public static void SetLocalizedFont(Text text) { } // declared only

    public static void LoadLevelEditorFonts() { } // declared only
    public static FontData GetFontDataForLanguage(SystemLanguage language) => fontData; // declared only
    public static string GetColon() => isCJK ? "：" : ":";
}
