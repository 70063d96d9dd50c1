using System.Runtime;

namespace Tessaroon.Engine;

/// <summary>For work that makes much at once which then stays, such as building a long level.</summary>
public static class Garbage
{
    private const long LeastWorthIt = 4_000_000, MostAllowed = 200_000_000;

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
}
