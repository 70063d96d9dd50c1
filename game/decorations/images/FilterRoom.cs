namespace Tessaroon;

/// <summary>
/// Limits the memory of decorations with screen filters. Each shows a filtered copy of its picture, and hundreds may show the
/// same large file. The manager calls <see cref="Share"/> once a frame.
/// </summary>
public sealed class FilterRoom
{
    /// <summary>
    /// Twelve full screens. Filters need two more copies while they work, and without a graphics card all of this is main memory.
    /// </summary>
    private const long MostPixels = 24_000_000;

    private readonly HashSet<scrVisualDecoration> filtered = [];
    private long mostPixelsOfOne = MostPixels;

    public void Remember(scrVisualDecoration decoration, bool isFiltered)
    {
        if (isFiltered) filtered.Add(decoration);
        else if (filtered.Count > 0) filtered.Remove(decoration);
    }

    /// <summary>Factor for the width and height of a filtered copy, if the original has this many pixels.</summary>
    public float ShareOf(long pixels) => pixels <= mostPixelsOfOne ? 1 : MathF.Sqrt((float)mostPixelsOfOne / pixels);

    /// <summary>
    /// If the copies exceed the limit, frees those out of view and, if that isn't enough, gives the largest visible ones fewer
    /// pixels. Their limit is halved in each step, so that sizes rarely change as decorations come and go.
    /// </summary>
    public void Share()
    {
        mostPixelsOfOne = MostPixels;
        if (filtered.Count == 0 || Sum(withUnseen: true) <= MostPixels) return;
        foreach (scrVisualDecoration decoration in filtered)
            if (!decoration.IsSeen) decoration.DropFiltered();
        while (Sum(withUnseen: false) > MostPixels) mostPixelsOfOne /= 2;
    }

    private long Sum(bool withUnseen)
    {
        long sum = 0;
        foreach (scrVisualDecoration decoration in filtered)
            if (decoration.IsSeen) sum += Math.Min(decoration.UnfilteredPixels, mostPixelsOfOne);
            else if (withUnseen) sum += decoration.FilteredPixels;
        return sum;
    }
}
