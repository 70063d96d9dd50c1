using System.Globalization;

namespace Tessaroon.Engine;

/// <summary>
/// Finds the direction of each character by the Unicode bidirectional algorithm, without its invisible control characters. The
/// levels are 0 for left to right, 1 for right to left (Hebrew and Arabic), and 2 for numbers among those and for left-to-right
/// text in a right-to-left line. A line takes its direction from its first letter.
/// </summary>
internal static class ReadingOrder
{
    private enum Kind : byte
    {
        Neutral, LeftToRight, RightToLeft, Number, ArabicNumber,
        /// <summary>
        /// A combining or invisible character, or the second half of a surrogate pair: goes with the character before it.
        /// </summary>
        SameAsPrevious,
        /// <summary>Plus or minus: part of a number between two of its digits, except in Arabic numbers.</summary>
        PlusOrMinus,
        /// <summary>A point, comma, colon, slash or no-break space: part of a number between two of its digits.</summary>
        NumberSeparator,
        /// <summary>A sign such as % or €: goes with the number beside it, except with Arabic ones.</summary>
        Unit,
    }

    /// <summary>Pairs of an opening bracket and its closing one.</summary>
    private const string Brackets = "()[]{}（）［］｛｝「」『』【】〈〉《》〔〕";

    /// <summary>Further opening brackets inside these are treated like other signs.</summary>
    private const int MaxOpenBrackets = 63;

    /// <summary>The level of each character; null for most texts, because they contain no Hebrew or Arabic characters.</summary>
    public static byte[]? BidiLevelsOf(string text)
    {
        if (!text.AsSpan().ContainsAnyInRange('\u0590', '\u08FF') && !text.AsSpan().ContainsAnyInRange('\uFB1D', '\uFEFC'))
            return null;
        var levels = new byte[text.Length];
        for (int start = 0; start < text.Length;)
        {
            int lineFeed = text.IndexOf('\n', start);
            string line = text[start..(lineFeed < 0 ? text.Length : lineFeed + 1)];
            Kind lineDirection = IsLineRightToLeft(line, 0) ? Kind.RightToLeft : Kind.LeftToRight;
            Kind[] kinds = FindKinds(line, lineDirection);
            ResolveBrackets(line, kinds, lineDirection);
            ResolveNeutrals(kinds, lineDirection);
            foreach (Kind kind in kinds)
                levels[start++] = (byte)(kind == Kind.RightToLeft ? 1 : kind == Kind.LeftToRight && lineDirection == Kind.LeftToRight ? 0 : 2);
        }
        return levels;
    }

    /// <summary>Whether the line around a character, between the nearest line feeds, runs from right to left.</summary>
    public static bool IsLineRightToLeft(string text, int character)
    {
        for (int i = character > 0 ? text.LastIndexOf('\n', character - 1) + 1 : 0; i < text.Length && text[i] != '\n'; i++)
            if (KindOf(text, i) is Kind.LeftToRight or Kind.RightToLeft) return IsRightToLeft(text[i]);
        return false;
    }

    /// <summary>
    /// Classifies the characters of a line. Numbers (except Arabic ones) count as left-to-right text if the last letter before
    /// them does, and signs that belong to a number get its kind.
    /// </summary>
    private static Kind[] FindKinds(string line, Kind lineDirection)
    {
        var kinds = new Kind[line.Length];
        Kind lastLetter = lineDirection, previous = Kind.Neutral;
        bool isArabic = false;
        for (int i = 0; i < line.Length; i++)
        {
            Kind kind = KindOf(line, i);
            if (kind is Kind.LeftToRight or Kind.RightToLeft) (lastLetter, isArabic) = (kind, line[i] >= '\u0600' && kind == Kind.RightToLeft);
            if (kind == Kind.Number && isArabic) kind = Kind.ArabicNumber;
            Kind next = i + 1 < line.Length ? KindOf(line, i + 1) : Kind.Neutral;
            if (next == Kind.Number && isArabic) next = Kind.ArabicNumber;
            kinds[i] = kind switch
            {
                Kind.SameAsPrevious => i > 0 ? kinds[i - 1] : Kind.Neutral,
                Kind.Number when lastLetter == Kind.LeftToRight => Kind.LeftToRight,
                Kind.PlusOrMinus => previous == Kind.Number && next == previous ? kinds[i - 1] : Kind.Neutral,
                Kind.NumberSeparator => previous is Kind.Number or Kind.ArabicNumber && next == previous ? kinds[i - 1] : Kind.Neutral,
                Kind.Unit when previous is Kind.Number or Kind.Unit => kinds[i - 1],
                Kind.Unit => !isArabic && IsBeforeNumber(line, i) ? lastLetter == Kind.LeftToRight ? Kind.LeftToRight : Kind.Number : Kind.Neutral,
                _ => kind,
            };
            if (kind != Kind.SameAsPrevious) previous = kind;
        }
        return kinds;
    }

