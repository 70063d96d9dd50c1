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
    /// <summary>Whose copy this is: the shader finds the place and material of that renderer by it.</summary>
    public int Use;

    public const int Size = 36;
}
