namespace Tessaroon.Studio;

/// <summary>
/// The sounds of the instruments. Notes that are played more firmly are usually brighter, not only louder. <see cref="Band"/>
/// gives each voice its place in the mix.
/// </summary>
public static class Voices
{
    /// <summary>A synthesizer for tunes, with a little vibrato once a note has settled.</summary>
    public static Track Lead(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.18);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, step = hz * Vibrato(t, 0.18, 0.005) / Track.SampleRate;
            first += step;
            second += step * 1.003;
            track.Add(i, Wave.Pulse(first, step, 0.42) * 0.5 + Wave.Saw(second, step) * 0.35 + Wave.Triangle(first) * 0.5);
        }
        return track.LowPass(t => 1900 + 1800 * velocity * Math.Exp(-t / 0.2), 0.8)
            .Envelope(t => Math.Min(1, t / 0.004) * (0.75 + 0.25 * Math.Exp(-t / 0.1)) * LongNoteVolume(t)
                * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.05)));
    }

    /// <summary>
    /// A cello or a violin, depending on the key: first the scratch of the bow, then the string sings until the bow is lifted.
    /// </summary>
    public static Track SoloStrings(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.4);
        var hair = new Noise((uint)(key * 3) + 5);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, step = hz * Vibrato(t, 0.25, 0.005) / Track.SampleRate;
            first += step;
            second += step * 0.9985;
            double bite = 0.1 * velocity * Math.Exp(-t / 0.03) * hair.Next();
            track.Add(i, 0.8 * Wave.Saw(first, step) + bite, -0.25);
            track.Add(i, 0.6 * Wave.Saw(second, step), 0.3);
        }
        return track.LowPass(t => 500 + hz * (2 + 2.5 * velocity * Math.Min(1, t / 0.15)), 0.9).HighPass(0.7 * hz, 0.7)
            .Envelope(t => Math.Min(1, t / 0.03) * (0.75 + 0.25 * Math.Min(1, t / 0.4)) * LongNoteVolume(t / 1.6)
                * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.12)));
    }

    /// <summary>
    /// A glass harp: the rim of a glass is rubbed. Each note swells at first, and two of its tones beat against each other.
    /// </summary>
    public static Track Glass(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key);
        var track = new Track(seconds + 0.7);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, open = Math.Min(1, t / 0.5);
            double sample = Wave.Sine(hz * t) + 0.5 * Wave.Sine(hz * 1.003 * t) + (0.2 + 0.25 * velocity * open) * Wave.Sine(2 * hz * t)
                + 0.22 * velocity * open * Wave.Sine(3.01 * hz * t) + 0.1 * Wave.Sine(4.2 * hz * t) * Math.Exp(-t / 0.2);
            track.Add(i, sample, 0.4 * Wave.Sine(0.7 * t));
        }
        return track.Envelope(t => Math.Min(1, t / 0.02) * (0.6 + 0.4 * Math.Min(1, t / 0.5)) * LongNoteVolume(t)
            * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.22)));
    }

    /// <summary>A bit-crushed tone, as if from a scratched disc. It breaks off early.</summary>
    public static Track Chip(double key, double seconds, double velocity)
    {
        const int held = 5;
        const double steps = 6;
        double step = Wave.Hz(key) / Track.SampleRate, phase = 0, sample = 0, sounds = Math.Min(0.62 * seconds, 0.3);
        var track = new Track(sounds + 0.02);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate;
            phase += step;
            if (i % held == 0) sample = Math.Round(steps * (0.7 * Wave.Pulse(phase, step * held, 0.25) + 0.5 * Wave.Triangle(phase))) / steps;
            track.Add(i, sample * Math.Exp(-t / 0.18), 0.3 * Math.Sin(t * 60));
        }
        return track.LowPass(t => 2200 + 3800 * velocity * Math.Exp(-t / 0.06), 0.9)
            .Envelope(t => Math.Min(1, t / 0.002) * Math.Clamp((sounds - t) / 0.004, 0, 1));
    }

    /// <summary>A wide string sound that slowly gets brighter and always moves a little.</summary>
    public static Track Pad(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key);
        var track = new Track(seconds + 0.9);
        double[] detune = [0.9955, 0.998, 1.0019, 1.0047];
        for (int voice = 0; voice < detune.Length; voice++)
        {
            double step = hz * detune[voice] / Track.SampleRate, phase = voice * 0.27;
            for (int i = 0; i < track.Frames; i++) track.Add(i, Wave.Saw(phase += step, step), voice % 2 == 0 ? -0.9 : 0.9);
        }
        return track.LowPass(t => (900 + 1300 * Math.Min(1, t / 1.4)) * (1 + 0.3 * Math.Sin(8 * t + key)) * (0.6 + 0.4 * velocity), 0.6)
            .Envelope(t => Math.Min(1, t / 0.12) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.25))).Gain(0.35);
    }

    /// <summary>Short and round, with enough overtones to be heard on small speakers.</summary>
    public static Track Bass(double key, double seconds, double velocity)
    {
        double step = Wave.Hz(key) / Track.SampleRate, phase = 0;
        var track = new Track(seconds + 0.06);
        for (int i = 0; i < track.Frames; i++)
        {
            phase += step;
            track.Add(i, 0.7 * Wave.Sine(phase) + 0.55 * Wave.Saw(phase, step));
        }
        return track.LowPass(t => 600 + 900 * velocity * Math.Exp(-t / 0.05), 0.8).HighPass(70, 0.6)
            .Envelope(t =>
                Math.Min(1, t / 0.002) * Math.Exp(-t / 0.45) * (t < seconds * 0.9 ? 1 : Math.Exp(-(t - seconds * 0.9) / 0.02)));
    }

    /// <summary>A factor for the frequency. The vibrato only starts after a while.</summary>
    private static double Vibrato(double t, double after, double depth) =>
        1 + depth * Math.Clamp((t - after) * 4, 0, 1) * Wave.Sine(5.4 * t);

    /// <summary>Volume of a long note, which fades after a while, as if the player ran out of breath.</summary>
    private static double LongNoteVolume(double t) => t < 1.5 ? 1 : Math.Exp((1.5 - t) / 0.7);

    /// <summary>
    /// A cat that wants to be let in. Its vowel changes from "i" to "a" to "u", and the pitch rises and falls with it.
    /// </summary>
    public static Track Meow(double key, double seconds, double velocity)
    {
        const int overtones = 14;
        const double breadthHz = 260;
        var track = new Track(seconds);
        double phase = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = i / (double)track.Frames, open = Math.Sin(Math.PI * Math.Pow(t, 0.7)), hz = Wave.Hz(key) * (0.8 + 0.24 * open);
            double low = 360 + 620 * open, high = 2500 - 1650 * Math.Pow(t, 0.8), sum = 0;
            phase += hz * (1 + 0.006 * Wave.Sine(6 * t * seconds)) / Track.SampleRate;
            for (int n = 1; n <= overtones; n++) sum += (FormantGain(n * hz, low) + 0.55 * FormantGain(n * hz, high) + 0.04) * Wave.Sine(n * phase);
            track.Add(i, sum * Math.Min(1, t / 0.12) * Math.Min(1, (1 - t) / 0.4) * (0.5 + 0.5 * open));
        }
        return track.LowPass(4200 + 1200 * velocity);

        static double FormantGain(double hz, double formantHz) => 1 / (1 + Math.Pow((hz - formantHz) / breadthHz, 2));
    }

    /// <summary>A purring cat: about 25 small puffs of air a second, which get louder and softer with its breath.</summary>
    public static Track Purr(double key, double seconds, double velocity)
    {
        const double breathSeconds = 1.5, puffsPerSecond = 25;
        var track = new Track(seconds);
        var breath = new Noise(77);
        double phase = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, inOut = Wave.Sine(t / breathSeconds);
            phase += (puffsPerSecond + 2 * inOut) / Track.SampleRate;
            double puff = Math.Exp(-5 * (phase % 1)) * Math.Min(1, phase % 1 / 0.06);
            track.Add(i, puff * (breath.Next() + 0.6 * Wave.Sine(150 * t)) * (0.7 + 0.3 * inOut));
        }
        return track.LowPass(900).HighPass(90).Envelope(t => Math.Min(1, t / 0.5) * Math.Clamp((seconds - t) / 1.2, 0, 1)).Gain(velocity);
    }

    /// <summary>A distant whale. It glides up into each note, sways, and lets it sink.</summary>
    public static Track Whale(double key, double seconds, double velocity)
    {
        const double riseSemitones = 5, fallSemitones = 3, fadeSeconds = 0.8;
        var track = new Track(seconds + fadeSeconds);
        double phase = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, after = Math.Max(0, t - seconds) / fadeSeconds;
            double sway = 0.18 * Math.Clamp(2 * t - 0.6, 0, 1) * Wave.Sine(4.3 * t);
            phase += Wave.Hz(key - riseSemitones * Math.Exp(-t / 0.07) + sway - fallSemitones * after) / Track.SampleRate;
            double open = 0.5 + 0.5 * Wave.Sine(0.7 * t - 0.25);
            track.Add(i, Wave.Sine(phase) + (0.25 + 0.35 * open * velocity) * Wave.Sine(2 * phase) + 0.3 * (1 - open) * Wave.Sine(3 * phase)
                + 0.14 * velocity * Wave.Sine(4 * phase) + 0.08 * open * Wave.Sine(6 * phase), 0.5 * Wave.Sine(0.21 * t));
        }
        return track.Envelope(t => Math.Min(1, t / 0.09) * LongNoteVolume(t / 2.5)
            * (t < seconds ? 1 : Math.Pow(Math.Max(0, 1 - (t - seconds) / fadeSeconds), 2)));
    }

    /// <summary>A soft, breathy flute, which suits slow second voices.</summary>
    public static Track Flute(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), phase = 0;
        var track = new Track(seconds + 0.25);
        var breath = new Noise((uint)key);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, swell = 0.7 + 0.3 * Math.Min(1, t / 0.5);
            phase += hz * Vibrato(t, 0.3, 0.006) / Track.SampleRate;
            track.Add(
                i, Wave.Sine(phase) + 0.32 * velocity * swell * Wave.Sine(2 * phase) + 0.16 * velocity * swell * Wave.Sine(3 * phase)
                + 0.05 * breath.Next() * (0.4 + 2 * Math.Exp(-t / 0.04)));
        }
        return track.LowPass(5000)
            .Envelope(t => Math.Min(1, t / 0.035) * LongNoteVolume(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.08)));
    }

    /// <summary>A bottle blown across its neck: air first, then a round tone.</summary>
    public static Track Bottle(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), sounds = Math.Min(seconds, 0.6), phase = 0;
        var track = new Track(sounds + 0.25);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate;
            phase += hz * (1 - 0.02 * Math.Exp(-t / 0.03)) / Track.SampleRate;
            track.Add(i, Wave.Sine(phase) + 0.22 * velocity * Wave.Sine(2 * phase) + 0.2 * velocity * Wave.Sine(3 * phase));
        }
        Track air = Strike.Hiss(track.Seconds, 0.07 + 0.05 * velocity, 0.8 * hz, 6 * hz, (uint)key, 0.01);
        return track.Mix(air, 0.3).Envelope(t => Math.Min(1, t / 0.018) * (t < sounds ? 1 : Math.Exp(-(t - sounds) / 0.05)));
    }

    /// <summary>A hollow clarinet, a little comical. Short notes suit it.</summary>
    public static Track Reed(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), phase = 0;
        var track = new Track(seconds + 0.12);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, step = hz * Vibrato(t, 0.35, 0.004) / Track.SampleRate;
            phase += step;
            track.Add(i, Wave.Pulse(phase, step, 0.5));
        }
        return track.LowPass(t => 1300 + 1500 * velocity * Math.Min(1, t / 0.05), 0.9)
            .Envelope(t => Math.Min(1, t / 0.012) * LongNoteVolume(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.03)));
    }

    /// <summary>Three reeds for each note, which gets a little louder at first.</summary>
    public static Track Accordion(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), low = 0, first = 0, second = 0;
        var track = new Track(seconds + 0.12);
        for (int i = 0; i < track.Frames; i++)
        {
            double step = hz / Track.SampleRate;
            first += step * 0.9975;
            second += step * 1.0035;
            low += step / 2;
            track.Add(i, 0.55 * Wave.Pulse(first, step, 0.3) + 0.2 * Wave.Pulse(low, step / 2, 0.4), -0.3);
            track.Add(i, 0.55 * Wave.Pulse(second, step, 0.35), 0.3);
        }
        return track.LowPass(t => 2200 + 3000 * velocity * Math.Min(1, 0.4 + t / 1.5), 0.7)
            .Envelope(t => Math.Min(1, t / 0.018) * (0.78 + 0.22 * Math.Min(1, t / 1.2)) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.025)));
    }

    /// <summary>Soft brass that gets brighter when it is played firmly.</summary>
    public static Track Horn(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.3);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, step = hz * Vibrato(t, 0.4, 0.003) / Track.SampleRate;
            first += step;
            second += step * 1.002;
            track.Add(i, Wave.Saw(first, step), -0.4);
            track.Add(i, Wave.Saw(second, step), 0.4);
        }
        return track.LowPass(t => hz * (1.5 + 3.5 * velocity * Math.Min(1, t / 0.09) * (0.7 + 0.3 * Math.Exp(-t / 0.5))), 0.7)
            .Envelope(t => Math.Min(1, t / 0.03) * LongNoteVolume(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.1)));
    }

    /// <summary>Bright brass with a sharp start, a little too low at first. Played firmly, it blares.</summary>
    public static Track Trumpet(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), first = 0, second = 0;
        var track = new Track(seconds + 0.15);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, scoop = 1 - 0.02 * Math.Exp(-t / 0.015);
            double step = hz * scoop * Vibrato(t, 0.35, 0.005) / Track.SampleRate;
            first += step;
            second += step * 1.0035;
            track.Add(i, 0.8 * Wave.Saw(first, step) + 0.3 * Wave.Pulse(first, step, 0.3), -0.15);
            track.Add(i, 0.5 * Wave.Saw(second, step), 0.25);
        }
        return track.LowPass(t => 700 + hz * (1 + 5 * velocity * Math.Min(1, t / 0.025) * (0.6 + 0.4 * Math.Exp(-t / 0.12))), 0.8)
            .Envelope(t => Math.Min(1, t / 0.008) * (0.72 + 0.28 * Math.Exp(-t / 0.09)) * LongNoteVolume(t)
                * (t < seconds * 0.92 ? 1 : Math.Exp(-(t - seconds * 0.92) / 0.035)));
    }

    /// <summary>A trumpet with a mute: thin, close, and a little cheeky.</summary>
    public static Track MutedTrumpet(double key, double seconds, double velocity) =>
        Trumpet(key, seconds, velocity).HighPass(620, 0.8).Mix(Trumpet(key, seconds, velocity + 0.4).BandPass(1700, 1.4), 1.3);

    /// <summary>A person whistling: a pure tone with some air, which slides into each note from just below.</summary>
    public static Track Whistle(double key, double seconds, double velocity)
    {
        double phase = 0;
        var track = new Track(seconds + 0.08);
        var air = new Noise((uint)key + 31);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate;
            phase += Wave.Hz(key - 0.8 * Math.Exp(-t / 0.012)) * Vibrato(t, 0.25, 0.006) / Track.SampleRate;
            track.Add(i, Wave.Sine(phase) + 0.22 * velocity * Wave.Sine(2 * phase) + 0.1 * velocity * Wave.Sine(3 * phase)
                + (0.04 + 0.2 * Math.Exp(-t / 0.02)) * air.Next());
        }
        return track.LowPass(7000).Envelope(t => Math.Min(1, t / 0.01) * LongNoteVolume(t) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.02)));
    }

    /// <summary>A slide whistle that falls by an octave and a half, as before the thud in a cartoon.</summary>
    public static Track SlideWhistle(double key, double seconds, double velocity)
    {
        const double fallSemitones = 18;
        double phase = 0;
        var track = new Track(seconds);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = i / (double)track.Frames;
            phase += Wave.Hz(key - fallSemitones * t * t + 0.3 * Wave.Sine(7 * t * seconds)) / Track.SampleRate;
            track.Add(i, Wave.Sine(phase) + 0.25 * velocity * Wave.Sine(3 * phase));
        }
        return track.Envelope(t => Math.Min(1, t / 0.03) * Math.Clamp((seconds - t) / 0.04, 0, 1));
    }

    /// <summary>A whistle with a pea in it, like a teacher's.</summary>
    public static Track PeaWhistle(double key, double seconds, double velocity)
    {
        const double rattleHz = 32;
        double phase = 0;
        var track = new Track(seconds);
        var air = new Noise(83);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, pea = Wave.Sine(rattleHz * t);
            phase += Wave.Hz(key + 0.7 * pea) / Track.SampleRate;
            track.Add(i, (Wave.Sine(phase) + 0.3 * Wave.Sine(2 * phase) + 0.15 * velocity * air.Next()) * (0.7 + 0.3 * pea));
        }
        return track.Envelope(t => Math.Min(1, t / 0.008) * Math.Clamp((seconds - t) / 0.05, 0, 1));
    }

    /// <summary>A marimba with harmonic overtones, so that the tune is also clear on small speakers.</summary>
    public static Track Marimba(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), ring = 0.34 * Math.Pow(2, (72 - key) / 36);
        return Strike.Body(ring * 5, (hz, 1, ring), (hz * 2, 0.4, ring * 0.6), (hz * 3, 0.2, ring * 0.42),
                (hz * 4, 0.28 * velocity, ring * 0.28), (hz * 10, 0.1 * velocity, ring * 0.07))
            .Mix(Strike.Hiss(0.012, 0.003, 800, 4000, 51), 0.09 * velocity);
    }

    /// <summary>A music box: clear and thin, with a glassy start.</summary>
    public static Track MusicBox(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key);
        return Strike.Body(1.8, (hz, 1, 0.42), (hz * 2, 0.15, 0.3), (hz * 3, 0.2 * velocity, 0.14), (hz * 6, 0.14 * velocity, 0.05));
    }

    /// <summary>A vibraphone: round at the start, then with a tremolo as long as it rings.</summary>
    public static Track Vibes(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), rings = Math.Max(seconds, 0.3);
        return Strike.Body(rings + 0.3, (hz, 1, 1.3), (hz * 2, 0.12, 0.5), (hz * 4, 0.3 * velocity, 0.22), (hz * 10, 0.07 * velocity, 0.05))
            .Envelope(t => (0.84 + 0.16 * Wave.Sine(5.2 * t + 0.25)) * (t < rings ? 1 : Math.Exp(-(t - rings) / 0.08)));
    }

    /// <summary>A large bell, which hums an octave below its note long after the stroke.</summary>
    public static Track Bell(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key);
        return Strike.Body(4.5, (hz, 1, 0.9), (hz / 2, 0.35, 1.5), (hz * 2.003, 0.55, 0.6), (hz * 3.01, 0.3 * velocity, 0.35),
            (hz * 4.2, 0.22 * velocity, 0.2), (hz * 5.4, 0.16 * velocity, 0.09));
    }

    /// <summary>A drop that falls into water. Its pitch rises to the key.</summary>
    public static Track WaterDrop(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key), phase = 0, ring = 0.16 * Math.Pow(2, (76 - key) / 36);
        var track = new Track(ring * 6);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate;
            phase += hz * (1 - 0.35 * Math.Exp(-t / 0.012)) / Track.SampleRate;
            double bright = 0.25 * velocity * Math.Exp(-t / 0.04);
            track.Add(i, (Wave.Sine(phase) + bright * Wave.Sine(2 * phase)) * Math.Exp(-t / ring) * Math.Min(1, t / 0.0015));
        }
        return track;
    }

    /// <summary>
    /// A piano with two strings for each note, slightly out of tune: bright at first, then warm for a long time.
    /// </summary>
    public static Track Piano(double key, double seconds, double velocity)
    {
        const int overtones = 11;
        const double stiffness = 0.0004, highestHz = 9000;
        double hz = Wave.Hz(key), ring = 1.5 * Math.Pow(2, (60 - key) / 20);
        var track = new Track(seconds + 0.5);
        for (int n = 1; n <= overtones && n * hz < highestHz; n++)
        {
            double overtoneHz = n * hz * Math.Sqrt(1 + stiffness * n * n), fadeSeconds = ring / (1 + 0.45 * (n - 1));
            double volume = Math.Pow(n, -1.9 + 0.7 * Math.Min(1.2, velocity)) * (0.35 + Math.Abs(Math.Sin(Math.PI * n / 7.5)));
            for (int i = 0; i < track.Frames; i++)
            {
                double t = (double)i / Track.SampleRate, body = Math.Exp(-t / fadeSeconds) + 0.5 * Math.Exp(-t / (0.15 * fadeSeconds));
                track.Add(i, volume * body * (Wave.Sine(overtoneHz * t) + 0.6 * Wave.Sine(overtoneHz * 1.0007 * t + 0.1)), 0.25 * Math.Sin(n));
            }
        }
        return track.Envelope(t => Math.Min(1, t / 0.002) * (t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.09)))
            .Mix(Strike.Hiss(0.02, 0.006, 300, 2500, 52), 0.12 * velocity);
    }

    /// <summary>Electric piano: a bell at the start, a warm tone after it.</summary>
    public static Track Keys(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key);
        var track = new Track(seconds + 0.35);
        for (int i = 0; i < track.Frames; i++)
        {
            double t = (double)i / Track.SampleRate, release = t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.07);
            double tine = 0.8 * velocity * Math.Exp(-t / 0.03) * Wave.Sine(hz * 14 * t) * Math.Min(1, 500 / hz);
            double bark = (0.45 + 1.2 * velocity * Math.Exp(-t / 0.3)) * Wave.Sine(hz * t);
            double sample = Math.Sin(2 * Math.PI * hz * t + bark + tine);
            track.Add(i, sample * Math.Exp(-t / 1.1) * release * Math.Min(1, t / 0.001), 0.4 * Math.Sin(t * 28));
        }
        return track;
    }

    /// <summary>A plucked string: a short noise in a loop, which gets duller with each round.</summary>
    public static Track Harp(double key, double seconds, double velocity)
    {
        double period = Track.SampleRate / Wave.Hz(key);
        int length = (int)(period - 0.5);
        double fraction = period - 0.5 - length;
        var line = new double[length + 1];
        var noise = new Noise((uint)(key * 7) + 3);
        double soft = 0;
        for (int i = 0; i < line.Length; i++) line[i] = soft += (noise.Next() - soft) * Math.Min(0.9, 0.3 + 0.3 * velocity);
        var track = new Track(Math.Max(seconds + 0.12, 0.3));
        // What the string keeps of its vibration in each round: while it rings, and after a hand has damped it.
        double ringing = Math.Exp(-period / Track.SampleRate / 1.2), damped = Math.Min(ringing, 0.95), last = 0;
        for (int i = 0, index = 0; i < track.Frames; i++)
        {
            int next = (index + 1) % line.Length;
            double sample = line[index] + (line[next] - line[index]) * fraction;
            line[index] = (sample + last) / 2 * ((double)i / Track.SampleRate < seconds ? ringing : damped);
            last = sample;
            track.Add(i, sample);
            index = next;
        }
        return track.HighPass(60).Gain(1.6);
    }

    /// <summary>Two strings for each note, struck with a small hammer. They are slightly out of tune, and shimmer.</summary>
    public static Track Dulcimer(double key, double seconds, double velocity)
    {
        const double detuneSemitones = 0.07;
        double ringing = seconds + 0.5, hz = Wave.Hz(key);
        return Harp(key, ringing, velocity + 0.5).Mix(Harp(key + detuneSemitones, ringing, velocity + 0.5), 0.8)
            .Mix(Strike.Body(0.5, (hz * 2, 0.3, 0.12), (hz * 4, 0.2 * velocity, 0.05)))
            .Mix(Strike.Hiss(0.01, 0.002, 1500, 6000, 52), 0.15 * velocity);
    }

    /// <summary>A plucked double bass: wood and finger first, then a deep tone that soon fades.</summary>
    public static Track UprightBass(double key, double seconds, double velocity)
    {
        double hz = Wave.Hz(key);
        Track body = Strike.Body(seconds + 0.1, (hz, 1, 0.5), (hz * 2, 0.75, 0.28), (hz * 3, 0.45, 0.17), (hz * 4, 0.3 * velocity, 0.1),
            (hz * 6, 0.16 * velocity, 0.05));
        return body.Mix(Harp(key, seconds, 0.6 * velocity), 0.5).Mix(Strike.Hiss(0.03, 0.006, 300, 2200, 61), 0.12 * velocity)
            .Envelope(t => t < seconds * 0.9 ? 1 : Math.Exp(-(t - seconds * 0.9) / 0.03));
    }
}
