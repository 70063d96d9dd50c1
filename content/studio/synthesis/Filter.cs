namespace Tessaroon.Studio;

/// <summary>
/// A state-variable filter. It calculates low-pass, band-pass and high-pass outputs at once, and stays stable while its frequency
/// changes.
/// </summary>
public struct Filter
{
    private double first, second;
    /// <summary>Cached until the frequency changes.</summary>
    private double cachedHz, coefficient;

    public double Low { get; private set; }
    public double Band { get; private set; }
    public double High { get; private set; }

    /// <summary>Filters a sample. <paramref name="resonance"/> is from 0.5 (none) up to about 20.</summary>
    public Filter Process(double input, double hz, double resonance = 0.707)
    {
        if (hz != cachedHz) (cachedHz, coefficient) = (hz, Math.Tan(Math.PI * Math.Clamp(hz, 10, Track.SampleRate * 0.48) / Track.SampleRate));
        double g = coefficient, k = 1 / resonance;
        double a = 1 / (1 + g * (g + k));
        double high = (input - (g + k) * first - second) * a;
        double band = g * high + first;
        double low = g * band + second;
        first = g * high + band;
        second = g * band + low;
        Low = low;
        Band = band * k;
        High = high;
        return this;
    }
}
