/*
 * Holds a fixed table of pictures as SVG path text, drawn on a square of 100 by 100 units. Plain
 * props pass their path straight to the constructor, while those in several colours pass an empty
 * one and list pairs of colour and path in Layers. Most paths are written by hand; Stripes and
 * Rays calculate the repetitive ones while the static table is being initialised.
 */
namespace Tessaroon.Studio;

/// <summary>The props of <see cref="Rehearsal"/>: cloth, boards and painted cardboard.</summary>
public static class RehearsalProps
{
    /// <summary>
    /// The stretch from 26 50 over 16 30 to 36 18 is the dragon's back. Crest ends with the same
    /// curve in the other direction, so a change to one leaves a gap or an overlap unless the other
    /// follows.
    /// </summary>
    private const string Dragon = "M8 92Q4 60 26 50Q16 30 36 18L70 14Q92 18 92 34L74 40Q60 42 58 52Q78 62 76 92Z";
    private const string Crest = "M26 50L10 44L24 38L12 28L30 26L24 12L40 18L36 18Q16 30 26 50Z";
    private const string Belly = "M40 92Q38 66 52 58Q64 68 62 92ZM72 40L78 48L82 37Z";

    public static readonly PaperPicture[] All =
    [
        new("drape", "")
        {
            // The full cloth is listed before its folds, which would otherwise be covered. In each
            // 10 units, a dark fold takes 0 to 3 and a light one 6 to 7.
            Layers =
            [
                ("8f2f42", "M0 0H100V96H0Z"), ("7a2438", Stripes(10, 0, 3, 0, 96)), ("a8485a", Stripes(10, 6, 1, 0, 96)),
                ("e0a050", "M0 92H100V95H0Z"),
            ],
        },
        new("boards", "")
        {
            Layers = [("4e362e", "M0 40H100V100H0Z"), ("6a4a3c", "M0 40H100V47H0Z"), ("3e2a26", Stripes(8.5, 3, 0.3, 47, 100))],
        },
        new("cone", "", "M42 0H58L100 100H0Z"),
        new("cord", "M49 0H51V100H49Z"),
        new("cardboard-sun", "") { Layers = [("f0b040", Rays()), ("ffd98a", "M50 22A28 28 0 1 0 50 78A28 28 0 1 0 50 22Z")] },
        new("cardboard-cloud", "M14 72A16 16 0 0 1 18 42A22 22 0 0 1 58 30A18 18 0 0 1 86 48A13 13 0 0 1 84 72Z"),
        new("cardboard-gull", "M6 52Q26 24 50 54Q74 24 94 52Q74 40 50 66Q26 40 6 52Z"),
        new("cardboard-waves", "M0 40Q12.5 14 25 40T50 40T75 40T100 40V100H0Z",
            "M0 56Q12.5 30 25 56T50 56T75 56T100 56V62Q87.5 36 75 62T50 62T25 62T0 62Z"),
        new("scrap", "M20 30L78 22L84 70L26 80Z"),
        new("dragon-0", "") { Layers = [("4f9d69", Dragon), ("3a7a50", Crest), ("f6ecd8", Belly)] },
        new("dragon-1", "") { Layers = [("d98a3a", Dragon), ("a8602a", Crest), ("f6ecd8", Belly)] },
        new("dragon-2", "") { Layers = [("d0505a", Dragon), ("8f2f42", Crest), ("f6ecd8", Belly)] },
        new("saucer", "")
        {
            Layers =
            [
                ("8fd8e8", "M32 44A18 20 0 0 1 68 44Z"), ("9a8cc8", "M4 54Q50 26 96 54Q50 80 4 54Z"),
                ("ffd98a", "M22 54A4 4 0 1 0 30 54A4 4 0 1 0 22 54ZM46 58A4 4 0 1 0 54 58A4 4 0 1 0 46 58Z"
                    + "M70 54A4 4 0 1 0 78 54A4 4 0 1 0 70 54Z"),
            ],
        },
        new("goat", "")
        {
            Layers =
            [
                ("b8b4cc", "M30 96L34 60L24 52Q20 36 34 30L30 8Q44 12 46 28L56 28Q56 10 70 8L66 32Q78 40 74 54L66 60L70 96Z"),
                ("8f8aa8", "M30 96H70V100H30ZM42 62L50 78L58 62Z"),
            ],
        },
        new("goat-eyes", "M37 42A4 4 0 1 0 45 42A4 4 0 1 0 37 42ZM55 42A4 4 0 1 0 63 42A4 4 0 1 0 55 42Z"),
        new("trapdoor", "")
        {
            Layers = [("2a1420", "M0 0H100V100H0Z"), ("e0a050", "M0 0H100V8H0ZM0 92H100V100H0ZM0 0H8V100H0ZM92 0H100V100H92Z")],
        },
    ];

    /// <summary>
    /// Returns one closed rectangle per stripe, joined into a single path. The count is rounded
    /// down, so a spacing of 8.5 gives 11 stripes, which start at 3, 11.5 and so on up to 88.
    /// Invariant formatting keeps decimal commas out of the path.
    /// </summary>
    private static string Stripes(double every, double from, double width, double top, double bottom) =>
        string.Concat(Enumerable.Range(0, (int)(100 / every)).Select(i => FormattableString.Invariant(
            $"M{every * i + from:0.##} {top}H{every * i + from + width:0.##}V{bottom}H{every * i + from:0.##}Z")));

    /// <summary>Twelve rays around the centre.</summary>
    private static string Rays() => string.Concat(Enumerable.Range(0, 12).Select(static i =>
    {
        (double sin, double cos) = Math.SinCos(Math.PI * i / 6);
        (double x, double y) = (50 + 30 * sin, 50 - 30 * cos);
        // Each ray is a triangle with its base 30 from the centre, just outside the disc of radius
        // 28, and its tip at 48, just inside the square. For i = 0 this gives M44 20L50 2L56 20Z.
        return FormattableString.Invariant($"M{x - 6 * cos:0.#} {y - 6 * sin:0.#}L{50 + 48 * sin:0.#} {50 - 48 * cos:0.#}")
            + FormattableString.Invariant($"L{x + 6 * cos:0.#} {y + 6 * sin:0.#}Z");
    }));
}
