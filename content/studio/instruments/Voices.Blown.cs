namespace Tessaroon.Studio;

// Blown: breath or bellows carry the tone as long as it lasts.
public static partial class Voices
{
    /// <summary>Breath and little else: for slow second voices.</summary>
    public static Track Flute(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), phase = 0;
        var track = new Track(seconds + 0.25);
        var breath = new Noise((uint)key);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, swell = 0.7 + 0.3 * Math.Min(1, t / 0.5);
            phase += hz * Vibrato(t, 0.3, 0.006) / Track.Rate;
            track.Add(
                i, Wave.Sine(phase) + 0.32 * force * swell * Wave.Sine(2 * phase) + 0.16 * force * swell * Wave.Sine(3 * phase)
                + 0.05 * breath.Next() * (0.4 + 2 * Math.Exp(-t / 0.04)));
        }
        return track.LowPass(5000)
            .Shape(t => Math.Min(1, t / 0.035) * Breath(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.08)));
    }

    /// <summary>Somebody blows over the neck of a bottle: air first, and a round tone in it.</summary>
    public static Track Bottle(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), sounds = Math.Min(seconds, 0.6), phase = 0;
        var track = new Track(sounds + 0.25);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate;
            phase += hz * (1 - 0.02 * Math.Exp(-t / 0.03)) / Track.Rate;
            track.Add(i, Wave.Sine(phase) + 0.22 * force * Wave.Sine(2 * phase) + 0.2 * force * Wave.Sine(3 * phase));
        }
        Track air = Strike.Hiss(track.Seconds, 0.07 + 0.05 * force, 0.8 * hz, 6 * hz, (uint)key, 0.01);
        return track.Mix(air, 0.3).Shape(t => Math.Min(1, t / 0.018) * (t < sounds ? 1 : Math.Exp(-(t - sounds) / 0.05)));
    }

    /// <summary>A hollow reed, a little droll: short notes suit it.</summary>
    public static Track Reed(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), phase = 0;
        var track = new Track(seconds + 0.12);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, step = hz * Vibrato(t, 0.35, 0.004) / Track.Rate;
            phase += step;
            track.Add(i, Wave.Pulse(phase, step, 0.5));
        }
        return track.LowPass(t => 1300 + 1500 * force * Math.Min(1, t / 0.05), 0.9)
            .Shape(t => Math.Min(1, t / 0.012) * Breath(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.03)));
    }

    /// <summary>Three reeds in one breath of the bellows, which press on as long as the key is down.</summary>
    public static Track Accordion(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), low = 0, first = 0, second = 0;
        var track = new Track(seconds + 0.12);
        for (int i = 0; i < track.Frames; i++)
        {
            double step = hz / Track.Rate;
            first += step * 0.9975;
            second += step * 1.0035;
            low += step / 2;
            track.Add(i, 0.55 * Wave.Pulse(first, step, 0.3) + 0.2 * Wave.Pulse(low, step / 2, 0.4), -0.3);
            track.Add(i, 0.55 * Wave.Pulse(second, step, 0.35), 0.3);
        }
        return track.LowPass(t => 2200 + 3000 * force * Math.Min(1, 0.4 + t / 1.5), 0.7)
            .Shape(t => Math.Min(1, t / 0.018) * (0.78 + 0.22 * Math.Min(1, t / 1.2)) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.025)));
    }

    /// <summary>Soft brass that opens with force: for broad lines under a finale.</summary>
    public static Track Horn(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.3);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, step = hz * Vibrato(t, 0.4, 0.003) / Track.Rate;
            first += step;
            second += step * 1.002;
            track.Add(i, Wave.Saw(first, step), -0.4);
            track.Add(i, Wave.Saw(second, step), 0.4);
        }
        return track.LowPass(t => hz * (1.5 + 3.5 * force * Math.Min(1, t / 0.09) * (0.7 + 0.3 * Math.Exp(-t / 0.5))), 0.7)
            .Shape(t => Math.Min(1, t / 0.03) * Breath(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.1)));
    }

    /// <summary>Bright brass: the tongue bursts it open, a little from below, and it blares the more the firmer it is blown.</summary>
    public static Track Trumpet(double key, double seconds, double force)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.15);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, scoop = 1 - 0.02 * Math.Exp(-t / 0.015);
            double step = hz * scoop * Vibrato(t, 0.35, 0.005) / Track.Rate;
            first += step;
            second += step * 1.0035;
            track.Add(i, 0.8 * Wave.Saw(first, step) + 0.3 * Wave.Pulse(first, step, 0.3), -0.15);
            track.Add(i, 0.5 * Wave.Saw(second, step), 0.25);
        }
        return track.LowPass(t => 700 + hz * (1 + 5 * force * Math.Min(1, t / 0.025) * (0.6 + 0.4 * Math.Exp(-t / 0.12))), 0.8)
            .Shape(t => Math.Min(1, t / 0.008) * (0.72 + 0.28 * Math.Exp(-t / 0.09)) * Breath(t)
                * (t < seconds * 0.92 ? 1 : Math.Exp(-(t - seconds * 0.92) / 0.035)));
    }

    /// <summary>The same with a hand's cup of copper before its bell: thin, near, and a little cheeky.</summary>
    public static Track MutedTrumpet(double key, double seconds, double force) =>
        Trumpet(key, seconds, force).HighPass(620, 0.8).Mix(Trumpet(key, seconds, force + 0.4).BandPass(1700, 1.4), 1.3);

    /// <summary>Somebody whistles: pure, with some air round it, and each tone is found a little from below.</summary>
    public static Track Whistle(double key, double seconds, double force)
    {
        double phase = 0;
        var track = new Track(seconds + 0.08);
        var air = new Noise((uint)key + 31);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate;
            phase += Wave.Hz(key - 0.8 * Math.Exp(-t / 0.012)) * Vibrato(t, 0.25, 0.006) / Track.Rate;
            track.Add(i, Wave.Sine(phase) + 0.22 * force * Wave.Sine(2 * phase) + 0.1 * force * Wave.Sine(3 * phase)
                + (0.04 + 0.2 * Math.Exp(-t / 0.02)) * air.Next());
        }
        return track.LowPass(7000).Shape(t => Math.Min(1, t / 0.01) * Breath(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.02)));
    }

    /// <summary>A whistle with a slide: it falls by an octave and a half, and whoever hears it waits for the thud.</summary>
    public static Track Slide(double key, double seconds, double force)
    {
        const double falls = 18;
        double phase = 0;
        var track = new Track(seconds);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = i / (double)track.Frames;
            phase += Wave.Hz(key - falls * t * t + 0.3 * Wave.Sine(7 * t * seconds)) / Track.Rate;
            track.Add(i, Wave.Sine(phase) + 0.25 * force * Wave.Sine(3 * phase));
        }
        return track.Shape(t => Math.Min(1, t / 0.03) * Math.Clamp((seconds - t) / 0.04, 0, 1));
    }

    /// <summary>A whistle with a pea in it, as teachers have.</summary>
    public static Track Pea(double key, double seconds, double force)
    {
        const double rattle = 32;
        double phase = 0;
        var track = new Track(seconds);
        var air = new Noise(83);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.Rate, pea = Wave.Sine(rattle * t);
            phase += Wave.Hz(key + 0.7 * pea) / Track.Rate;
            track.Add(i, (Wave.Sine(phase) + 0.3 * Wave.Sine(2 * phase) + 0.15 * force * air.Next()) * (0.7 + 0.3 * pea));
        }
        return track.Shape(t => Math.Min(1, t / 0.008) * Math.Clamp((seconds - t) / 0.05, 0, 1));
    }
}
