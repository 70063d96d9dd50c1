using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>Reads and writes picture files. Files begin with the top row, textures with the bottom one.</summary>
public static class Pictures
{
    /// <summary>
    /// Maximum number of pixels: more than twice the largest screens in each direction. Larger pictures would take seconds to
    /// decode.
    /// </summary>
    private const long MaxSourcePixels = 150_000_000;

    /// <summary>A checkerboard that can't be mistaken for a picture, shown in place of broken files.</summary>
    public static Texture Placeholder { get; } = MakePlaceholder();

    /// <summary>
    /// Reads a picture file, such as PNG, JPEG or GIF. If it is missing, broken or far too large, logs a warning and returns
    /// <see cref="Placeholder"/>.
    /// </summary>
    public static Texture Load(string path)
    {
        try
        {
            return Decode(File.ReadAllBytes(path), path) ?? Placeholder;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path}: this picture cannot be read ({error.Message}); checks take its place");
            return Placeholder;
        }
    }

    /// <summary>
    /// Like <see cref="Load"/>, for the game's own files: the size is known immediately, and the pixels are read on another
    /// thread, or only when needed if there is no drawing device. A level may show a hundred pictures, which would otherwise be
    /// read one after the other before its first frame. Very large ones are still read immediately.
    /// </summary>
    public static Texture LoadInBackground(string path)
    {
        (int width, int height) = SizeOf(path);
        if (width == 0 || LargePictures.IsLarge(width, height, MaxSourcePixels)) return Load(path);
        var texture = new Texture(width, height, ReadPixels, path) { HasMipmaps = true, ReleasesPixels = true };
        if (Drawing.HasDevice) texture.CreatePixelsInBackground();
        return texture;

        byte[] ReadPixels() =>
            Load(path) is var loaded && (loaded.Width, loaded.Height) == (width, height) ? loaded.Pixels! : DrawCheckerboard(width, height);
    }

    /// <summary>
    /// Decodes a picture file, such as PNG, JPEG or GIF. Returns null and logs a warning if it is broken, incomplete or absurdly
    /// large. Very large pictures are reduced.
    /// </summary>
    /// <param name="maxPixels">Pictures with more pixels are reduced too, for callers with less memory.</param>
    public static unsafe Texture? Decode(byte[] file, string name = "", long maxPixels = MaxSourcePixels)
    {
        fixed (byte* first = file)
        {
            using var data = SKData.Create((nint)first, file.Length);
            using SKCodec? codec = SKCodec.Create(data);
            return codec == null ? RejectWithWarning(name, "is broken") : Read(codec, name, maxPixels);
        }
    }

    /// <summary>
    /// Returns an upright copy of a photo whose orientation tag says that it must be turned or mirrored, because
    /// <see cref="Load"/> ignores the tag; null for all other files.
    /// </summary>
    public static byte[]? TurnUpright(string path)
    {
        using SKCodec? codec = SKCodec.Create(path);
        if (codec == null || codec.EncodedOrigin <= SKEncodedOrigin.TopLeft) return null;
        using SKImage? image = SKImage.FromEncodedData(path);
        using SKData? turned = image?.Encode(codec.EncodedFormat, 95);
        return turned?.ToArray();
    }

    /// <summary>The number of pixels according to the file's header; 0 if the file isn't a picture.</summary>
    public static long CountPixels(string path)
    {
        (int width, int height) = SizeOf(path);
        return (long)width * height;
    }

    private static (int Width, int Height) SizeOf(string path)
    {
        using SKCodec? codec = SKCodec.Create(path);
        return codec == null ? (0, 0) : (codec.Info.Width, codec.Info.Height);
    }

    private static unsafe Texture? Read(SKCodec codec, string name, long maxPixels)
    {
        (int width, int height) = (codec.Info.Width, codec.Info.Height);
        if ((long)width * height > MaxSourcePixels)
            return RejectWithWarning(name, $"has {width} x {height} pixels, more than any screen could show");
        if (LargePictures.IsLarge(width, height, maxPixels))
            return LargePictures.Read(codec, maxPixels, name) ?? RejectWithWarning(name, "is broken");
        var format = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var rows = new byte[format.BytesSize];
        fixed (byte* first = rows)
            if (codec.GetPixels(format, (nint)first) != SKCodecResult.Success) return RejectWithWarning(name, "is broken");
        FlipRows(rows, format.RowBytes);
        return new Texture(width, height, rows, name) { HasMipmaps = true };
    }

    /// <summary>Writes a PNG file from rows that begin at the bottom.</summary>
    public static void Save(string path, int width, int height, byte[] pixels)
    {
        var rows = (byte[])pixels.Clone();
        FlipRows(rows, width * 4);
        var format = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using SKImage image = SKImage.FromPixelCopy(format, rows);
        using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(path);
        png.SaveTo(file);
    }

    /// <summary>A copy of another size, smoothed.</summary>
    public static unsafe Texture Resize(Texture texture, int width, int height)
    {
        var format = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var scaled = new byte[width * height * 4];
        fixed (byte* source = texture.Pixels, target = scaled)
        {
            using SKPixmap from = new(format, (nint)source), to = new(format.WithSize(width, height), (nint)target);
            from.ScalePixels(to, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return new Texture(width, height, scaled, texture.Name) { HasMipmaps = texture.HasMipmaps };
    }

    /// <summary>Converts premultiplied colours to straight ones, in place.</summary>
    internal static void Unpremultiply(Span<byte> pixels)
    {
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int opacity = pixels[i + 3];
            if (opacity is 0 or 255) continue;
            for (int channel = 0; channel < 3; channel++)
                pixels[i + channel] = (byte)Math.Min(255, (pixels[i + channel] * 255 + opacity / 2) / opacity);
        }
    }

    private static Texture? RejectWithWarning(string name, string problem)
    {
        Log.Warning($"{name}: this picture {problem}");
        return null;
    }

    private static Texture MakePlaceholder() => new(64, 64, DrawCheckerboard(64, 64), "stand-in") { IsSmooth = false };

    private static byte[] DrawCheckerboard(int width, int height)
    {
        const int squareSize = 16;
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++)
        {
            bool isLight = (i % width / squareSize + i / width / squareSize) % 2 == 0;
            (pixels[4 * i], pixels[4 * i + 1], pixels[4 * i + 2], pixels[4 * i + 3]) = isLight
                ? ((byte)255, (byte)0, (byte)200, (byte)255)
                : ((byte)30, (byte)30, (byte)40, (byte)255);
        }
        return pixels;
    }

    internal static void FlipRows(Span<byte> rows, int rowLength)
    {
        var buffer = new byte[rowLength];
        for (int top = 0, bottom = rows.Length - rowLength; top < bottom; top += rowLength, bottom -= rowLength)
        {
            Span<byte> upper = rows.Slice(top, rowLength), lower = rows.Slice(bottom, rowLength);
            upper.CopyTo(buffer);
            lower.CopyTo(upper);
            buffer.CopyTo(lower);
        }
    }
}
