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
            return ReadWhole(codec, format, width, height, reduction, name);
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

    /// <summary>For kinds of files that are only read at once; the whole picture is held for that moment.</summary>
    private static unsafe Texture? ReadWhole(SKCodec codec, SKImageInfo format, int width, int height, int reduction, string name)
    {
        using var whole = new SKBitmap(format);
        if (codec.GetPixels(format, whole.GetPixels()) != SKCodecResult.Success) return null;
        (int columns, int rows) = (Math.Min(reduction, format.Width), Math.Min(reduction, format.Height));
        var pixels = new byte[width * height * 4];
        for (int row = 0; row < height; row++)
        {
            byte* first = (byte*)whole.GetPixels() + (long)row * rows * format.RowBytes;
            var strip = new ReadOnlySpan<byte>(first, rows * format.RowBytes);
            Average(strip, format.RowBytes, columns, rows, pixels.AsSpan(row * width * 4, width * 4));
        }
        return Finish(pixels, width, height, reduction, name);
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
