namespace Tessaroon.Engine.OpenGL;

internal enum BatchKind
{
    /// <summary>One square for each record.</summary>
    Sprites,
    Meshes,
    Quads,
}
