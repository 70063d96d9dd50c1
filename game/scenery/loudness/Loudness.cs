namespace Tessaroon;

/// <summary>How what follows the song's volume answers it: by the ear's measure, and down to nothing in silence.</summary>
public static class Loudness
{
    private const float Silence = 1e-6f;
    /// <summary>What falls by a share each frame does so at this rate, whatever the screen's own.</summary>
    private const float FramesPerSecond = 60;

    /// <param name="band">0 to 1, from the song's spectrum.</param>
    /// <param name="loudest">The factor at full volume.</param>
    /// <param name="slope">The further it lies above the other, the faster the factor falls with the volume.</param>
    public static float Factor(float band, float loudest, float slope) =>
        MathF.Max(0, loudest + MathF.Log(MathF.Max(band, Silence)) / 10 * (slope - loudest));

    /// <summary>How loud a band of the song is now. Levels name bands too: one that does not exist counts as the nearest.</summary>
    public static float OfBand(int band)
    {
        float[] spectrum = QuorBase.conductor.spectrum;
        return spectrum[Math.Clamp(band, 0, spectrum.Length - 1)];
    }

    /// <summary>What a frame leaves of something that keeps a share of itself each sixtieth of a second.</summary>
    public static float Keep(float share) => MathF.Pow(share, FramesPerSecond * Time.Delta);
}
