namespace Tessaroon.Studio;

/// <summary>
/// Reverberation and echo. The reverberation is a network of delays that feed each other, damped like the walls of a room.
/// </summary>
public static class DelayEffects
{
    // Delays in samples. They have no common factors, so that no single frequency rings longer than the others.
    private static readonly int[] delays = [1447, 1931, 2311, 2843, 3299, 3733, 4157, 4639];

    /// <summary>Returns only the reverberation, to be mixed with the dry sound.</summary>
    public static Track Reverb(
        Track dry, double decaySeconds, double brightnessHz = 6000, double size = 1, double tailSeconds = -1)
    {
        var wet = new Track(dry.Seconds + (tailSeconds < 0 ? decaySeconds : tailSeconds));
        int[] lengths = Array.ConvertAll(delays, length => (int)(length * size));
        var delayLines = Array.ConvertAll(lengths, length => new double[length]);
        var positions = new int[8];
        var damped = new double[8];
        double damping = Math.Exp(-2 * Math.PI * brightnessHz / Track.SampleRate);
        double[] feedback = Array.ConvertAll(lengths, length => Math.Pow(10, -3.0 * length / Track.SampleRate / decaySeconds));
        Span<double> outputs = stackalloc double[8];
        for (int i = 0; i < wet.Frames; i++)
        {
            double left = i < dry.Frames ? dry.Left[i] : 0, right = i < dry.Frames ? dry.Right[i] : 0, sum = 0;
            for (int k = 0; k < 8; k++)
            {
                double output = delayLines[k][positions[k]];
                damped[k] = output + (damped[k] - output) * damping;
                outputs[k] = damped[k] * feedback[k];
                sum += outputs[k];
            }
            for (int k = 0; k < 8; k++)
            {
                delayLines[k][positions[k]] = (k % 2 == 0 ? left : right) + outputs[k] - sum / 4;
                positions[k] = (positions[k] + 1) % lengths[k];
            }
            wet.Left[i] = (float)((outputs[0] - outputs[2] + outputs[4] - outputs[6]) * 0.35);
            wet.Right[i] = (float)((outputs[1] - outputs[3] + outputs[5] - outputs[7]) * 0.35);
        }
        return wet;
    }

    /// <summary>
    /// Returns only the echoes, which alternate between left and right. Each is duller and softer than the last.
    /// </summary>
    public static Track Echo(Track dry, double seconds, double feedback, int repeats, double lowPassHz = 3500)
    {
        var wet = new Track(dry.Seconds + seconds * repeats);
        for (int i = 1; i <= repeats; i++)
        {
            var repeat = new Track(dry.Seconds).Mix(dry).LowPass(lowPassHz / Math.Sqrt(i));
            float[] quieterChannel = i % 2 == 1 ? repeat.Left : repeat.Right;
            for (int k = 0; k < quieterChannel.Length; k++) quieterChannel[k] *= 0.35f;
            wet.Mix(repeat, Math.Pow(feedback, i), seconds * i);
        }
        return wet;
    }
}
