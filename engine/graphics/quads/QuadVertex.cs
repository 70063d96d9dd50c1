using System.Numerics;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>A corner of a quad, in the layout that the device receives.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct QuadVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Color Color;
    /// <summary>See <see cref="QuadKind"/>.</summary>
    public Vector4 Shape;
    /// <summary>A <see cref="QuadKind"/>, as the shader reads it.</summary>
    public float Kind;
}
