/*
 * Holds one vertex buffer, replaced by Upload, and one index buffer that turns groups of four
 * corners into two triangles. Two vertex arrays share the indices: one reads the vertices, the
 * other has no attributes. Upload does not extend the indices, so Reserve must have been called
 * for at least as many quads before they are drawn.
 */
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// Uploads the quads of canvases, lines and particles, which are written again in every frame. Sprites only use the indices.
/// </summary>
internal sealed unsafe class QuadStream : IDisposable
{
    /// <summary>
    /// Must equal the size of QuadVertex and the end of the last attribute: 52 plus one float of 4
    /// bytes.
    /// </summary>
    private const int VertexSize = 56;
    private readonly GL gl;
    private readonly uint vertexBuffer, indexBuffer;
    private int quadCapacity;

    public QuadStream(GL gl)
    {
        this.gl = gl;
        VertexArray = gl.GenVertexArray();
        vertexBuffer = gl.GenBuffer();
        indexBuffer = gl.GenBuffer();
        EmptyVertexArray = gl.GenVertexArray();
        gl.BindVertexArray(EmptyVertexArray);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BindVertexArray(VertexArray);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        // The attributes remember the buffer itself, not its storage, so they are set once and
        // stay valid when Upload gives it new storage.
        SetAttribute(0, 3, 0);
        SetAttribute(1, 2, 12);
        SetAttribute(2, 4, 20);
        SetAttribute(3, 4, 36);
        SetAttribute(5, 1, 52);
    }

    public uint VertexArray { get; }
    /// <summary>A vertex array without vertices, for sprites: the shader calculates the corners from the vertex number.</summary>
    public uint EmptyVertexArray { get; }

    /// <summary>Makes sure that there are indices for this many quads or sprites.</summary>
    public void Reserve(int quadCount)
    {
        if (quadCount <= quadCapacity) return;
        // Makes indexBuffer the current element buffer for UploadIndices. The other vertex array
        // sees the new indices too, as it refers to the same buffer.
        gl.BindVertexArray(VertexArray);
        UploadIndices(RangeAllocator.CapacityFor(quadCount));
    }

    public void Upload(QuadList quads)
    {
        if (quads.QuadCount == 0) return;
        gl.BindVertexArray(VertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        fixed (QuadVertex* first = quads.Vertices)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(quads.Vertices.Length * VertexSize), first,
                BufferUsageARB.StreamDraw);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(VertexArray);
        gl.DeleteVertexArray(EmptyVertexArray);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
    }

    /// <summary>
    /// Rewrites the whole list, as the pattern depends only on the quad's number. Quad 1 has
    /// corners 4 to 7 and gets 4, 5, 6 and 4, 6, 7, so its triangles share the edge from 4 to 6.
    /// </summary>
    private void UploadIndices(int quadCount)
    {
        quadCapacity = quadCount;
        var indices = new uint[6 * quadCount];
        for (uint quad = 0, i = 0; quad < quadCount; quad++)
        {
            uint corner = 4 * quad;
            indices[i++] = corner;
            indices[i++] = corner + 1;
            indices[i++] = corner + 2;
            indices[i++] = corner;
            indices[i++] = corner + 2;
            indices[i++] = corner + 3;
        }
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    private void SetAttribute(uint location, int count, int offset)
    {
        gl.EnableVertexAttribArray(location);
        gl.VertexAttribPointer(location, count, VertexAttribPointerType.Float, false, VertexSize, (void*)offset);
    }
}
