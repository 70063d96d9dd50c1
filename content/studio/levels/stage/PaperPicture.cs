using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>
/// A picture cut from paper or drawn on it, for the sky behind a road: outlines on a field of 100 units, as SVG paths write them, in one
/// tone and its shade. It is white, so that each line of a level gives it its own colour.
/// </summary>
public sealed record PaperPicture(string Name, string Light, string Shade = "")
{
    private const int Size = 512;
    private const float Units = 100;
    private const byte ShadeOpacity = 140;

    /// <summary>Drawn with a round pen, so many units wide.</summary>
    public string Lines { get; init; } = "";
    public float Pen { get; init; } = 6;
    /// <summary>Lines of the same pen that are cut out: what lies behind shows there.</summary>
    public string Cuts { get; init; } = "";
    /// <summary>So many times as wide as high: outlines go so much further to the right.</summary>
    public int Breadth { get; init; } = 1;
    /// <summary>Sheets in colours of their own, one on the other, for what has more than one.</summary>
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
