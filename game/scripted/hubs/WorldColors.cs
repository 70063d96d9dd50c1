namespace Tessaroon;

/// <summary>
/// The colours that worlds give to the path in front of them, at night and by day. Harder variants have the same colours.
/// </summary>
internal static class WorldColors
{
    /// <summary>Fraction of a world's colour in that of a tile, by the distance from the tile in front of the world.</summary>
    private static readonly float[] strengths = [1, 0.9f, 0.65f, 0.35f];

    private static readonly Color[] night =
        [Color.Hex("BFC4F7"), Color.Hex("A9E0DA"), Color.Hex("FFBFD0"), Color.Hex("FFDD8F"), Color.Hex("9FDCEB")];
    private static readonly Color[] day =
        [Color.Hex("343A94"), Color.Hex("0A4A56"), Color.Hex("6E1F52"), Color.Hex("663C08"), Color.Hex("0A4260")];

    /// <summary>
    /// Mixes the colour of a world into that of a tile. Tiles within reach of two worlds get some of both colours.
    /// </summary>
    public static Color Tint(Color pathColor, string world, int distance, bool isDay) =>
        distance < strengths.Length ? Color.Mix(pathColor, (isDay ? day : night)[(world[1] - '1') % night.Length], strengths[distance]) : pathColor;
}
