namespace Tessaroon.Studio;

// Lays the road along an outline. The tune still decides most turns; where it rests, or may go at another pace, the outline does.
public sealed partial class Road
{
    /// <summary>What it costs to be a tile beside the outline, to change the pace, and to twirl; what a tile along it is worth.</summary>
    private const double Aside = 2, ChangeOfPace = 7, TwirlAlong = 0.5, Advance = 2;
    /// <summary>In tiles: so near the end of the outline the road may end.</summary>
    private const double NearEnd = 0.5;
    /// <summary>In beats: a shorter last part of a rest leaves a late player no time.</summary>
    private const double LeastAfterRest = 0.5;
    private const int MostSizes = 8, BendStepDeg = 15;

    /// <summary>None where the road only follows its tune.</summary>
    public Outline? Outline { get; init; }
    /// <summary>The paces at which the planets may go where the outline bends: at another one the same note is another angle.</summary>
    public double[] Paces { get; init; } = [1];

    /// <summary>Makes the outline as long as the road that comes out.</summary>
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

    /// <summary>After a rest the road may lead anywhere, but back.</summary>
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
