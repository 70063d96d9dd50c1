using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// The font files for one font, style and language: the requested font first, then the system's, beginning with those for the
/// language. These are opened when a character first needs them.
/// </summary>
internal sealed class FontChain
{
    private static readonly Dictionary<(Font, string, bool, bool), FontChain> chains = [];
    /// <summary>Opened files and their glyphs, which several chains can share.</summary>
    private static readonly Dictionary<(string Family, SKFontStyleSlant, int Weight, bool IsItalic), FontFace> openedFaces = [];
    private static readonly HashSet<int> reportedCharacters = [];

    private readonly Font font;
    private readonly SKFontStyle style;
    private readonly string language;
    private readonly int weight;
    private readonly bool isItalic;
    private readonly Queue<string> unopenedFamilies;
    private readonly List<FontFace> faces = [];
    private readonly Dictionary<int, FontFace> facesByCharacter = [];
    private FontChain? emojiChain;

    private FontChain(Font font, string language, bool isBold, bool isItalic)
    {
        this.font = font;
        this.language = language;
        this.isItalic = isItalic;
        weight = isBold ? Math.Max(700, font.Weight) : font.Weight;
        style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal,
            isItalic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
        unopenedFamilies = new Queue<string>(SystemFonts.FamiliesFor(language));
        Add(font.Family, () => MakeFace(ShippedFonts.Open(font.Family, weight, isItalic) ?? SystemFonts.Open(font.Family, style))
            ?? SubstituteFonts.Open(font.Family, weight, isItalic, style)
            ?? MakeFace(ShippedFonts.Open(Font.Regular.Family, weight, isItalic)));
    }

    /// <summary>Its ascent and descent set the height of every line, whichever fonts the line uses.</summary>
    public FontFace First => faces[0];

    /// <summary>For emoji, which many other fonts have as plain signs.</summary>
    public FontChain EmojiChain => emojiChain ??= Of(font, SystemFonts.EmojiLanguage, weight >= 700, isItalic);

    public static FontChain Of(Font font, string language, bool isBold, bool isItalic)
    {
        var key = (font, language, isBold, isItalic);
        return chains.TryGetValue(key, out FontChain? cached)
            ? cached
            : chains[key] = new FontChain(font, language, isBold, isItalic);
    }

    public FontFace FaceFor(int character)
    {
        if (character < ' ' || First.Has(character)) return First;
        return facesByCharacter.TryGetValue(character, out FontFace? cached) ? cached : facesByCharacter[character] = Search(character);
    }

    private FontFace Search(int character)
    {
        foreach (FontFace openedFace in faces)
            if (openedFace.Has(character)) return openedFace;
        while (unopenedFamilies.TryDequeue(out string? family))
            if (Add(family, () => MakeFace(SystemFonts.Open(family, style))) is { } face && face.Has(character)) return face;
        if (SystemFonts.OpenFor(character, language, style) is { } fallback)
            return Add(fallback.FamilyName, () => MakeFace(fallback), fallback.FontSlant)!;
        if (reportedCharacters.Add(character))
            Log.Warning(
                $"No font on this system shows \"{char.ConvertFromUtf32(character)}\" (U+{character:X4}); a box takes its place");
        return First;
    }

    /// <param name="slant">Slant of the file, if it may differ from the requested one.</param>
    private FontFace? Add(string family, Func<FontFace?> open, SKFontStyleSlant? slant = null)
    {
        var key = (family, slant ?? style.Slant, weight, isItalic);
        if (!openedFaces.TryGetValue(key, out FontFace? face))
        {
            if (open() is not { } created) return null;
            openedFaces[key] = face = created;
        }
        faces.Add(face);
        return face;
    }

    private FontFace? MakeFace(SKTypeface? typeface) => typeface == null ? null : new FontFace(typeface, weight, isItalic);
}
