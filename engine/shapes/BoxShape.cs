using System.Numerics;

namespace Tessaroon.Engine;

public sealed class BoxShape : Shape
{
    [NotCopied] private readonly Vector2[] corners = new Vector2[4];
    private Vector2 size = Vector2.One;

    public Vector2 Size { get => size; set => Change(ref size, value); }

    private protected override (Vector2[] Outline, float Reach) Build(Vector2 scale)
    {
        Vector2 half = size / 2;
        corners[0] = -half;
        corners[1] = new Vector2(half.X, -half.Y);
        corners[2] = half;
        corners[3] = new Vector2(-half.X, half.Y);
        return (corners, 0);
    }
}
