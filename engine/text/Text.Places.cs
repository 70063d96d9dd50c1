using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Where each character stands, for carets and marks.</summary>
public sealed partial class Text
{
    /// <summary>What the letters cover, in the space of the rectangle.</summary>
    public (Vector2 Min, Vector2 Max) LetterBounds
    {
        get
        {
            TextLayout laidOut = LayOut();
            float left = LeftOf(laidOut.Width), top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
            return (new Vector2(left, top - laidOut.Height), new Vector2(left + laidOut.Width, top));
        }
    }

    /// <summary>
    /// The lower left corner of a character, or of the room behind the last one, in the space of the rectangle.
    /// </summary>
    public Vector2 PlaceOf(int character)
    {
        TextLayout laidOut = LayOut();
        int index = LineOf(character);
        TextLine line = laidOut.Line(index);
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        float along = 0;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
        {
            bool isBackwards = glyph.Level == 1, isReached = glyph.Character >= character;
            if (!isReached || glyph.Character == character) along = glyph.X + (isBackwards == isReached ? glyph.Advance : 0);
            if (isReached) break;
        }
        return new Vector2(LeftOf(line.Width) + along * laidOut.Size, top - line.Top - line.Height);
    }

    /// <summary>The character that a caret set at a place stands before.</summary>
    public int CharacterAt(Vector2 place)
    {
        TextLayout laidOut = LayOut();
        float down = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y - place.Y;
        int index = 0;
        while (index < laidOut.LineCount - 1 && down >= laidOut.Line(index + 1).Top) index++;
        TextLine line = laidOut.Line(index);
        float along = (place.X - LeftOf(line.Width)) / laidOut.Size;
        if (laidOut.RunsBothWays && CharacterBothWays(laidOut.GlyphsOf(index), along) is { } found) return found;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
            if (Plain[glyph.Character] == '\n' || along < glyph.X + glyph.Advance / 2) return glyph.Character;
        // A line that was broken for its width ends before the character that begins the next.
        int end = line.FirstCharacter + line.CharacterCount;
        return index < laidOut.LineCount - 1 ? end - 1 : end;
    }

    public int LineOf(int character)
    {
        TextLayout laidOut = LayOut();
        int line = laidOut.LineCount - 1;
        while (line > 0 && laidOut.Line(line).FirstCharacter > character) line--;
        return line;
    }

    /// <summary>Null beside all letters.</summary>
    private static int? CharacterBothWays(ReadOnlySpan<TextGlyph> line, float along)
    {
        for (int i = 0; i < line.Length; i++)
        {
            if (along < line[i].X || along >= line[i].X + line[i].Advance) continue;
            bool isLeftHalf = along < line[i].X + line[i].Advance / 2;
            if (isLeftHalf != (line[i].Level == 1)) return line[i].Character;
            int next = i + 1;
            while (next < line.Length && line[next].Character == line[i].Character) next++;
            return next < line.Length ? line[next].Character : null;
        }
        return null;
    }
}
