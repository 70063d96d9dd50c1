namespace Tessaroon.Studio;

/// <summary>
/// Tells which planet lands on each step, for actors that react to one planet. The order of the ring changes as planets join and
/// leave. Midspins aren't supported.
/// </summary>
public static class RingOrder
{
    /// <summary>All planets, in the order in which they join.</summary>
    public static readonly string[] Planets = ["red", "blue", "green", "yellow", "purple", "pink", "orange", "cyan"];

    /// <param name="steps">All steps of a level.</param>
    /// <param name="planetCounts">The number of planets in each line.</param>
    public static IEnumerable<(Stage.Step Step, string Planet)> FindLandings(IEnumerable<Stage.Step> steps, params int[] planetCounts)
    {
        List<string> ring = [.. Planets[..2]], unusedPlanets = [.. Planets[2..]];
        string pivot = ring[0];
        foreach (Stage.Step step in steps)
        {
            Resize(ring, unusedPlanets, pivot, planetCounts[step.Line]);
            pivot = ring[(ring.IndexOf(pivot) + 1) % ring.Count];
            yield return (step, pivot);
        }
    }

    /// <summary>
    /// Changes the ring as the game does: planets join right before the pivot, and those right before it leave.
    /// </summary>
    private static void Resize(List<string> ring, List<string> unusedPlanets, string pivot, int count)
    {
        int pivotIndex = ring.IndexOf(pivot);
        string[] removedPlanets = [.. ring.Where((_, i) => (pivotIndex - i + ring.Count) % ring.Count is > 0 and var distance
            && distance <= ring.Count - count).Reverse()];
        ring.RemoveAll(removedPlanets.Contains);
        unusedPlanets.InsertRange(0, removedPlanets);
        int addedCount = count - ring.Count;
        ring.InsertRange(ring.IndexOf(pivot), unusedPlanets[..addedCount]);
        unusedPlanets.RemoveRange(0, addedCount);
    }
}
