using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>
/// A picture, usually for the sky behind the path, that looks cut from paper or drawn on it. It consists of SVG paths on a canvas
/// of 100 units, in one tone and its shade. Except for its <see cref="Sheets"/>, it is white, so that each line of a level can
/// give it its own colour.
/// </summary>
public sealed record PaperPicture(string Name, string Light, string Shade = "")
{
    private const int Size = 512;
    private const float Units = 100;
    private const byte ShadeOpacity = 140;

    /// <summary>Lines drawn with a round pen, and the width of the pen in units.</summary>
    public string Lines { get; init; } = "";
    public float Pen { get; init; } = 6;
    /// <summary>Lines that are cut out with the same pen, so that the background shows through.</summary>
    public string Cuts { get; init; } = "";
    /// <summary>Width of the canvas as a multiple of its height. Paths can extend that much further to the right.</summary>
    public int Breadth { get; init; } = 1;
    /// <summary>Layers with colours of their own, from the lowest to the highest, for multicoloured pictures.</summary>
    public (string Color, string Outline)[] Sheets { get; init; } = [];

    public void Save(string folder)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Breadth * Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(Size / Units);
        foreach ((string color, string outline) in Sheets) Cut(surface.Canvas, outline, SKColor.Parse(color));
        Cut(surface.Canvas, Shade, SKColors.White.WithAlpha(ShadeOpacity));
        Cut(surface.Canvas, Light, SKColors.White);
        Draw(surface.Canvas, Lines, SKBlendMode.SrcOver);
        Draw(surface.Canvas, Cuts, SKBlendMode.Clear);
        using SKData png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(Path.Combine(folder, Name + ".png"));
        png.SaveTo(file);
    }

    private void Draw(SKCanvas canvas, string lines, SKBlendMode mode)
    {
        using SKPath path = SKPath.ParseSvgPathData(lines);
        using var pen = new SKPaint
        {
            Color = SKColors.White, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Pen, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round, BlendMode = mode,
        };
        canvas.DrawPath(path, pen);
    }

    private static void Cut(SKCanvas canvas, string outline, SKColor color)
    {
        using SKPath path = SKPath.ParseSvgPathData(outline);
        path.FillType = SKPathFillType.EvenOdd;
        using var paper = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawPath(path, paper);
    }
}
