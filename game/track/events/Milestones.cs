namespace Tessaroon;

/// <summary>
/// What a pass along the path carried at every so many tiles. The next pass begins at the last one before an edit, and is done
/// where it carries again what the last pass did.
/// </summary>
internal sealed class Milestones<T> where T : struct
{
    private const int Distance = 64;

    private readonly List<T> states = [];

    public void Forget() => states.Clear();

    /// <summary>Gives the tile to begin with, so that the wanted one is gone over.</summary>
    public int Resume(int tile, T atStart, out T state)
    {
        int place = Math.Min(Math.Max(0, tile) / Distance, states.Count - 1);
        state = place < 0 ? atStart : states[place];
        return Math.Max(0, place) * Distance;
    }

    /// <summary>True where the pass has met its predecessor.</summary>
    public bool Reach(int tile, in T state)
    {
        if (tile % Distance != 0) return false;
        int place = tile / Distance;
        if (place == states.Count)
        {
            states.Add(state);
            return false;
        }
        bool isSame = states[place].Equals(state);
        states[place] = state;
        return isSame;
    }

    /// <summary>The path ends here.</summary>
    public void End(int tiles)
    {
        int count = (tiles + Distance - 1) / Distance;
        if (states.Count > count) states.RemoveRange(count, states.Count - count);
    }
}
