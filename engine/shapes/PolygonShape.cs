using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Any simple outline, hollows included.</summary>
public sealed class PolygonShape : Shape
{
    private Vector2[] points = [];

    /// <summary>Set anew to change the outline.</summary>
    public Vector2[] Points { get => points; set => Change(ref points, value); }

    private protected override (Vector2[] Outline, float Reach) Build(Vector2 scale) => (points, 0);
}
