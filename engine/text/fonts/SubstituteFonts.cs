using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// Replacements for common fonts that players' texts use and many systems lack. An installed font with the same widths is
/// preferred; others, and the fonts that ship with the game, are stretched so that lines keep their length.
/// </summary>
internal static class SubstituteFonts
{
    private readonly record struct SubstituteFont(string Family, float Stretch = 1, int MinUsedWeight = 0);

    private static readonly Dictionary<string, SubstituteFont[]> byFamily = new()
    {
        ["Arial"] = [new("Liberation Sans"), new("Arimo"), new("Helvetica"), new("OpenSans", 0.963f)],
        ["Comic Sans MS"] = [new("Comic Relief"), new("Comic Neue", 1.086f), new("OpenSans", 1.007f)],
        ["Courier New"] = [new("Liberation Mono"), new("Cousine"), new("DejaVu Sans Mono"), new("OpenSans", 1.312f)],
        ["Georgia"] = [new("Gelasio"), new("DejaVu Serif", 0.857f), new("OpenSans", 0.953f)],
        ["Impact"] = [new("OpenSans_Condensed", 1.08f, MinUsedWeight: 800)],
        ["Times New Roman"] = [new("Liberation Serif"), new("Tinos"), new("DejaVu Serif", 0.788f), new("OpenSans", 0.876f)],
    };

    /// <summary>Null if the family has no replacement.</summary>
    public static FontFace? Open(string family, int weight, bool isItalic, SKFontStyle style)
    {
        foreach (SubstituteFont substitute in byFamily.GetValueOrDefault(family, []))
            if ((ShippedFonts.Open(substitute.Family, Math.Max(weight, substitute.MinUsedWeight), isItalic)
                ?? SystemFonts.Open(substitute.Family, style)) is { } typeface)
                return new FontFace(typeface, weight, isItalic, substitute.Stretch);
        return null;
    }
}
