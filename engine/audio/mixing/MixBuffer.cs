/*
 * Holds one chunk per ear, which AudioMixer clears, passes to the voices and then interleaves into
 * the output.
 */
namespace Tessaroon.Engine;

/// <summary>Adds up sounds, a few milliseconds at a time.</summary>
internal sealed class MixBuffer
{
    public const int Frames = Voice.FadeFrames;
    private static readonly SincInterpolator interpolation = new(taps: 16);

    public readonly float[] Left = new float[Frames], Right = new float[Frames];
    public readonly ClipReader Reader = new(interpolation, Frames);

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void WriteTo(Span<float> stereo)
    {
        // The span's length sets the count, because a buffer's last chunk may be shorter: 100
        // frames fill 200 values.
        for (int i = 0; i < stereo.Length / 2; i++)
        {
            stereo[2 * i] = Left[i];
            stereo[2 * i + 1] = Right[i];
        }
    }
}
