using System.Numerics;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine.OpenGL;

/// <summary>A vertex of a mesh as the device keeps it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct MeshVertex
{
    public Vector3 Position;
    public Vector2 Uv, Uv2;
    /// <summary>Four bytes: red, green, blue, opacity.</summary>
    public uint Color;
    /// <summary>Number of the <see cref="MeshCopy"/>. The shader finds the renderer's position and material by it.</summary>
    public int CopyNumber;

    public const int Size = 36;
}
