namespace Tessaroon.Engine;

/// <summary>The game's shared random generator. Tests and headless runs seed it, so that they can be repeated.</summary>
public static class Chance
{
    private static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>Both bounds included.</summary>
    public static float Range(float min, float max) => min + (max - min) * (float)random.NextDouble();
    public static int Range(int min, int max) => (int)random.NextInt64(min, max + 1L);
    public static float Fraction => (float)random.NextDouble();
    public static T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];
}
