namespace Tessaroon;

/// <summary>
/// Shares memory among decorations with screen filters, each of which shows a filtered copy of its picture: hundreds may show one
/// large file. The manager asks it once a frame.
/// </summary>
public sealed class FilterRoom
{
    /// <summary>
    /// Twelve screens full. Filters need as much twice more while they work, and without a graphics card all of it is the player's memory.
    /// </summary>
    private const long MostPixels = 24_000_000;

    private readonly HashSet<scrVisualDecoration> filtered = [];
    private long mostPixelsOfOne = MostPixels;

    public void Remember(scrVisualDecoration decoration, bool isFiltered)
    {
        if (isFiltered) filtered.Add(decoration);
        else if (filtered.Count > 0) filtered.Remove(decoration);
    }

    /// <summary>How much of its width and height a copy of so many pixels gets.</summary>
    public float ShareOf(long pixels) => pixels <= mostPixelsOfOne ? 1 : MathF.Sqrt((float)mostPixelsOfOne / pixels);

    /// <summary>
    /// While all fit, each keeps its own. Else those out of view let theirs go, and the largest in view get fewer pixels. Halving keeps
    /// their sizes steady while things come and go.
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
