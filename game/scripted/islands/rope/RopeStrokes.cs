namespace Tessaroon;

/// <summary>
/// When a rope strikes the path, and where it is in between. However long it stays above, it comes down within the last beat, so
/// that players only have to learn its timing once.
/// </summary>
/// <param name="strokes">The beat of each stroke, and the tile that it hits.</param>
internal sealed class RopeStrokes((float Beat, scrFloor Tile)[] strokes)
{
    /// <summary>The rope seems to have weight: it slows down above, and in turns of over two beats it stops there.</summary>
    private const float Weight = 0.35f, WaitingWeight = 0.92f, LongestTurn = 2, FallBeats = 1;

    private int last;

    public float First => strokes[0].Beat;

    public RopeTurn At(float beat)
    {
        while (last + 1 < strokes.Length && strokes[last + 1].Beat <= beat) last++;
        while (last > 0 && strokes[last].Beat > beat) last--;
        (float from, scrFloor tile) = strokes[last];
        // After the last stroke the rope lies on the path.
        if (last + 1 == strokes.Length) return new RopeTurn(tile, tile, 0, beat - from, 0);
        (float to, scrFloor next) = strokes[last + 1];
        return new RopeTurn(tile, next, ShareAt(beat, from, to), beat - from, to - beat);
    }

    /// <summary>How long the next turn lasts, in beats.</summary>
    public float NextBeats => last + 2 < strokes.Length ? strokes[last + 2].Beat - strokes[last + 1].Beat : FallBeats;

    private static float ShareAt(float beat, float from, float to)
    {
        if (beat <= from) return 0;
        if (to - from <= LongestTurn) return Weigh((beat - from) / (to - from), Weight);
        float up = MathF.Min(1, (beat - from) / FallBeats) / 2, down = MathF.Min(1, (to - beat) / FallBeats) / 2;
        return Weigh(up < 0.5f ? up : 1 - down, WaitingWeight);
    }

    private static float Weigh(float share, float weight) => share + weight * MathF.Sin(2 * MathF.PI * share) / (2 * MathF.PI);
}
