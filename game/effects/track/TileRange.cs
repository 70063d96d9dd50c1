namespace Tessaroon;

/// <summary>
/// Finds the tiles that an event changes: from one to another, possibly with gaps. Numbers from levels may be beyond the path,
/// and the last tile may come before the first.
/// </summary>
public static class TileRange
{
    /// <param name="gapLength">Number of tiles to skip after each one.</param>
    public static IEnumerable<scrFloor> Of(List<scrFloor> path, int start, int end, int gapLength = 0)
    {
        long step = Math.Max(0L, gapLength) + 1, last = Math.Min(Math.Max(start, end), path.Count - 1);
        for (long i = Math.Max(0, Math.Min(start, end)); i <= last; i += step) yield return path[(int)i];
    }
}
