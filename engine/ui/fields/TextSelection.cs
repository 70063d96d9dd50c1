/*
 * Emits flat boxes for a text field into a quad list: bars over the selected range, a thin line
 * under unfinished input, and a caret. Write decides which marks are needed and hands each
 * non-empty range to WriteLines, which splits it by text line and asks Text for the horizontal
 * extent of each piece. Text must be assigned before the first Write, since positions come from
 * it.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws the selection, the caret and a line below unfinished input, behind the letters of a text field.</summary>
internal sealed class TextSelection : Graphic
{
    private const float CaretWidth = 1.5f, LineWidth = 1.5f;
    /// <summary>Visible on dark and light backgrounds, while the letters stay readable.</summary>
    private const float SelectionAlpha = 0.3f;

    public Text Text { get; set; } = null!;
    /// <summary>
    /// Start is inclusive and End exclusive, as indices into Text.Plain.
    /// </summary>
    public (int Start, int End) Selected { get; set; }
    public (int Start, int End) Unfinished { get; set; }
    /// <summary>-1 shows none.</summary>
    public int Caret { get; set; } = -1;

    internal override void Write(QuadList quads, float alpha)
    {
        if (Selected.End > Selected.Start) WriteLines(quads, Selected, TintedColor(alpha * SelectionAlpha), isUnderline: false);
        if (Unfinished.End > Unfinished.Start) WriteLines(quads, Unfinished, TintedColor(alpha), isUnderline: true);
        if (Caret < 0) return;
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        Vector2 position = Text.CaretPositionAt(Caret);
        float height = Text.Line(Text.LineOf(Caret)).Height;
        pen.Box(position, position + new Vector2(CaretWidth, height), 0, 0, TintedColor(alpha));
    }

    private void WriteLines(QuadList quads, (int Start, int End) range, Color color, bool isUnderline)
    {
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        int last = Text.LineOf(range.End);
        for (int index = Text.LineOf(range.Start); index <= last; index++)
        {
            TextLine line = Text.Line(index);
            int from = Math.Max(range.Start, line.FirstCharacter);
            int end = line.FirstCharacter + line.CharacterCount;
            // Leave out the space at which the line was broken.
            int to = Math.Min(range.End, index < last && char.IsWhiteSpace(Text.Plain[end - 1]) ? end - 1 : end);
            float bottom = Text.CaretPositionAt(from).Y, top = bottom + (isUnderline ? LineWidth : line.Height);
            // Runs at least once, so a line where from has already reached to still gets a box;
            // Math.Max keeps the requested end from falling below from. The loop relies on EdgesOf
            // returning a from that has moved forward.
            do
            {
                (float left, float right, from) = Text.EdgesOf(from, Math.Max(from, to));
                pen.Box(new Vector2(left, bottom), new Vector2(right, top), 0, 0, color);
            }
            while (from < to);
        }
    }
}
