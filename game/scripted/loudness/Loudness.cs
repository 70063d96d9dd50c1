namespace Tessaroon;

/// <summary>How what follows the song's volume answers it: by the ear's measure, and down to nothing in silence.</summary>
public static class Loudness
{
    private const float Silence = 1e-6f;

    /// <param name="band">0 to 1, from the song's spectrum.</param>
    /// <param name="loudest">The factor at full volume; quieter bands fall below it, the faster the larger the other one.</param>
    public static float Factor(float band, float loudest, float slope) =>
        MathF.Max(0, loudest + MathF.Log(MathF.Max(band, Silence)) / 10 * (slope - loudest));
}
