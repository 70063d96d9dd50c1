namespace Tessaroon;

/// <summary>A range of tiles, for example those that an edit has changed.</summary>
internal struct TileInterval
{
    public static readonly TileInterval None = new() { First = int.MaxValue, Last = -1 };
    public static readonly TileInterval All = new() { First = 0, Last = int.MaxValue };

    /// <summary>The first and the last tile of the range; both are included.</summary>
    public int First, Last;

    public void Include(int tile) => (First, Last) = (Math.Min(First, tile), Math.Max(Last, tile));

    public readonly TileInterval Union(TileInterval other) =>
        new() { First = Math.Min(First, other.First), Last = Math.Max(Last, other.Last) };
}
