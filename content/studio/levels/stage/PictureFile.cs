using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>Saves the pictures that the studio draws, but leaves files alone that already look the same.</summary>
public static class PictureFile
{
    /// <summary>Processors round colours differently, by up to 3 of 255, and each would otherwise write other files.</summary>
    private const int MaxColorDifference = 4;

    public static void Save(string path, SKSurface surface)
    {
        using SKImage picture = surface.Snapshot();
        if (IsSaved(path, picture)) return;
        using SKData png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(path);
        png.SaveTo(file);
    }

    private static bool IsSaved(string path, SKImage picture)
    {
        using SKImage? saved = File.Exists(path) ? SKImage.FromEncodedData(path) : null;
        if (saved == null || (saved.Width, saved.Height) != (picture.Width, picture.Height)) return false;
        using SKBitmap? savedPixels = ReadPixels(saved), pixels = ReadPixels(picture);
        if (savedPixels == null || pixels == null) return false;
        ReadOnlySpan<byte> savedBytes = savedPixels.GetPixelSpan(), bytes = pixels.GetPixelSpan();
        for (int i = 0; i < bytes.Length; i++)
            if (Math.Abs(bytes[i] - savedBytes[i]) > MaxColorDifference) return false;
        return true;
    }

    /// <summary>
    /// Returns colours multiplied by their opacity, because those of nearly transparent pixels vary more; null if the file is
    /// damaged.
    /// </summary>
    private static SKBitmap? ReadPixels(SKImage picture)
    {
        var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (picture.ReadPixels(pixels.Info, pixels.GetPixels())) return pixels;
        pixels.Dispose();
        return null;
    }
}
