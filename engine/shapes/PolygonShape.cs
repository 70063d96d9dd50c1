using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Any outline that doesn't cross itself; it may be concave.</summary>
public sealed class PolygonShape : Shape
{
    private Vector2[] points = [];

    /// <summary>Assign a new array to change the outline.</summary>
    public Vector2[] Points { get => points; set => SetField(ref points, value); }

    private protected override (Vector2[] Outline, float Radius) BuildOutline(Vector2 scale) => (points, 0);
}
