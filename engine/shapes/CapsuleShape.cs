/*
 * Reduces a capsule to the line between the centres of its half circles, plus a radius in world
 * units.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A box with half circles on its two short ends.</summary>
public sealed class CapsuleShape : Shape
{
    [NotCopied] private readonly Vector2[] ends = new Vector2[2];
    private Vector2 size = Vector2.One;
    private bool isHorizontal;

    public Vector2 Size { get => size; set => SetField(ref size, value); }
    public bool IsHorizontal { get => isHorizontal; set => SetField(ref isHorizontal, value); }

    private protected override (Vector2[] Outline, float Radius) BuildOutline(Vector2 scale)
    {
        Vector2 worldSize = size * scale;
        float radius = (isHorizontal ? worldSize.Y : worldSize.X) / 2;
        // When the size across exceeds the length, this is 0 and the capsule becomes a circle.
        float halfLength = MathF.Max(0, (isHorizontal ? worldSize.X : worldSize.Y) / 2 - radius);
        // Divided by the scale because Shape.Refresh multiplies by it again: size (1, 3) at scale
        // 2 gives radius 1, half length 2 and end (0, 1).
        Vector2 end = isHorizontal
            ? new Vector2(halfLength / MathF.Max(scale.X, 1e-6f), 0)
            : new Vector2(0, halfLength / MathF.Max(scale.Y, 1e-6f));
        ends[0] = -end;
        ends[1] = end;
        return (ends, radius);
    }
}
