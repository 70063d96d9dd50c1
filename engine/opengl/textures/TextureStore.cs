/*
 * Keeps the device's copies of textures in step with the engine's. Get creates a copy on first use
 * and uploads pixels whenever the revisions differ; for render textures it makes a GLTarget
 * instead, which is drawn into rather than uploaded. Ordinary pictures are premultiplied on the
 * way, and their mipmaps calculated, while masks are sent as a single channel. Sweep frees copies
 * whose source is gone, and Dispose frees all that is left. Uploads share one texture unit and the
 * pixel alignment set in the constructor.
 */
using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Uploads textures when they are first needed, and again when they have changed.</summary>
internal sealed unsafe class TextureStore : IDisposable
{
    private readonly GL gl;
    private readonly List<GLTexture> textures = [];
    /// <summary>
    /// One for each combination of four flags. The index is made of bits: 1 smooth, 2 mipmaps, 4
    /// repeats across, 8 repeats upward. The constructor and SamplerFor must use the same order.
    /// </summary>
    private readonly uint[] samplers = new uint[16];
    /// <summary>
    /// Whether all of a texture can be allocated in a single call (OpenGL 4.2). Without that, drivers may keep it twice.
    /// </summary>
    private readonly bool hasTexStorage;
    /// <summary>
    /// Held here strongly, because GLTexture refers to its source only weakly.
    /// </summary>
    private readonly Dictionary<string, Texture> plainTextures = new()
    {
        ["white"] = new Texture(1, 1, [255, 255, 255, 255], "white"),
        ["black"] = new Texture(1, 1, [0, 0, 0, 255], "black"),
        ["clear"] = new Texture(1, 1, [0, 0, 0, 0], "clear"),
    };

    public TextureStore(GL gl)
    {
        this.gl = gl;
        // Version 4.2 becomes 42, so 4.1 and 3.3 fall below the limit.
        hasTexStorage = gl.GetInteger(GLEnum.MajorVersion) * 10 + gl.GetInteger(GLEnum.MinorVersion) >= 42;
        // The default of 4 would expect padded rows: a mask 5 pixels wide would be read as 8 bytes
        // a row. This is state of the whole context, and the uploads below rely on it.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        for (int i = 0; i < samplers.Length; i++)
            samplers[i] = MakeSampler((i & 1) != 0, (i & 2) != 0, (i & 4) != 0, (i & 8) != 0);
    }

    /// <summary>One of the plain colours that stand in for a missing texture.</summary>
    public Texture PlainTexture(string name) => plainTextures.GetValueOrDefault(name) ?? plainTextures["white"];

    public GLTexture Get(Texture texture)
    {
        // Textures with the same Original share one copy on the device.
        texture = texture.Original;
        texture.LastScene = Content.SceneNumber;
        // A copy made by another store has an id that means nothing here, so a new one takes its
        // place. Its revision starts at -1, which Upload takes as a sign that nothing has been
        // allocated yet.
        if (texture.DeviceCopy is not GLTexture copy || copy.Store != this)
        {
            copy = new GLTexture(this, texture, gl.GenTexture());
            texture.DeviceCopy = copy;
            textures.Add(copy);
            if (texture is RenderTexture target) MakeTarget(copy, target);
        }
        if (copy.Revision != texture.Revision && texture is not RenderTexture) Upload(copy, texture);
        return copy;
    }

    /// <summary>
    /// Relies on the Original of a render texture being a render texture too, since only those get
    /// a target.
    /// </summary>
    public GLTarget TargetOf(RenderTexture texture) => Get(texture).Target!;

    /// <summary>
    /// Smooth with mipmaps and clamped gives 1 + 2 = 3; isRepeated adds 12, whatever the texture's
    /// own wrap modes are.
    /// </summary>
    public uint SamplerFor(Texture texture, bool isRepeated) => samplers[
        (texture.IsSmooth ? 1 : 0) | (texture.HasMipmaps ? 2 : 0)
        | (isRepeated || texture.WrapX == WrapMode.Repeat ? 4 : 0) | (isRepeated || texture.WrapY == WrapMode.Repeat ? 8 : 0)];

