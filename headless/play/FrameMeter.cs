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
        long allocated = GC.GetAllocatedBytesForCurrentThread(), started = Stopwatch.GetTimestamp();
        bool goesOn = runFrame();
        milliseconds.Add(Stopwatch.GetElapsedTime(started).TotalMilliseconds);
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        return goesOn;
    }

    /// <summary>A share of 0.5 is the median, of 1 the longest frame.</summary>
    public double MillisecondsAt(double share) => At(milliseconds, share);

    /// <summary>
    /// The median frame of the busiest second. Single delays don't affect it, such as those by other programs or the compiler.
    /// </summary>
    public double MillisecondsInBusiestSecond(int framesPerSecond) =>
        milliseconds.Chunk(framesPerSecond).Where(second => second.Length == framesPerSecond)
            .Select(static second => At([.. second], 0.5)).DefaultIfEmpty().Max();

    /// <summary>The bytes that the median frame allocates, usually one in which no planet lands.</summary>
    public long UsualBytes => At(bytes, 0.5);

    private static T At<T>(List<T> values, double share)
    {
        if (values.Count == 0) return default!;
        List<T> sorted = [.. values];
        sorted.Sort();
        return sorted[(int)Math.Round(share * (sorted.Count - 1))];
    }
}
