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
        Color color = TintedColor(alpha);
        if (color.A <= 0) return;
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        for (int i = 1; i < Points.Count; i++)
        {
            Vector2 delta = Points[i] - Points[i - 1], middle = RectTransform.Min + (Points[i] + Points[i - 1]) / 2;
            Vector2 halfSize = new Vector2(delta.Length() + Thickness, Thickness) / 2;
            pen.Rotated(middle, MathF.Atan2(delta.Y, delta.X) / Rotations.DegToRad)
                .Box(middle - halfSize, middle + halfSize, Thickness / 2, borderWidth: 0, color);
        }
    }
}
