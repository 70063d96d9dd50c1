/*
 * Gives a mesh renderer its own ranges in one shared vertex buffer and one shared index buffer.
 * Get is the way in: it finds or creates the renderer's copy and, when the mesh or its revision
 * differs, writes the data into ranges taken from two allocators. When a range ends beyond its
 * buffer, a larger buffer takes over the old content and the vertex array is pointed at it. Sweep
 * hands back ranges and numbers for reuse. The OpenGL context must be current on the calling
 * thread.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Keeps all meshes in one pair of buffers on the device; only new and changed ones are uploaded.</summary>
internal sealed unsafe class MeshStore : IDisposable
{
    private readonly GL gl;
    /// <summary>
    /// Both count in items, not bytes; offsets are multiplied by the item size only when data is
    /// uploaded.
    /// </summary>
    private readonly RangeAllocator vertexRanges = new(), indexRanges = new();
    private readonly List<MeshCopy> meshCopies = [];
    private readonly Stack<int> freeNumbers = [];
    private MeshVertex[] vertices = new MeshVertex[256];
    private uint vertexBuffer, indexBuffer;
    private int vertexCapacity, indexCapacity;
    private int nextToCheck;

    public MeshStore(GL gl)
    {
        this.gl = gl;
        VertexArray = gl.GenVertexArray();
        Reserve(1 << 14, 1 << 15);
    }

    public uint VertexArray { get; }
    /// <summary>One more than the highest number given to a copy so far.</summary>
    public int NumberCount { get; private set; }

    public MeshCopy Get(MeshRenderer renderer)
    {
        // A copy from another store is replaced, because its ranges and number mean nothing in
        // these buffers.
        if (renderer.DeviceCopy is not MeshCopy meshCopy || meshCopy.Store != this)
        {
            renderer.DeviceCopy = meshCopy = new MeshCopy(this, renderer, freeNumbers.Count > 0 ? freeNumbers.Pop() : NumberCount++);
            meshCopies.Add(meshCopy);
        }
        Mesh mesh = renderer.Mesh!;
        if (meshCopy.Mesh != mesh || meshCopy.Revision != mesh.Revision) Upload(meshCopy, mesh);
        return meshCopy;
    }

    /// <summary>Looks at a few copies a frame and frees those whose renderers were destroyed.</summary>
    public void Sweep()
    {
        for (int i = 0; i < 64 && meshCopies.Count > 0; i++)
        {
            // The position is kept between calls, so a long list is covered over several frames.
            // The remainder also brings it back into range after the list has shrunk.
            nextToCheck = (nextToCheck + 1) % meshCopies.Count;
            MeshCopy meshCopy = meshCopies[nextToCheck];
            if (!meshCopy.Owner.IsDestroyed) continue;
            FreeRanges(meshCopy);
            freeNumbers.Push(meshCopy.Number);
            // The last copy fills the gap, which avoids shifting the list but changes its order.
            // The moved copy is not looked at until the position comes round again.
            meshCopies[nextToCheck] = meshCopies[^1];
            meshCopies.RemoveAt(meshCopies.Count - 1);
        }
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(VertexArray);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
    }

    /// <summary>
    /// Triangles are written unchanged, so they count from the mesh's own first vertex and a draw
    /// has to add VertexStart.
    /// </summary>
    private void Upload(MeshCopy meshCopy, Mesh mesh)
    {
        meshCopy.Mesh = mesh;
        meshCopy.Revision = mesh.Revision;
        AllocateRanges(meshCopy, mesh.Positions.Length, mesh.Triangles.Length);
        // AllocateRanges has just set IndexCount. Without triangles there is nothing to draw, so
        // the vertices are not uploaded either.
        if (meshCopy.IndexCount == 0) return;
        FillVertices(mesh, meshCopy.Number);
        UploadVertices(meshCopy.VertexStart, mesh.Positions.Length);
        // The element buffer binding belongs to the vertex array, so this must come first for the
        // upload to reach indexBuffer.
        gl.BindVertexArray(VertexArray);
        fixed (int* start = mesh.Triangles)
            gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, meshCopy.IndexStart * sizeof(int),
                (nuint)(mesh.Triangles.Length * sizeof(int)), start);
    }

    private void FillVertices(Mesh mesh, int number)
    {
        int count = mesh.Positions.Length;
        if (vertices.Length < count) vertices = new MeshVertex[RangeAllocator.CapacityFor(count)];
        // An optional list counts only if it has one entry per vertex; otherwise all its values
        // are replaced, colors by opaque white.
        bool hasUv = mesh.Uv.Length == count, hasUv2 = mesh.Uv2.Length == count, hasColors = mesh.Colors.Length == count;
        for (int i = 0; i < count; i++)
        {
            vertices[i] = new MeshVertex
            {
                Position = mesh.Positions[i],
                Uv = hasUv ? mesh.Uv[i] : default,
                Uv2 = hasUv2 ? mesh.Uv2[i] : default,
                Color = hasColors ? PackColor(mesh.Colors[i]) : uint.MaxValue,
                CopyNumber = number,
            };
        }
    }

    private void UploadVertices(int start, int count)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        fixed (MeshVertex* first = vertices)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, start * MeshVertex.Size, (nuint)(count * MeshVertex.Size), first);
    }

    private void AllocateRanges(MeshCopy meshCopy, int vertexCount, int indexCount)
    {
        meshCopy.IndexCount = indexCount;
        // A changed mesh keeps its place while it fits: 100 vertices get room for 128, so 120 stay
        // there, while 130 move to a range of 256. Both ranges move even if only one is too small.
        if (vertexCount <= meshCopy.VertexCapacity && indexCount <= meshCopy.IndexCapacity) return;
        FreeRanges(meshCopy);
        meshCopy.VertexCapacity = RangeAllocator.CapacityFor(vertexCount);
        meshCopy.IndexCapacity = RangeAllocator.CapacityFor(indexCount);
        meshCopy.VertexStart = vertexRanges.Allocate(meshCopy.VertexCapacity);
        meshCopy.IndexStart = indexRanges.Allocate(meshCopy.IndexCapacity);
        Reserve(vertexRanges.End, indexRanges.End);
    }

    private void FreeRanges(MeshCopy meshCopy)
    {
        // Zero marks a copy without ranges, since CapacityFor returns at least 4. This keeps a
        // range from being freed twice.
        if (meshCopy.VertexCapacity == 0) return;
        vertexRanges.Free(meshCopy.VertexStart, meshCopy.VertexCapacity);
        indexRanges.Free(meshCopy.IndexStart, meshCopy.IndexCapacity);
        meshCopy.VertexCapacity = meshCopy.IndexCapacity = 0;
    }

    private void Reserve(int vertexCount, int indexCount)
    {
        // From here on at least one buffer is replaced, and the vertex array still refers to the
        // old one, so the bindings and attributes below are set again.
        if (vertexCount <= vertexCapacity && indexCount <= indexCapacity) return;
        vertexBuffer = Grow(vertexBuffer, ref vertexCapacity, vertexCount, MeshVertex.Size);
        indexBuffer = Grow(indexBuffer, ref indexCapacity, indexCount, sizeof(int));
        gl.BindVertexArray(VertexArray);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        SetAttribute(0, 3, VertexAttribPointerType.Float, 0);
        SetAttribute(1, 2, VertexAttribPointerType.Float, 12);
        SetAttribute(2, 4, VertexAttribPointerType.UnsignedByte, 28);
        SetAttribute(3, 2, VertexAttribPointerType.Float, 20);
        gl.EnableVertexAttribArray(4);
        gl.VertexAttribIPointer(4, 1, VertexAttribIType.Int, MeshVertex.Size, (void*)32);
    }

    private void SetAttribute(uint location, int count, VertexAttribPointerType type, int offset)
    {
        gl.EnableVertexAttribArray(location);
        gl.VertexAttribPointer(location, count, type, type == VertexAttribPointerType.UnsignedByte, MeshVertex.Size, (void*)offset);
    }

    private uint Grow(uint oldBuffer, ref int capacity, int requested, int itemSize)
    {
        if (requested <= capacity) return oldBuffer;
        int oldCapacity = capacity;
        capacity = RangeAllocator.CapacityFor(requested);
        uint buffer = gl.GenBuffer();
        // The copy targets are not part of a vertex array, so the one bound at the moment keeps
        // its index buffer.
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, buffer);
        gl.BufferData(BufferTargetARB.CopyWriteBuffer, (nuint)((long)capacity * itemSize), null, BufferUsageARB.DynamicDraw);
        if (oldBuffer == 0) return buffer;
        gl.BindBuffer(BufferTargetARB.CopyReadBuffer, oldBuffer);
        // Ranges keep their starts in the larger buffer, so unchanged meshes need no new upload.
        gl.CopyBufferSubData(CopyBufferSubDataTarget.CopyReadBuffer, CopyBufferSubDataTarget.CopyWriteBuffer, 0, 0,
            (nuint)((long)oldCapacity * itemSize));
        gl.DeleteBuffer(oldBuffer);
        return buffer;
    }

    private static uint PackColor(Color color)
    {
        // Adding 0.5 before the cast rounds to nearest: 0.5 gives 127.5, then 128. Red 1, green
        // 0.5, blue 0 and opacity 1 pack to 0xFF0080FF, with red in the lowest byte.
        static uint ToByte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
        return ToByte(color.R) | ToByte(color.G) << 8 | ToByte(color.B) << 16 | ToByte(color.A) << 24;
    }
}
