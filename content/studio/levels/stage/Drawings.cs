using System.Numerics;
using SkiaSharp;
using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>
/// Our many-coloured drawings, as the game's own painter paints them. Stages ask for frames by names like "crab/run-0"; what the finished
/// levels name is then saved beside them.
/// </summary>
public static class Drawings
{
    /// <summary>The first is not published. What lies in the others is painted when a player first starts the game, and takes its time.</summary>
    private static readonly string[] folders = ["studio/drawings", "figures", "rooms"];

    private static readonly Dictionary<string, DrawnFrame[]> known = [];

    /// <param name="picture">As "crab/run-0". Throws a <see cref="FormatException"/> that says what there is instead.</param>
    public static DrawnFrame Find(string picture)
    {
        (string drawing, string name) = picture.Split('/') is [var first, var second] ? (first, second) : (picture, "");
        if (!known.TryGetValue(drawing, out DrawnFrame[]? frames))
        {
            string folder = folders.FirstOrDefault(each => Content.Exists($"{each}/{drawing}.svg"))
                ?? throw new FormatException($"There is no drawing \"{drawing}\" in {string.Join(", ", folders)}");
            List<(SKBitmap Pixels, PaintedFrame Frame)> painted = Paint($"{folder}/{drawing}.svg", static _ => true);
            painted.ForEach(static entry => entry.Pixels.Dispose());
            known[drawing] = frames = Agree([.. painted.Select(entry => Measure(drawing, entry.Frame))]);
        }
        return Array.Find(frames, frame => frame.Name == name) ?? throw new FormatException(
            $"The drawing \"{drawing}\" has no \"{name}\", but {string.Join(", ", frames.Skip(1).Select(static frame => frame.Name))}");
    }

    /// <summary>Saves all frames that are among the named files, which have no endings.</summary>
    public static void Save(string folder, IReadOnlySet<string> files)
    {
        foreach (string svg in folders.SelectMany(static each => Content.NamesIn(each).Select(name => $"{each}/{name}.svg")).Where(Content.Exists))
        {
            string drawing = Path.GetFileNameWithoutExtension(svg);
            if (!files.Any(file => file.StartsWith(drawing, StringComparison.Ordinal))) continue;
            foreach ((SKBitmap pixels, PaintedFrame painted) in Paint(svg, name => IsNamed(new DrawnFrame(drawing, name))))
            {
                DrawnFrame frame = Find($"{drawing}/{painted.Name}");
                if (files.Contains(frame.File)) Save(Path.Combine(folder, frame.File + ".png"), pixels, painted.Origin, frame.Centred);
                if (files.Contains(frame.CutFile)) Save(Path.Combine(folder, frame.CutFile + ".png"), pixels, painted.Origin, frame);
                pixels.Dispose();
            }
        }

        bool IsNamed(DrawnFrame frame) => files.Contains(frame.File) || files.Contains(frame.CutFile);
    }

    private static List<(SKBitmap Pixels, PaintedFrame Frame)> Paint(string svg, Predicate<string> isWanted) =>
        SheetPainter.PaintFrames(File.ReadAllText(Content.PathOf(svg)), isWanted);

    /// <summary>
    /// Those that take turns, as "coals-0" and "coals-dark", are as fine as the coarsest of them. The game repeats their turns by itself, and
    /// each would find the size that fits the one before.
    /// </summary>
    private static DrawnFrame[] Agree(DrawnFrame[] frames) =>
        [.. frames.Select(frame => frame with { PixelsPerStep = frames.Where(other => other.Series == frame.Series).Min(static other => other.PixelsPerStep) })];

    /// <summary>In whole steps, so that halved pixels stay sharp.</summary>
    private static DrawnFrame Measure(string drawing, PaintedFrame frame)
    {
        Vector2 min = -frame.Origin / SheetPainter.Scale, max = (frame.Size - frame.Origin) / SheetPainter.Scale;
        int left = (int)MathF.Floor(min.X), bottom = (int)MathF.Floor(min.Y);
        return new DrawnFrame(drawing, frame.Name, left, bottom, (int)MathF.Ceiling(max.X) - left, (int)MathF.Ceiling(max.Y) - bottom);
    }

    /// <param name="path">The file.</param>
    /// <param name="pixels">As the painter gives them, without empty room.</param>
    /// <param name="origin">In them, from the lower left.</param>
    /// <param name="frame">With the room that the file shall have.</param>
    private static void Save(string path, SKBitmap pixels, Vector2 origin, DrawnFrame frame)
    {
        int fine = frame.PixelsPerStep;
        using var surface = SKSurface.Create(new SKImageInfo(fine * frame.Width, fine * frame.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(fine / SheetPainter.Scale);
        using SKImage image = SKImage.FromBitmap(pixels);
        surface.Canvas.DrawImage(image, -frame.Left * SheetPainter.Scale - origin.X,
            (frame.Bottom + frame.Height) * SheetPainter.Scale - pixels.Height + origin.Y, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using SKData png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(path);
        png.SaveTo(file);
    }
}
