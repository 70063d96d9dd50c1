namespace Tessaroon;

/// <summary>
/// Snapshots of the state that a pass along the path carries from tile to tile, taken at regular distances. After an edit, the
/// next pass starts at the last snapshot before it, and can stop where the state is the same as in the last pass.
/// </summary>
internal sealed class StateSnapshots<T> where T : struct
{
    private const int Interval = 64;

    private readonly List<(int Tile, T State)> snapshots = [];
    /// <summary>Index of the snapshot that the current pass reaches next.</summary>
    private int next;

    public void Clear() => snapshots.Clear();

    /// <summary>Adjusts tile numbers after tiles were inserted or removed.</summary>
    public void RenumberTiles(PathEdit edit)
    {
        snapshots.RemoveAll(each => edit.Removes(each.Tile));
        for (int i = 0; i < snapshots.Count; i++) snapshots[i] = (edit.NewIndexOf(snapshots[i].Tile), snapshots[i].State);
    }

    /// <summary>Starts a pass that includes the given tile. Returns the tile to start at, and the state there.</summary>
    public int Resume(int tile, T initialState, out T state)
    {
        next = Math.Max(0, snapshots.FindLastIndex(each => each.Tile <= Math.Max(0, tile)));
        (int start, state) = snapshots.Count > 0 ? snapshots[next] : (0, initialState);
        return start;
    }

    /// <summary>
    /// Takes a snapshot if one is due at this tile. Returns true if the last pass had one here, with the same state.
    /// </summary>
    public bool SaveAndCompare(int tile, in T state)
    {
        bool hasSnapshot = next < snapshots.Count && snapshots[next].Tile == tile;
        if (!hasSnapshot && next > 0 && tile < snapshots[next - 1].Tile + Interval) return false;
        bool isSame = hasSnapshot && snapshots[next].State.Equals(state);
        if (hasSnapshot) snapshots[next] = (tile, state);
        else snapshots.Insert(next, (tile, state));
        next++;
        return isSame;
    }

    /// <summary>Called at the end of the path: removes the remaining snapshots.</summary>
    public void RemoveRemaining() => snapshots.RemoveRange(next, snapshots.Count - next);
}
