using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// One-colour drawings for <see cref="Image"/>, sharp at any size like letters. Each is an SVG file under the content's
/// icons folder that holds only paths, drawn as lines with round ends unless they say otherwise.
/// </summary>
public static class Icons
{
    private static readonly Dictionary<string, Sprite?> icons = [];

    /// <summary>Null, and a line in the log, when the file is missing or broken.</summary>
    public static Sprite? Load(string name)
    {
        if (icons.TryGetValue(name, out Sprite? known)) return known;
        string path = Content.PathOf($"icons/{name}.svg");
        try
        {
            return icons[name] = Draw(XDocument.Load(path).Root!);
        }
        catch (Exception error) when (error is IOException or System.Xml.XmlException or FormatException or NullReferenceException)
        {
            Log.Error($"The icon {path} cannot be shown: {error.Message}");
            return icons[name] = null;
        }
    }

    private static Sprite Draw(XElement svg)
    {
        float[] view = svg.Attribute("viewBox")!.Value.Split(' ')
            .Select(static number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        float scale = GlyphPages.EmPixels / MathF.Max(view[2], view[3]);
        SKMatrix place = SKMatrix.CreateScaleTranslation(scale, scale, -view[0] * scale, -(view[1] + view[3]) * scale);
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        using var whole = new SKPathBuilder();
        foreach (XElement element in svg.Elements())
        {
            using SKPath line = SKPath.ParseSvgPathData(element.Attribute("d")!.Value)
                ?? throw new FormatException("one of its paths is no path");
            if (element.Attribute("fill") != null) whole.AddPath(line, in place);
            if (element.Attribute("stroke")?.Value == "none") continue;
            pen.StrokeWidth = (float?)(element.Attribute("stroke-width") ?? svg.Attribute("stroke-width")) ?? 4;
            using SKPath? stroke = pen.GetFillPath(line);
            if (stroke != null) whole.AddPath(stroke, in place);
        }
        using SKPath shape = whole.Detach();
        return GlyphPages.DrawIcon(shape, new Vector2(view[2], view[3]) * scale);
    }
}
