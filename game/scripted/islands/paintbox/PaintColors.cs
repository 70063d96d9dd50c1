namespace Tessaroon;

/// <summary>
/// The colours of the pans, and the palette in which each chord shows the picture: the paper, then the four strokes. The stroke
/// of the current chord is wet, and brighter than the others.
/// </summary>
public static class PaintColors
{
    private const int BandCount = 4;

    private static readonly Color blankPaperColor = Color.Hex("2b3fb4");

    /// <summary>
    /// For each pan: the stroke that its chord paints, whether the chord belongs to the song's middle part, the colour of the
    /// paper, and that of the paint, wet and dry.
    /// </summary>
    private static readonly (int Band, bool IsMiddlePart, Color Paper, Color Wet, Color Dry)[] chords =
    [
        (0, false, blankPaperColor, Color.Hex("cf3a6e"), Color.Hex("a3245c")),
        (1, false, Color.Hex("4034a8"), Color.Hex("cc5c1a"), Color.Hex("b04614")),
        (3, true, Color.Hex("5c1f52"), Color.Hex("98701a"), Color.Hex("7a5810")),
        (2, true, Color.Hex("3c2a70"), Color.Hex("2a9460"), Color.Hex("1f7a4a")),
        (2, false, Color.Hex("1d57a2"), Color.Hex("128c78"), Color.Hex("0d7263")),
        (1, true, Color.Hex("4a2478"), Color.Hex("2f78cc"), Color.Hex("1f5cb0")),
        (3, false, Color.Hex("2c2f96"), Color.Hex("7a54cc"), Color.Hex("5b3aa8")),
        (0, true, Color.Hex("5a1f6a"), Color.Hex("bc3e9a"), Color.Hex("94297c")),
    ];

    public static readonly Color[] Pans = Array.ConvertAll(
        ["e23d5c", "f27a2a", "ffc93c", "4fc06a", "1fa8a0", "2f6fe0", "7a4fd0", "d04fb0"], static (string color) => Color.Hex(color));

    /// <summary>Blank paper, then a palette for each pan.</summary>
    public static readonly Color[][] Palettes = [[blankPaperColor, blankPaperColor], .. chords.Select(PaletteOf)];

    /// <summary>The stroke that is painted with a pan's colour.</summary>
    public static int BandOf(int pan) => chords[pan].Band;

    private static Color[] PaletteOf((int Band, bool IsMiddlePart, Color Paper, Color Wet, Color Dry) chord) =>
    [
        chord.Paper,
        .. Enumerable.Range(0, BandCount).Select(band => chords.First(other => other.Band == band && other.IsMiddlePart == chord.IsMiddlePart))
            .Select(other => other.Band == chord.Band ? other.Wet : other.Dry),
    ];
}
