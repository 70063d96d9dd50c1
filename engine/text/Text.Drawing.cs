/*
 * Draws the text by sending the same layout through WriteLayer up to three times, with a different
 * offset, colour and growth for shadow, outline and letters, and then adds the underlines. Extent
 * gives the box that all this may cover. TopLeftOf and LeftOf turn the alignment into positions
 * for both, with y pointing up. Positions and sizes of glyphs are in ems and are multiplied by the
 * layout's size, while offsets and outline widths are already in units of the canvas.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Writes the laid-out glyphs: shadows first, then outlines, then letters, so that none covers its neighbour.</summary>
public sealed partial class Text
{
    /// <summary>Of the letters' size: below the baseline, clear of most descenders, and as thick as their thin strokes.</summary>
    private const float UnderlineDepth = 0.12f, UnderlineWidth = 0.06f;
    /// <summary>
    /// An outline is whole under solid letters, where it closes their edges, and soon hollow under fading ones.
    /// </summary>
    private const float HollowSpeed = 8;

    /// <summary>
    /// The margin is the same on opposite sides, whichever way the shadow falls. A text of 100 by
    /// 20 with its top left corner at (0, 50), a shadow offset of (2, -2), an outline of 1 and no
    /// moves gives a margin of 3, so the box runs from (-3, 27) to (103, 53).
    /// </summary>
    internal override (Vector2 Min, Vector2 Max) Extent
    {
        get
        {
            TextLayout laidOut = LayOut();
            Vector2 size = new(laidOut.Width, laidOut.Height), corner = TopLeftOf(size);
            Vector2 margin = Vector2.Abs(ShadowOffset) + new Vector2(OutlineWidth + farthestMove);
            return (new Vector2(corner.X, corner.Y - size.Y) - margin, corner + new Vector2(size.X, 0) + margin);
        }
    }

    internal override void Write(QuadList quads, float alpha)
    {
        // Its opacity also hollows the outline below: at 1 the outline is whole, at 0.95 it is
        // hollow by 0.4, and from 0.875 down entirely.
        Color color = Shaded(alpha);
        // With EffectsIgnoreAlpha, shadow and outline stay visible even where the letters' own
        // colour is transparent, so the next line gives up only if both opacities are zero.
        float effectAlpha = EffectsIgnoreAlpha ? alpha : color.A;
        if ((color.A <= 0 && effectAlpha <= 0) || content.Length == 0 || HasToGiveWay) return;
        TextLayout laidOut = LayOut();
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        if (ShadowColor.A > 0)
            WriteLayer(laidOut, pen, ShadowOffset, ShadowColor.WithAlpha(ShadowColor.A * effectAlpha), OutlineWidth,
                ShadowSoftness, hollow: 0, isTinted: false);
        // Letters that let things through would show their outline through themselves.
        if (OutlineWidth > 0)
            WriteLayer(laidOut, pen, default, OutlineColor.WithAlpha(OutlineColor.A * effectAlpha), OutlineWidth, 0,
                hollow: MathF.Min(1, HollowSpeed * (1 - color.A)), isTinted: false);
        WriteLayer(laidOut, pen, default, color, 0, 0, hollow: 0, isTinted: true);
        if (IsUnderlined) Underline(laidOut, pen, color);
    }

    private void Underline(TextLayout laidOut, in RectPen pen, Color color)
    {
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            if (line.Width <= 0 || line.FirstCharacter >= VisibleCharacters) continue;
            float left = LeftOf(line.Width), right = left + line.Width;
            // A line that is only partly shown is underlined up to its first hidden character.
            if (VisibleCharacters < line.FirstCharacter + line.CharacterCount)
                right = MathF.Min(right, PlaceOf(VisibleCharacters).X);
            // With top 100, line.Top 0, a height of 24, a baseline share of 0.75 and size 20, the
            // baseline is at 82 and the underline reaches from 79.6 down to 78.4.
            float y = top - line.Top - line.Height * laidOut.BaselineShare - UnderlineDepth * laidOut.Size;
            pen.Box(new Vector2(left, y - UnderlineWidth * laidOut.Size), new Vector2(right, y), 0, 0, color);
        }
    }

    private void WriteLayer(
        TextLayout laidOut, in RectPen pen, Vector2 offset, Color color, float growth, float softness, float hollow,
        bool isTinted)
    {
        if (color.A <= 0) return;
        float size = laidOut.Size;
        Vector2 corner = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height));
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            // The left end of the line's baseline. Each line is aligned by its own width, so only
            // the height comes from the corner.
            var start = new Vector2(LeftOf(line.Width), corner.Y - line.Top - line.Height * laidOut.BaselineShare);
            foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(i))
            {
                if (glyph.Image.Page == null || glyph.Character >= VisibleCharacters) continue;
                float letterSize = glyph.Scale * size;
                // Asked for in each layer, so that shadow and outline follow their letter.
                LetterMove move = MoveOf(glyph.Character);
                // The move's colour goes before the tag's. A tag's opacity of 0.5 in a layer of
                // 0.8 gives 0.4.
                Color ink = isTinted && (move.Color ?? glyph.Color) is { } tagged ? tagged.WithAlpha(tagged.A * color.A) : color;
                Vector2 place = start + offset + move.Offset + (new Vector2(glyph.X, 0) + glyph.Offset) * size;
                // Turns about the middle of the image, after the letter has been moved.
                RectPen own = move.AngleDeg == 0 ? pen : pen.Turned(place + glyph.Image.Centre * letterSize, move.AngleDeg);
                // Growth and softness are divided by the letter's size to get ems: an outline of 2
                // on letters of 20 is 0.1. The third value is the edge of the letter without
                // growth, which is 0.5 without extra weight; growth lowers the first one, but not
                // below 0.04.
                own.Glyph(glyph.Image, place, letterSize, glyph.Face.Slant, ink, new Vector4(
                    ThresholdFor(growth / letterSize + glyph.Face.ExtraWeight), softness / letterSize / GlyphPages.Reach,
                    ThresholdFor(glyph.Face.ExtraWeight), hollow));
            }
        }
    }

    /// <summary>The value in the glyph's distance field at which letters grown by so many ems end.</summary>
    private static float ThresholdFor(float growthEm) => MathF.Max(0.5f - growthEm / (2 * GlyphPages.Reach), 0.04f);

    /// <summary>
    /// Relies on the order of Align's values: three for the top row, three for the middle, then the
    /// bottom. In a rectangle from 0 to 100, a text 20 high has its top at 100, 60 or 20.
    /// </summary>
    private Vector2 TopLeftOf(Vector2 size)
    {
        RectTransform rect = RectTransform;
        int row = (int)Align / 3;
        float top = row switch { 0 => rect.Max.Y, 1 => (rect.Min.Y + rect.Max.Y + size.Y) / 2, _ => rect.Min.Y + size.Y };
        return new Vector2(LeftOf(size.X), top);
    }

    private float LeftOf(float width)
    {
        RectTransform rect = RectTransform;
        return ((int)Align % 3) switch { 0 => rect.Min.X, 1 => (rect.Min.X + rect.Max.X - width) / 2, _ => rect.Max.X - width };
    }
}
