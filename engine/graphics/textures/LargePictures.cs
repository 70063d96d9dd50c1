using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>Reads pictures that are larger than anybody can see, a strip at a time, into smaller ones.</summary>
internal static class LargePictures
{
    /// <summary>Every device takes textures of this size; a wallpaper for the largest screens still comes whole.</summary>
    private const int LongestSide = 8192;
    /// <summary>About 140 megabytes in memory.</summary>
    private const long MostKept = 36_000_000;

    /// <summary>How many pixels each way become one; 1 for ordinary pictures.</summary>
    public static int ReductionOf(int width, int height)
    {
        int reduction = 1;
        long pixels = (long)width * height;
        while (Math.Max(width, height) > LongestSide * reduction || pixels > MostKept * reduction * reduction) reduction++;
        return reduction;
    }

    /// <summary>Null when the file ends too early. What is left at the edges, less than a new pixel, is left out.</summary>
    public static unsafe Texture? Read(SKCodec codec, int reduction, string name)
    {
        var format = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        int width = Math.Max(1, format.Width / reduction), height = Math.Max(1, format.Height / reduction);
        if (codec.StartScanlineDecode(format) != SKCodecResult.Success)
            return ReadInBands(codec, format, width, height, reduction, name);
        var pixels = new byte[width * height * 4];
        // One that is long and thin has fewer rows or columns than would become one.
        (int columns, int rows) = (Math.Min(reduction, format.Width), Math.Min(reduction, format.Height));
        var strip = new byte[format.RowBytes * rows];
        for (int row = 0; row < height; row++)
        {
            fixed (byte* first = strip)
                if (codec.GetScanlines((nint)first, rows, format.RowBytes) < rows) return null;
            Average(strip, format.RowBytes, columns, rows, pixels.AsSpan(row * width * 4, width * 4));
        }
        return Finish(pixels, width, height, reduction, name);
    }

    /// <summary>
    /// Other files than JPEG give no single lines but any part, read from the start each time: a few large bands save most of
    /// the memory.
    /// </summary>
    private static unsafe Texture? ReadInBands(
        SKCodec codec, SKImageInfo format, int width, int height, int reduction, string name)
    {
        (int columns, int rows) = (Math.Min(reduction, format.Width), Math.Min(reduction, format.Height));
        // Some kinds of files can only be parted at even lines.
        int most = Math.Clamp((int)(MostKept / format.Width) / rows & ~1, 2, Math.Max(height, 2));
        var pixels = new byte[width * height * 4];
        var band = new byte[(long)format.RowBytes * rows * most];
        for (int row = 0; row < height; row += most)
        {
            int count = Math.Min(most, height - row);
            var part = new SKRectI(0, row * rows, format.Width, (row + count) * rows);
            fixed (byte* first = band)
                if (!ReadPart(codec, format, part, (nint)first)) return null;
            for (int i = 0; i < count; i++)
                Average(band.AsSpan(i * rows * format.RowBytes, rows * format.RowBytes), format.RowBytes, columns, rows,
                    pixels.AsSpan((row + i) * width * 4, width * 4));
        }
        return Finish(pixels, width, height, reduction, name);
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

    private static void Average(ReadOnlySpan<byte> strip, int rowLength, int columns, int rows, Span<byte> row)
    {
        int area = columns * rows;
        for (int i = 0; i < row.Length; i++)
        {
            int sum = area / 2, at = i / 4 * columns * 4 + i % 4;
            for (int y = 0; y < rows; y++)
                for (int x = 0; x < columns; x++) sum += strip[y * rowLength + at + 4 * x];
            row[i] = (byte)(sum / area);
        }
    }

    private static Texture Finish(byte[] pixels, int width, int height, int reduction, string name)
    {
        Pictures.Straighten(pixels);
        Pictures.Flip(pixels, width * 4);
        return new Texture(width, height, pixels, name) { HasMipmaps = true, Reduction = reduction };
    }
}
