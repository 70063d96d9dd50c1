using System.Numerics;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Tessaroon.Engine;

/// <summary>Turns characters into glyphs: splits the text by style and font file, then shapes each part.</summary>
internal static class TextShaper
{
    /// <summary>Invisible character that joins the emoji around it into one.</summary>
    private const char ZeroWidthJoiner = '\u200D';
    /// <summary>Invisible character that shows the sign before it as an emoji.</summary>
    private const char EmojiPresentation = '\uFE0F';
    /// <summary>Turns the digit before it into the emoji of a key.</summary>
    private const char Keycap = '\u20E3';

    private static readonly Feature[] withoutLigatures = [new Feature(Tag.Parse("liga"), 0)];
    private static readonly Buffer buffer = new();
    private static readonly Dictionary<string, Language> languages = [];

    /// <param name="hasLigatures">Whether Latin, Greek and Cyrillic letters may be drawn as one glyph, such as "fi". Other
    /// scripts always keep their ligatures: Arabic, for example, is wrong without them.</param>
    public static void Shape(Markup markup, Font font, float size, bool hasLigatures, List<TextGlyph> glyphs)
    {
        string text = markup.Plain, language = DetectLanguage(text, font);
        byte[]? levels = ReadingOrder.BidiLevelsOf(text);
        for (int i = 0; i < markup.Spans.Count; i++)
        {
            (int start, TextStyle style) = markup.Spans[i];
            int end = i + 1 < markup.Spans.Count ? markup.Spans[i + 1].Start : text.Length;
            FontChain chain = FontChain.Of(font, language, style.IsBold, style.IsItalic);
            float scale = style.Size > 0 ? style.Size / size : 1;
            while (start < end)
            {
                byte level = levels?[start] ?? 0;
                int levelChange = levels?.AsSpan(start, end - start).IndexOfAnyExcept(level) ?? -1;
                int partEnd = FindPartEnd(text, start, levelChange < 0 ? end : start + levelChange, chain, out FontFace face);
                ShapePart(text, start, partEnd, face, language, style, scale, level, hasLigatures, glyphs);
                start = partEnd;
            }
        }
    }

    /// <summary>
    /// Finds the end of the part that can be shown with one font file. Spaces (except the wide ones of emoji fonts) and combining
    /// marks stay with the characters before them if the file has them.
    /// </summary>
    private static int FindPartEnd(string text, int start, int end, FontChain chain, out FontFace face)
    {
        face = FaceAt(text, start, chain);
        int i = start;
        while (i < end)
        {
            int character = CharacterAt(text, i);
            bool keepsFace = character < ' ' || (i > start && StaysWithPrevious(text, i, character, face));
            if (!keepsFace && FaceAt(text, i, chain) != face) break;
            i += character > char.MaxValue ? 2 : 1;
        }
        return Math.Min(i, end);
    }

    /// <summary>
    /// The font file for a character. For most emoji, fonts with pictures come before the system's other fonts.
    /// </summary>
    private static FontFace FaceAt(string text, int index, FontChain chain)
    {
        int character = CharacterAt(text, index);
        bool isEmoji = character is >= 0x1F000 and <= 0x1FFFF || TurnsPreviousIntoEmoji(text, index + 1);
        if (!isEmoji) return chain.FaceFor(character);
        bool isKeycap = index + 2 < text.Length && text[index + 2] == Keycap;
        FontFace face = chain.EmojiChain.FaceFor(isKeycap ? Keycap : character);
        return face.Has(character) ? face : chain.FaceFor(character);
    }

    /// <summary>Whether the character at the index turns the one before it into an emoji, as skin tones do too.</summary>
    private static bool TurnsPreviousIntoEmoji(string text, int index) =>
        index < text.Length && (text[index] == EmojiPresentation || CharacterAt(text, index) is >= 0x1F3FB and <= 0x1F3FF);

    private static bool StaysWithPrevious(string text, int index, int character, FontFace face)
    {
        if (character is ZeroWidthJoiner or EmojiPresentation) return true;
        bool isBlank = char.IsWhiteSpace((char)character) && !face.HasWideSpaces;
        return (isBlank || IsNonSpacingMark(character) || text[index - 1] == ZeroWidthJoiner) && face.Has(character);
    }

    private static void ShapePart(
        string text, int start, int end, FontFace face, string language, TextStyle style, float scale, byte level,
        bool hasLigatures, List<TextGlyph> glyphs)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text.AsSpan(), start, end - start);
        buffer.GuessSegmentProperties();
        buffer.Direction = level == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Language = GetLanguage(language);
        bool needsLigatures = buffer.Script != Script.Latin && buffer.Script != Script.Greek && buffer.Script != Script.Cyrillic;
        face.Shaper.Shape(buffer, hasLigatures || needsLigatures ? [] : withoutLigatures);
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        for (int k = 0; k < infos.Length; k++)
        {
            // The shaper returns glyphs from left to right, but the list holds them in the order of the text.
            int i = level == 1 ? infos.Length - 1 - k : k;
            int character = (int)infos[i].Cluster;
            bool isShown = text[character] >= ' ';
            glyphs.Add(new TextGlyph
            {
                Id = (ushort)infos[i].Codepoint,
                Face = face,
                Image = isShown ? face.GetImage((ushort)infos[i].Codepoint) : default,
                Offset = new Vector2(positions[i].XOffset, positions[i].YOffset) * (scale / 1000),
                Advance = isShown ? positions[i].XAdvance * scale / 1000 : 0,
                Scale = scale,
                CharacterIndex = character,
                BidiLevel = level,
                LinkIndex = style.LinkIndex ?? -1,
                Color = style.Color,
            });
        }
    }

    /// <summary>
    /// The language decides how Chinese characters look. Unless the font names one, it is Japanese for texts with kana and Korean
    /// for those with Hangul, which file names on macOS store as parts of syllables.
    /// </summary>
    private static string DetectLanguage(string text, Font font)
    {
        if (font.Language.Length > 0) return font.Language;
        foreach (char character in text)
        {
            if (character is >= '\u3040' and <= '\u30FF') return "ja";
            if (character is (>= '\uAC00' and <= '\uD7A3') or (>= '\u1100' and <= '\u11FF')) return "ko";
        }
        return Font.DefaultLanguage;
    }

    private static Language GetLanguage(string name)
    {
        if (!languages.TryGetValue(name, out Language? language))
            languages[name] = language = new Language(name.Length > 0 ? name : "en");
        return language;
    }

    /// <summary>The character at an index; the replacement character for half a surrogate pair, as in damaged files.</summary>
    private static int CharacterAt(string text, int index)
    {
        System.Text.Rune.DecodeFromUtf16(text.AsSpan(index), out System.Text.Rune character, out _);
        return character.Value;
    }

    private static bool IsNonSpacingMark(int character) =>
        character <= char.MaxValue
            && char.GetUnicodeCategory((char)character) is System.Globalization.UnicodeCategory.NonSpacingMark;
}
