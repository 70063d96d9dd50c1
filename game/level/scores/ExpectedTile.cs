namespace Tessaroon;

/// <summary>A tile that a level's script refers to by number, with what it expects there. Null allows anything.</summary>
public sealed record ExpectedTile(int Tile)
{
    /// <summary>Beat of the song on which the tile is reached.</summary>
    public double? Beat { get; init; }
    /// <summary>How many beats the tile may be away from <see cref="Beat"/>.</summary>
    public double ToleranceBeats { get; init; }
    public double? BeforeBeat { get; init; }
    /// <summary>Length of the hold that begins on the tile, in beats.</summary>
    public double? HoldBeats { get; init; }
    /// <summary>How many beats the planets roam the field that begins on the tile.</summary>
    public double? FreeRoamBeats { get; init; }
    public (int Columns, int Rows) MinFreeRoamSize { get; init; }
    /// <summary>Whether the tile's press also covers the next tile.</summary>
    public bool? IsMidspin { get; init; }
    public int? Planets { get; init; }
}
