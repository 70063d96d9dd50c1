/*
 * Couples a buffer to a texture that stays bound to one texture unit. Upload replaces the buffer's
 * content without binding the texture again, so nothing else may bind a buffer texture to that
 * unit.
 */
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>A list of numbers that shaders read by index.</summary>
internal sealed unsafe class TextureBuffer : IDisposable
{
    private readonly GL gl;
    private readonly uint buffer, texture;

    public TextureBuffer(GL gl, SizedInternalFormat format, int unit)
    {
        this.gl = gl;
        buffer = gl.GenBuffer();
        texture = gl.GenTexture();
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        // Gives the buffer some storage before the first upload; the content is undefined until
        // then.
        gl.BufferData(BufferTargetARB.TextureBuffer, 16, null, BufferUsageARB.StreamDraw);
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.TextureBuffer, texture);
        gl.TexBuffer(TextureTarget.TextureBuffer, format, buffer);
    }

    public void Upload<T>(ReadOnlySpan<T> items) where T : unmanaged
    {
        // An empty list leaves the previous content in place, so shaders must not rely on it being
        // cleared.
        if (items.Length == 0) return;
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        fixed (T* first = items)
            gl.BufferData(BufferTargetARB.TextureBuffer, (nuint)(items.Length * sizeof(T)), first, BufferUsageARB.StreamDraw);
    }

    public void Dispose()
    {
        gl.DeleteTexture(texture);
        gl.DeleteBuffer(buffer);
    }
}
