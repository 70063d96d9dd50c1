using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Tessaroon.Engine;

/// <summary>
/// Paints an SVG drawing and its frames side by side. Frames are the named groups of the element called "frames". The drawing
/// itself comes first, with an empty name.
/// </summary>
internal static class SheetPainter
{
    /// <summary>Pixels per unit of the SVG drawing: sharp enough for a figure that fills a third of a large screen.</summary>
    public const float PixelsPerSvgUnit = 2;
    private const int MinRowWidth = 2048;
    /// <summary>Older graphics chips don't support larger textures.</summary>
    private const int MaxSheetSize = 8192;
    /// <summary>Space between frames, so that pixels of the neighbours don't show when a frame is drawn smaller.</summary>
    private const int Gap = 4;

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static PaintedSheet Paint(string svg) => PackFrames(PaintFrames(svg, static _ => true));

    /// <summary>Paints the frames whose names are included, each cropped to its content. The caller disposes of them.</summary>
    public static List<(SKBitmap Pixels, PaintedFrame Frame)> PaintFrames(string svg, Predicate<string> isIncluded)
    {
        XDocument drawing = XDocument.Parse(svg);
        XElement root = drawing.Root!;
        CheckIds(root);
        SKRect view = ReadViewBox(root);
        // Frames get a margin of half the view on each side, because drawings may extend beyond it.
        SKRect cell = SKRect.Inflate(view, view.Width / 2, view.Height / 2);
        List<string> names = AddFramesInRow(root, cell);

        using var picture = new SKSvg();
        SKPicture allFrames = picture.FromSvg(drawing.ToString()) ?? throw new FormatException("it holds nothing to draw");
        return [.. names.Index().Where(frame => isIncluded(frame.Item)).Select(frame => PaintFrame(allFrames, cell, frame.Index, frame.Item))];
    }

    private static SKRect ReadViewBox(XElement root)
    {
        const float maxViewSize = 2000;
        string viewBox = (string?)root.Attribute("viewBox") ?? "";
        string[] numbers = viewBox.Split([' ', ',', '\n'], StringSplitOptions.RemoveEmptyEntries);
        float[] view = Array.ConvertAll(
            numbers, static text => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : float.NaN);
        if (view is [var left, var top, > 0 and <= maxViewSize and var width, > 0 and <= maxViewSize and var height]
            && float.IsFinite(left) && float.IsFinite(top)) return SKRect.Create(left, top, width, height);
        throw new FormatException($"its \"viewBox\" needs four numbers: left, top, width and height, at most {maxViewSize} each");
    }

    /// <summary>
    /// Throws if two elements have the same id, or a &lt;use&gt; element refers to none: the picture would be wrong without any
    /// message.
    /// </summary>
    private static void CheckIds(XElement root)
    {
        var names = new HashSet<string>();
        foreach (XElement element in root.DescendantsAndSelf())
            if ((string?)element.Attribute("id") is { } name && !names.Add(name))
                throw new FormatException($"two things in it are called \"{name}\"");
        foreach (XElement use in root.Descendants(root.Name.Namespace + "use"))
            if (use.Attributes().FirstOrDefault(static each => each.Name.LocalName == "href")?.Value is ['#', .. var used]
                && !names.Contains(used)) throw new FormatException($"nothing in it is called \"{used}\"");
    }

    /// <summary>Adds all frames in a row beside the drawing itself, and returns their names in this order.</summary>
    private static List<string> AddFramesInRow(XElement root, SKRect cell)
    {
        XNamespace svg = root.Name.Namespace;
        List<string> names = [""];
        if (root.Descendants().FirstOrDefault(static element => (string?)element.Attribute("id") == "frames") is { } frames)
            names.AddRange(frames.Elements().Select(static frame => (string?)frame.Attribute("id")).OfType<string>());
        for (int i = 1; i < names.Count; i++)
            root.Add(new XElement(svg + "use", new XAttribute("href", "#" + names[i]),
                new XAttribute("transform", string.Create(CultureInfo.InvariantCulture, $"translate({i * cell.Width} 0)"))));
        root.SetAttributeValue("viewBox", string.Create(CultureInfo.InvariantCulture,
            $"{cell.Left} {cell.Top} {cell.Width * names.Count} {cell.Height}"));
        root.SetAttributeValue("width", (cell.Width * names.Count).ToString(CultureInfo.InvariantCulture));
        root.SetAttributeValue("height", cell.Height.ToString(CultureInfo.InvariantCulture));
        return names;
    }

