namespace Tessaroon.Studio;

// Struck and plucked: each tone begins at once and dies away.
public static partial class Voices
{
    /// <summary>Wood with whole overtones, so that small loudspeakers carry the tune as well.</summary>
    public static Track Marimba(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), ring = 0.34 * Math.Pow(2, (72 - key) / 36);
        return Strike.Body(ring * 5, (hz, 1, ring), (hz * 2, 0.4, ring * 0.6), (hz * 3, 0.2, ring * 0.42),
                (hz * 4, 0.28 * force, ring * 0.28), (hz * 10, 0.1 * force, ring * 0.07))
            .Mix(Strike.Hiss(0.012, 0.003, 800, 4000, 51), 0.09 * force);
    }

    /// <summary>A music box: clear and thin, with a glassy start.</summary>
    public static Track Box(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key);
        return Strike.Body(1.8, (hz, 1, 0.42), (hz * 2, 0.15, 0.3), (hz * 3, 0.2 * force, 0.14), (hz * 6, 0.14 * force, 0.05));
    }

    /// <summary>Metal bars under a slow fan: round at the start, and each tone sways as long as it rings.</summary>
    public static Track Vibes(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), rings = Math.Max(seconds, 0.3);
        return Strike.Body(rings + 0.3, (hz, 1, 1.3), (hz * 2, 0.12, 0.5), (hz * 4, 0.3 * force, 0.22), (hz * 10, 0.07 * force, 0.05))
            .Shape(t => (0.84 + 0.16 * Wave.Sine(5.2 * t + 0.25)) * (t < rings ? 1 : Math.Exp(-(t - rings) / 0.08)));
    }

    /// <summary>A large bell, far below: it hums an octave under its tone long after the stroke.</summary>
    public static Track Bell(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key);
        return Strike.Body(4.5, (hz, 1, 0.9), (hz / 2, 0.35, 1.5), (hz * 2.003, 0.55, 0.6), (hz * 3.01, 0.3 * force, 0.35),
            (hz * 4.2, 0.22 * force, 0.2), (hz * 5.4, 0.16 * force, 0.09));
    }

    /// <summary>A drop that falls into water: its tone rises into the key.</summary>
    public static Track Drop(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), phase = 0, ring = 0.16 * Math.Pow(2, (76 - key) / 36);
        var track = new Track(ring * 6);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate;
            phase += hz * (1 - 0.35 * Math.Exp(-t / 0.012)) / Track.Rate;
            double bright = 0.25 * force * Math.Exp(-t / 0.04);
            track.Add(i, (Wave.Sine(phase) + bright * Wave.Sine(2 * phase)) * Math.Exp(-t / ring) * Math.Min(1, t / 0.0015));
        }
        return track;
    }

    /// <summary>A felted hammer on two strings that are hardly in tune: bright at first, then for long only warm.</summary>
    public static Track Piano(double key, double seconds, double force)
    {
        const int overtones = 11;
        const double stiffness = 0.0004, highestHz = 9000;
        double hz = Wave.Hz(key), ring = 1.5 * Math.Pow(2, (60 - key) / 20);
        var track = new Track(seconds + 0.5);
        for (int n = 1; n <= overtones && n * hz < highestHz; n++)
        {
            double tone = n * hz * Math.Sqrt(1 + stiffness * n * n), fades = ring / (1 + 0.45 * (n - 1));
            double level = Math.Pow(n, -1.9 + 0.7 * Math.Min(1.2, force)) * (0.35 + Math.Abs(Math.Sin(Math.PI * n / 7.5)));
            for (int i = 0; i < track.Frames; i++)
            {
                double t = (double)i / Track.Rate, body = Math.Exp(-t / fades) + 0.5 * Math.Exp(-t / (0.15 * fades));
                track.Add(i, level * body * (Wave.Sine(tone * t) + 0.6 * Wave.Sine(tone * 1.0007 * t + 0.1)), 0.25 * Math.Sin(n));
            }
        }
        return track.Shape(t => Math.Min(1, t / 0.002) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.09)))
            .Mix(Strike.Hiss(0.02, 0.006, 300, 2500, 52), 0.12 * force);
    }

    /// <summary>Electric piano: a bell at the start, a warm tone after it.</summary>
    public static Track Keys(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key);
        var track = new Track(seconds + 0.35);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, release = t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.07);
            double tine = 0.8 * force * Math.Exp(-t / 0.03) * Wave.Sine(hz * 14 * t) * Math.Min(1, 500 / hz);
            double bark = (0.45 + 1.2 * force * Math.Exp(-t / 0.3)) * Wave.Sine(hz * t);
            double sample = Math.Sin(2 * Math.PI * hz * t + bark + tine);
            track.Add(i, sample * Math.Exp(-t / 1.1) * release * Math.Min(1, t / 0.001), 0.4 * Math.Sin(t * 28));
        }
        return track;
    }

    /// <summary>A plucked string: a short noise that runs round and round and gets duller.</summary>
    public static Track Harp(double key, double seconds, double force)
    {
        double period = Track.Rate / Wave.Hz(key);
        int length = (int)(period - 0.5);
        double fraction = period - 0.5 - length;
        var line = new double[length + 1];
        var noise = new Noise((uint)(key * 7) + 3);
        double soft = 0;
        for (int i = 0; i < line.Length; i++) line[i] = soft += (noise.Next() - soft) * Math.Min(0.9, 0.3 + 0.3 * force);
        var track = new Track(Math.Max(seconds + 0.12, 0.3));
        // What a string keeps of its swing each time round; a hand that lies on it takes the rest quickly.
        double ringing = Math.Exp(-period / Track.Rate / 1.2), damped = Math.Min(ringing, 0.95), last = 0;
        for (int i = 0, at = 0; i < track.Frames; i++)
        {
            int next = (at + 1) % line.Length;
            double sample = line[at] + (line[next] - line[at]) * fraction;
            line[at] = (sample + last) / 2 * ((double)i / Track.Rate < seconds ? ringing : damped);
            last = sample;
            track.Add(i, sample);
            at = next;
        }
        return track.HighPass(60).Gain(1.6);
    }

    /// <summary>Two strings for each tone, struck with a small hammer: they are never quite in tune, and shimmer.</summary>
    public static Track Dulcimer(double key, double seconds, double force)
    {
        const double apart = 0.07;
        double ringing = seconds + 0.5, hz = Wave.Hz(key);
        return Harp(key, ringing, force + 0.5).Mix(Harp(key + apart, ringing, force + 0.5), 0.8)
            .Mix(Strike.Body(0.5, (hz * 2, 0.3, 0.12), (hz * 4, 0.2 * force, 0.05))).Mix(Strike.Hiss(0.01, 0.002, 1500, 6000, 52), 0.15 * force);
    }

    /// <summary>A plucked string as tall as a man: wood and finger first, then a deep tone that soon has enough.</summary>
    public static Track Upright(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key);
        Track body = Strike.Body(seconds + 0.1, (hz, 1, 0.5), (hz * 2, 0.75, 0.28), (hz * 3, 0.45, 0.17), (hz * 4, 0.3 * force, 0.1),
            (hz * 6, 0.16 * force, 0.05));
        return body.Mix(Harp(key, seconds, 0.6 * force), 0.5).Mix(Strike.Hiss(0.03, 0.006, 300, 2200, 61), 0.12 * force)
            .Shape(t => t < seconds * 0.9 ? 1 : Math.Exp(-(t - seconds * 0.9) / 0.03));
    }
}
