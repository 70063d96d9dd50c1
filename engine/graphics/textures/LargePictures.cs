using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// Reads pictures at a reduced size if they are larger than any screen or than the caller allows. Intermediate buffers are
/// unmanaged, because the garbage collector would let them pile up.
/// </summary>
internal static unsafe class LargePictures
{
    /// <summary>Longest side in pixels: supported by every device, and enough for a wallpaper on the largest screens.</summary>
    private const int MaxSide = 8192;
    /// <summary>Most pixels that are kept: about 140 megabytes in memory.</summary>
    private const long MaxPixelsInMemory = 36_000_000;

    public static bool IsLarge(int width, int height, long maxPixels) =>
        (long)width * height > maxPixels || FindReduction(width, height, maxPixels) > 1;

    /// <summary>
    /// Null if the file is broken or incomplete, or memory runs out. Pixels at the edges that don't fill a new one are dropped.
    /// </summary>
    public static Texture? Read(SKCodec codec, long maxPixels, string name)
    {
        var format = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        int reduction = FindReduction(format.Width, format.Height, maxPixels);
        using var picture = new SKBitmap();
        if (!picture.TryAllocPixels(format.WithSize(Math.Max(1, format.Width / reduction), Math.Max(1, format.Height / reduction)))
            || !Read(codec, format, picture, reduction)) return null;
        double factor = Math.Min(1, Math.Sqrt((double)maxPixels / ((long)picture.Width * picture.Height)));
        SKImageInfo finalInfo = picture.Info.WithSize(
            Math.Max(1, (int)(factor * picture.Width)), Math.Max(1, (int)(factor * picture.Height)));
        var pixels = new byte[finalInfo.BytesSize];
        fixed (byte* first = pixels)
        {
            using SKPixmap from = picture.PeekPixels(), to = new(finalInfo, (nint)first);
            if (!from.ScalePixels(to, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))) return null;
        }
        Pictures.Unpremultiply(pixels);
        Pictures.FlipRows(pixels, finalInfo.RowBytes);
        float additionalReduction = (float)Math.Max(picture.Width, picture.Height) / Math.Max(finalInfo.Width, finalInfo.Height);
        return new Texture(finalInfo.Width, finalInfo.Height, pixels, name) { HasMipmaps = true, Reduction = reduction * additionalReduction };
    }

    /// <summary>
    /// How many pixels in each direction are averaged into one, before the result is scaled down to its final size.
    /// </summary>
    private static int FindReduction(int width, int height, long maxPixels)
    {
        int reduction = 1;
        long pixels = (long)width * height;
        while (Math.Max(width, height) > MaxSide * reduction || pixels > MaxPixelsInMemory * reduction * reduction) reduction++;
        while (pixels / (reduction + 1) / (reduction + 1) >= maxPixels) reduction++;
        return reduction;
    }

    private static bool Read(SKCodec codec, SKImageInfo format, SKBitmap picture, int reduction)
    {
        if (reduction == 1) return codec.GetPixels(format, picture.GetPixels()) == SKCodecResult.Success;
        // A long, thin picture may have fewer rows or columns than are averaged into one.
        (int columnsPerPixel, int rowsPerPixel) = (Math.Min(reduction, format.Width), Math.Min(reduction, format.Height));
        return codec.StartScanlineDecode(format) == SKCodecResult.Success
            ? ReadLines(codec, format, picture, columnsPerPixel, rowsPerPixel)
            : ReadInBands(codec, format, picture, columnsPerPixel, rowsPerPixel);
    }

    private static bool ReadLines(SKCodec codec, SKImageInfo format, SKBitmap picture, int columnsPerPixel, int rowsPerPixel)
    {
        using var strip = new SKBitmap(format.WithSize(format.Width, rowsPerPixel));
        for (int row = 0; row < picture.Height; row++)
        {
            if (codec.GetScanlines(strip.GetPixels(), rowsPerPixel, format.RowBytes) < rowsPerPixel) return false;
            AverageRows(strip, 0, columnsPerPixel, rowsPerPixel, picture, row);
        }
        return true;
    }

    /// <summary>
    /// For formats that can't be read line by line, such as PNG. Each part is decoded from the start of the file, so this reads a
    /// few large bands, which still saves most of the memory.
    /// </summary>
    private static bool ReadInBands(SKCodec codec, SKImageInfo format, SKBitmap picture, int columnsPerPixel, int rowsPerPixel)
    {
        // Use bands with an even number of lines: some picture formats can't be split at odd ones.
        int pictureRowsPerBand = Math.Clamp((int)(MaxPixelsInMemory / format.Width) / rowsPerPixel & ~1, 2, Math.Max(picture.Height, 2));
        using var band = new SKBitmap();
        if (!band.TryAllocPixels(format.WithSize(format.Width, rowsPerPixel * pictureRowsPerBand))) return false;
        for (int row = 0; row < picture.Height; row += pictureRowsPerBand)
        {
            int count = Math.Min(pictureRowsPerBand, picture.Height - row);
            var part = new SKRectI(0, row * rowsPerPixel, format.Width, (row + count) * rowsPerPixel);
            if (!ReadPart(codec, format, part, band.GetPixels())) return false;
            for (int i = 0; i < count; i++) AverageRows(band, i * rowsPerPixel, columnsPerPixel, rowsPerPixel, picture, row + i);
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
    private static void AverageRows(SKBitmap strip, int firstRow, int columnsPerPixel, int rowsPerPixel, SKBitmap picture, int pictureRow)
    {
        int area = columnsPerPixel * rowsPerPixel, rowLength = strip.RowBytes;
        var source = (byte*)strip.GetAddress(0, firstRow);
        var result = new Span<byte>((void*)picture.GetAddress(0, pictureRow), picture.RowBytes);
        for (int i = 0; i < result.Length; i++)
        {
            int sum = area / 2, index = i / 4 * columnsPerPixel * 4 + i % 4;
            for (int y = 0; y < rowsPerPixel; y++)
                for (int x = 0; x < columnsPerPixel; x++) sum += source[y * rowLength + index + 4 * x];
            result[i] = (byte)(sum / area);
        }
    }
}
