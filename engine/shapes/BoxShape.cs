/*
 * Gives Shape the four corners around zero, unscaled because Shape.Refresh applies the object's
 * matrix.
 */
using System.Numerics;

namespace Tessaroon.Engine;

public sealed class BoxShape : Shape
{
    /// <summary>
    /// Reused by each build; Refresh writes the transformed points to its own array.
    /// </summary>
    [NotCopied] private readonly Vector2[] corners = new Vector2[4];
    private Vector2 size = Vector2.One;

    public Vector2 Size { get => size; set => SetField(ref size, value); }

    private protected override (Vector2[] Outline, float Radius) BuildOutline(Vector2 scale)
    {
        Vector2 halfSize = size / 2;
        corners[0] = -halfSize;
        corners[1] = new Vector2(halfSize.X, -halfSize.Y);
        corners[2] = halfSize;
        corners[3] = new Vector2(-halfSize.X, halfSize.Y);
        return (corners, 0);
    }
}
