using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws the selection, the caret and a line below unfinished input, behind the letters of a text field.</summary>
internal sealed class TextMarks : Graphic
{
    private const float CaretWidth = 1.5f, LineWidth = 1.5f;
    /// <summary>Visible on dark and light backgrounds, while the letters stay readable.</summary>
    private const float MarkAlpha = 0.3f;

    public Text Text { get; set; } = null!;
    public (int Start, int End) Marked { get; set; }
    public (int Start, int End) Unfinished { get; set; }
    /// <summary>-1 shows none.</summary>
    public int Caret { get; set; } = -1;

    internal override void Write(QuadList quads, float alpha)
    {
        if (Marked.End > Marked.Start) WriteLines(quads, Marked, Shaded(alpha * MarkAlpha), isBelow: false);
        if (Unfinished.End > Unfinished.Start) WriteLines(quads, Unfinished, Shaded(alpha), isBelow: true);
        if (Caret < 0) return;
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        Vector2 place = Text.PlaceOf(Caret);
        float height = Text.Line(Text.LineOf(Caret)).Height;
        pen.Box(place, place + new Vector2(CaretWidth, height), 0, 0, Shaded(alpha));
    }

    private void WriteLines(QuadList quads, (int Start, int End) part, Color color, bool isBelow)
    {
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        int last = Text.LineOf(part.End);
        for (int index = Text.LineOf(part.Start); index <= last; index++)
        {
            TextLine line = Text.Line(index);
            int from = Math.Max(part.Start, line.FirstCharacter);
            int end = line.FirstCharacter + line.CharacterCount;
            // Leave out the space at which the line was broken.
            int to = Math.Min(part.End, index < last && char.IsWhiteSpace(Text.Plain[end - 1]) ? end - 1 : end);
            float bottom = Text.PlaceOf(from).Y, top = bottom + (isBelow ? LineWidth : line.Height);
            do
            {
                (float left, float right, from) = Text.RoomOf(from, Math.Max(from, to));
                pen.Box(new Vector2(left, bottom), new Vector2(right, top), 0, 0, color);
            }
            while (from < to);
        }
    }
}
