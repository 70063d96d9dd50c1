using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// The framebuffers of a render texture. With multisampling, cameras and their last effects draw into a separate copy, which is
/// resolved into the texture when that is read; other effects draw into the texture itself.
/// </summary>
internal sealed class GLTarget : IDisposable
{
    private readonly GL gl;
    // Copied, because a reference to the texture would keep it in memory.
    private readonly int width, height;
    private readonly bool hasDepth, isHalfFloat;
    private readonly uint textureFramebuffer;
    private uint multisampledFramebuffer, multisampledColor, depth;
    private int samples;
    /// <summary>
    /// Whether the multisampled copy has changes that the texture lacks, and whether it includes all that the texture has.
    /// </summary>
    private bool mustResolve, isMultisampledCurrent;

    public GLTarget(GL gl, RenderTexture source, uint texture)
    {
        this.gl = gl;
        (width, height) = (source.Width, source.Height);
        (hasDepth, isHalfFloat) = (source.HasDepth, source.IsHalfFloat);
        textureFramebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, textureFramebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D,
            texture, 0);
    }

    /// <summary>Binds the multisampled copy for a camera; with a single sample, binds the texture itself.</summary>
    public void BindMultisampled(int requestedSamples, bool willBeCleared)
    {
        if (requestedSamples <= 1)
        {
            Resolve();
            DeleteMultisampled();
            if (depth == 0 && hasDepth) AttachDepth(textureFramebuffer, 0);
            Bind();
            return;
        }
        if (samples != requestedSamples)
        {
            Resolve();
            MakeMultisampled(requestedSamples);
            isMultisampledCurrent = false;
        }
        if (!isMultisampledCurrent && !willBeCleared) Copy(textureFramebuffer, multisampledFramebuffer);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, multisampledFramebuffer);
        mustResolve = isMultisampledCurrent = true;
    }

    /// <summary>Binds the texture itself instead of the multisampled copy.</summary>
    public void Bind()
    {
        Resolve();
        isMultisampledCurrent = false;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, textureFramebuffer);
    }

    /// <summary>
    /// Binds the multisampled copy if it includes all that the texture has, otherwise the texture itself. Shaders can read the
    /// texture while they draw into the copy.
    /// </summary>
    public void BindToRedraw()
    {
        if (isMultisampledCurrent) BindMultisampled(samples, willBeCleared: false);
        else Bind();
    }

    public void BindToRead()
    {
        Resolve();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, textureFramebuffer);
    }

    /// <summary>
    /// Binds the framebuffer that has the latest changes, without resolving it: the multisampled copy or the texture's.
    /// </summary>
    public void BindNewestToRead() =>
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, mustResolve ? multisampledFramebuffer : textureFramebuffer);

    /// <summary>Copies what cameras have drawn from the multisampled copy to the texture.</summary>
    public void Resolve()
    {
        if (!mustResolve) return;
        mustResolve = false;
        Copy(multisampledFramebuffer, textureFramebuffer);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(textureFramebuffer);
        DeleteMultisampled();
        gl.DeleteRenderbuffer(depth);
    }

    private void Copy(uint from, uint to)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    private void MakeMultisampled(int requestedSamples)
    {
        DeleteMultisampled();
        samples = requestedSamples;
        multisampledFramebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, multisampledFramebuffer);
        multisampledColor = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, multisampledColor);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples,
            isHalfFloat ? InternalFormat.Rgba16f : InternalFormat.Rgba8, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer, multisampledColor);
        if (hasDepth) AttachDepth(multisampledFramebuffer, samples);
    }

    private void AttachDepth(uint framebuffer, int depthSamples)
    {
        gl.DeleteRenderbuffer(depth);
        depth = gl.GenRenderbuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)depthSamples,
            InternalFormat.Depth24Stencil8, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment,
            RenderbufferTarget.Renderbuffer, depth);
    }

    private void DeleteMultisampled()
    {
        if (samples == 0) return;
        gl.DeleteFramebuffer(multisampledFramebuffer);
        gl.DeleteRenderbuffer(multisampledColor);
        gl.DeleteRenderbuffer(depth);
        samples = 0;
        depth = 0;
    }
}
