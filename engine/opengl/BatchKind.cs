namespace Tessaroon.Engine.OpenGL;

internal enum BatchKind
{
    /// <summary>The square, once for each record.</summary>
    Sprites,
    Meshes,
    Quads,
}
