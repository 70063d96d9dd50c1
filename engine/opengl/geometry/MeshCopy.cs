namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// One renderer's copy of its mesh on the device. Copies cost memory but let thousands of renderers, each with values
/// of its own, be drawn in their order by a single call.
/// </summary>
internal sealed class MeshCopy(MeshStore store, MeshRenderer owner, int number)
{
    public MeshStore Store { get; } = store;
    public MeshRenderer Owner { get; } = owner;
    public int Number { get; } = number;
    public Mesh? Mesh { get; set; }
    public int Revision { get; set; }
    public int VertexStart { get; set; }
    public int VertexCapacity { get; set; }
    public int IndexStart { get; set; }
    public int IndexCapacity { get; set; }
    public int IndexCount { get; set; }
}
