using System.Numerics;

namespace Tessaroon.Engine;

public sealed class CircleShape : Shape
{
    public float Radius { get; set; } = 0.5f;
    public override bool Contains(Vector2 worldPoint) => false;
    public override bool TouchesCircle(Vector2 worldCentre, float radius) => false;
}
