using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Tessaroon.Engine;

/// <summary>
/// Interpolates between samples with a windowed sinc filter. More taps (a multiple of 8) keep more of the treble, but take more
/// time. Sounds that play faster get a filter with a lower cutoff, so that frequencies that have become too high don't return as
/// a hiss (aliasing).
/// </summary>
internal sealed class SincInterpolator
{
    private const int PhaseCount = 128, PhaseBits = 7;
    private const int FilterCount = 8;
    /// <summary>Shape of the Kaiser window, which attenuates frequencies well beyond the cutoff by 70 dB.</summary>
    private const double Beta = 7;

    private readonly float[][] filters = new float[FilterCount][];
    private readonly double speedPerFilter;

    /// <param name="speedPerFilter">Ratio between the playback speeds of two neighbouring filters.</param>
    public SincInterpolator(int taps, double speedPerFilter = 1.25)
    {
        (Taps, this.speedPerFilter) = (taps, speedPerFilter);
        for (int i = 0; i < FilterCount; i++) filters[i] = MakeFilter(taps, PassBand(taps) / Math.Pow(speedPerFilter, i));
    }

    public int Taps { get; }
    /// <summary>Number of samples that are needed before the one at a position.</summary>
    public int SamplesBefore => Taps / 2 - 1;

    /// <summary>
    /// Fills the outputs with one value for every <paramref name="step"/> samples; without a right input, only the left output.
    /// The inputs must begin <see cref="SamplesBefore"/> samples before the first position, whose fractional part is
    /// <paramref name="fraction"/>.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Read(ReadOnlySpan<float> left, ReadOnlySpan<float> right, double fraction, double step, Span<float> leftOutput,
        Span<float> rightOutput)
    {
        int taps = Taps;
        bool isStereo = !right.IsEmpty;
        ref float filter = ref MemoryMarshal.GetArrayDataReference(FilterFor(step));
        ref float leftSample = ref MemoryMarshal.GetReference(left);
        ref float rightSample = ref isStereo ? ref MemoryMarshal.GetReference(right) : ref leftSample;
        ulong position = (ulong)(fraction * 4294967296), stride = (ulong)(step * 4294967296);
        for (int i = 0; i < leftOutput.Length; i++, position += stride)
        {
            uint fractionBits = (uint)position;
            nuint first = (nuint)(position >> 32);
            Vector256<float> phaseFraction = Vector256.Create((fractionBits << PhaseBits) * (1f / 4294967296));
            ref float row = ref Unsafe.Add(ref filter, (int)(fractionBits >> (32 - PhaseBits)) * taps);
            Vector256<float> leftSum = Vector256<float>.Zero, rightSum = Vector256<float>.Zero;
            for (int tap = 0; tap < taps; tap += 8)
            {
                Vector256<float> weight = Vector256.LoadUnsafe(ref row, (nuint)tap);
                Vector256<float> next = Vector256.LoadUnsafe(ref row, (nuint)(tap + taps));
                weight = Vector256.MultiplyAddEstimate(next - weight, phaseFraction, weight);
                leftSum = Vector256.MultiplyAddEstimate(weight, Vector256.LoadUnsafe(ref leftSample, first + (nuint)tap),
                    leftSum);
                if (isStereo)
                    rightSum = Vector256.MultiplyAddEstimate(weight, Vector256.LoadUnsafe(ref rightSample, first + (nuint)tap),
                        rightSum);
            }
            leftOutput[i] = Vector256.Sum(leftSum);
            if (isStereo) rightOutput[i] = Vector256.Sum(rightSum);
        }
    }

    private float[] FilterFor(double step) =>
        step <= 1.0001
            ? filters[0]
            : filters[Math.Min(FilterCount - 1, (int)Math.Ceiling(Math.Log(step) / Math.Log(speedPerFilter) - 0.001))];

    /// <summary>The cutoff is slightly below the highest frequency, to reduce aliasing.</summary>
    private static double PassBand(int taps) => 1 - 1.6 / taps;

    /// <summary>
    /// Creates a row of weights for each position between two samples, and one more for the position of the next sample.
    /// </summary>
    private static float[] MakeFilter(int taps, double passBand)
    {
        float[] weights = new float[(PhaseCount + 1) * taps];
        for (int phase = 0; phase <= PhaseCount; phase++)
        {
            Span<float> row = weights.AsSpan(phase * taps, taps);
            double sum = 0;
            for (int tap = 0; tap < taps; tap++)
            {
                double x = tap - (taps / 2 - 1) - (double)phase / PhaseCount;
                double windowPosition = x / (taps / 2.0);
                double window = Math.Abs(windowPosition) >= 1 ? 0 : Bessel(Beta * Math.Sqrt(1 - windowPosition * windowPosition)) / Bessel(Beta);
                double sinc = x == 0 ? 1 : Math.Sin(Math.PI * passBand * x) / (Math.PI * passBand * x);
                row[tap] = (float)(sinc * window);
                sum += row[tap];
            }
            for (int tap = 0; tap < taps; tap++) row[tap] /= (float)sum;
        }
        return weights;
    }

    /// <summary>The modified Bessel function of order 0, of which the Kaiser window is made.</summary>
    private static double Bessel(double x)
    {
        double sum = 1, term = 1;
        for (int k = 1; term > 1e-12 * sum; k++)
        {
            term *= x / (2 * k) * (x / (2 * k));
            sum += term;
        }
        return sum;
    }
}
