namespace Tessaroon;

/// <summary>How things move on a drum: at once, and at rest again after half a beat. Beats are those of the song.</summary>
internal static class MarchStep
{
    private const float RestsAfter = 0.5f;

    /// <summary>1 on the beat, then back to 0.</summary>
    public static float Settling(float beat, float everyBeats = 1)
    {
        float left = 1 - MathF.Min(1, Since(beat, everyBeats) / RestsAfter);
        return left * left;
    }

    /// <summary>Out on the beat, back beyond the middle, and still.</summary>
    public static float Swinging(float beat) => MathF.Sin(4 * MathF.PI * MathF.Min(RestsAfter, Since(beat, 1))) * Settling(beat);

    /// <summary>Whole steps, each taken in the half beat after its drum.</summary>
    public static float Walked(float beats)
    {
        float whole = MathF.Floor(beats), part = MathF.Min(1, (beats - whole) / RestsAfter);
        return whole + part * part * (3 - 2 * part);
    }

    private static float Since(float beat, float everyBeats) => beat - everyBeats * MathF.Floor(beat / everyBeats);
}
