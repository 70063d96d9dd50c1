namespace Tessaroon.Engine;

/// <summary>
/// A picture for drawing. Pixels are red, green, blue, opacity (not premultiplied), rows from the bottom; the drawing
/// device uploads them when it first needs them and again when <see cref="Revision"/> has changed.
/// </summary>
public class Texture : EngineObject
{
    private byte[]? pixels;

    protected Texture(int width, int height, string name)
    {
        Width = width;
        Height = height;
        Name = name;
    }

    public Texture(int width, int height, byte[] pixels, string name = "") : this(width, height, name) => Pixels = pixels;

    public string Name { get; }
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    /// <summary>Off keeps hard pixels when enlarged.</summary>
    public bool IsSmooth { get; set; } = true;
    public WrapMode WrapX { get; set; }
    public WrapMode WrapY { get; set; }
    /// <summary>Smaller copies are drawn from when the picture is shrunk.</summary>
    public bool HasMipmaps { get; init; }
    internal int Revision { get; private set; }

    /// <summary>Null where the pixels live on the device only.</summary>
    public byte[]? Pixels
    {
        get => pixels;
        set
        {
            if (value != null && value.Length != Width * Height * 4)
                throw new ArgumentException($"{value.Length} bytes do not fill {Width} x {Height} pixels of \"{Name}\"");
            pixels = value;
            Revision++;
        }
    }

    /// <summary>Frees the memory on the device too; a texture lives until someone says so.</summary>
    public void Destroy() => IsDestroyed = true;
}