    /// <summary>
    /// Frees all textures that were destroyed or released, or are no longer in memory. All at once, because effects may drop
    /// several large ones in each frame.
    /// </summary>
    public void Sweep()
    {
        for (int i = textures.Count - 1; i >= 0; i--)
        {
            if (textures[i].Source.TryGetTarget(out Texture? source) && !source.IsDestroyed && source.DeviceCopy == textures[i])
                continue;
            Free(textures[i]);
            // The last entry fills the gap, which saves moving the rest. Because the loop runs
            // downward, that entry has already been checked.
            textures[i] = textures[^1];
            textures.RemoveAt(textures.Count - 1);
        }
    }

    public void Dispose()
    {
        foreach (GLTexture texture in textures) Free(texture);
        foreach (uint sampler in samplers) gl.DeleteSampler(sampler);
    }

    private void Free(GLTexture texture)
    {
        texture.Target?.Dispose();
        gl.DeleteTexture(texture.Id);
        // A released texture may have a new copy already.
        if (texture.Source.TryGetTarget(out Texture? source) && source.DeviceCopy == texture) source.DeviceCopy = null;
    }

    private uint MakeSampler(bool isSmooth, bool hasMipmaps, bool repeatsX, bool repeatsY)
    {
        uint sampler = gl.GenSampler();
        // The minifying filter alone can choose mipmaps. Without smoothing, it takes the nearest
        // pixel of two levels and blends these.
        TextureMinFilter minFilter = (isSmooth, hasMipmaps) switch
        {
            (true, true) => TextureMinFilter.LinearMipmapLinear,
            (true, false) => TextureMinFilter.Linear,
            (false, true) => TextureMinFilter.NearestMipmapLinear,
            _ => TextureMinFilter.Nearest,
        };
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)minFilter);
        gl.SamplerParameter(sampler, SamplerParameterI.MagFilter,
            (int)(isSmooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest));
        gl.SamplerParameter(sampler, SamplerParameterI.WrapS,
            (int)(repeatsX ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge));
        gl.SamplerParameter(sampler, SamplerParameterI.WrapT,
            (int)(repeatsY ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge));
        // Most pictures are drawn smaller than they are. Without this, the graphics card would choose mipmaps that are slightly
        // too small, and the pictures would look blurred beside tiles and texts.
        if (isSmooth && hasMipmaps) gl.SamplerParameter(sampler, GLEnum.TextureLodBias, -0.5f);
        return sampler;
    }

    private void MakeTarget(GLTexture texture, RenderTexture source)
    {
        BindForUpload(texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, source.IsHalfFloat ? InternalFormat.Rgba16f : InternalFormat.Rgba8,
            (uint)source.Width, (uint)source.Height, 0, PixelFormat.Rgba,
            source.IsHalfFloat ? PixelType.HalfFloat : PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        texture.Target = new GLTarget(gl, source, texture.Id);
        // The constructor of GLTarget leaves its framebuffer bound, so this clears the new
        // texture, whose contents are undefined until then. The first Get of a render texture
        // therefore changes the bound framebuffer and the clear colour.
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void Upload(GLTexture copy, Texture texture)
    {
        BindForUpload(copy);
        // Must be read before the revision is overwritten below.
        bool isNew = copy.Revision < 0;
        byte[]? pixels = texture.Pixels;
        // Mipmaps are calculated from the whole picture, so a texture that has them is sent in
        // full even if few rows changed.
        copy.Revision = texture.Revision;
        (int first, int count) = isNew || texture.HasMipmaps ? (0, texture.Height) : texture.ChangedRows;
        // Comes after Pixels and ChangedRows have been read into locals, which the rest works
        // with.
        texture.MarkUploaded();
        if (pixels == null || count == 0) return;
        if (isNew) Allocate(texture);
        if (texture.IsMask)
            UploadRows(texture, first, count, pixels.AsSpan(first * texture.Width, count * texture.Width), PixelFormat.Red);
        else UploadPremultiplied(texture, first, count, pixels.AsSpan(first * texture.Width * 4, count * texture.Width * 4));
    }

    /// <summary>
    /// Runs once for each id, because storage from TexStorage2D can't be allocated again. Later
    /// uploads only replace the contents.
    /// </summary>
    private void Allocate(Texture texture)
    {
        // A picture of 300 x 200 gets Log2(300) + 1 = 9 levels, from 300 down to 1, as many as
        // UploadMipmaps fills. Masks have one.
        int levels = texture.HasMipmaps && !texture.IsMask ? BitOperations.Log2((uint)Math.Max(texture.Width, texture.Height)) + 1 : 1;
        if (hasTexStorage)
            gl.TexStorage2D(TextureTarget.Texture2D, (uint)levels, texture.IsMask ? SizedInternalFormat.R8 : SizedInternalFormat.Rgba8,
                (uint)texture.Width, (uint)texture.Height);
        else AllocateLevels(texture, levels);
        // SamplerFor may choose a mipmap filter even for a mask. Without this limit, the missing
        // levels would make the texture incomplete.
        if (!texture.HasMipmaps || texture.IsMask)
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        if (!texture.IsMask) return;
        // The shader reads the mask as white with this opacity.
        int* channels = stackalloc int[] { (int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red, (int)GLEnum.Red };
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureSwizzleRgba, channels);
    }

    private void AllocateLevels(Texture texture, int levels)
    {
        // The sizes must match those of UploadMipmaps, which only fills existing levels. A side
        // stops at 1 while the other still shrinks: 8 x 2, 4 x 1, 2 x 1, 1 x 1.
        for (int level = 0; level < levels; level++)
            gl.TexImage2D(TextureTarget.Texture2D, level, texture.IsMask ? InternalFormat.R8 : InternalFormat.Rgba8,
                (uint)Math.Max(1, texture.Width >> level), (uint)Math.Max(1, texture.Height >> level), 0,
                texture.IsMask ? PixelFormat.Red : PixelFormat.Rgba, PixelType.UnsignedByte, null);
    }

    private void UploadPremultiplied(Texture texture, int first, int count, Span<byte> pixels)
    {
        // Pixels that are released after the upload can be converted in place.
        byte[]? rented = texture.ReleasesPixels ? null : ArrayPool<byte>.Shared.Rent(pixels.Length);
        // A rented array can be longer than asked for; only the converted pixels at its start are
        // uploaded.
        Span<byte> converted = rented ?? pixels;
        Span<uint> results = MemoryMarshal.Cast<byte, uint>(converted);
        PixelRows.Premultiply(MemoryMarshal.Cast<byte, uint>(pixels), results);
        UploadRows(texture, first, count, converted, PixelFormat.Rgba);
        // Must follow the upload of the full size, because the mipmaps overwrite the same buffer.
        // They average premultiplied colours, so transparent pixels don't tint their neighbours.
        if (texture.HasMipmaps) UploadMipmaps(texture.Width, texture.Height, results);
        if (rented != null) ArrayPool<byte>.Shared.Return(rented);
    }

    /// <summary>Uploads mipmaps. They are calculated here, because drivers without a graphics card are far slower.</summary>
    private void UploadMipmaps(int width, int height, Span<uint> pixels)
    {
        for (int level = 1; width > 1 || height > 1; level++)
        {
            // Each level is made from the one before, in place, so the order of levels matters.
            PixelRows.Halve(pixels, width, height, pixels);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            fixed (uint* start = pixels)
                gl.TexSubImage2D(TextureTarget.Texture2D, level, 0, 0, (uint)width, (uint)height, PixelFormat.Rgba,
                    PixelType.UnsignedByte, start);
        }
    }

    private void UploadRows(Texture texture, int first, int count, ReadOnlySpan<byte> pixels, PixelFormat format)
    {
        fixed (byte* start = pixels)
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, first, (uint)texture.Width, (uint)count, format,
                PixelType.UnsignedByte, start);
    }

    /// <summary>Binds a texture to a unit that no shader uses, so that the frame's bindings stay unchanged.</summary>
    private void BindForUpload(GLTexture texture)
    {
        gl.ActiveTexture(TextureUnit.Texture13);
        gl.BindTexture(TextureTarget.Texture2D, texture.Id);
    }
}
