using System.Numerics;

namespace Tessaroon.Engine;

public sealed class CapsuleShape : Shape
{
    public Vector2 Size { get; set; } = Vector2.One;
    public bool IsHorizontal { get; set; }
    public override bool Contains(Vector2 worldPoint) => false;
    public override bool TouchesCircle(Vector2 worldCentre, float radius) => false;
}
