using System.Numerics;

namespace Tessaroon.Engine;

public sealed class CircleShape : Shape
{
    private static readonly Vector2[] middle = [Vector2.Zero];
    private float radius = 0.5f;

    public float Radius { get => radius; set => Change(ref radius, value); }

    private protected override (Vector2[] Outline, float Reach) Build(Vector2 scale) =>
        (middle, radius * MathF.Max(scale.X, scale.Y));
}
