namespace Tessaroon.Engine;

/// <summary>
/// A picture for drawing. Pixels are red, green, blue, opacity (not premultiplied), rows from the bottom; the drawing
/// device uploads them when it first needs them and again when <see cref="Revision"/> has changed.
/// </summary>
public class Texture : EngineObject
{
    private static int destroyedCount;

    private byte[]? pixels;
    private PictureShape? shape;
    private readonly Texture? original;
    /// <summary>Makes the pixels, again after they were let go; null once others have been written.</summary>
    private Func<byte[]>? paint;
    /// <summary>Two who want the pixels at once get those of one painting.</summary>
    private Lazy<byte[]>? painting;

    protected Texture(int width, int height, string name)
    {
        Width = width;
        Height = height;
        Name = name;
    }

    public Texture(int width, int height, byte[] pixels, string name = "") : this(width, height, name) => Pixels = pixels;

    /// <summary>Painted when its pixels are first asked for: a run without pictures never does.</summary>
    public Texture(int width, int height, Func<byte[]> paint, string name = "") : this(width, height, name)
    {
        this.paint = paint;
        painting = new Lazy<byte[]>(paint);
    }

    private Texture(Texture original) : this(original.Width, original.Height, original.Name)
    {
        this.original = original.Original;
        (WrapX, WrapY, HasMipmaps, IsMask) = (original.WrapX, original.WrapY, original.HasMipmaps, original.IsMask);
        (IsSmooth, Reduction) = (original.IsSmooth, original.Reduction);
    }

    public string Name { get; }
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    /// <summary>Off keeps hard pixels when enlarged.</summary>
    public bool IsSmooth { get; set; } = true;
    public WrapMode WrapX { get; set; }
    public WrapMode WrapY { get; set; }
    /// <summary>Smaller copies are drawn from when the picture is shrunk.</summary>
    public bool HasMipmaps { get; init; }
    /// <summary>One byte a pixel, read as opacity, in place of four.</summary>
    public bool IsMask { get; init; }
    /// <summary>How many pixels of its file each way became one; what it shows keeps its size in the world.</summary>
    public float Reduction { get; init; } = 1;
    /// <summary>
    /// Once the device has them the pixels are let go: for pictures that nobody changes. Who reads them later gets them painted anew,
    /// or null where they were not painted.
    /// </summary>
    public bool IsOnlyShown { get; set; }
    /// <summary>Whose pixels these are: its own, unless it is another look of a picture.</summary>
    internal Texture Original => original ?? this;
    internal int Revision { get; private set; }
    internal object? DeviceCopy { get; set; }
    /// <summary>The rows written since the last upload, while the rest is as it was.</summary>
    internal (int First, int Count) ChangedRows { get; private set; }

    /// <summary>Of all textures so far: tells the device when there is something to free.</summary>
    internal static int DestroyedCount => destroyedCount;

    /// <summary>Null where the pixels live on the device only.</summary>
    public byte[]? Pixels
    {
        get
        {
            if (original != null) return original.Pixels;
            if (painting is { } begun)
            {
                painting = null;
                // No change: a device that has the picture need not take it again.
                pixels = Fitting(begun.Value);
            }
            return pixels;
        }
        set
        {
            pixels = Fitting(value);
            (paint, painting) = (null, null);
            ChangedRows = (0, Height);
            Revision++;
        }
    }

    /// <summary>Begins to paint on another thread, so that the first frame that shows it need not.</summary>
    public void PaintAhead()
    {
        if (painting is { } begun) Task.Run(() => begun.Value);
    }

    /// <summary>After writing into <see cref="Pixels"/> in place: only these rows go to the device.</summary>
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
        if (!IsOnlyShown || pixels == null) return;
        shape = new PictureShape(pixels, IsMask);
        pixels = null;
        if (paint != null) painting = new Lazy<byte[]>(paint);
    }

    private byte[]? Fitting(byte[]? value) => value == null || value.Length == Width * Height * (IsMask ? 1 : 4) ? value
        : throw new ArgumentException($"{value.Length} bytes do not fill {Width} x {Height} pixels of \"{Name}\"");

    /// <summary>Another look of the same picture, which takes no memory of its own: it can be smooth or hard for itself.</summary>
    public Texture Alike() => new(this);

    /// <summary>Whether anybody sees the picture there; yes where nobody can tell.</summary>
    internal bool IsOpaqueAt(int x, int y)
    {
        if (original != null) return original.IsOpaqueAt(x, y);
        int at = Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1);
        return shape?[at] ?? (Pixels is not { } there || PictureShape.IsSeen(there, IsMask, at));
    }

    /// <summary>Frees the memory on the device too, at the end of the frame; a texture lives until someone says so.</summary>
    public void Destroy()
    {
        IsDestroyed = true;
        Interlocked.Increment(ref destroyedCount);
    }
}
