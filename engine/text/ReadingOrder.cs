using System.Globalization;

namespace Tessaroon.Engine;

/// <summary>
/// Which way each character runs: 0 from left to right, 1 from right to left as Hebrew and Arabic do, 2 for numbers among
/// those. Lines as a whole begin at the left.
/// </summary>
internal static class ReadingOrder
{
    /// <summary>Null for a text that runs one way, as nearly all do.</summary>
    public static byte[]? LevelsOf(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\u0590', '\u08FF') && !text.AsSpan().ContainsAnyInRange('\uFB1D', '\uFEFC'))
            return null;
        var levels = new byte[text.Length];
        bool isBackwards = false;
        int known = 0;
        for (int i = 0; i < text.Length; i++)
        {
            char character = text[i];
            bool isNumber = char.IsDigit(character), isLetter = char.IsLetter(character) || char.IsSurrogate(character);
            if (character == '\n') isBackwards = false;
            if (!isNumber && !isLetter) continue;
            bool wasBackwards = isBackwards;
            if (isLetter) isBackwards = IsBackwards(character);
            // Blanks and signs go with the letters around them if both sides run the same way, a point with its number.
            bool isInNumber = isNumber && i - known == 1 && known > 0 && levels[known - 1] == 2 && text[known] != ' ';
            if (wasBackwards && isBackwards) levels.AsSpan(known, i - known).Fill((byte)(isInNumber ? 2 : 1));
            levels[i] = (byte)(!isBackwards ? 0 : isNumber ? 2 : 1);
            known = i + 1;
            while (known < text.Length && CharUnicodeInfo.GetUnicodeCategory(text[known]) == UnicodeCategory.NonSpacingMark)
                levels[known++] = levels[i];
            i = known - 1;
        }
        return levels;
    }

    /// <summary>Sets the glyphs of one line side by side as they are read; they come in the order of the text.</summary>
    public static void Place(Span<TextGlyph> line)
    {
        var order = new int[line.Length];
        for (int i = 0; i < order.Length; i++) order[i] = i;
        for (int level = 2; level > 0; level--)
        {
            for (int start = 0, end; start < order.Length; start = end + 1)
            {
                end = start;
                while (end < order.Length && line[order[end]].Level >= level) end++;
                order.AsSpan(start, end - start).Reverse();
            }
        }
        float pen = line.Length > 0 ? line[0].X : 0;
        foreach (int i in order)
        {
            line[i].X = pen;
            pen += line[i].Advance;
        }
    }

    private static bool IsBackwards(char letter) => letter is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF'
        or >= '\uFE70' and <= '\uFEFC';
}
