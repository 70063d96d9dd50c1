namespace Tessaroon;

/// <summary>A tile that a level's staging knows by its number, and what it expects there. What is not said may be anyhow.</summary>
public sealed record FixedTile(int Tile)
{
    /// <summary>When the song reaches it.</summary>
    public double? Beat { get; init; }
    /// <summary>It may lie so many beats beside <see cref="Beat"/>.</summary>
    public double Within { get; init; }
    /// <summary>It lies before this beat.</summary>
    public double? Before { get; init; }
    /// <summary>A key is held so many beats, until the next tile.</summary>
    public double? HoldBeats { get; init; }
    /// <summary>The planets roam a field for so many beats, until the next tile.</summary>
    public double? FieldBeats { get; init; }
    /// <summary>The field is at least so large.</summary>
    public (int Columns, int Rows) Field { get; init; }
    /// <summary>Whether its press also takes the tile after it.</summary>
    public bool? IsMidspin { get; init; }
    public int? Planets { get; init; }
}
