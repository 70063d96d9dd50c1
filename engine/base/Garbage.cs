using System.Runtime;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>
/// Controls garbage collection around work that allocates a lot at once, such as building a long level or loading its pictures.
/// </summary>
public static class Garbage
{
    private const long MinExpectedBytes = 4_000_000, MaxRegionBytes = 200_000_000, MaxReleasedBytes = 64_000_000;

    private static long releasedBytes;

    /// <summary>
    /// Runs work without collecting garbage meanwhile, if it is expected to allocate a lot: there would be nothing to free, only
    /// new objects to scan and move. Allocating more than expected does no harm.
    /// </summary>
    public static void DelayCollectionDuring(Action work, long expectedBytes)
    {
        bool isDelayed = expectedBytes >= MinExpectedBytes && GCSettings.LatencyMode != GCLatencyMode.NoGCRegion
            && GC.TryStartNoGCRegion(Math.Min(expectedBytes, MaxRegionBytes), disallowFullBlockingGC: true);
        try
        {
            work();
        }
        finally
        {
            if (isDelayed && GCSettings.LatencyMode == GCLatencyMode.NoGCRegion) GC.EndNoGCRegion();
        }
    }

    /// <summary>
    /// Reports a large buffer that is no longer needed. On its own, the collector lets hundreds of megabytes of them pile up.
    /// </summary>
    public static void ReportReleased(long bytes)
    {
        releasedBytes += bytes;
        if (releasedBytes < MaxReleasedBytes) return;
        releasedBytes = 0;
        GC.Collect();
    }

    /// <summary>
    /// Frees most garbage on another thread, while the program continues. On its own, the collector lets the pixels of hundreds
    /// of uploaded pictures pile up.
    /// </summary>
    public static void CollectInBackground() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    /// <summary>Frees all garbage at once, which takes a tenth of a second.</summary>
    public static unsafe void CollectAll()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        // On Linux, the usual C library keeps memory that threads have freed until malloc_trim is called. Other C libraries don't
        // have this function.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
