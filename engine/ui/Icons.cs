using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// One-colour drawings for <see cref="Image"/>, sharp at any size like letters. Each is an SVG file under the content's icons
/// folder that holds only paths, which are drawn as lines with round ends unless their attributes say otherwise.
/// </summary>
public static class Icons
{
    private static readonly Dictionary<string, Sprite?> icons = [];

    /// <summary>Null if the file is missing or damaged, which is logged.</summary>
    public static Sprite? Load(string name)
    {
        if (icons.TryGetValue(name, out Sprite? cached)) return cached;
        string path = Content.PathOf($"icons/{name}.svg");
        try
        {
            return icons[name] = Draw(XDocument.Load(path).Root!);
        }
        catch (Exception error) when (error is IOException or XmlException or FormatException)
        {
            Log.Error($"The icon {path} cannot be shown: {error.Message}");
            return icons[name] = null;
        }
    }

    private static Sprite Draw(XElement svg)
    {
        float[] view = Array.ConvertAll(
            ValueOf(svg, "viewBox").Split(' '), static number => float.Parse(number, CultureInfo.InvariantCulture));
        if (view is not [var left, var top, var width, var height])
            throw new FormatException("its \"viewBox\" does not hold four numbers");
        float scale = GlyphPages.PixelsPerEm / MathF.Max(width, height);
        SKMatrix toGlyph = SKMatrix.CreateScaleTranslation(scale, scale, -left * scale, -(top + height) * scale);
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        using var outline = new SKPathBuilder();
        foreach (XElement element in svg.Elements())
        {
            using SKPath line = SKPath.ParseSvgPathData(ValueOf(element, "d"))
                ?? throw new FormatException("one of its paths is no path");
            if (element.Attribute("fill") != null) outline.AddPath(line, in toGlyph);
            if (element.Attribute("stroke")?.Value == "none") continue;
            pen.StrokeWidth = (float?)(element.Attribute("stroke-width") ?? svg.Attribute("stroke-width")) ?? 4;
            using SKPath? stroke = pen.GetFillPath(line);
            if (stroke != null) outline.AddPath(stroke, in toGlyph);
        }
        using SKPath shape = outline.Detach();
        return GlyphPages.DrawIcon(shape, new Vector2(width, height) * scale);
    }

    private static string ValueOf(XElement element, string name) =>
        element.Attribute(name)?.Value ?? throw new FormatException($"<{element.Name.LocalName}> has no \"{name}\"");
}
