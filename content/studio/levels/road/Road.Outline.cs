namespace Tessaroon.Studio;

// Leads the path along an outline. The tune still determines most turns. After rests, and where the speed may change, the outline
// does.
public sealed partial class Road
{
    /// <summary>
    /// Costs of the distance from the outline, of a change of speed and of a twirl; reward for progress along the outline.
    /// </summary>
    private const double DeviationCost = 2, PaceChangeCost = 7, TwirlCost = 0.5, ProgressReward = 2;
    /// <summary>The outline is no longer resized once the path ends this close to its end, in tiles along the outline.</summary>
    private const double EndTolerance = 0.5;
    /// <summary>Steps after a rest that are shorter than this, in beats, are avoided: they leave late players no time.</summary>
    private const double MinStepAfterRestBeats = 0.5;
    private const int MaxResizes = 8, DirectionStepDeg = 15;

    /// <summary>Null if the path only follows its tune.</summary>
    public Outline? Outline { get; init; }
    /// <summary>
    /// Relative speeds with which the planets may follow the outline. At another speed, the same note leads to another angle.
    /// </summary>
    public double[] OutlinePaces { get; init; } = [1];

    /// <summary>
    /// Finds the best path along the outline. The outline first gets an estimated length, and is then resized until the path ends
    /// near its end, but at most <see cref="MaxResizes"/> times.
    /// </summary>
    private PathNode FindBestAlong(Outline outline)
    {
        outline.Resize(0.8 * steps.Count);
        PathNode best = FindBestPath();
        for (int i = 0; i < MaxResizes && Math.Abs(best.DistanceAlongOutline - outline.Length) > EndTolerance; i++)
        {
            outline.Resize((best.DistanceAlongOutline + outline.Length) / 2);
            best = FindBestPath();
        }
        return best;
    }

    /// <summary>The variants of a step to choose from. After a rest, a path with an outline may lead anywhere but back.</summary>
    private IEnumerable<Step> FindVariants(Step step, PathNode from)
    {
        if (Outline == null) return [step];
        if (step.RestBeats == 0) return OutlinePaces.Select(pace => step with { Speed = step.Speed * pace, OutlinePace = pace });
        return OutlinePaces.SelectMany(pace => Enumerable.Range(-180 / DirectionStepDeg + 1, 360 / DirectionStepDeg - 1)
            .Select(bend => step with { DirectionDeg = from.Direction + bend * DirectionStepDeg, Speed = step.Speed * pace, OutlinePace = pace }));
    }

    private static (double Cost, PathNode Node) CalculateOutlineCost(Outline outline, PathNode node, PathNode from, bool twirl)
    {
        (double along, double deviation) = outline.FindNearest(from.DistanceAlongOutline, node.X, node.Y);
        double cost = from.Cost + DeviationCost * deviation * deviation - ProgressReward * (along - from.DistanceAlongOutline)
            + (twirl ? TwirlCost : 0);
        if (node.LastStep!.RestBeats == 0 && node.LastStep.OutlinePace != (from.LastStep?.OutlinePace ?? 1)) cost += PaceChangeCost;
        if (node.LastStep.RestBeats > 0 && TurnBeats(from.Direction, node.Direction, node.IsCounterclockwise, 0) < MinStepAfterRestBeats)
            cost += WrongDirectionCost;
        return (cost, node with { DistanceAlongOutline = along });
    }
}
