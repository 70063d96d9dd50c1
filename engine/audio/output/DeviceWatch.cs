using System.Diagnostics;

namespace Tessaroon.Engine.Sdl;

/// <summary>Detects dropouts and stalls of a device from the times of its requests for sound.</summary>
internal sealed class DeviceWatch
{
    /// <summary>A device that requests nothing for this long after playing all of its buffered sound has stalled.</summary>
    public const double StallSeconds = 0.5;
    /// <summary>Maximum time counted per frame. If the whole program stood still for longer, the device may be fine.</summary>
    private const double LongestFrame = 0.1;
    /// <summary>Time after which a device has filled its own buffers, and the mixing code is compiled.</summary>
    private const double FillingSeconds = 1;
    /// <summary>Length of the intervals checked for dropouts. Some request in each is on time, even on a busy machine.</summary>
    private const double StretchSeconds = 0.5;
    /// <summary>Minimum length of a dropout. Smaller delays are jitter, or due to a device's slightly different clock.</summary>
    private const double HoleSeconds = 0.002;
    /// <summary>How much faster a device's clock may run than ours, as a fraction.</summary>
    private const double ClockStray = 0.0001;
    /// <summary>
    /// Maximum number of dropouts that may be an accident. One is forgiven every <see cref="ForgivingSeconds"/>.
    /// </summary>
    private const double MostHoles = 3, ForgivingSeconds = 30;

    private readonly long opened = Stopwatch.GetTimestamp();
    private double suppliedSeconds, heldSeconds;
    private double stretchEnd = FillingSeconds + StretchSeconds;
    private double leastLate = double.PositiveInfinity, usuallyLate = double.PositiveInfinity;
    private double freshHoles;
    private bool wasHeard;
    private volatile bool isTorn;
    private volatile int requestCount;
    private int seenRequests;
    /// <summary>Time without a request. Begins below 0, because a device may take a while to start.</summary>
    private double quietSeconds = -1;

    /// <summary>Number of half-second intervals in which sound was missing.</summary>
    public int GapCount { get; private set; }
    /// <summary>Whether there were repeated dropouts.</summary>
    public bool IsTorn => isTorn;
    /// <summary>How much more buffered sound would have prevented the longest dropout.</summary>
    public double MissedSeconds { get; private set; }
    public double BufferSeconds { get; private set; }

    /// <summary>Records a request for sound. Called on the device's thread.</summary>
    /// <param name="isHeard">Whether any sound plays. Dropouts in silence don't count: many occur while a game starts.</param>
    public void Note(int frames, bool isHeard) => Note(frames, isHeard, Stopwatch.GetElapsedTime(opened).TotalSeconds);

    /// <param name="age">Seconds since the device was opened.</param>
    internal void Note(int frames, bool isHeard, double age)
    {
        if (frames == 0) return;
        wasHeard |= isHeard;
        if (age > FillingSeconds) leastLate = Math.Min(leastLate, age - suppliedSeconds);
        if (age > stretchEnd) EndStretch(age);
        BufferSeconds = (double)frames / AudioMixer.SampleRate;
        suppliedSeconds += BufferSeconds;
        if (age < FillingSeconds) heldSeconds = Math.Max(suppliedSeconds - age, Math.Max(2 * BufferSeconds, heldSeconds));
        requestCount++;
    }

    /// <summary>Called by the game once per frame.</summary>
    public bool HasStopped(double frameSeconds)
    {
        quietSeconds = requestCount == seenRequests ? quietSeconds + Math.Min(frameSeconds, LongestFrame) : 0;
        seenRequests = requestCount;
        return quietSeconds > StallSeconds + heldSeconds;
    }

    /// <summary>
    /// Checks the last interval for a dropout. A device that ran out of sound continues where it stopped, so all of its later
    /// requests are delayed by the length of the dropout. A single late request means nothing, because the device may have had
    /// enough sound.
    /// </summary>
    private void EndStretch(double age)
    {
        freshHoles = Math.Max(0, freshHoles - StretchSeconds / ForgivingSeconds);
        if (wasHeard && leastLate > usuallyLate + HoleSeconds)
        {
            GapCount++;
            MissedSeconds = Math.Max(MissedSeconds, leastLate - usuallyLate);
            isTorn |= ++freshHoles >= MostHoles;
        }
        // Sometimes a device requests more sound ahead of time. When it returns to its usual pace, that is not a dropout.
        usuallyLate = double.IsFinite(usuallyLate) ? Math.Max(leastLate, usuallyLate - ClockStray * StretchSeconds) : leastLate;
        leastLate = double.PositiveInfinity;
        wasHeard = false;
        stretchEnd = age + StretchSeconds;
    }
}
