namespace Tessaroon;

/// <summary>
/// Snapshots of the state that a pass along the path carries from tile to tile, taken at regular distances. After an edit, the
/// next pass starts at the last snapshot before it, and can stop where the state is the same as in the last pass.
/// </summary>
internal sealed class Milestones<T> where T : struct
{
    private const int Distance = 64;

    private readonly List<(int Tile, T State)> known = [];
    /// <summary>Index of the snapshot that the current pass reaches next.</summary>
    private int next;

    public void Forget() => known.Clear();

    /// <summary>Adjusts tile numbers after tiles were inserted or removed.</summary>
    public void Move(TrackShift shift)
    {
        known.RemoveAll(each => shift.TakesOut(each.Tile));
        for (int i = 0; i < known.Count; i++) known[i] = (shift.Of(known[i].Tile), known[i].State);
    }

    /// <summary>Starts a pass that includes the given tile. Returns the tile to start at, and the state there.</summary>
    public int Resume(int tile, T atStart, out T state)
    {
        next = Math.Max(0, known.FindLastIndex(each => each.Tile <= Math.Max(0, tile)));
        (int start, state) = known.Count > 0 ? known[next] : (0, atStart);
        return start;
    }

    /// <summary>
    /// Takes a snapshot if one is due at this tile. Returns true if the last pass had one here, with the same state.
    /// </summary>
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

    /// <summary>Called at the end of the path: removes the remaining snapshots.</summary>
    public void End() => known.RemoveRange(next, known.Count - next);
}
