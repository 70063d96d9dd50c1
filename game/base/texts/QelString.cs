using System.Globalization;
using System.Text;

namespace Tessaroon;

/// <summary>Every text that players see, by key, in their language and for their platform.</summary>
public static class QelString
{
    public const SystemLanguage FallbackLanguage = SystemLanguage.English;
    public const string GamepadKeySuffix = ".gamepad";
    public const string MobileKeySuffix = ".mobile";
    public const string NintendoSwitchKeySuffix = ".nx";

    public static readonly SystemLanguage[] AvailableLanguages =
    [
        SystemLanguage.ChineseSimplified, SystemLanguage.ChineseTraditional, SystemLanguage.Korean, SystemLanguage.Japanese,
        SystemLanguage.English, SystemLanguage.Spanish, SystemLanguage.Portuguese, SystemLanguage.French, SystemLanguage.Polish,
        SystemLanguage.Romanian, SystemLanguage.Russian, SystemLanguage.Vietnamese, SystemLanguage.Czech, SystemLanguage.German,
    ];

    private static bool initialized;

    /// <summary>Called when the player chooses a language, so that the choice can be saved.</summary>
    public static event Action<SystemLanguage>? LanguageChosen;

    public static SystemLanguage language { get; private set; } = FallbackLanguage;
    public static FontData fontData { get; private set; } = GetFontDataForLanguage(FallbackLanguage);
    public static FontData enFontData { get; } = GetFontDataForLanguage(SystemLanguage.English);

    public static bool isChinese =>
        language is SystemLanguage.Chinese or SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional;
    public static bool isCJK => isChinese || language is SystemLanguage.Japanese or SystemLanguage.Korean;

    /// <summary>Uses the system's language until <see cref="UseLanguage"/> sets the saved one.</summary>
    public static void Setup()
    {
        if (!initialized) UseLanguage(SystemLanguages.Current);
    }

    public static void UseLanguage(SystemLanguage requested)
    {
        initialized = true;
        language = ToSupported(requested);
        fontData = GetFontDataForLanguage(language);
        Font.DefaultLanguage = fontData.font.Language;
        Localization.SetLanguage(language.ToString().ToEnum(LangCode.English));
    }

    public static void ChangeLanguage(SystemLanguage newLanguage)
    {
        LanguageChosen?.Invoke(newLanguage);
        Log.Message($"changed language to: {newLanguage}");
        UseLanguage(newLanguage);
    }

    /// <summary>Empty when no variant of the key exists.</summary>
    public static string Get(
        string key, IReadOnlyDictionary<string, object?>? parameters = null, LangSection section = LangSection.Translations) =>
        GetWithCheck(key, out _, parameters, section);

    /// <summary>The text, with the names of parameters replaced by their values.</summary>
    public static string Get(string key, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        var values = new Dictionary<string, object?>();
        foreach ((string name, object? value) in parameters) values[name] = value;
        return Get(key, values);
    }

    public static string GetWithCheck(string key, out bool exists, IReadOnlyDictionary<string, object?>? parameters = null,
        LangSection section = LangSection.Translations)
    {
        Setup();
        bool hasVariants = DeviceInfo.IsSwitch || DeviceInfo.HasBuiltInGamepad || DeviceInfo.IsMobile;
        string? text = Localization.FindFirst(hasVariants ? KeyVariantsOf(key) : new ReadOnlySpan<string>(in key), section);
        exists = text != null;
        return text == null ? "" : ReplaceParameters(text, parameters);
    }

    /// <summary>The keys of texts for this device, the most specific one first.</summary>
    private static string[] KeyVariantsOf(string key)
    {
        var keys = new List<string>();
        if (DeviceInfo.IsSwitch) keys.Add(key + NintendoSwitchKeySuffix);
        if (DeviceInfo.HasBuiltInGamepad) keys.Add(key + GamepadKeySuffix);
        if (DeviceInfo.IsMobile) keys.Add(key + MobileKeySuffix);
        return [.. keys, key];
    }

    /// <summary>Text that lists show for something without a name, such as "(no tag)".</summary>
    public static string EmptyValueText(string key)
    {
        string text = Get(key);
        // Only the first letter becomes lower case, because German nouns have capitals.
        return text.Length == 0 ? "" : $"<i>({char.ToLowerInvariant(text[0])}{text[1..]})</i>";
    }

    /// <summary>The localized name of an enumeration's value. Values that several enumerations have may share a text.</summary>
    public static string GetEnumValue(string type, string value)
    {
        string text = GetWithCheck($"enum.{type}.{value}", out bool exists);
        return exists ? text : Get("enum.common." + value);
    }

    public static string GetEnumValue<T>(T value) where T : struct, Enum => GetEnumValue(typeof(T).Name, value.ToString());

    /// <summary>Replaces each parameter's name in square brackets by its value. Brackets within a value are left alone.</summary>
    public static string ReplaceParameters(string text, IReadOnlyDictionary<string, object?>? parameters)
    {
        if (parameters == null) return text;
        var filled = new StringBuilder(text.Length);
        int position = 0;
        for (int open = text.IndexOf('['); open >= 0; open = text.IndexOf('[', open))
        {
            int close = text.IndexOf(']', open);
            if (close < 0) break;
            if (!parameters.TryGetValue(text[(open + 1)..close], out object? value))
            {
                open++;
                continue;
            }
            filled.Append(text, position, open - position).Append(Convert.ToString(value, CultureInfo.InvariantCulture));
            position = open = close + 1;
        }
        return filled.Append(text, position, text.Length - position).ToString();
    }

    /// <summary>Set by the showcase mode. Replaces the usual font, except in Chinese, Japanese and Korean.</summary>
    public static Font? showcaseFont;

    /// <summary>
    /// Adapts a text's font to the current language, and multiplies its size and line spacing by the language's factors. A second
    /// call in the same language changes nothing.
    /// </summary>
    public static void SetLocalizedFont(Text text)
    {
        Setup();
        if (showcaseFont is { } font && !isCJK) text.Font = font with { Language = text.Font.Language };
        if (text.Font.Language == fontData.font.Language) return;
        text.Font = text.Font with { Language = fontData.font.Language };
        text.Size = MathF.Round(text.Size * fontData.fontScale);
        text.MinFontSize = MathF.Round(text.MinFontSize * fontData.fontScale);
        text.LineSpacing *= fontData.lineSpacing;
    }

    /// <summary>All languages share a chain of fonts. The language selects between regional forms of a character.</summary>
    public static FontData GetFontDataForLanguage(SystemLanguage language) => language switch
    {
        SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => MakeFontData("zh-Hans"),
        SystemLanguage.ChineseTraditional => MakeFontData("zh-Hant"),
        SystemLanguage.Korean => MakeFontData("ko"),
        SystemLanguage.Japanese => MakeFontData("ja", lineSpacing: 1.1f),
        _ => MakeFontData(""),
    };

    public static string GetColon() => isCJK ? "：" : ":";

    private static FontData MakeFontData(string language, float lineSpacing = 1) =>
        new(Font.Regular with { Language = language }, lineSpacing, 1);

    private static SystemLanguage ToSupported(SystemLanguage requested)
    {
        if (requested == SystemLanguage.Chinese) return SystemLanguage.ChineseSimplified;
        return AvailableLanguages.Contains(requested) ? requested : FallbackLanguage;
    }
}
