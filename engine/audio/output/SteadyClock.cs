using System.Diagnostics;

namespace Tessaroon.Engine;

/// <summary>
/// Follows a device that asks for sound in uneven steps: from when it asked for how much, it learns at which moment the
/// clock stood at 0, and reads the clock off the time since. The device leads in the long run, so nothing drifts.
/// </summary>
internal sealed class SteadyClock
{
    /// <summary>The share of each step's error that is taken over: less is smoother, more is sooner in step.</summary>
    private const double Pull = 0.05;
    /// <summary>An error beyond this is no unevenness but a pause or a stall.</summary>
    private const double JumpSeconds = 0.05;

    private double zero = double.NaN;
    private long publishedZero;

    public double Seconds => (Stopwatch.GetTimestamp() - Volatile.Read(ref publishedZero)) / (double)Stopwatch.Frequency;

    /// <summary>By the output's thread, whenever the clock has moved on.</summary>
    public void Step(double clockSeconds)
    {
        double error = Stopwatch.GetTimestamp() - clockSeconds * Stopwatch.Frequency - zero;
        zero = Math.Abs(error) < JumpSeconds * Stopwatch.Frequency ? zero + Pull * error : zero + error;
        if (double.IsNaN(zero)) zero = Stopwatch.GetTimestamp() - clockSeconds * Stopwatch.Frequency;
        Volatile.Write(ref publishedZero, (long)zero);
    }
}
