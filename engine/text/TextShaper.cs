using System.Numerics;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Tessaroon.Engine;

/// <summary>Turns characters into glyphs: parts the text by style and font file and lets each part be shaped.</summary>
internal static class TextShaper
{
    /// <summary>Invisible: makes one emoji of those around it.</summary>
    private const char Joiner = '\u200D';
    /// <summary>Invisible: asks for a picture of the sign before it.</summary>
    private const char AsPicture = '\uFE0F';
    /// <summary>Makes a key of the digit before it.</summary>
    private const char KeyFrame = '\u20E3';

    private static readonly Buffer buffer = new();
    private static readonly Dictionary<string, Language> languages = [];

    public static void Shape(Markup markup, Font font, float size, List<TextGlyph> glyphs)
    {
        string text = markup.Plain, language = LanguageOf(text, font);
        byte[]? levels = ReadingOrder.LevelsOf(text);
        for (int i = 0; i < markup.Spans.Count; i++)
        {
            (int start, TextStyle style) = markup.Spans[i];
            int end = i + 1 < markup.Spans.Count ? markup.Spans[i + 1].Start : text.Length;
            FontChain chain = FontChain.Of(font, language, style.IsBold, style.IsItalic);
            float scale = style.Size > 0 ? style.Size / size : 1;
            while (start < end)
            {
                byte level = levels?[start] ?? 0;
                int turn = levels?.AsSpan(start, end - start).IndexOfAnyExcept(level) ?? -1;
                int partEnd = FindPart(text, start, turn < 0 ? end : start + turn, chain, out FontFace face);
                ShapePart(text, start, partEnd, face, language, style, scale, level, glyphs);
                start = partEnd;
            }
        }
    }

    /// <summary>Goes on as long as one font file serves; blanks and marks stay with what stands before them.</summary>
    private static int FindPart(string text, int start, int end, FontChain chain, out FontFace face)
    {
        face = FaceAt(text, start, chain);
        int i = start;
        while (i < end)
        {
            int character = CharacterAt(text, i);
            bool staysPut = character < ' ' || (i > start && Follows(text, i, character, face));
            if (!staysPut && FaceAt(text, i, chain) != face) break;
            i += character > char.MaxValue ? 2 : 1;
        }
        return Math.Min(i, end);
    }

    /// <summary>Emoji come from a font that has pictures of them, even where another one draws them too.</summary>
    private static FontFace FaceAt(string text, int index, FontChain chain)
    {
        int character = CharacterAt(text, index);
        bool isPicture = character is >= 0x1F000 and <= 0x1FFFF || AsksForPicture(text, index + 1);
        if (!isPicture) return chain.FaceFor(character);
        bool isKey = index + 2 < text.Length && text[index + 2] == KeyFrame;
        FontFace face = chain.Pictures.FaceFor(isKey ? KeyFrame : character);
        return face.Has(character) ? face : chain.FaceFor(character);
    }

    /// <summary>As the colours of skin do too.</summary>
    private static bool AsksForPicture(string text, int index) =>
        index < text.Length && (text[index] == AsPicture || CharacterAt(text, index) is >= 0x1F3FB and <= 0x1F3FF);

    private static bool Follows(string text, int index, int character, FontFace face)
    {
        if (character is Joiner or AsPicture) return true;
        bool isBlank = char.IsWhiteSpace((char)character) && !face.HasWideBlanks;
        return (isBlank || IsMark(character) || text[index - 1] == Joiner) && face.Has(character);
    }

    private static void ShapePart(
        string text, int start, int end, FontFace face, string language, TextStyle style, float scale, byte level,
        List<TextGlyph> glyphs)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(), start, end - start);
        buffer.GuessSegmentProperties();
        buffer.Direction = level == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Language = LanguageNamed(language);
        face.Shaper.Shape(buffer);
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        for (int k = 0; k < infos.Length; k++)
        {
            // The shaper gives them from left to right, the list has them in the order of the text.
            int i = level == 1 ? infos.Length - 1 - k : k;
            int character = (int)infos[i].Cluster;
            bool isShown = text[character] >= ' ';
            glyphs.Add(new TextGlyph
            {
                Id = (ushort)infos[i].Codepoint,
                Face = face,
                Image = isShown ? face.Image((ushort)infos[i].Codepoint) : default,
                Offset = new Vector2(positions[i].XOffset, positions[i].YOffset) * (scale / 1000),
                Advance = isShown ? positions[i].XAdvance * scale / 1000 : 0,
                Scale = scale,
                Character = character,
                Level = level,
                Link = style.Link ?? -1,
                Color = style.Color,
            });
        }
    }

    /// <summary>
    /// Chinese characters look different in each country; kana and Hangul give a text's own away, also where syllables are stored in
    /// parts, as macOS does in names of files.
    /// </summary>
    private static string LanguageOf(string text, Font font)
    {
        if (font.Language.Length > 0) return font.Language;
        foreach (char character in text)
        {
            if (character is >= '\u3040' and <= '\u30FF') return "ja";
            if (character is (>= '\uAC00' and <= '\uD7A3') or (>= '\u1100' and <= '\u11FF')) return "ko";
        }
        return Font.UsualLanguage;
    }

    private static Language LanguageNamed(string name)
    {
        if (!languages.TryGetValue(name, out Language? language))
            languages[name] = language = new Language(name.Length > 0 ? name : "en");
        return language;
    }

    /// <summary>Half a character, as damaged files hold it, counts as the sign for that.</summary>
    private static int CharacterAt(string text, int index)
    {
        System.Text.Rune.DecodeFromUtf16(text.AsSpan(index), out System.Text.Rune character, out _);
        return character.Value;
    }

    private static bool IsMark(int character) =>
        character <= char.MaxValue
            && char.GetUnicodeCategory((char)character) is System.Globalization.UnicodeCategory.NonSpacingMark;
}
