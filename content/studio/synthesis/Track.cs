namespace Tessaroon.Studio;

/// <summary>Stereo samples that instruments add to and effects change. All sound in the studio is such a track.</summary>
public sealed class Track
{
    public const int SampleRate = 48000;

    public Track(double seconds)
    {
        int frames = (int)Math.Ceiling(seconds * SampleRate);
        Left = new float[frames];
        Right = new float[frames];
    }

    public float[] Left { get; private set; }
    public float[] Right { get; private set; }
    public int Frames => Left.Length;
    public double Seconds => (double)Frames / SampleRate;

    public static int FrameAt(double seconds) => (int)Math.Round(seconds * SampleRate);

    /// <summary>Adds a sample at a position from left (-1) to right (1), with the same loudness everywhere.</summary>
    public void Add(int frame, double value, double pan = 0)
    {
        if ((uint)frame >= (uint)Frames) return;
        double angle = (pan + 1) * Math.PI / 4;
        Left[frame] += (float)(value * Math.Cos(angle) * Math.Sqrt(2));
        Right[frame] += (float)(value * Math.Sin(angle) * Math.Sqrt(2));
    }

    /// <summary>Mixes another track into this one.</summary>
    public Track Mix(Track other, double gain = 1, double atSeconds = 0)
    {
        int start = FrameAt(atSeconds);
        for (int i = 0; i < other.Frames && start + i < Frames; i++)
        {
            if (start + i < 0) continue;
            Left[start + i] += (float)(other.Left[i] * gain);
            Right[start + i] += (float)(other.Right[i] * gain);
        }
        return this;
    }

    /// <summary>Returns a copy that is moved to one side, or this track itself if it stays in the middle.</summary>
    public Track Panned(double pan)
    {
        if (pan == 0) return this;
        double angle = (pan + 1) * Math.PI / 4;
        Track moved = new Track(Seconds).Mix(this);
        for (int i = 0; i < moved.Frames; i++)
        {
            moved.Left[i] *= (float)(Math.Cos(angle) * Math.Sqrt(2));
            moved.Right[i] *= (float)(Math.Sin(angle) * Math.Sqrt(2));
        }
        return moved;
    }

    public Track Each(Func<float, float> change)
    {
        for (int i = 0; i < Frames; i++)
        {
            Left[i] = change(Left[i]);
            Right[i] = change(Right[i]);
        }
        return this;
    }

    /// <summary>
    /// Multiplies the samples by a factor that changes over time: <paramref name="gainAt"/> returns it for a time in seconds.
    /// </summary>
    public Track Envelope(Func<double, double> gainAt)
    {
        for (int i = 0; i < Frames; i++)
        {
            float gain = (float)gainAt((double)i / SampleRate);
            Left[i] *= gain;
            Right[i] *= gain;
        }
        return this;
    }

    public Track Gain(double gain) => Each(sample => (float)(sample * gain));

    /// <summary>Rounds off peaks, like tape. More drive adds more overtones.</summary>
    public Track Saturate(double drive)
    {
        double normalizingGain = 1 / Math.Tanh(drive);
        return Each(sample => (float)(Math.Tanh(sample * drive) * normalizingGain));
    }

    /// <summary>Cuts off the silent end and fades out the new one, so that nothing clicks.</summary>
    public Track Trim(double fadeSeconds = 0.005, double silence = 0.0005)
    {
        int end = Frames;
        while (end > 1 && Math.Abs(Left[end - 1]) < silence && Math.Abs(Right[end - 1]) < silence) end--;
        Left = Left[..end];
        Right = Right[..end];
        int fade = Math.Min(end, FrameAt(fadeSeconds));
        for (int i = 0; i < fade; i++)
        {
            Left[end - 1 - i] *= (float)i / fade;
            Right[end - 1 - i] *= (float)i / fade;
        }
        return this;
    }

    /// <summary>Cuts the track at a time, and mixes what comes after it into the beginning.</summary>
    public Track WrapAround(double seconds)
    {
        var wrapped = new Track(seconds);
        for (int i = 0; i < Frames; i++)
        {
            wrapped.Left[i % wrapped.Frames] += Left[i];
            wrapped.Right[i % wrapped.Frames] += Right[i];
        }
        return wrapped;
    }

    public double Peak
    {
        get
        {
            float peak = 0;
            for (int i = 0; i < Frames; i++) peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
            return peak;
        }
    }
}
