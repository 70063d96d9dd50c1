namespace Tessaroon.Engine;

/// <summary>
/// A picture for drawing. Pixels are red, green, blue, opacity (not premultiplied), rows from the bottom; the drawing
/// device uploads them when it first needs them and again when <see cref="Revision"/> has changed.
/// </summary>
public class Texture : EngineObject
{
    private byte[]? pixels;
    private VisiblePixels? visiblePixels;
    private readonly Texture? original;
    /// <summary>Creates the pixels, again if they were released; null once other pixels have been set.</summary>
    private Func<byte[]>? createPixels;
    /// <summary>Runs <c>createPixels</c> only once if two threads need the pixels at the same time.</summary>
    private Lazy<byte[]>? lazyPixels;

    protected Texture(int width, int height, string name)
    {
        Width = width;
        Height = height;
        Name = name;
    }

    public Texture(int width, int height, byte[] pixels, string name = "") : this(width, height, name) => Pixels = pixels;

    /// <summary>
    /// Creates a texture whose pixels are created when they are first needed: often never in a run without pictures.
    /// </summary>
    public Texture(int width, int height, Func<byte[]> createPixels, string name = "") : this(width, height, name)
    {
        this.createPixels = createPixels;
        lazyPixels = new Lazy<byte[]>(createPixels);
    }

    private Texture(Texture original) : this(original.Width, original.Height, original.Name)
    {
        this.original = original.Original;
        WrapX = original.WrapX;
        WrapY = original.WrapY;
        HasMipmaps = original.HasMipmaps;
        IsMask = original.IsMask;
        (IsSmooth, Reduction) = (original.IsSmooth, original.Reduction);
    }

    public string Name { get; }
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    /// <summary>Whether pixels are blended when the picture is enlarged; otherwise they keep hard edges.</summary>
    public bool IsSmooth { get; set; } = true;
    public WrapMode WrapX { get; set; }
    public WrapMode WrapY { get; set; }
    public bool HasMipmaps { get; init; }
    /// <summary>Whether the texture has one byte per pixel, used as opacity, instead of four.</summary>
    public bool IsMask { get; init; }
    /// <summary>
    /// How many pixels of the file, in each direction, became one. Sprites use it to keep their size in the world.
    /// </summary>
    public float Reduction { get; init; } = 1;
    /// <summary>
    /// Releases the pixels once the device has them, for pictures that nothing changes. Reading them later creates them again, or
    /// returns null if the texture was given finished pixels.
    /// </summary>
    public bool ReleasesPixels { get; set; }
    /// <summary>The texture that owns the pixels: this one, unless it was created by <see cref="CreateSharedCopy"/>.</summary>
    internal Texture Original => original ?? this;
    internal int Revision { get; private set; }
    internal object? DeviceCopy { get; set; }
    /// <summary>The <see cref="Content.SceneNumber"/> when the texture was last loaded or drawn.</summary>
    internal int LastScene { get; set; }
    /// <summary>The rows that have changed since the last upload.</summary>
    internal (int First, int Count) ChangedRows { get; private set; }

    /// <summary>Null if only the device has the pixels and they can't be created again.</summary>
    public byte[]? Pixels
    {
        get
        {
            if (original != null) return original.Pixels;
            if (lazyPixels is { } lazy)
            {
                lazyPixels = null;
                // Keep the revision, so that a device that already has the picture doesn't upload it again.
                pixels = CheckLength(lazy.Value);
            }
            return pixels;
        }
        set
        {
            pixels = CheckLength(value);
            (createPixels, lazyPixels) = (null, null);
            ChangedRows = (0, Height);
            Revision++;
        }
    }

    /// <summary>
    /// Starts creating the pixels on another thread, so that the first frame that shows the texture doesn't have to.
    /// </summary>
    public void CreatePixelsInBackground()
    {
        if (lazyPixels is { } lazy) Task.Run(() => lazy.Value);
    }

    /// <summary>Call this after writing into <see cref="Pixels"/>. Without mipmaps, only these rows are uploaded.</summary>
    internal void MarkRowsChanged(int first, int count)
    {
        (int oldFirst, int oldCount) = ChangedRows;
        int start = oldCount == 0 ? first : Math.Min(first, oldFirst);
        int end = Math.Max(first + count, oldFirst + oldCount);
        ChangedRows = (start, end - start);
        Revision++;
    }

    internal void MarkUploaded()
    {
        ChangedRows = default;
        if (!ReleasesPixels || pixels == null) return;
        visiblePixels = new VisiblePixels(pixels, IsMask);
        pixels = null;
        if (createPixels != null) lazyPixels = new Lazy<byte[]>(createPixels);
    }

    /// <summary>
    /// Frees the picture's memory, on the device too, if its pixels can be created again. Drawing it recreates them.
    /// </summary>
    internal void Release()
    {
        if (createPixels == null) return;
        (DeviceCopy, pixels) = (null, null);
        lazyPixels = new Lazy<byte[]>(createPixels);
    }

    private byte[]? CheckLength(byte[]? value) => value == null || value.Length == Width * Height * (IsMask ? 1 : 4) ? value
        : throw new ArgumentException($"{value.Length} bytes do not fill {Width} x {Height} pixels of \"{Name}\"");

    /// <summary>
    /// A second texture that shares the pixels, on the device too, but has its own settings, such as smoothing.
    /// </summary>
    public Texture CreateSharedCopy() => new(this);

    /// <summary>Whether the picture is visible at a pixel; true if that is unknown.</summary>
    internal bool IsVisibleAt(int x, int y)
    {
        if (original != null) return original.IsVisibleAt(x, y);
        int index = Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1);
        return visiblePixels?[index] ?? (Pixels is not { } currentPixels || VisiblePixels.IsVisible(currentPixels, IsMask, index));
    }

    /// <summary>
    /// Also frees the memory on the device, before the next frame is drawn, unless this texture was created by
    /// <see cref="CreateSharedCopy"/>. Textures that aren't destroyed are freed some time after the last reference to them is
    /// gone.
    /// </summary>
    public void Destroy() => IsDestroyed = true;
}
