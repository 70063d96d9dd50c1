namespace Tessaroon;

/// <summary>
/// Limits the memory of decorations with screen filters. Each shows a filtered copy of its picture, and hundreds may show the
/// same large file. The manager calls <see cref="EnforceLimit"/> once a frame.
/// </summary>
public sealed class FilterMemoryBudget
{
    /// <summary>
    /// Twelve full screens. Filters need two more copies while they work, and without a graphics card all of this is main memory.
    /// </summary>
    private const long MaxPixels = 24_000_000;

    private readonly HashSet<scrVisualDecoration> filtered = [];
    private long maxPixelsEach = MaxPixels;

    public void SetFiltered(scrVisualDecoration decoration, bool isFiltered)
    {
        if (isFiltered) filtered.Add(decoration);
        else if (filtered.Count > 0) filtered.Remove(decoration);
    }

    /// <summary>Factor for the width and height of a filtered copy, if the original has this many pixels.</summary>
    public float ScaleFor(long pixels) => pixels <= maxPixelsEach ? 1 : MathF.Sqrt((float)maxPixelsEach / pixels);

    /// <summary>
    /// If the copies exceed the limit, frees those out of view and, if that isn't enough, gives the largest visible ones fewer
    /// pixels. Their limit is halved in each step, so that sizes rarely change as decorations come and go.
    /// </summary>
    public void EnforceLimit()
    {
        maxPixelsEach = MaxPixels;
        if (filtered.Count == 0 || CountPixels(includesOutOfView: true) <= MaxPixels) return;
        foreach (scrVisualDecoration decoration in filtered)
            if (!decoration.IsInView) decoration.FreeFilteredCopy();
        while (CountPixels(includesOutOfView: false) > MaxPixels) maxPixelsEach /= 2;
    }

    private long CountPixels(bool includesOutOfView)
    {
        long sum = 0;
        foreach (scrVisualDecoration decoration in filtered)
            if (decoration.IsInView) sum += Math.Min(decoration.UnfilteredPixelCount, maxPixelsEach);
            else if (includesOutOfView) sum += decoration.FilteredPixelCount;
        return sum;
    }
}