    private static bool IsBeforeNumber(string line, int index)
    {
        while (index < line.Length && KindOf(line, index) is Kind.Unit or Kind.SameAsPrevious) index++;
        return index < line.Length && KindOf(line, index) == Kind.Number;
    }

    /// <summary>
    /// Gives both brackets of a pair the same direction if there are letters or numbers between them. This is the line's
    /// direction, unless everything inside and the nearest text before the brackets run the other way.
    /// </summary>
    private static void ResolveBrackets(string line, Kind[] kinds, Kind lineDirection)
    {
        foreach ((int open, int close) in FindBrackets(line))
        {
            Kind innerDirection = Kind.Neutral;
            for (int i = open + 1; i < close && innerDirection != lineDirection; i++)
                if (DirectionOf(kinds[i]) is not Kind.Neutral and var inside) innerDirection = inside;
            if (innerDirection == Kind.Neutral) continue;
            int before = open - 1;
            while (before >= 0 && DirectionOf(kinds[before]) == Kind.Neutral) before--;
            kinds[open] = kinds[close] = before >= 0 && DirectionOf(kinds[before]) == innerDirection ? innerDirection : lineDirection;
        }
    }

    private static List<(int Open, int Close)> FindBrackets(string line)
    {
        var pairs = new List<(int Open, int Close)>();
        Span<int> open = stackalloc int[MaxOpenBrackets];
        int count = 0;
        for (int i = 0; i < line.Length; i++)
        {
            int bracket = Brackets.IndexOf(line[i]);
            if (bracket < 0) continue;
            if (bracket % 2 == 0)
            {
                if (count < open.Length) open[count++] = i;
                continue;
            }
            int match = count - 1;
            while (match >= 0 && line[open[match]] != Brackets[bracket - 1]) match--;
            if (match < 0) continue;
            pairs.Add((open[match], i));
            count = match;
        }
        pairs.Sort();
        return pairs;
    }

    /// <summary>Gives spaces and signs the direction of the text on both sides if that is the same, else the line's.</summary>
    private static void ResolveNeutrals(Kind[] kinds, Kind lineDirection)
    {
        Kind previous = lineDirection;
        for (int start = 0, end; start < kinds.Length; start = end + 1)
        {
            end = start;
            while (end < kinds.Length && kinds[end] == Kind.Neutral) end++;
            Kind after = end < kinds.Length ? DirectionOf(kinds[end]) : lineDirection;
            kinds.AsSpan(start, end - start).Fill(previous == after ? previous : lineDirection);
            previous = after;
        }
    }

    /// <summary>Numbers affect the signs around them like right-to-left letters.</summary>
    private static Kind DirectionOf(Kind kind) => kind is Kind.Number or Kind.ArabicNumber ? Kind.RightToLeft : kind;

    private static Kind KindOf(string text, int index)
    {
        char character = text[index];
        switch (character)
        {
            case '+' or '-' or '\u2212': return Kind.PlusOrMinus;
            case '.' or ',' or ':' or '/' or '\u00A0' or '\u060C': return Kind.NumberSeparator;
            case '#' or '%' or '°' or '‰' or '′' or '″' or '\u066A': return Kind.Unit;
            case >= '\u0660' and <= '\u066C': return Kind.ArabicNumber;
        }
        switch (CharUnicodeInfo.GetUnicodeCategory(text, index))
        {
            case <= UnicodeCategory.OtherLetter or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.LetterNumber:
                return IsRightToLeft(character) ? Kind.RightToLeft : Kind.LeftToRight;
            case UnicodeCategory.DecimalDigitNumber: return Kind.Number;
            case UnicodeCategory.CurrencySymbol: return Kind.Unit;
            case UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format or UnicodeCategory.Surrogate:
                return Kind.SameAsPrevious;
            default: return Kind.Neutral;
        }
    }

    private static bool IsRightToLeft(char character) => character is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF'
        or >= '\uFE70' and <= '\uFEFC';

    /// <summary>Places the glyphs of a line, given in the order of the text, in the order in which they are displayed.</summary>
    /// <returns>The right end of the rightmost glyph.</returns>
    public static float ArrangeGlyphs(Span<TextGlyph> line)
    {
        var order = new int[line.Length];
        for (int i = 0; i < order.Length; i++) order[i] = i;
        for (int level = 2; level > 0; level--)
        {
            for (int start = 0, end; start < order.Length; start = end + 1)
            {
                end = start;
                while (end < order.Length && line[order[end]].BidiLevel >= level) end++;
                order.AsSpan(start, end - start).Reverse();
            }
        }
        float pen = line.Length > 0 ? line[0].X : 0;
        foreach (int i in order)
        {
            line[i].X = pen;
            pen += line[i].Advance;
        }
        return pen;
    }
}
