using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>The font files that ship with the program.</summary>
internal static class ShippedFonts
{
    private static readonly string folder = Path.Combine(AppContext.BaseDirectory, "fonts");

    /// <summary>Null if the family does not ship with the program in this style.</summary>
    public static SKTypeface? Open(string family, int weight, bool isItalic)
    {
        string name = weight switch
        {
            < 500 => isItalic ? "" : "Regular",
            < 650 => "SemiBold",
            < 750 => "Bold",
            _ => "ExtraBold",
        };
        string path = Path.Combine(folder, $"{family}-{name}{(isItalic ? "Italic" : "")}.ttf");
        return File.Exists(path) ? SKTypeface.FromFile(path) : null;
    }
}
