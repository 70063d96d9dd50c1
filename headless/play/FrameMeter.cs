using System.Diagnostics;

namespace Tessaroon.Probe;

/// <summary>Measures how long each frame of a run takes the machine, and how much memory it allocates.</summary>
internal sealed class FrameMeter
{
    private readonly List<double> milliseconds = new(1 << 16);
    private readonly List<long> bytes = new(1 << 16);

    public int Count => milliseconds.Count;

    public bool Measure(Func<bool> runFrame)
    {
        long allocated = GC.GetAllocatedBytesForCurrentThread(), startTimestamp = Stopwatch.GetTimestamp();
        bool isRunning = runFrame();
        milliseconds.Add(Stopwatch.GetElapsedTime(startTimestamp).TotalMilliseconds);
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        return isRunning;
    }

    /// <param name="quantile">0.5 is the median, 1 the longest frame.</param>
    public double MillisecondsAt(double quantile) => Quantile(milliseconds, quantile);

    /// <summary>
    /// The median frame of the busiest second. Single delays don't affect it, such as those by other programs or the compiler.
    /// </summary>
    public double MillisecondsInBusiestSecond(int framesPerSecond) =>
        milliseconds.Chunk(framesPerSecond).Where(second => second.Length == framesPerSecond)
            .Select(static second => Quantile([.. second], 0.5)).DefaultIfEmpty().Max();

    /// <summary>The bytes that the median frame allocates, usually one in which no planet lands.</summary>
    public long MedianBytes => Quantile(bytes, 0.5);

    private static T Quantile<T>(List<T> values, double quantile)
    {
        if (values.Count == 0) return default!;
        List<T> sorted = [.. values];
        sorted.Sort();
        return sorted[(int)Math.Round(quantile * (sorted.Count - 1))];
    }
}
