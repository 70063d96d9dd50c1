using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// Reads pictures at a reduced size if they are larger than any screen or than the caller allows. Intermediate buffers are
/// unmanaged, because the garbage collector would let them pile up.
/// </summary>
internal static unsafe class LargePictures
{
    /// <summary>Longest side in pixels: supported by every device, and enough for a wallpaper on the largest screens.</summary>
    private const int LongestSide = 8192;
    /// <summary>Most pixels that are kept: about 140 megabytes in memory.</summary>
    private const long MostKept = 36_000_000;

    public static bool IsLarge(int width, int height, long mostPixels) =>
        (long)width * height > mostPixels || ReductionOf(width, height, mostPixels) > 1;

    /// <summary>
    /// Null if the file is broken or incomplete, or memory runs out. Pixels at the edges that don't fill a new one are dropped.
    /// </summary>
    public static Texture? Read(SKCodec codec, long mostPixels, string name)
    {
        var format = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        int reduction = ReductionOf(format.Width, format.Height, mostPixels);
        using var picture = new SKBitmap();
        if (!picture.TryAllocPixels(format.WithSize(Math.Max(1, format.Width / reduction), Math.Max(1, format.Height / reduction)))
            || !Read(codec, format, picture, reduction)) return null;
        double factor = Math.Min(1, Math.Sqrt((double)mostPixels / ((long)picture.Width * picture.Height)));
        SKImageInfo kept = picture.Info.WithSize(
            Math.Max(1, (int)(factor * picture.Width)), Math.Max(1, (int)(factor * picture.Height)));
        var pixels = new byte[kept.BytesSize];
        fixed (byte* first = pixels)
        {
            using SKPixmap from = picture.PeekPixels(), to = new(kept, (nint)first);
            if (!from.ScalePixels(to, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))) return null;
        }
        Pictures.Straighten(pixels);
        Pictures.Flip(pixels, kept.RowBytes);
        float shrunk = (float)Math.Max(picture.Width, picture.Height) / Math.Max(kept.Width, kept.Height);
        return new Texture(kept.Width, kept.Height, pixels, name) { HasMipmaps = true, Reduction = reduction * shrunk };
    }

    /// <summary>
    /// How many pixels in each direction are averaged into one, before the result is scaled down to its final size.
    /// </summary>
    private static int ReductionOf(int width, int height, long mostPixels)
    {
        int reduction = 1;
        long pixels = (long)width * height;
        while (Math.Max(width, height) > LongestSide * reduction || pixels > MostKept * reduction * reduction) reduction++;
        while (pixels / (reduction + 1) / (reduction + 1) >= mostPixels) reduction++;
        return reduction;
    }

    private static bool Read(SKCodec codec, SKImageInfo format, SKBitmap picture, int reduction)
    {
        if (reduction == 1) return codec.GetPixels(format, picture.GetPixels()) == SKCodecResult.Success;
        // A long, thin picture may have fewer rows or columns than are averaged into one.
        (int columns, int rows) = (Math.Min(reduction, format.Width), Math.Min(reduction, format.Height));
        return codec.StartScanlineDecode(format) == SKCodecResult.Success
            ? ReadLines(codec, format, picture, columns, rows)
            : ReadInBands(codec, format, picture, columns, rows);
    }

    private static bool ReadLines(SKCodec codec, SKImageInfo format, SKBitmap picture, int columns, int rows)
    {
        using var strip = new SKBitmap(format.WithSize(format.Width, rows));
        for (int row = 0; row < picture.Height; row++)
        {
            if (codec.GetScanlines(strip.GetPixels(), rows, format.RowBytes) < rows) return false;
            Average(strip, 0, columns, rows, picture, row);
        }
        return true;
    }

    /// <summary>
    /// For formats that can't be read line by line, such as PNG. Each part is decoded from the start of the file, so this reads a
    /// few large bands, which still saves most of the memory.
    /// </summary>
    private static bool ReadInBands(SKCodec codec, SKImageInfo format, SKBitmap picture, int columns, int rows)
    {
        // Use bands with an even number of lines: some picture formats can't be split at odd ones.
        int most = Math.Clamp((int)(MostKept / format.Width) / rows & ~1, 2, Math.Max(picture.Height, 2));
        using var band = new SKBitmap();
        if (!band.TryAllocPixels(format.WithSize(format.Width, rows * most))) return false;
        for (int row = 0; row < picture.Height; row += most)
        {
            int count = Math.Min(most, picture.Height - row);
            var part = new SKRectI(0, row * rows, format.Width, (row + count) * rows);
            if (!ReadPart(codec, format, part, band.GetPixels())) return false;
            for (int i = 0; i < count; i++) Average(band, i * rows, columns, rows, picture, row + i);
        }
        return true;
    }

    private static bool ReadPart(SKCodec codec, SKImageInfo format, SKRectI part, nint pixels)
    {
        var options = new SKCodecOptions(part);
        SKCodecResult result = codec.StartIncrementalDecode(format, pixels, format.RowBytes, options);
        result = result == SKCodecResult.Success
            ? codec.IncrementalDecode(out _)
            : codec.GetPixels(format.WithSize(part.Width, part.Height), pixels, format.RowBytes, options);
        return result == SKCodecResult.Success;
    }

    /// <summary>Averages some rows of a strip into one row of the picture.</summary>
    private static void Average(SKBitmap strip, int first, int columns, int rows, SKBitmap picture, int row)
    {
        int area = columns * rows, rowLength = strip.RowBytes;
        var source = (byte*)strip.GetAddress(0, first);
        var result = new Span<byte>((void*)picture.GetAddress(0, row), picture.RowBytes);
        for (int i = 0; i < result.Length; i++)
        {
            int sum = area / 2, at = i / 4 * columns * 4 + i % 4;
            for (int y = 0; y < rows; y++)
                for (int x = 0; x < columns; x++) sum += source[y * rowLength + at + 4 * x];
            result[i] = (byte)(sum / area);
        }
    }
}
