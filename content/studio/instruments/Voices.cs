namespace Tessaroon.Studio;

/// <summary>Plays one note: its pitch as a key number (60 is middle C) and how long the key is held.</summary>
public delegate Track Voice(double midi, double seconds);

/// <summary>The instruments of the songs.</summary>
public static class Voices
{
    public static Track Marimba(double midi, double seconds) => Mallet.Note(midi, 0.32, 0.35);

    /// <summary>A music box: clear and thin, with a glassy start.</summary>
    public static Track Box(double midi, double seconds)
    {
        double hz = Wave.Hz(midi);
        return Strike.Body(1.8, (hz, 1, 0.42), (hz * 2.76, 0.28, 0.16), (hz * 5.4, 0.16, 0.05), (hz * 8.9, 0.07, 0.02));
    }

    /// <summary>A plucked string: a short noise that runs round and round and gets duller.</summary>
    public static Track String(double midi, double seconds)
    {
        double period = Track.Rate / Wave.Hz(midi);
        int length = (int)(period - 0.5);
        double fraction = period - 0.5 - length;
        var line = new double[length + 1];
        var noise = new Noise((uint)(midi * 7) + 3);
        double soft = 0;
        for (int i = 0; i < line.Length; i++) line[i] = soft += (noise.Next() - soft) * 0.55;
        var track = new Track(Math.Max(seconds + 0.12, 0.3));
        double last = 0;
        for (int i = 0, at = 0; i < track.Frames; i++)
        {
            int next = (at + 1) % line.Length;
            double sample = line[at] + (line[next] - line[at]) * fraction;
            double held = (double)i / Track.Rate < seconds ? 0.9975 : 0.95;
            line[at] = (sample + last) / 2 * held;
            last = sample;
            track.Add(i, sample);
            at = next;
        }
        return track.HighPass(60).Gain(1.6);
    }

    /// <summary>Electric piano: a bell at the start, a warm tone after it.</summary>
    public static Track Keys(double midi, double seconds)
    {
        double hz = Wave.Hz(midi);
        var track = new Track(seconds + 0.35);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, release = t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.07);
            double tine = 0.9 * Math.Exp(-t / 0.03) * Wave.Sine(hz * 14 * t) * Math.Min(1, 500 / hz);
            double bark = (0.3 + 1.1 * Math.Exp(-t / 0.25)) * Wave.Sine(hz * t);
            double sample = Math.Sin(2 * Math.PI * hz * t + bark + tine);
            track.Add(i, sample * Math.Exp(-t / 1.1) * release * Math.Min(1, t / 0.001), 0.25 * Math.Sin(t * 28));
        }
        return track;
    }

    /// <summary>A wide, slow chord tone behind everything.</summary>
    public static Track Pad(double midi, double seconds)
    {
        double hz = Wave.Hz(midi);
        var track = new Track(seconds + 0.9);
        double[] detune = [0.994, 0.9975, 1.0023, 1.0061];
        for (int voice = 0; voice < detune.Length; voice++)
        {
            double step = hz * detune[voice] / Track.Rate, phase = voice * 0.27;
            for (int i = 0; i < track.Frames; i++) track.Add(i, Wave.Saw(phase += step, step), voice % 2 == 0 ? -0.8 : 0.8);
        }
        return track.LowPass(t => 500 + 900 * Math.Min(1, t / 1.5), 0.6)
            .Shape(t => Math.Min(1, t / 0.18) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.25))).Gain(0.35);
    }

    public static Track Bass(double midi, double seconds)
    {
        double hz = Wave.Hz(midi), step = hz / Track.Rate, phase = 0;
        var track = new Track(seconds + 0.06);
        for (int i = 0; i < track.Frames; i++)
        {
            phase += step;
            track.Add(i, Wave.Sine(phase) + 0.45 * Wave.Saw(phase, step));
        }
        return track.LowPass(t => 260 + 900 * Math.Exp(-t / 0.06), 0.9)
            .Shape(t => Math.Min(1, t / 0.002) * Math.Exp(-t / 0.7) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.012)));
    }

    /// <summary>A singing line with a little vibrato once it has settled.</summary>
    public static Track Lead(double midi, double seconds)
    {
        double hz = Wave.Hz(midi), first = 0, second = 0;
        var track = new Track(seconds + 0.18);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, vibrato = 1 + 0.005 * Math.Min(1, Math.Max(0, t - 0.18) * 4) * Wave.Sine(5.4 * t);
            double step = hz * vibrato / Track.Rate;
            first += step;
            second += step * 1.004;
            track.Add(i, Wave.Pulse(first, step, 0.42) * 0.5 + Wave.Saw(second, step) * 0.35 + Wave.Triangle(first) * 0.5);
        }
        return track.LowPass(t => 1400 + 2600 * Math.Exp(-t / 0.15), 0.8)
            .Shape(t => Math.Min(1, t / 0.004) * (0.75 + 0.25 * Math.Exp(-t / 0.1)) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.05)));
    }
}
