using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A line with round ends through points that are measured from the rectangle's lower left corner.</summary>
public sealed class Polyline : Graphic
{
    public IReadOnlyList<Vector2> Points { get; set; } = [];
    /// <summary>In units of the canvas.</summary>
    public float Thickness { get; set; } = 2;

    internal override void Write(QuadList quads, float alpha)
    {
        Color color = Shaded(alpha);
        if (color.A <= 0) return;
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        for (int i = 1; i < Points.Count; i++)
        {
            Vector2 way = Points[i] - Points[i - 1], middle = RectTransform.Min + (Points[i] + Points[i - 1]) / 2;
            Vector2 reach = new Vector2(way.Length() + Thickness, Thickness) / 2;
            pen.Turned(middle, MathF.Atan2(way.Y, way.X) / Rotations.DegToRad)
                .Box(middle - reach, middle + reach, Thickness / 2, ringWidth: 0, color);
        }
    }
}
