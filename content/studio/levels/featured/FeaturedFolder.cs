using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>A folder among the featured levels; its picture shows the two levels in it, side by side.</summary>
/// <param name="Name">The name that the level browser uses.</param>
/// <param name="Icon">The lines of the icon as an SVG path, on a canvas of 39 units.</param>
public sealed record FeaturedFolder(string Name, int FirstLevel, int SecondLevel, string Icon)
{
    /// <summary>
    /// How far the line between the two levels leans to each side, and its thickness, as fractions of the picture's width.
    /// </summary>
    private const float DividerSlant = 0.09f, DividerWidth = 0.022f;

    public static readonly FeaturedFolder[] All =
    [
        new("Duzuz", 3, 4, "M7 12V31H32V14H20L17 9H7V12M13 22H26"),
        new("Rudozerovi", 5, 6, "M7 12V31H32V14H20L17 9H7V12M16 18L22 22.5L16 27"),
    ];

    public void SavePortal(string folder)
    {
        using SKImage first = LoadPortal(FirstLevel), second = LoadPortal(SecondLevel);
        (float width, float height) = (first.Width, first.Height);
        using var surface = SKSurface.Create(new SKImageInfo(first.Width, first.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        SKCanvas canvas = surface.Canvas;
        SKPoint top = new((0.5f + DividerSlant) * width, 0), bottom = new((0.5f - DividerSlant) * width, height);
        // Move each picture aside, so that its centre, where the planets are, stays visible.
        canvas.DrawImage(second, width / 4, 0, SKSamplingOptions.Default);
        using SKPath left = SKPath.ParseSvgPathData(FormattableString.Invariant($"M0 0H{top.X}L{bottom.X} {height}H0Z"));
        canvas.Save();
        canvas.ClipPath(left, antialias: true);
        canvas.DrawImage(first, -width / 4, 0, SKSamplingOptions.Default);
        canvas.Restore();
        using var dividerPaint = new SKPaint
            { Color = SKColor.Parse("f6ecd8"), IsAntialias = true, StrokeWidth = DividerWidth * width, Style = SKPaintStyle.Stroke };
        canvas.DrawLine(top, bottom, dividerPaint);
        PictureFile.Save(Path.Combine(folder, Name, "portal.png"), surface);

        SKImage LoadPortal(int level) => SKImage.FromEncodedData(Path.Combine(folder, level.ToString(), "portal.png"));
    }
}
