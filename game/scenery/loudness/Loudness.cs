namespace Tessaroon;

/// <summary>
/// Helpers for objects that react to the song's volume. <see cref="Factor"/> is logarithmic, like the ear, and never below 0.
/// </summary>
public static class Loudness
{
    private const float MinLevel = 1e-6f;
    /// <summary>Decay factors refer to this frame rate, and are converted to the real one.</summary>
    private const float ReferenceFrameRate = 60;

    /// <param name="level">0 to 1, from the song's spectrum.</param>
    /// <param name="maxFactor">The factor at full volume.</param>
    /// <param name="slope">
    /// The further this is above <paramref name="maxFactor"/>, the faster the result falls with the volume.
    /// </param>
    public static float Factor(float level, float maxFactor, float slope) =>
        MathF.Max(0, maxFactor + MathF.Log(MathF.Max(level, MinLevel)) / 10 * (slope - maxFactor));

    /// <summary>
    /// Current loudness of a band of the song. Levels may name bands that don't exist; the nearest one is used then.
    /// </summary>
    public static float OfBand(int band)
    {
        float[] spectrum = QuorBase.conductor.spectrum;
        return spectrum[Math.Clamp(band, 0, spectrum.Length - 1)];
    }

    public static float DecayThisFrame(float decayAt60Fps) => MathF.Pow(decayAt60Fps, ReferenceFrameRate * Time.Delta);
}
