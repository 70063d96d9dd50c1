namespace Tessaroon.Studio;

/// <summary>
/// How the instruments of the songs sound; a firmer stroke is brighter, not only louder. <see cref="Band"/> seats them.
/// </summary>
public static partial class Voices
{
    /// <summary>A singing line with a little vibrato once it has settled.</summary>
    public static Track Lead(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.18);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, step = hz * Vibrato(t, 0.18, 0.005) / Track.Rate;
            first += step;
            second += step * 1.003;
            track.Add(i, Wave.Pulse(first, step, 0.42) * 0.5 + Wave.Saw(second, step) * 0.35 + Wave.Triangle(first) * 0.5);
        }
        return track.LowPass(t => 1900 + 1800 * force * Math.Exp(-t / 0.2), 0.8)
            .Shape(t => Math.Min(1, t / 0.004) * (0.75 + 0.25 * Math.Exp(-t / 0.1)) * Breath(t)
                * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.05)));
    }

    /// <summary>A cello or a violin, by its key: the bow bites, then the string sings until it is lifted.</summary>
    public static Track Bow(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.4);
        var hair = new Noise((uint)(key * 3) + 5);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, step = hz * Vibrato(t, 0.25, 0.005) / Track.Rate;
            first += step;
            second += step * 0.9985;
            double bite = 0.1 * force * Math.Exp(-t / 0.03) * hair.Next();
            track.Add(i, 0.8 * Wave.Saw(first, step) + bite, -0.25);
            track.Add(i, 0.6 * Wave.Saw(second, step), 0.3);
        }
        return track.LowPass(t => 500 + hz * (2 + 2.5 * force * Math.Min(1, t / 0.15)), 0.9).HighPass(0.7 * hz, 0.7)
            .Shape(t => Math.Min(1, t / 0.03) * (0.75 + 0.25 * Math.Min(1, t / 0.4)) * Breath(t / 1.6)
                * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.12)));
    }

    /// <summary>A glass whose rim is stroked: it opens late, and two of its tones beat against each other.</summary>
    public static Track Glass(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key);
        var track = new Track(seconds + 0.7);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, open = Math.Min(1, t / 0.5);
            double sample = Wave.Sine(hz * t) + 0.5 * Wave.Sine(hz * 1.003 * t) + (0.2 + 0.25 * force * open) * Wave.Sine(2 * hz * t)
                + 0.22 * force * open * Wave.Sine(3.01 * hz * t) + 0.1 * Wave.Sine(4.2 * hz * t) * Math.Exp(-t / 0.2);
            track.Add(i, sample, 0.4 * Wave.Sine(0.7 * t));
        }
        return track.Shape(t => Math.Min(1, t / 0.02) * (0.6 + 0.4 * Math.Min(1, t / 0.5)) * Breath(t)
            * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.22)));
    }

    /// <summary>A tone from a scratched disc: coarse steps, and it breaks off before its end.</summary>
    public static Track Chip(double key, double seconds, double force)
    {
        const int held = 5;
        const double steps = 6;
        double step = Wave.Hz(key) / Track.Rate, phase = 0, sample = 0, sounds = Math.Min(0.62 * seconds, 0.3);
        var track = new Track(sounds + 0.02);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate;
            phase += step;
            if (i % held == 0) sample = Math.Round(steps * (0.7 * Wave.Pulse(phase, step * held, 0.25) + 0.5 * Wave.Triangle(phase))) / steps;
            track.Add(i, sample * Math.Exp(-t / 0.18), 0.3 * Math.Sin(t * 60));
        }
        return track.LowPass(t => 2200 + 3800 * force * Math.Exp(-t / 0.06), 0.9)
            .Shape(t => Math.Min(1, t / 0.002) * Math.Clamp((sounds - t) / 0.004, 0, 1));
    }

    /// <summary>A wide choir of strings that opens slowly and never stands still.</summary>
    public static Track Pad(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key);
        var track = new Track(seconds + 0.9);
        double[] detune = [0.9955, 0.998, 1.0019, 1.0047];
        for (int voice = 0; voice < detune.Length; voice++)
        {
            double step = hz * detune[voice] / Track.Rate, phase = voice * 0.27;
            for (int i = 0; i < track.Frames; i++) track.Add(i, Wave.Saw(phase += step, step), voice % 2 == 0 ? -0.9 : 0.9);
        }
        return track.LowPass(t => (900 + 1300 * Math.Min(1, t / 1.4)) * (1 + 0.3 * Math.Sin(8 * t + key)) * (0.6 + 0.4 * force), 0.6)
            .Shape(t => Math.Min(1, t / 0.12) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.25))).Gain(0.35);
    }

    /// <summary>Short and round, with enough overtones to be followed without deep loudspeakers.</summary>
    public static Track Bass(double key, double seconds, double force)
    {
        double step = Wave.Hz(key) / Track.Rate, phase = 0;
        var track = new Track(seconds + 0.06);
        for (int i = 0; i < track.Frames; i++)
        {
            phase += step;
            track.Add(i, 0.7 * Wave.Sine(phase) + 0.55 * Wave.Saw(phase, step));
        }
        return track.LowPass(t => 600 + 900 * force * Math.Exp(-t / 0.05), 0.8).HighPass(70, 0.6)
            .Shape(t =>
                Math.Min(1, t / 0.002) * Math.Exp(-t / 0.45) * (t < seconds * 0.9 ? 1 : Math.Exp(-(t - seconds * 0.9) / 0.02)));
    }

    /// <summary>Settles first, then sways.</summary>
    private static double Vibrato(double t, double after, double depth) =>
        1 + depth * Math.Clamp((t - after) * 4, 0, 1) * Wave.Sine(5.4 * t);

    /// <summary>Nobody holds a note for ever: after a while it fades.</summary>
    private static double Breath(double t) => t < 1.5 ? 1 : Math.Exp((1.5 - t) / 0.7);
}
