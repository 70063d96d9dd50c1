namespace Tessaroon.Studio;

// Those who sing along without an instrument.
public static partial class Voices
{
    /// <summary>A cat that wants to be let in: its mouth opens from "i" over "a" to "u", and the tone bends over with it.</summary>
    public static Track Meow(double key, double seconds, double force)
    {
        const int overtones = 14;
        const double breadthHz = 260;
        var track = new Track(seconds);
        double phase = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = i / (double)track.Frames, open = Math.Sin(Math.PI * Math.Pow(t, 0.7)), hz = Wave.Hz(key) * (0.8 + 0.24 * open);
            double low = 360 + 620 * open, high = 2500 - 1650 * Math.Pow(t, 0.8), sum = 0;
            phase += hz * (1 + 0.006 * Wave.Sine(6 * t * seconds)) / Track.Rate;
            for (int n = 1; n <= overtones; n++) sum += (Near(n * hz, low) + 0.55 * Near(n * hz, high) + 0.04) * Wave.Sine(n * phase);
            track.Add(i, sum * Math.Min(1, t / 0.12) * Math.Min(1, (1 - t) / 0.4) * (0.5 + 0.5 * open));
        }
        return track.LowPass(4200 + 1200 * force);

        static double Near(double hz, double formantHz) => 1 / (1 + Math.Pow((hz - formantHz) / breadthHz, 2));
    }

    /// <summary>Small puffs of breath, some twenty-five a second, deeper when it breathes out.</summary>
    public static Track Purr(double key, double seconds, double force)
    {
        const double breathSeconds = 1.5, puffsPerSecond = 25;
        var track = new Track(seconds);
        var breath = new Noise(77);
        double phase = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, inOut = Wave.Sine(t / breathSeconds);
            phase += (puffsPerSecond + 2 * inOut) / Track.Rate;
            double puff = Math.Exp(-5 * (phase % 1)) * Math.Min(1, phase % 1 / 0.06);
            track.Add(i, puff * (breath.Next() + 0.6 * Wave.Sine(150 * t)) * (0.7 + 0.3 * inOut));
        }
        return track.LowPass(900).HighPass(90).Shape(t => Math.Min(1, t / 0.5) * Math.Clamp((seconds - t) / 1.2, 0, 1)).Gain(force);
    }

    /// <summary>A whale far away: it glides up into each tone, sways there, and lets it sink.</summary>
    public static Track Whale(double key, double seconds, double force)
    {
        const double fromBelow = 5, sinks = 3, fades = 0.8;
        var track = new Track(seconds + fades);
        double phase = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, after = Math.Max(0, t - seconds) / fades;
            double sway = 0.18 * Math.Clamp(2 * t - 0.6, 0, 1) * Wave.Sine(4.3 * t);
            phase += Wave.Hz(key - fromBelow * Math.Exp(-t / 0.07) + sway - sinks * after) / Track.Rate;
            double open = 0.5 + 0.5 * Wave.Sine(0.7 * t - 0.25);
            track.Add(i, Wave.Sine(phase) + (0.25 + 0.35 * open * force) * Wave.Sine(2 * phase) + 0.3 * (1 - open) * Wave.Sine(3 * phase)
                + 0.14 * force * Wave.Sine(4 * phase) + 0.08 * open * Wave.Sine(6 * phase), 0.5 * Wave.Sine(0.21 * t));
        }
        return track.Shape(t => Math.Min(1, t / 0.09) * Breath(t / 2.5) * (t < seconds ? 1 : Math.Pow(Math.Max(0, 1 - (t - seconds) / fades), 2)));
    }
}
