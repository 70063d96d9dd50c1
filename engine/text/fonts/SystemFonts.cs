using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>The fonts that are installed on the player's system, needed above all for Chinese, Japanese and Korean.</summary>
internal static class SystemFonts
{
    /// <summary>The language code that makes systems look for emoji.</summary>
    public const string EmojiLanguage = "und-Zsye";

    private static readonly SKFontManager manager = SKFontManager.Default;
    private static readonly HashSet<string> installed = new(manager.GetFontFamilies(), StringComparer.OrdinalIgnoreCase);

    /// <summary>Font families of Linux, macOS and Windows by language, in order of preference.</summary>
    private static readonly (string Language, string[] Families)[] byLanguage =
    [
        ("ja", ["Noto Sans CJK JP", "Noto Sans JP", "Source Han Sans JP", "Hiragino Sans", "Hiragino Kaku Gothic ProN",
            "Yu Gothic UI", "Meiryo", "MS Gothic", "IPAGothic", "VL Gothic", "TakaoGothic"]),
        ("ko", ["Noto Sans CJK KR", "Noto Sans KR", "Source Han Sans KR", "Apple SD Gothic Neo", "Malgun Gothic", "Gulim",
            "NanumGothic", "UnDotum"]),
        ("zh-Hans", ["Noto Sans CJK SC", "Noto Sans SC", "Source Han Sans SC", "PingFang SC", "Microsoft YaHei", "SimHei",
            "WenQuanYi Micro Hei", "WenQuanYi Zen Hei"]),
        ("zh-Hant", ["Noto Sans CJK TC", "Noto Sans TC", "Source Han Sans TC", "PingFang TC", "Microsoft JhengHei", "MingLiU",
            "AR PL UMing TW"]),
        ("", ["Noto Sans", "Segoe UI", "Helvetica Neue", "DejaVu Sans", "Droid Sans Fallback", "Arial Unicode MS"]),
        (EmojiLanguage, ["Noto Color Emoji", "Apple Color Emoji", "Segoe UI Emoji", "Twemoji"]),
    ];

    /// <summary>Lists the system's fonts on another thread, because that takes as long as opening a window.</summary>
    public static void WarmUp() => Task.Run(static () => installed.Count);

    /// <summary>The families listed above that are installed, those for the language first.</summary>
    public static IEnumerable<string> FamiliesFor(string language) => byLanguage
        .OrderByDescending(entry => entry.Language == language)
        .SelectMany(static entry => entry.Families)
        .Where(installed.Contains);

    public static SKTypeface? Open(string family, SKFontStyle style) =>
        installed.Contains(family) ? manager.MatchFamily(family, style) : null;

    /// <summary>
    /// Finds a font for a character that no known family has: asks the system, then searches all fonts. Many fonts have italics
    /// for some scripts only, so an upright one is accepted too.
    /// </summary>
    public static SKTypeface? OpenFor(int character, string language, SKFontStyle style)
    {
        if (manager.MatchCharacter(null, style, [language], character) is { } match) return match;
        if (SearchAll(character, style) is { } found) return found;
        return style.Slant == SKFontStyleSlant.Upright
            ? null
            : SearchAll(character, new SKFontStyle(style.Weight, style.Width, SKFontStyleSlant.Upright));
    }

    private static SKTypeface? SearchAll(int character, SKFontStyle style)
    {
        foreach (string family in installed)
        {
            if (manager.MatchFamily(family, style) is not { } typeface) continue;
            using (var font = new SKFont(typeface))
                if (font.ContainsGlyph(character)) return typeface;
            typeface.Dispose();
        }
        return null;
    }
}
