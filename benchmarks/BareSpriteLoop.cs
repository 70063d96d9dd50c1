/*
 * Renders a grid of small, coloured, textured quads straight through OpenGL, into an offscreen
 * multisampled buffer of its own. The constructor creates all GL objects and records the attribute
 * layout. After that, each DrawFrame moves the sprites with PositionOf, uploads the whole array
 * and draws it as instances of one four-vertex strip. Every call needs the GL context that the
 * constructor ran with, and DrawFrame also relies on the texture still being bound to unit 0.
 * Dispose deletes the GL objects, so it must come last.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Tessaroon.Engine;
using Texture = Tessaroon.Engine.Texture;

namespace Tessaroon.Benchmarks;

/// <summary>Draws sprites with one buffer and one draw call, as a fast baseline to compare the engine with.</summary>
internal sealed unsafe class BareSpriteLoop : IDisposable
{
    /// <summary>
    /// Builds each quad from gl_VertexID alone, so the buffer holds only one record per sprite.
    /// Vertices 0 to 3 give uv (0,0), (1,0), (0,1) and (1,1), the order that a triangle strip
    /// needs. Vertex 3 thus lies 0.12 right of and above the centre. Dividing by (6.4, 3.6) maps a
    /// view of 12.8 by 7.2 units to clip space. The tint is multiplied by its alpha here, which the
    /// blend function in DrawFrame expects.
    /// </summary>
    private const string VertexCode = """
        #version 330 core
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec4 color;
        out vec2 uv;
        out vec4 tint;
        void main()
        {
            uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
            tint = vec4(color.rgb * color.a, color.a);
            gl_Position = vec4((place + (uv - 0.5) * 0.24) / vec2(6.4, 3.6), 0.0, 1.0);
        }
        """;
    private const string FragmentCode = """
        #version 330 core
        uniform sampler2D picture;
        in vec2 uv;
        in vec4 tint;
        out vec4 pixel;
        void main() { pixel = texture(picture, uv) * tint; }
        """;

    private readonly GL gl;
    private readonly uint program, vertexArray, vertexBuffer, texture, framebuffer, colorBuffer;
    private readonly SpriteData[] sprites;
    /// <summary>
    /// Counts frames and serves as the clock, so the motion is the same however long a frame takes.
    /// </summary>
    private int frame;

    public BareSpriteLoop(GL gl, Texture picture, int count)
    {
        this.gl = gl;
        sprites = new SpriteData[count];
        for (int i = 0; i < count; i++) sprites[i].Color = Engine.Color.FromHsv(i / (float)count, 0.5f, 1);
        program = Link();
        vertexArray = gl.GenVertexArray();
        vertexBuffer = gl.GenBuffer();
        // The vertex array and the buffer must both be bound before SetAttribute, because the
        // attribute pointers are stored in the one and refer to the other.
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        SetAttribute(0, 2, 0);
        // The colour starts at byte 8, after the two floats of the position.
        SetAttribute(1, 4, 8);
        texture = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        // A sampler object left on unit 0 would override the texture's own filter settings.
        gl.BindSampler(0, 0);
        fixed (byte* pixels = picture.Pixels)
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)picture.Width, (uint)picture.Height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        // Only mipmap level 0 exists. The default minifying filter reads further levels, which
        // would leave the texture incomplete.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        framebuffer = gl.GenFramebuffer();
        colorBuffer = gl.GenRenderbuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, colorBuffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)Window.SampleCount, InternalFormat.Rgba8,
            (uint)Window.Width, (uint)Window.Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer, colorBuffer);
    }

    /// <summary>Spreads the sprites over the view, each on its own orbit.</summary>
    public static Vector2 PositionOf(int seed, float seconds)
    {
        (float sin, float cos) = MathF.SinCos(seconds + seed);
        // Places 125 sprites in a row, 0.1 apart, with rows 0.085 apart, and adds a circle of
        // radius 0.2. Seed 130 has column 5 and row 1, so it circles around (-5.7, -3.315). The
        // columns reach from -6.2 to 6.2, so the centres stay within the 6.4 of the shader.
        return new Vector2(seed % 125 * 0.1f - 6.2f + cos * 0.2f, seed / 125 * 0.085f - 3.4f + sin * 0.2f);
    }

    public void DrawFrame()
    {
        float seconds = frame++ / 60f;
        for (int i = 0; i < sprites.Length; i++) sprites[i].Position = PositionOf(i, seconds);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)Window.Width, (uint)Window.Height);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.UseProgram(program);
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        // Gives the buffer new storage on each frame, so the driver needn't wait for a draw that
        // still reads the old data.
        fixed (SpriteData* first = sprites)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(sprites.Length * sizeof(SpriteData)), first, BufferUsageARB.StreamDraw);
        gl.Enable(EnableCap.Blend);
        // Suits colours that are already multiplied by alpha, as the vertex shader makes them.
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)sprites.Length);
        // Waits until the GPU is done, so that a caller's timing includes the drawing and not just
        // the submission.
        gl.Finish();
    }

    public void Dispose()
    {
        gl.DeleteProgram(program);
        gl.DeleteVertexArray(vertexArray);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteTexture(texture);
        gl.DeleteFramebuffer(framebuffer);
        gl.DeleteRenderbuffer(colorBuffer);
    }

    private uint Link()
    {
        uint id = gl.CreateProgram();
        AttachStage(id, ShaderType.VertexShader, VertexCode);
        AttachStage(id, ShaderType.FragmentShader, FragmentCode);
        gl.LinkProgram(id);
        return id;
    }

    private void AttachStage(uint id, ShaderType type, string code)
    {
        uint stage = gl.CreateShader(type);
        gl.ShaderSource(stage, code);
        gl.CompileShader(stage);
        gl.AttachShader(id, stage);
    }

    /// <summary>
    /// Describes one float attribute of SpriteData. The divisor of 1 advances it once per sprite
    /// instead of once per vertex, so all four corners read the same record.
    /// </summary>
    private void SetAttribute(uint location, int count, int offset)
    {
        gl.EnableVertexAttribArray(location);
        gl.VertexAttribPointer(location, count, VertexAttribPointerType.Float, false, (uint)sizeof(SpriteData), (void*)offset);
        gl.VertexAttribDivisor(location, 1);
    }

    /// <summary>
    /// The order and size of the fields must match the offsets and the counts given to
    /// SetAttribute.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct SpriteData
    {
        public Vector2 Position;
        public Color Color;
    }
}
