namespace Tessaroon.Studio;

/// <summary>The basic waveforms. The phase is counted in periods, and sharp edges are rounded to avoid aliasing.</summary>
public static class Wave
{
    public static double Sine(double phase) => Math.Sin(2 * Math.PI * phase);

    public static double Triangle(double phase)
    {
        double p = phase - Math.Floor(phase);
        return p < 0.25 ? 4 * p : p < 0.75 ? 2 - 4 * p : 4 * p - 4;
    }

    public static double Saw(double phase, double phaseStep)
    {
        double p = phase - Math.Floor(phase);
        return 2 * p - 1 - PolyBlep(p, phaseStep);
    }

    public static double Pulse(double phase, double phaseStep, double width = 0.5)
    {
        double p = phase - Math.Floor(phase), q = phase + 1 - width - Math.Floor(phase + 1 - width);
        return (p < width ? 1 : -1) + PolyBlep(p, phaseStep) - PolyBlep(q, phaseStep);
    }

    public static double Hz(double midi) => 440 * Math.Pow(2, (midi - 69) / 12);

    /// <summary>The correction that rounds off a sharp edge (PolyBLEP); 0 except for the two samples around the edge.</summary>
    private static double PolyBlep(double p, double phaseStep)
    {
        if (p < phaseStep)
        {
            double t = p / phaseStep;
            return t + t - t * t - 1;
        }
        if (p > 1 - phaseStep)
        {
            double t = (p - 1) / phaseStep;
            return t * t + t + t + 1;
        }
        return 0;
    }
}
