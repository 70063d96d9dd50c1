using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Links stand in the text as <c>&lt;link=target&gt;...&lt;/link&gt;</c>.</summary>
public sealed partial class Text
{
    /// <summary>The pointer meets nothing of it but its links.</summary>
    public bool TakesPointerAtLinks { get; set; }

    /// <summary>
    /// The target of the link at a place in the world (for a canvas on the screen, a pixel); null where none is.
    /// </summary>
    public string? LinkAt(Vector3 place) => LinkAtLocal(RectTransform.PlaceOf(place));

    internal override bool IsHit(Vector2 localPoint) =>
        base.IsHit(localPoint) && (!TakesPointerAtLinks || LinkAtLocal(localPoint) != null);

    private string? LinkAtLocal(Vector2 local)
    {
        TextLayout laidOut = LayOut();
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            float down = top - line.Top - local.Y;
            if (down < 0 || down >= line.Height) continue;
            float along = (local.X - LeftOf(line.Width)) / laidOut.Size;
            foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(i))
                if (glyph.Link >= 0 && along >= glyph.X && along < glyph.X + glyph.Advance) return laidOut.Links[glyph.Link];
        }
        return null;
    }
}
