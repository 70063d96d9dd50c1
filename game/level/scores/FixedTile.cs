namespace Tessaroon;

/// <summary>A tile that the staging of a level knows by its number, and what it expects there. What is not said may be anyhow.</summary>
public sealed record FixedTile(int Tile)
{
    /// <summary>Where the song reaches it.</summary>
    public double? Beat { get; init; }
    /// <summary>It may lie so many beats beside <see cref="Beat"/>.</summary>
    public double Within { get; init; }
    /// <summary>From its note to the next one.</summary>
    public double? Beats { get; init; }
    /// <summary>Null where it does not matter whether a key is held on it.</summary>
    public bool? IsHold { get; init; }
    /// <summary>Its press also takes the tile after it.</summary>
    public bool? IsMidspin { get; init; }
    public bool? HasField { get; init; }
    public int? Planets { get; init; }
}
