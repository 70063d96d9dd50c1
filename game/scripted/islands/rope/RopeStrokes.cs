namespace Tessaroon;

/// <summary>
/// When a rope strikes the path, and where it is in between. However long it stays above, it comes down within the last beat, so
/// that players only have to learn its timing once.
/// </summary>
/// <param name="strokes">The beat of each stroke, and the tile that it hits.</param>
internal sealed class RopeStrokes((float Beat, scrFloor Tile)[] strokes)
{
    /// <summary>The rope seems to have weight: it slows down above, and in turns of over two beats it stops there.</summary>
    private const float TopSlowdown = 0.35f, WaitingTopSlowdown = 0.92f, MaxSteadyTurnBeats = 2, FallBeats = 1;

    private int currentIndex;

    public float FirstBeat => strokes[0].Beat;

    public RopeTurn TurnAt(float beat)
    {
        while (currentIndex + 1 < strokes.Length && strokes[currentIndex + 1].Beat <= beat) currentIndex++;
        while (currentIndex > 0 && strokes[currentIndex].Beat > beat) currentIndex--;
        (float from, scrFloor tile) = strokes[currentIndex];
        // After the last stroke the rope lies on the path.
        if (currentIndex + 1 == strokes.Length) return new RopeTurn(tile, tile, 0, beat - from, 0);
        (float to, scrFloor next) = strokes[currentIndex + 1];
        return new RopeTurn(tile, next, PhaseAt(beat, from, to), beat - from, to - beat);
    }

    /// <summary>How long the next turn lasts, in beats.</summary>
    public float NextTurnBeats => currentIndex + 2 < strokes.Length ? strokes[currentIndex + 2].Beat - strokes[currentIndex + 1].Beat : FallBeats;

    private static float PhaseAt(float beat, float from, float to)
    {
        if (beat <= from) return 0;
        if (to - from <= MaxSteadyTurnBeats) return SlowDownAtTop((beat - from) / (to - from), TopSlowdown);
        float up = MathF.Min(1, (beat - from) / FallBeats) / 2, down = MathF.Min(1, (to - beat) / FallBeats) / 2;
        return SlowDownAtTop(up < 0.5f ? up : 1 - down, WaitingTopSlowdown);
    }

    private static float SlowDownAtTop(float phase, float slowdown) => phase + slowdown * MathF.Sin(2 * MathF.PI * phase) / (2 * MathF.PI);
}
