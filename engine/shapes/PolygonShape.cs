using System.Numerics;

namespace Tessaroon.Engine;

public sealed class PolygonShape : Shape
{
    public Vector2[] Points { get; set; } = [];
    public override bool Contains(Vector2 worldPoint) => false;
    public override bool TouchesCircle(Vector2 worldCentre, float radius) => false;
}
