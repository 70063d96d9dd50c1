using SkiaSharp;
using Shaper = HarfBuzzSharp.Font;

namespace Tessaroon.Engine;

/// <summary>One font file: shapes text and keeps the pictures of its glyphs.</summary>
internal sealed class FontFace
{
    /// <summary>In ems: between the widest blanks among letters and the narrowest pictures.</summary>
    private const float LeastPicture = 0.75f;

    private readonly SKFont font;
    private readonly Dictionary<ushort, GlyphImage> images = [];

    public FontFace(SKTypeface typeface, int weight, bool isItalic, float stretch = 1)
    {
        font = new SKFont(typeface, GlyphPages.EmPixels, stretch)
        {
            Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true,
        };
        SKFontMetrics metrics = font.Metrics;
        Ascent = -metrics.Ascent / GlyphPages.EmPixels;
        Descent = metrics.Descent / GlyphPages.EmPixels;
        // Many systems have only one weight of the large fonts: the missing strength and slant are added in drawing.
        ExtraWeight = weight >= 600 && typeface.FontWeight < 600 ? 0.02f : 0;
        Slant = isItalic && typeface.FontSlant == SKFontStyleSlant.Upright ? 0.2f : 0;
        HasWideBlanks = font.MeasureText(" ") > LeastPicture * GlyphPages.EmPixels;
        Shaper = OpenShaper(typeface, stretch);
    }

    public Shaper Shaper { get; }
    /// <summary>From the baseline up, in ems.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float ExtraWeight { get; }
    /// <summary>Steps to the right for each step up.</summary>
    public float Slant { get; }

    /// <summary>As wide as the pictures of a font for emoji: words beside one would stand far off.</summary>
    public bool HasWideBlanks { get; }

    public bool Has(int character) => font.ContainsGlyph(character);

    public GlyphImage Image(ushort glyph)
    {
        if (images.TryGetValue(glyph, out GlyphImage known)) return known;
        using SKPath? outline = font.GetGlyphPath(glyph);
        if (outline is { IsEmpty: false }) return images[glyph] = GlyphPages.Draw(outline);
        if (glyph != 0) return images[glyph] = GlyphPictures.Draw(font, glyph);
        using SKPath box = MissingLetter(font.GetGlyphWidths([glyph])[0]);
        return images[glyph] = GlyphPages.Draw(box);
    }

    /// <summary>Many files leave blank what stands for a letter that they lack: nobody would see that one is there.</summary>
    private static SKPath MissingLetter(float advance)
    {
        const float line = 0.05f * GlyphPages.EmPixels, height = 0.7f * GlyphPages.EmPixels;
        using var frame = new SKPathBuilder();
        var outside = new SKRect(1.5f * line, -height, advance - 1.5f * line, 0);
        frame.AddRect(outside);
        frame.AddRect(SKRect.Inflate(outside, -line, -line), SKPathDirection.CounterClockwise);
        return frame.Detach();
    }

    /// <summary>Positions come back in thousandths of an em.</summary>
    private static Shaper OpenShaper(SKTypeface typeface, float stretch)
    {
        SKStreamAsset stream = typeface.OpenStream(out int index);
        nint memory = stream.GetMemoryBase();
        HarfBuzzSharp.Blob blob;
        if (memory != 0) blob = new HarfBuzzSharp.Blob(memory, stream.Length, HarfBuzzSharp.MemoryMode.ReadOnly, stream.Dispose);
        else
        {
            using (stream)
            using (SKData data = SKData.Create(stream))
                blob = HarfBuzzSharp.Blob.FromStream(data.AsStream());
        }
        using (blob)
        using (var face = new HarfBuzzSharp.Face(blob, index))
        {
            var shaper = new Shaper(face);
            shaper.SetScale((int)MathF.Round(1000 * stretch), 1000);
            return shaper;
        }
    }
}
