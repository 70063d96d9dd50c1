namespace Tessaroon.Studio;

/// <summary>
/// Tells which planet lands on each step, for things that react to one planet. The order of the ring changes as planets join and
/// leave. Midspins aren't supported.
/// </summary>
public static class RingOrder
{
    /// <summary>All planets, in the order in which they join.</summary>
    public static readonly string[] Planets = ["red", "blue", "green", "yellow", "purple", "pink", "orange", "cyan"];

    /// <param name="steps">All steps of a level.</param>
    /// <param name="planets">The number of planets in each line.</param>
    public static IEnumerable<(Stage.Step Step, string Planet)> Of(IEnumerable<Stage.Step> steps, params int[] planets)
    {
        List<string> ring = [.. Planets[..2]], waiting = [.. Planets[2..]];
        string pivot = ring[0];
        foreach (Stage.Step step in steps)
        {
            Resize(ring, waiting, pivot, planets[step.Line]);
            pivot = ring[(ring.IndexOf(pivot) + 1) % ring.Count];
            yield return (step, pivot);
        }
    }

    /// <summary>
    /// Changes the ring as the game does: planets join right before the pivot, and those right before it leave.
    /// </summary>
    private static void Resize(List<string> ring, List<string> waiting, string pivot, int count)
    {
        int place = ring.IndexOf(pivot);
        string[] leaving = [.. ring.Where((_, i) => (place - i + ring.Count) % ring.Count is > 0 and var behind && behind <= ring.Count - count).Reverse()];
        ring.RemoveAll(leaving.Contains);
        waiting.InsertRange(0, leaving);
        int joining = count - ring.Count;
        ring.InsertRange(ring.IndexOf(pivot), waiting[..joining]);
        waiting.RemoveRange(0, joining);
    }
}
