using System.Numerics;
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Keeps all meshes in one pair of buffers on the device; only new and changed ones are uploaded.</summary>
internal sealed unsafe class MeshStore : IDisposable
{
    private readonly GL gl;
    private readonly RoomList vertexRooms = new(), indexRooms = new();
    private readonly List<MeshUse> uses = [];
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

    public MeshUse Get(MeshRenderer renderer)
    {
        if (renderer.DeviceCopy is not MeshUse use || use.Store != this)
        {
            renderer.DeviceCopy = use = new MeshUse(this, renderer, freeNumbers.Count > 0 ? freeNumbers.Pop() : NumberCount++);
            uses.Add(use);
        }
        Mesh mesh = renderer.Mesh!;
        if (use.Mesh != mesh || use.Revision != mesh.Revision) Send(use, mesh);
        return use;
    }

    /// <summary>Looks at a few copies a frame and frees those whose renderers were destroyed.</summary>
    public void Sweep()
    {
        for (int i = 0; i < 64 && uses.Count > 0; i++)
        {
            nextToCheck = (nextToCheck + 1) % uses.Count;
            MeshUse use = uses[nextToCheck];
            if (!use.Owner.IsDestroyed) continue;
            GiveBack(use);
            freeNumbers.Push(use.Number);
            uses[nextToCheck] = uses[^1];
            uses.RemoveAt(uses.Count - 1);
        }
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(VertexArray);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
    }

    private void Send(MeshUse use, Mesh mesh)
    {
        use.Mesh = mesh;
        use.Revision = mesh.Revision;
        MakeRoom(use, mesh.Positions.Length, mesh.Triangles.Length);
        if (use.IndexCount == 0) return;
        Fill(mesh, use.Number);
        SendVertices(use.VertexStart, mesh.Positions.Length);
        gl.BindVertexArray(VertexArray);
        fixed (int* start = mesh.Triangles)
            gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, use.IndexStart * sizeof(int),
                (nuint)(mesh.Triangles.Length * sizeof(int)), start);
    }

    private void Fill(Mesh mesh, int number)
    {
        int count = mesh.Positions.Length;
        if (vertices.Length < count) vertices = new MeshVertex[RoomList.SizeFor(count)];
        bool hasUv = mesh.Uv.Length == count, hasUv2 = mesh.Uv2.Length == count, hasColors = mesh.Colors.Length == count;
        for (int i = 0; i < count; i++)
        {
            vertices[i] = new MeshVertex
            {
                Position = mesh.Positions[i],
                Uv = hasUv ? mesh.Uv[i] : default,
                Uv2 = hasUv2 ? mesh.Uv2[i] : default,
                Color = hasColors ? Pack(mesh.Colors[i]) : uint.MaxValue,
                Use = number,
            };
        }
    }

    private void SendVertices(int start, int count)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        fixed (MeshVertex* first = vertices)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, start * MeshVertex.Size, (nuint)(count * MeshVertex.Size), first);
    }

    private void MakeRoom(MeshUse use, int vertexCount, int indexCount)
    {
        use.IndexCount = indexCount;
        if (vertexCount <= use.VertexRoom && indexCount <= use.IndexRoom) return;
        GiveBack(use);
        use.VertexRoom = RoomList.SizeFor(vertexCount);
        use.IndexRoom = RoomList.SizeFor(indexCount);
        use.VertexStart = vertexRooms.Take(use.VertexRoom);
        use.IndexStart = indexRooms.Take(use.IndexRoom);
        Reserve(vertexRooms.End, indexRooms.End);
    }

    private void GiveBack(MeshUse use)
    {
        if (use.VertexRoom == 0) return;
        vertexRooms.GiveBack(use.VertexStart, use.VertexRoom);
        indexRooms.GiveBack(use.IndexStart, use.IndexRoom);
        use.VertexRoom = use.IndexRoom = 0;
    }

    private void Reserve(int vertexCount, int indexCount)
    {
        if (vertexCount <= vertexCapacity && indexCount <= indexCapacity) return;
        vertexBuffer = Grow(vertexBuffer, ref vertexCapacity, vertexCount, MeshVertex.Size);
        indexBuffer = Grow(indexBuffer, ref indexCapacity, indexCount, sizeof(int));
        gl.BindVertexArray(VertexArray);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Attribute(0, 3, VertexAttribPointerType.Float, 0);
        Attribute(1, 2, VertexAttribPointerType.Float, 12);
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, 28);
        Attribute(3, 2, VertexAttribPointerType.Float, 20);
        gl.EnableVertexAttribArray(4);
        gl.VertexAttribIPointer(4, 1, VertexAttribIType.Int, MeshVertex.Size, (void*)32);
    }

    private void Attribute(uint place, int count, VertexAttribPointerType type, int offset)
    {
        gl.EnableVertexAttribArray(place);
        gl.VertexAttribPointer(place, count, type, type == VertexAttribPointerType.UnsignedByte, MeshVertex.Size, (void*)offset);
    }

    private uint Grow(uint old, ref int capacity, int wanted, int itemSize)
    {
        if (wanted <= capacity) return old;
        int before = capacity;
        capacity = RoomList.SizeFor(wanted);
        uint buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, buffer);
        gl.BufferData(BufferTargetARB.CopyWriteBuffer, (nuint)((long)capacity * itemSize), null, BufferUsageARB.DynamicDraw);
        if (old == 0) return buffer;
        gl.BindBuffer(BufferTargetARB.CopyReadBuffer, old);
        gl.CopyBufferSubData(CopyBufferSubDataTarget.CopyReadBuffer, CopyBufferSubDataTarget.CopyWriteBuffer, 0, 0,
            (nuint)((long)before * itemSize));
        gl.DeleteBuffer(old);
        return buffer;
    }

    private static uint Pack(Color color)
    {
        static uint Byte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
        return Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(color.A) << 24;
    }
}
