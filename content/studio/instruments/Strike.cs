namespace Tessaroon.Studio;

/// <summary>What happens when one thing hits another: the building blocks of drums, mallets and interface sounds.</summary>
public static class Strike
{
    /// <summary>A solid body: several tones, each of which dies away at its own speed.</summary>
    public static Track Body(double seconds, params (double Hz, double Volume, double Decay)[] tones)
    {
        var track = new Track(seconds);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, sum = 0;
            foreach ((double hz, double volume, double decay) in tones) sum += volume * Math.Exp(-t / decay) * Wave.Sine(hz * t);
            track.Add(i, sum * Attack(t));
        }
        return track;
    }

    /// <summary>A drum skin: a tone that falls quickly from one pitch to another.</summary>
    public static Track Skin(double seconds, double fromHz, double toHz, double bend, double decay)
    {
        var track = new Track(seconds);
        double phase = 0.12;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate;
            phase += (toHz + (fromHz - toHz) * Math.Exp(-t / bend)) / Track.SampleRate;
            track.Add(i, Wave.Sine(phase) * Math.Exp(-t / decay) * Attack(t));
        }
        return track;
    }

    /// <summary>Sand, wires, breath: noise between two frequencies.</summary>
    public static Track Hiss(double seconds, double decay, double lowHz, double highHz, uint seed = 1, double attack = 0.0004)
    {
        var track = new Track(seconds);
        Noise left = new(seed), right = new(seed + 77);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, volume = Math.Exp(-t / decay) * Math.Min(1, t / attack);
            track.Left[i] = (float)(left.Next() * volume);
            track.Right[i] = (float)((0.7 * left.Next() + 0.3 * right.Next()) * volume);
        }
        return track.HighPass(lowHz).LowPass(highHz);
    }

    /// <summary>Thin metal, such as a cymbal: six square waves without a common fundamental.</summary>
    public static Track Metal(double seconds, double decay, double hz, double lowHz)
    {
        double[] ratios = [2, 3.0, 4.16, 5.43, 6.79, 8.21];
        var track = new Track(seconds);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, sum = 0;
            foreach (double ratio in ratios) sum += Wave.Pulse(hz * ratio * t, hz * ratio / Track.SampleRate);
            track.Add(i, sum / 6 * Math.Exp(-t / decay) * Attack(t));
        }
        return track.HighPass(lowHz).HighPass(lowHz);
    }

    /// <summary>A plain electronic tone that glides.</summary>
    public static Track Blip(double seconds, Func<double, double> hzAt, double decay, Func<double, double, double> wave)
    {
        var track = new Track(seconds);
        double phase = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, step = hzAt(t) / Track.SampleRate;
            phase += step;
            track.Add(i, wave(phase, step) * Math.Exp(-t / decay) * Attack(t));
        }
        return track;
    }

    /// <summary>Fades in within half a millisecond: fast enough for a sharp start, slow enough not to click.</summary>
    private static double Attack(double t) => Math.Min(1, t / 0.0005);
}
