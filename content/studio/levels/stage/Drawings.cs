using System.Numerics;
using SkiaSharp;
using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>
/// Renders our multicoloured drawings with the game's own painter. Stages refer to their frames by names such as "crab/run-0".
/// The frames that the finished levels use are saved beside them.
/// </summary>
public static class Drawings
{
    /// <summary>
    /// The first folder isn't part of the published game. Drawings in the others are also painted when a player first starts the
    /// game, which takes time.
    /// </summary>
    private static readonly string[] folders = ["studio/drawings", "figures", "rooms"];

    private static readonly Dictionary<string, DrawnFrame[]> cached = [];

    /// <param name="picture">
    /// A name such as "crab/run-0". Unknown names throw a <see cref="FormatException"/> that lists the known folders or frames.
    /// </param>
    public static DrawnFrame Find(string picture)
    {
        (string drawing, string name) = picture.Split('/') is [var first, var second] ? (first, second) : (picture, "");
        if (!cached.TryGetValue(drawing, out DrawnFrame[]? frames))
        {
            string folder = folders.FirstOrDefault(each => Content.Exists($"{each}/{drawing}.svg"))
                ?? throw new FormatException($"There is no drawing \"{drawing}\" in {string.Join(", ", folders)}");
            List<(SKBitmap Pixels, PaintedFrame Frame)> painted = Paint($"{folder}/{drawing}.svg", static _ => true);
            painted.ForEach(static entry => entry.Pixels.Dispose());
            cached[drawing] = frames = UseLowestResolution([.. painted.Select(entry => Measure(drawing, entry.Frame))]);
        }
        return Array.Find(frames, frame => frame.Name == name) ?? throw new FormatException(
            $"The drawing \"{drawing}\" has no \"{name}\", but {string.Join(", ", frames.Skip(1).Select(static frame => frame.Name))}");
    }

    /// <summary>Saves the frames whose files are in the set, which contains names without extensions.</summary>
    public static void Save(string folder, IReadOnlySet<string> fileNames)
    {
        foreach (string svg in folders.SelectMany(static each => Content.NamesIn(each).Select(name => $"{each}/{name}.svg")).Where(Content.Exists))
        {
            string drawing = Path.GetFileNameWithoutExtension(svg);
            if (!fileNames.Any(file => file.StartsWith(drawing, StringComparison.Ordinal))) continue;
            foreach ((SKBitmap pixels, PaintedFrame painted) in Paint(svg, name => IsNeeded(new DrawnFrame(drawing, name))))
            {
                DrawnFrame frame = Find($"{drawing}/{painted.Name}");
                if (fileNames.Contains(frame.FileName))
                    Save(Path.Combine(folder, frame.FileName + ".png"), pixels, painted.Origin, frame.WithOriginCentred);
                if (fileNames.Contains(frame.CroppedFileName))
                    Save(Path.Combine(folder, frame.CroppedFileName + ".png"), pixels, painted.Origin, frame);
                pixels.Dispose();
            }
        }

        bool IsNeeded(DrawnFrame frame) => fileNames.Contains(frame.FileName) || fileNames.Contains(frame.CroppedFileName);
    }

    private static List<(SKBitmap Pixels, PaintedFrame Frame)> Paint(string svg, Predicate<string> isIncluded) =>
        SheetPainter.PaintFrames(File.ReadAllText(Content.PathOf(svg)), isIncluded);

    /// <summary>
    /// Gives all frames of an animation, such as "coals-0" and "coals-dark", the resolution of the coarsest one. The game repeats
    /// animations by itself, so the scale that was set for one frame must also fit the next.
    /// </summary>
    private static DrawnFrame[] UseLowestResolution(DrawnFrame[] frames) =>
        [.. frames.Select(frame => frame with { PixelsPerStep = frames.Where(other => other.AnimationName == frame.AnimationName)
            .Min(static other => other.PixelsPerStep) })];

    /// <summary>Rounds the frame's bounds to whole steps, so that it stays sharp when saved at half the resolution.</summary>
    private static DrawnFrame Measure(string drawing, PaintedFrame frame)
    {
        Vector2 min = -frame.Origin / SheetPainter.PixelsPerSvgUnit, max = (frame.Size - frame.Origin) / SheetPainter.PixelsPerSvgUnit;
        int left = (int)MathF.Floor(min.X), bottom = (int)MathF.Floor(min.Y);
        return new DrawnFrame(drawing, frame.Name, left, bottom, (int)MathF.Ceiling(max.X) - left, (int)MathF.Ceiling(max.Y) - bottom);
    }

    /// <param name="path">The file.</param>
    /// <param name="pixels">The painted frame, cropped to its content.</param>
    /// <param name="origin">Position of the drawing's origin in <paramref name="pixels"/>, from the lower left corner.</param>
    /// <param name="frame">The bounds and the resolution of the file.</param>
    private static void Save(string path, SKBitmap pixels, Vector2 origin, DrawnFrame frame)
    {
        int pixelsPerStep = frame.PixelsPerStep;
        using var surface = SKSurface.Create(new SKImageInfo(pixelsPerStep * frame.Width, pixelsPerStep * frame.Height, SKColorType.Rgba8888,
            SKAlphaType.Premul));
        surface.Canvas.Scale(pixelsPerStep / SheetPainter.PixelsPerSvgUnit);
        using SKImage image = SKImage.FromBitmap(pixels);
        surface.Canvas.DrawImage(image, -frame.Left * SheetPainter.PixelsPerSvgUnit - origin.X,
            (frame.Bottom + frame.Height) * SheetPainter.PixelsPerSvgUnit - pixels.Height + origin.Y,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        PictureFile.Save(path, surface);
    }
}
