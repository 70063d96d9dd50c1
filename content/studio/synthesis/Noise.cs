namespace Tessaroon.Studio;

/// <summary>White noise that is the same each time it is generated.</summary>
public sealed class Noise(uint seed)
{
    private uint state = seed * 2654435761 + 1;

    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / (double)uint.MaxValue * 2 - 1;
    }
}
