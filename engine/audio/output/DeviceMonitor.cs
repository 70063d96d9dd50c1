using System.Diagnostics;

namespace Tessaroon.Engine.Sdl;

/// <summary>Detects dropouts and stalls of a device from the times of its requests for sound.</summary>
internal sealed class DeviceMonitor
{
    /// <summary>A device that requests nothing for this long after playing all of its buffered sound has stalled.</summary>
    public const double StallSeconds = 0.5;
    /// <summary>Maximum time counted per frame. If the whole program stood still for longer, the device may be fine.</summary>
    private const double MaxFrameSeconds = 0.1;
    /// <summary>Time after which a device has filled its own buffers, and the mixing code is compiled.</summary>
    private const double WarmUpSeconds = 1;
    /// <summary>Length of the intervals checked for dropouts. Some request in each is on time, even on a busy machine.</summary>
    private const double IntervalSeconds = 0.5;
    /// <summary>Minimum length of a dropout. Smaller delays are jitter, or due to a device's slightly different clock.</summary>
    private const double MinDropoutSeconds = 0.002;
    /// <summary>How much faster a device's clock may run than ours, as a fraction.</summary>
    private const double MaxClockDrift = 0.0001;
    /// <summary>
    /// Maximum number of dropouts that may be an accident. One is forgiven every <see cref="SecondsPerForgivenDropout"/>.
    /// </summary>
    private const double MaxDropouts = 3, SecondsPerForgivenDropout = 30;

    private readonly long startTimestamp = Stopwatch.GetTimestamp();
    private double suppliedSeconds, bufferedSeconds;
    private double intervalEnd = WarmUpSeconds + IntervalSeconds;
    private double minDelaySeconds = double.PositiveInfinity, typicalDelaySeconds = double.PositiveInfinity;
    private double recentDropouts;
    private bool wasPlaying;
    private volatile bool hasRepeatedDropouts;
    private volatile int requestCount;
    private int lastRequestCount;
    /// <summary>Time without a request. Begins below 0, because a device may take a while to start.</summary>
    private double secondsWithoutRequest = -1;

    /// <summary>Number of half-second intervals in which sound was missing.</summary>
    public int DropoutCount { get; private set; }
    public bool HasRepeatedDropouts => hasRepeatedDropouts;
    /// <summary>How much more buffered sound would have prevented the longest dropout.</summary>
    public double LongestDropoutSeconds { get; private set; }
    public double BufferSeconds { get; private set; }

    /// <summary>Records a request for sound. Called on the device's thread.</summary>
    /// <param name="isPlaying">Whether any sound plays. Dropouts in silence don't count: many occur while a game starts.</param>
    public void RecordRequest(int frames, bool isPlaying) => RecordRequest(frames, isPlaying, Stopwatch.GetElapsedTime(startTimestamp).TotalSeconds);

    /// <param name="ageSeconds">Seconds since the device was opened.</param>
    internal void RecordRequest(int frames, bool isPlaying, double ageSeconds)
    {
        if (frames == 0) return;
        wasPlaying |= isPlaying;
        if (ageSeconds > WarmUpSeconds) minDelaySeconds = Math.Min(minDelaySeconds, ageSeconds - suppliedSeconds);
        if (ageSeconds > intervalEnd) CheckForDropout(ageSeconds);
        BufferSeconds = (double)frames / AudioMixer.SampleRate;
        suppliedSeconds += BufferSeconds;
        if (ageSeconds < WarmUpSeconds) bufferedSeconds = Math.Max(suppliedSeconds - ageSeconds, Math.Max(2 * BufferSeconds, bufferedSeconds));
        requestCount++;
    }

    /// <summary>Called by the game once per frame.</summary>
    public bool CheckForStall(double frameSeconds)
    {
        secondsWithoutRequest = requestCount == lastRequestCount ? secondsWithoutRequest + Math.Min(frameSeconds, MaxFrameSeconds) : 0;
        lastRequestCount = requestCount;
        return secondsWithoutRequest > StallSeconds + bufferedSeconds;
    }

    /// <summary>
    /// Checks the last interval for a dropout. A device that ran out of sound continues where it stopped, so all of its later
    /// requests are delayed by the length of the dropout. A single late request means nothing, because the device may have had
    /// enough sound.
    /// </summary>
    private void CheckForDropout(double ageSeconds)
    {
        recentDropouts = Math.Max(0, recentDropouts - IntervalSeconds / SecondsPerForgivenDropout);
        if (wasPlaying && minDelaySeconds > typicalDelaySeconds + MinDropoutSeconds)
        {
            DropoutCount++;
            LongestDropoutSeconds = Math.Max(LongestDropoutSeconds, minDelaySeconds - typicalDelaySeconds);
            hasRepeatedDropouts |= ++recentDropouts >= MaxDropouts;
        }
        // Sometimes a device requests more sound ahead of time. When it returns to its usual pace, that is not a dropout.
        typicalDelaySeconds = double.IsFinite(typicalDelaySeconds)
            ? Math.Max(minDelaySeconds, typicalDelaySeconds - MaxClockDrift * IntervalSeconds)
            : minDelaySeconds;
        minDelaySeconds = double.PositiveInfinity;
        wasPlaying = false;
        intervalEnd = ageSeconds + IntervalSeconds;
    }
}
