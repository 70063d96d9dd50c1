using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>
/// A picture, usually for the sky behind the path, that looks cut from paper or drawn on it. It consists of SVG paths on a canvas
/// of 100 units, in one tone and its shade. Except for its <see cref="Layers"/>, it is white, so that each line of a level can
/// give it its own colour.
/// </summary>
public sealed record PaperPicture(string Name, string LightOutline, string ShadeOutline = "")
{
    private const int Size = 512;
    private const float CanvasUnits = 100;
    private const byte ShadeOpacity = 140;

    /// <summary>Lines drawn with a round pen, and the width of the pen in units.</summary>
    public string Lines { get; init; } = "";
    public float PenWidth { get; init; } = 6;
    /// <summary>Lines that are cut out with the same pen, so that the background shows through.</summary>
    public string ErasedLines { get; init; } = "";
    /// <summary>Width of the canvas as a multiple of its height. Paths can extend that much further to the right.</summary>
    public int AspectRatio { get; init; } = 1;
    /// <summary>Layers with colours of their own, from the lowest to the highest, for multicoloured pictures.</summary>
    public (string Color, string Outline)[] Layers { get; init; } = [];

    public void Save(string folder)
    {
        using var surface = SKSurface.Create(new SKImageInfo(AspectRatio * Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(Size / CanvasUnits);
        foreach ((string color, string outline) in Layers) FillOutline(surface.Canvas, outline, SKColor.Parse(color));
        FillOutline(surface.Canvas, ShadeOutline, SKColors.White.WithAlpha(ShadeOpacity));
        FillOutline(surface.Canvas, LightOutline, SKColors.White);
        DrawLines(surface.Canvas, Lines, SKBlendMode.SrcOver);
        DrawLines(surface.Canvas, ErasedLines, SKBlendMode.Clear);
        PictureFile.Save(Path.Combine(folder, Name + ".png"), surface);
    }

    private void DrawLines(SKCanvas canvas, string lines, SKBlendMode mode)
    {
        using SKPath path = SKPath.ParseSvgPathData(lines);
        using var pen = new SKPaint
        {
            Color = SKColors.White, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = PenWidth, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round, BlendMode = mode,
        };
        canvas.DrawPath(path, pen);
    }

    private static void FillOutline(SKCanvas canvas, string outline, SKColor color)
    {
        using SKPath path = SKPath.ParseSvgPathData(outline);
        path.FillType = SKPathFillType.EvenOdd;
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }
}