    /// <summary>Paints one frame, cropped to its content.</summary>
    private static (SKBitmap, PaintedFrame) PaintFrame(SKPicture allFrames, SKRect cell, int index, string name)
    {
        using var pixels = new SKBitmap(
            (int)(cell.Width * PixelsPerSvgUnit), (int)(cell.Height * PixelsPerSvgUnit), SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Scale(PixelsPerSvgUnit);
            canvas.Translate(-index * cell.Width, 0);
            canvas.DrawPicture(allFrames);
        }
        SKRectI visibleArea = FindVisibleArea(pixels);
        // Copy the pixels here. The graphics library's own copies leave another buffer of this size to the garbage collector,
        // which doesn't know how large it is.
        var cropped = new SKBitmap(visibleArea.Width, visibleArea.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (SKPixmap source = pixels.PeekPixels())
            source.ReadPixels(cropped.Info, cropped.GetPixels(), cropped.RowBytes, visibleArea.Left, visibleArea.Top);
        var origin = new Vector2(-cell.Left * PixelsPerSvgUnit - visibleArea.Left, visibleArea.Bottom + cell.Top * PixelsPerSvgUnit);
        return (cropped, new PaintedFrame(name, Vector2.Zero, new Vector2(visibleArea.Width, visibleArea.Height), origin));
    }

    private static SKRectI FindVisibleArea(SKBitmap bitmap)
    {
        ReadOnlySpan<uint> pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int left = bitmap.Width, right = 0, top = bitmap.Height, bottom = 0;
        for (int y = 0; y < bitmap.Height; y++)
        {
            ReadOnlySpan<uint> row = pixels.Slice(y * bitmap.Width, bitmap.Width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right > left ? new SKRectI(left, top, right, bottom) : new SKRectI(0, 0, 1, 1);
    }

    private static PaintedSheet PackFrames(List<(SKBitmap Pixels, PaintedFrame Frame)> frames)
    {
        SKSizeI[] sizes = [.. frames.Select(static entry => new SKSizeI(entry.Pixels.Width, entry.Pixels.Height))];
        int rowWidth = Math.Max(MinRowWidth, sizes.Max(static size => size.Width));
        (SKPointI[] positions, int sheetWidth, int sheetHeight) = ArrangeInRows(sizes, rowWidth);
        while (sheetHeight > MaxSheetSize)
        {
            if (rowWidth == MaxSheetSize) throw new FormatException($"its frames need more room than {MaxSheetSize} x {MaxSheetSize} pixels");
            rowWidth = Math.Min(MaxSheetSize, rowWidth + MinRowWidth / 2);
            (positions, sheetWidth, sheetHeight) = ArrangeInRows(sizes, rowWidth);
        }
        using var sheet = new SKBitmap(new SKImageInfo(sheetWidth, sheetHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(sheet))
            for (int i = 0; i < frames.Count; i++)
                canvas.DrawBitmap(frames[i].Pixels, positions[i].X, positions[i].Y, SKSamplingOptions.Default);
        // Convert the pixels in the bitmap's own memory, which is freed immediately: several sheets are painted at the same time,
        // and each takes up to 256 megabytes.
        Span<byte> pixels = sheet.GetPixelSpan();
        Pictures.Unpremultiply(pixels);
        Pictures.FlipRows(pixels, sheetWidth * 4);
        PaintedFrame[] placedFrames = frames.Select((entry, i) => entry.Frame with
        {
            Min = new Vector2(positions[i].X, sheetHeight - positions[i].Y - entry.Frame.Size.Y),
        }).ToArray();
        foreach ((SKBitmap frame, _) in frames) frame.Dispose();
        return new PaintedSheet(sheetWidth, sheetHeight, placedFrames, PaintedSheet.Compress(pixels));
    }

    /// <summary>Arranges the frames in rows, the tallest first, so that each row has frames of similar height.</summary>
    private static (SKPointI[] Positions, int Width, int Height) ArrangeInRows(SKSizeI[] sizes, int rowWidth)
    {
        var positions = new SKPointI[sizes.Length];
        int width = 0, x = 0, y = 0, rowHeight = 0;
        foreach ((int i, SKSizeI size) in sizes.Index().OrderByDescending(static entry => entry.Item.Height))
        {
            if (x > 0 && x + size.Width > rowWidth) (x, y, rowHeight) = (0, y + rowHeight + Gap, 0);
            positions[i] = new SKPointI(x, y);
            x += size.Width + Gap;
            rowHeight = Math.Max(rowHeight, size.Height);
            width = Math.Max(width, x - Gap);
        }
        return (positions, width, y + rowHeight);
    }
}
