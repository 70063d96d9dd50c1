using System.Diagnostics;

namespace Tessaroon.Engine.Sdl;

/// <summary>Judges by a device's requests whether it plays on without holes, and whether it plays at all.</summary>
internal sealed class DeviceWatch
{
    /// <summary>A device that has played all it had and asks for nothing for so long is stuck.</summary>
    public const double StallSeconds = 0.5;
    /// <summary>A frame counts for so long at most: when the whole program stood still, the device may well be fine.</summary>
    private const double LongestFrame = 0.1;
    /// <summary>After so long a device has taken all that it takes ahead, and the mixing code is compiled.</summary>
    private const double FillingSeconds = 1;

    private readonly long opened = Stopwatch.GetTimestamp();
    private long lastRequest = Stopwatch.GetTimestamp();
    private double suppliedSeconds, heldSeconds;
    private volatile int requestCount;
    private int seenRequests;
    /// <summary>Below 0 at first: a device may take its time to begin.</summary>
    private double quietSeconds = -1;

    public int GapCount { get; private set; }
    public double BufferSeconds { get; private set; }

    /// <summary>
    /// By the device's thread. What a device takes ahead at its start is what it holds from then on; a request that comes later
    /// than that after the one before was too late: the device has run dry.
    /// </summary>
    public void Note(int frames)
    {
        if (frames == 0) return;
        long now = Stopwatch.GetTimestamp();
        double age = Stopwatch.GetElapsedTime(opened, now).TotalSeconds;
        if (age > FillingSeconds && Stopwatch.GetElapsedTime(lastRequest, now).TotalSeconds > heldSeconds) GapCount++;
        BufferSeconds = (double)frames / AudioMixer.SampleRate;
        suppliedSeconds += BufferSeconds;
        if (age < FillingSeconds) heldSeconds = Math.Max(suppliedSeconds - age, Math.Max(2 * BufferSeconds, heldSeconds));
        lastRequest = now;
        requestCount++;
    }

    /// <summary>By the game, once a frame.</summary>
    public bool HasStopped(double frameSeconds)
    {
        quietSeconds = requestCount == seenRequests ? quietSeconds + Math.Min(frameSeconds, LongestFrame) : 0;
        seenRequests = requestCount;
        return quietSeconds > StallSeconds + heldSeconds;
    }
}
