namespace Tessaroon;

/// <summary>
/// What a pass along the path carried at every so many tiles. The next pass begins at the last one before an edit, and is done
/// where it carries again what the last pass did.
/// </summary>
internal sealed class Milestones<T> where T : struct
{
    private const int Distance = 64;

    private readonly List<(int Tile, T State)> known = [];
    /// <summary>The one that the present pass meets next.</summary>
    private int next;

    public void Forget() => known.Clear();

    /// <summary>Tiles came or went there: those behind them have other numbers now.</summary>
    public void Move(TrackShift shift)
    {
        known.RemoveAll(each => shift.TakesOut(each.Tile));
        for (int i = 0; i < known.Count; i++) known[i] = (shift.Of(known[i].Tile), known[i].State);
    }

    /// <summary>Gives the tile to begin with, so that the wanted one is gone over.</summary>
    public int Resume(int tile, T atStart, out T state)
    {
        next = Math.Max(0, known.FindLastIndex(each => each.Tile <= Math.Max(0, tile)));
        (int start, state) = known.Count > 0 ? known[next] : (0, atStart);
        return start;
    }

    /// <summary>True where the pass has met its predecessor.</summary>
    public bool Reach(int tile, in T state)
    {
        bool isKnown = next < known.Count && known[next].Tile == tile;
        if (!isKnown && next > 0 && tile < known[next - 1].Tile + Distance) return false;
        bool isSame = isKnown && known[next].State.Equals(state);
        if (isKnown) known[next] = (tile, state);
        else known.Insert(next, (tile, state));
        next++;
        return isSame;
    }

    /// <summary>The path ends here.</summary>
    public void End() => known.RemoveRange(next, known.Count - next);
}
