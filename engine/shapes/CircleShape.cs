/*
 * Reduces a circle to a point and a radius: 0.5 at scale (2, 3) becomes 1.5.
 */
using System.Numerics;

namespace Tessaroon.Engine;

public sealed class CircleShape : Shape
{
    /// <summary>
    /// Shared between circles, as Shape.Refresh only reads it.
    /// </summary>
    private static readonly Vector2[] centre = [Vector2.Zero];
    private float radius = 0.5f;

    public float Radius { get => radius; set => SetField(ref radius, value); }

    private protected override (Vector2[] Outline, float Radius) BuildOutline(Vector2 scale) =>
        (centre, radius * MathF.Max(scale.X, scale.Y));
}
