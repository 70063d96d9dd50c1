/*
 * Copies the 2048 frames before a position into a static array, weights them with a window,
 * transforms them and picks one magnitude per band. Because each call overwrites that array, calls
 * must not overlap.
 */
using NAudio.Dsp;

namespace Tessaroon.Engine;

/// <summary>The frequency spectrum of a clip just before a position, for graphics that move to the music.</summary>
internal static class Spectrum
{
    private static readonly Complex[] bins = new Complex[2048];
    /// <summary>
    /// Must be declared after bins, because MakeWindow takes its length from that array and static
    /// fields are initialised in order.
    /// </summary>
    private static readonly float[] window = MakeWindow();

    public static void Read(AudioClip clip, long endFrame, float volume, float[] bands)
    {
        for (int i = 0; i < bins.Length; i++)
        {
            // Frames before the clip's start or past its end count as silence, so a position near
            // 0 works.
            long frame = endFrame - bins.Length + i;
            bool isInside = frame >= 0 && frame < clip.FrameCount;
            bins[i].X = isInside ? clip.Samples[frame * clip.Channels] * window[i] * volume : 0;
            bins[i].Y = 0;
        }
        // 11 is the base-2 logarithm of 2048 and must change with the array's length.
        FastFourierTransform.FFT(true, 11, bins);
        int binsPerBand = Math.Max(1, bins.Length / 2 / bands.Length);
        for (int band = 0; band < bands.Length; band++)
        {
            // For real input only the lower 1024 bins are distinct. With 64 bands, each takes the
            // first of its 16 bins: 0, 16, 32 and so on; the limit matters beyond 1024 bands.
            Complex bin = bins[Math.Min(band * binsPerBand, bins.Length / 2 - 1)];
            bands[band] = 2 * MathF.Sqrt(bin.X * bin.X + bin.Y * bin.Y);
        }
    }

    private static float[] MakeWindow()
    {
        float[] weights = new float[bins.Length];
        for (int i = 0; i < weights.Length; i++) weights[i] = (float)FastFourierTransform.BlackmanHarrisWindow(i, weights.Length);
        return weights;
    }
}
