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
    /// <summary>Some request in such a stretch comes on time, even on a busy machine.</summary>
    private const double StretchSeconds = 0.5;
    /// <summary>Less is unevenness, or a device whose second is not quite ours.</summary>
    private const double HoleSeconds = 0.002;
    /// <summary>By how much a device's second may be shorter than ours.</summary>
    private const double ClockStray = 0.0001;
    /// <summary>So many holes with less than <see cref="ForgivingSeconds"/> for each are no accident.</summary>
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
    /// <summary>Below 0 at first: a device may take its time to begin.</summary>
    private double quietSeconds = -1;

    /// <summary>Stretches of half a second in which sound was missing.</summary>
    public int GapCount { get; private set; }
    /// <summary>Holes have come again and again.</summary>
    public bool IsTorn => isTorn;
    /// <summary>So much more sound ahead would have been enough.</summary>
    public double MissedSeconds { get; private set; }
    public double BufferSeconds { get; private set; }

    /// <summary>By the device's thread.</summary>
    /// <param name="isHeard">Something sounds: nobody hears a hole in silence, and while a game starts there are many.</param>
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

    /// <summary>By the game, once a frame.</summary>
    public bool HasStopped(double frameSeconds)
    {
        quietSeconds = requestCount == seenRequests ? quietSeconds + Math.Min(frameSeconds, LongestFrame) : 0;
        seenRequests = requestCount;
        return quietSeconds > StallSeconds + heldSeconds;
    }

    /// <summary>
    /// A device that has run dry goes on where it stopped, so from then on all its requests come later by the length of the hole.
    /// A late request alone means nothing: the device may have had enough.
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
        // Now and then a device asks for more ahead of time; what it gives back later is no hole.
        usuallyLate = double.IsFinite(usuallyLate) ? Math.Max(leastLate, usuallyLate - ClockStray * StretchSeconds) : leastLate;
        leastLate = double.PositiveInfinity;
        wasHeard = false;
        stretchEnd = age + StretchSeconds;
    }
}
