using System.Diagnostics;

namespace Tessaroon.Engine;

/// <summary>
/// Moves evenly although the device requests sound in uneven steps. Each request shows at which moment the device's clock must
/// have been at 0, and this clock is the time since the average of these moments. It follows the device in the long run, so
/// nothing drifts.
/// </summary>
internal sealed class SteadyClock
{
    /// <summary>
    /// Fraction of the error that is corrected in each step. A smaller one makes the clock smoother, a larger one brings it in
    /// step sooner.
    /// </summary>
    private const double CorrectionFraction = 0.05;
    /// <summary>Larger errors are not jitter, but a pause or a stall.</summary>
    private const double MaxJitterSeconds = 0.05;

    private double zeroTimestamp = double.NaN;
    private long publishedZeroTimestamp;

    public double Seconds => (Stopwatch.GetTimestamp() - Volatile.Read(ref publishedZeroTimestamp)) / (double)Stopwatch.Frequency;

    /// <summary>Called on the output's thread, whenever the device's clock has advanced.</summary>
    public void SyncTo(double clockSeconds)
    {
        double error = Stopwatch.GetTimestamp() - clockSeconds * Stopwatch.Frequency - zeroTimestamp;
        zeroTimestamp = Math.Abs(error) < MaxJitterSeconds * Stopwatch.Frequency ? zeroTimestamp + CorrectionFraction * error : zeroTimestamp + error;
        if (double.IsNaN(zeroTimestamp)) zeroTimestamp = Stopwatch.GetTimestamp() - clockSeconds * Stopwatch.Frequency;
        Volatile.Write(ref publishedZeroTimestamp, (long)zeroTimestamp);
    }
}
