using SkiaSharp;
using Shaper = HarfBuzzSharp.Font;

namespace Tessaroon.Engine;

/// <summary>One font file: shapes text and keeps the images of its glyphs.</summary>
internal sealed class FontFace
{
    /// <summary>Spaces wider than this, in ems, belong to a font for emoji; the spaces of other fonts are narrower.</summary>
    private const float MinWideSpaceEms = 0.75f;

    private readonly SKFont font;
    private readonly Dictionary<ushort, GlyphImage> images = [];

    public FontFace(SKTypeface typeface, int weight, bool isItalic, float stretch = 1)
    {
        font = new SKFont(typeface, GlyphPages.PixelsPerEm, stretch)
        {
            Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true,
        };
        SKFontMetrics metrics = font.Metrics;
        AscentEms = -metrics.Ascent / GlyphPages.PixelsPerEm;
        DescentEms = metrics.Descent / GlyphPages.PixelsPerEm;
        // Many systems have only one weight of the large fonts, so missing weight and slant are added when drawing.
        ExtraWeightEms = weight >= 600 && typeface.FontWeight < 600 ? 0.02f : 0;
        Slant = isItalic && typeface.FontSlant == SKFontStyleSlant.Upright ? 0.2f : 0;
        HasWideSpaces = font.MeasureText(" ") > MinWideSpaceEms * GlyphPages.PixelsPerEm;
        Shaper = OpenShaper(typeface, stretch);
    }

    public Shaper Shaper { get; }
    /// <summary>Height above the baseline, in ems.</summary>
    public float AscentEms { get; }
    public float DescentEms { get; }
    public float ExtraWeightEms { get; }
    /// <summary>Horizontal shift for each unit of height, for fonts without italics.</summary>
    public float Slant { get; }

    /// <summary>
    /// Whether spaces are as wide as pictures, as in fonts for emoji. They are taken from another font then, or words beside an
    /// emoji would be far away from it.
    /// </summary>
    public bool HasWideSpaces { get; }

    public bool Has(int character) => font.ContainsGlyph(character);

    public GlyphImage GetImage(ushort glyph)
    {
        if (images.TryGetValue(glyph, out GlyphImage cached)) return cached;
        using SKPath? outline = font.GetGlyphPath(glyph);
        if (outline is { IsEmpty: false }) return images[glyph] = GlyphPages.Draw(outline);
        if (glyph != 0) return images[glyph] = GlyphPictures.Draw(font, glyph);
        using SKPath box = MakeMissingGlyphBox(font.GetGlyphWidths([glyph])[0]);
        return images[glyph] = GlyphPages.Draw(box);
    }

    /// <summary>A box for characters that no font has. Many files have only a blank there, which nobody would notice.</summary>
    private static SKPath MakeMissingGlyphBox(float advance)
    {
        const float lineWidth = 0.05f * GlyphPages.PixelsPerEm, height = 0.7f * GlyphPages.PixelsPerEm;
        using var frame = new SKPathBuilder();
        var outside = new SKRect(1.5f * lineWidth, -height, advance - 1.5f * lineWidth, 0);
        frame.AddRect(outside);
        frame.AddRect(SKRect.Inflate(outside, -lineWidth, -lineWidth), SKPathDirection.CounterClockwise);
        return frame.Detach();
    }

    /// <summary>Opens a shaper that measures in thousandths of an em.</summary>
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
