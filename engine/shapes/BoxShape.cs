using System.Numerics;

namespace Tessaroon.Engine;

public sealed class BoxShape : Shape
{
    public Vector2 Size { get; set; } = Vector2.One;
    public override bool Contains(Vector2 worldPoint) => false;
    public override bool TouchesCircle(Vector2 worldCentre, float radius) => false;
}
