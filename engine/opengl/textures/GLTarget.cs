using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// The framebuffers of a render texture. With multisampling, cameras draw into a separate copy, which is merged into the texture
/// when that is read; effects draw into the texture itself.
/// </summary>
internal sealed class GLTarget : IDisposable
{
    private readonly GL gl;
    private readonly RenderTexture source;
    private readonly uint plain;
    private uint sampled, sampledColor, depth;
    private int samples;
    /// <summary>Whether the multisampled copy has changes to merge, and whether it includes all that the texture has.</summary>
    private bool isSampledNewer, isSampledCurrent;

    public GLTarget(GL gl, RenderTexture source, uint texture)
    {
        this.gl = gl;
        this.source = source;
        plain = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, plain);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D,
            texture, 0);
    }

    /// <summary>Binds the multisampled copy for a camera; with a single sample, binds the texture itself.</summary>
    public void BindSampled(int wantedSamples, bool wipesAll)
    {
        if (wantedSamples <= 1)
        {
            if (depth == 0 && source.HasDepth) AttachDepth(plain, 0);
            Bind();
            return;
        }
        if (samples != wantedSamples)
        {
            Merge();
            MakeSampled(wantedSamples);
            isSampledCurrent = false;
        }
        if (!isSampledCurrent && !wipesAll) Copy(plain, sampled);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, sampled);
        isSampledNewer = isSampledCurrent = true;
    }

    /// <summary>Binds the texture itself instead of the multisampled copy.</summary>
    public void Bind()
    {
        Merge();
        isSampledCurrent = false;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, plain);
    }

    public void BindToRead()
    {
        Merge();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, plain);
    }

    /// <summary>Copies what cameras have drawn from the multisampled copy to the texture.</summary>
    public void Merge()
    {
        if (!isSampledNewer) return;
        isSampledNewer = false;
        Copy(sampled, plain);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(plain);
        DropSampled();
        gl.DeleteRenderbuffer(depth);
    }

    private void Copy(uint from, uint to)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, source.Width, source.Height, 0, 0, source.Width, source.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    private void MakeSampled(int wantedSamples)
    {
        DropSampled();
        samples = wantedSamples;
        sampled = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, sampled);
        sampledColor = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, sampledColor);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples,
            source.IsHalfFloat ? InternalFormat.Rgba16f : InternalFormat.Rgba8, (uint)source.Width, (uint)source.Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer, sampledColor);
        if (source.HasDepth) AttachDepth(sampled, samples);
    }

    private void AttachDepth(uint framebuffer, int depthSamples)
    {
        gl.DeleteRenderbuffer(depth);
        depth = gl.GenRenderbuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)depthSamples,
            InternalFormat.Depth24Stencil8, (uint)source.Width, (uint)source.Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment,
            RenderbufferTarget.Renderbuffer, depth);
    }

    private void DropSampled()
    {
        if (samples == 0) return;
        gl.DeleteFramebuffer(sampled);
        gl.DeleteRenderbuffer(sampledColor);
        gl.DeleteRenderbuffer(depth);
        samples = 0;
        depth = 0;
    }
}
