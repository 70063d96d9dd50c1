namespace Tessaroon;

/// <summary>
/// The tiles that an event changes: from one to another, with gaps. Numbers from levels may lie beyond the path, and the last
/// tile before the first.
/// </summary>
public static class TileRange
{
    /// <param name="gapLength">Tiles left out between two that are taken.</param>
    public static IEnumerable<scrFloor> Of(List<scrFloor> path, int start, int end, int gapLength = 0)
    {
        long step = Math.Max(0L, gapLength) + 1, last = Math.Min(Math.Max(start, end), path.Count - 1);
        for (long i = Math.Max(0, Math.Min(start, end)); i <= last; i += step) yield return path[(int)i];
    }
}
