namespace Tessaroon;

/// <summary>Tiles that an edit has put into the path or taken out of it: those behind them stay what they are.</summary>
/// <param name="First">The first one that came or went.</param>
/// <param name="Count">Below zero for tiles that went.</param>
internal readonly record struct TrackShift(int First, int Count)
{
    /// <summary>The number that a tile has now.</summary>
    public int Of(int tile) => tile < First ? tile : tile + Count;

    public bool TakesOut(int tile) => tile >= First && tile < First - Count;
}
