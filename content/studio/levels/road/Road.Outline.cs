namespace Tessaroon.Studio;

// Lays the path along an outline. The tune still determines most turns. After rests, and where the speed may change, the outline
// does.
public sealed partial class Road
{
    /// <summary>
    /// Costs of the distance from the outline, of a change of speed and of a twirl; reward for progress along the outline.
    /// </summary>
    private const double Aside = 2, ChangeOfPace = 7, TwirlAlong = 0.5, Advance = 2;
    /// <summary>The outline is no longer resized once the path ends this close to its end, in tiles along the outline.</summary>
    private const double NearEnd = 0.5;
    /// <summary>Steps after a rest that are shorter than this, in beats, are avoided: they leave late players no time.</summary>
    private const double LeastAfterRest = 0.5;
    private const int MostSizes = 8, BendStepDeg = 15;

    /// <summary>Null if the path only follows its tune.</summary>
    public Outline? Outline { get; init; }
    /// <summary>
    /// Relative speeds with which the planets may follow the outline. At another speed, the same note leads to another angle.
    /// </summary>
    public double[] Paces { get; init; } = [1];

    /// <summary>
    /// Finds the best path along the outline. The outline first gets an estimated length, and is then resized until the path ends
    /// near its end, but at most <see cref="MostSizes"/> times.
    /// </summary>
    private Trail FindAlong(Outline outline)
    {
        outline.Resize(0.8 * steps.Count);
        Trail best = FindBest();
        for (int i = 0; i < MostSizes && Math.Abs(best.Along - outline.Length) > NearEnd; i++)
        {
            outline.Resize((best.Along + outline.Length) / 2);
            best = FindBest();
        }
        return best;
    }

    /// <summary>The variants of a step to choose from. After a rest, a path with an outline may lead anywhere but back.</summary>
    private IEnumerable<Step> WaysOf(Step step, Trail from)
    {
        if (Outline == null) return [step];
        if (step.RestBeats == 0) return Paces.Select(pace => step with { Speed = step.Speed * pace, Pace = pace });
        return Paces.SelectMany(pace => Enumerable.Range(-180 / BendStepDeg + 1, 360 / BendStepDeg - 1)
            .Select(bend => step with { BendDeg = from.Direction + bend * BendStepDeg, Speed = step.Speed * pace, Pace = pace }));
    }

    private static (double Cost, Trail Trail) KeepTo(Outline outline, Trail trail, Trail from, bool twirl)
    {
        (double along, double away) = outline.Follow(from.Along, trail.X, trail.Y);
        double cost = from.Cost + Aside * away * away - Advance * (along - from.Along) + (twirl ? TwirlAlong : 0);
        if (trail.Taken!.RestBeats == 0 && trail.Taken.Pace != (from.Taken?.Pace ?? 1)) cost += ChangeOfPace;
        if (trail.Taken.RestBeats > 0 && TurnBeats(from.Direction, trail.Direction, trail.IsCounter, 0) < LeastAfterRest) cost += Astray;
        return (cost, trail with { Along = along });
    }
}
