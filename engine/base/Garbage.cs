using System.Runtime;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>For work that makes much at once: what then stays, such as a long level, and what is soon let go, such as its pictures.</summary>
public static class Garbage
{
    private const long LeastWorthIt = 4_000_000, MostAllowed = 200_000_000, MostLetGo = 64_000_000;

    private static long letGo;

    /// <summary>
    /// Runs the work without collecting garbage meanwhile: there would be none, only everything new to look through and to
    /// move. More than expected is no harm.
    /// </summary>
    public static void HoldBackDuring(Action work, long expectedBytes)
    {
        bool isHeld = expectedBytes >= LeastWorthIt && GCSettings.LatencyMode != GCLatencyMode.NoGCRegion
            && GC.TryStartNoGCRegion(Math.Min(expectedBytes, MostAllowed), disallowFullBlockingGC: true);
        try
        {
            work();
        }
        finally
        {
            if (isHeld && GCSettings.LatencyMode == GCLatencyMode.NoGCRegion) GC.EndNoGCRegion();
        }
    }

    /// <summary>
    /// Tells of a large piece that nobody needs any more. Left to itself the collector lets hundreds of megabytes of them pile up.
    /// </summary>
    public static void LetGo(long bytes)
    {
        letGo += bytes;
        if (letGo < MostLetGo) return;
        letGo = 0;
        GC.Collect();
    }

    /// <summary>Everything at once, which takes a tenth of a second.</summary>
    public static unsafe void ClearAway()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        // Linux' usual library keeps what threads have given back, for later ones. Others have no such call.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
