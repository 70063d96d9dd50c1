using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>An axis-aligned box, given by two corners.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    /// <summary>Whether the boxes overlap as seen from the front; touching counts.</summary>
    public bool OverlapsXY(in Bounds other) =>
        Min.X <= other.Max.X && other.Min.X <= Max.X && Min.Y <= other.Max.Y && other.Min.Y <= Max.Y;

    /// <summary>The axis-aligned box around this one after it has been transformed.</summary>
    public Bounds TransformedBy(in Matrix4x4 matrix)
    {
        Vector3 centre = Vector3.Transform(Centre, matrix), half = Size / 2;
        var extents = new Vector3(
            MathF.Abs(matrix.M11) * half.X + MathF.Abs(matrix.M21) * half.Y + MathF.Abs(matrix.M31) * half.Z,
            MathF.Abs(matrix.M12) * half.X + MathF.Abs(matrix.M22) * half.Y + MathF.Abs(matrix.M32) * half.Z,
            MathF.Abs(matrix.M13) * half.X + MathF.Abs(matrix.M23) * half.Y + MathF.Abs(matrix.M33) * half.Z);
        return new Bounds(centre - extents, centre + extents);
    }
}
