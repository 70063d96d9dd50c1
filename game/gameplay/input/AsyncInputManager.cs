namespace Tessaroon;

/// <summary>Presses with a time stamp of their own, from outside the frame loop. No such source exists yet, so it stays inactive.</summary>
public static class AsyncInputManager
{
    public static bool isActive => false;

    /// <summary>Ticks of 100 ns.</summary>
    public static ulong currFrameTick, prevFrameTick, targetSongTick, offsetTick, lastReportedTargetTick;
    public static bool offsetTickUpdated;
    public static double dspTime, dspTimeSong, lastReportedDspTime, previousFrameTime;

    public static void ToggleHook(bool active) { }
}
