namespace Tessaroon.Studio;

// Chooses the turns of the path: of many variants that keep the tune's time, the one with the lowest cost.
public sealed partial class Road
{
    /// <summary>
    /// Height of a word above its tile, and half the size of the area that it covers, in tiles; cost of a tile in this area.
    /// </summary>
    private const double WordAbove = 1.33, WordReachX = 2, WordReachY = 0.7, UnderWord = 40;
    /// <summary>
    /// Distances in tiles below which two tiles overlap, look crowded, or look crowded on a path that follows an outline.
    /// </summary>
    private const double Touching = 0.9, Close = 1.3, Clear = 1.8;
    private const double Astray = 100;
    /// <summary>How many overlapping tiles the warnings list. Often a single note that turns back causes all of them.</summary>
    private const int CrossingsNamed = 3;

    /// <summary>
    /// The direction in which the path leaves a tile, in degrees, not limited to 0 to 360. The planet's orbit begins over the
    /// previous tile and ends over the next one.
    /// </summary>
    private static double Turn(double direction, Step step, bool isCounter)
    {
        if (step.Press == Press.Midspin) return direction + 180;
        if (step.BendDeg is { } bend) return bend;
        double swept = 180 * (step.Beats - step.RestBeats) * step.Speed - 360 * step.HoldTurns;
        // After a rest, the path may continue anywhere, so don't lead it back to the previous tile.
        if (step.RestBeats > 0 && swept % 360 == 0) return direction;
        swept += step.EarlierDeg;
        double turn = 180 + (isCounter ? swept : -swept);
        return Math.Round(direction + turn - 360 * Math.Round(turn / 360), 4);
    }

    /// <summary>
    /// How many beats the planets turn from the previous tile to the next one: more than 0, and at most 2, a full turn.
    /// </summary>
    private static double TurnBeats(double direction, double next, bool isCounter, double earlierDeg)
    {
        double swept = 180 + (isCounter ? next - direction : direction - next) - earlierDeg;
        return (swept - 360 * Math.Ceiling(swept / 360 - 1)) / 180;
    }

    private sealed record Trail(Trail? Before, double X, double Y, double Direction, bool IsCounter, bool Twirls,
        bool HasWordAbove, double Cost)
    {
        /// <summary>Whether the tile has the position of an earlier one, as after a midspin.</summary>
        public bool IsBack { get; init; }
        /// <summary>The step that led from the previous tile to this one.</summary>
        public Step? Taken { get; init; }
        /// <summary>How far along the outline the path has come, in tiles.</summary>
        public double Along { get; init; }

        /// <summary>Whether this tile is at another one's position on purpose, which doesn't count as overlapping.</summary>
        public bool HasTurnedBackTo(Trail other) => IsBack && other.DistanceTo(X, Y) < 0.01;

        /// <summary>Whether this tile is under the word that appears above another one.</summary>
        public bool IsUnderWordOf(Trail other) => other.HasWordAbove
            && Math.Abs(X - other.X) < WordReachX && Math.Abs(Y - other.Y - WordAbove) < WordReachY;

        public (double, double, double, bool, double) Here =>
            (Math.Round(X, 2), Math.Round(Y, 2), (Direction % 360 + 360) % 360, IsCounter, Taken?.Pace ?? 1);

        /// <summary>
        /// Hash of the last tiles' positions, to distinguish paths that reach the same position in different ways.
        /// </summary>
        public int Way(int tiles)
        {
            var way = new HashCode();
            for (Trail? trail = this; tiles-- > 0 && trail != null; trail = trail.Before) way.Add((Math.Round(trail.X, 2), Math.Round(trail.Y, 2)));
            return way.ToHashCode();
        }

        public double DistanceTo(double x, double y) => Math.Sqrt((X - x) * (X - x) + (Y - y) * (Y - y));
    }

    private bool[] ChooseTwirls(List<string> remarks)
    {
        Trail last = Outline == null ? FindBest() : FindAlong(Outline);
        if (mirrorTile > 0) last = GoBack(last);
        var twirls = new bool[steps.Count];
        int at = steps.Count - 2;
        for (Trail? trail = last; trail?.Before != null; trail = trail.Before, at--) (twirls[at], steps[at]) = (trail.Twirls, trail.Taken!);
        (int Tile, int Older)[] crossings = [.. Crossings(last)];
        foreach ((int tile, int older) in crossings.Take(CrossingsNamed))
        {
            string remedy = $": the note of tile {tile - 1} turns back sharply; at another pace it leads on, see GoAt, and paceFor in Follow";
            remarks.Add($"tile {tile} lies on tile {older}{(older == tile - 2 ? remedy : "")}");
        }
        if (crossings.Length > CrossingsNamed) remarks.Add($"so do {crossings.Length - CrossingsNamed} more");
        return twirls;
    }

    /// <summary>
    /// Beam search: keeps the best paths at each step, up to a few thousand, and returns the best of the last ones.
    /// </summary>
    private Trail FindBest()
    {
        int width = (Outline == null ? 400 : 1200) * (1 + Memory);
        var best = new List<Trail> { new(null, 1, 0, 0, false, false, false, 0) };
        for (int i = 0; i < (mirrorTile > 0 ? mirrorTile : steps.Count - 1); i++)
        {
            var next = new List<Trail>();
            foreach (Trail trail in best)
            foreach (Step step in WaysOf(steps[i], trail))
            {
                next.Add(Continue(trail, step, steps[i + 1], twirl: false));
                if (step.MayTwirl) next.Add(Continue(trail, step, steps[i + 1], twirl: true));
            }
            // Continue only the best of the paths that reach the same position in the same direction, or their variants would
            // displace all others.
            best = next.OrderBy(trail => trail.Cost).DistinctBy(trail => (trail.Here, trail.Way(Memory))).Take(width).ToList();
        }
        return best[0];
    }

    /// <summary>
    /// Continues the path after the mirror. On each tile, the planets turn the same way as on its mirror image.
    /// </summary>
    private Trail GoBack(Trail middle)
    {
        var way = new List<Trail>();
        for (Trail? trail = middle; trail?.Before != null; trail = trail.Before) way.Add(trail);
        Trail last = middle;
        for (int i = mirrorTile; i < steps.Count - 1; i++)
        {
            bool isCounter = i - mirrorTile < way.Count ? way[i - mirrorTile].IsCounter : last.IsCounter;
            last = Continue(last, steps[i], steps[i + 1], twirl: isCounter != last.IsCounter);
        }
        return last;
    }

    private IEnumerable<(int Tile, int Older)> Crossings(Trail last)
    {
        var road = new List<Trail>();
        for (Trail? trail = last; trail != null; trail = trail.Before) road.Insert(0, trail);
        for (int i = 2; i < road.Count; i++)
        {
            if (road[i].IsBack) continue;
            int older = road.FindLastIndex(i - 2, Math.Min(i - 1, Lookback), other =>
                other.DistanceTo(road[i].X, road[i].Y) < Touching && !road[i - 1].HasTurnedBackTo(other));
            if (older >= 0) yield return (i + 1, older + 1);
        }
    }

    private Trail Continue(Trail from, Step step, Step next, bool twirl)
    {
        bool isCounter = from.IsCounter ^ twirl;
        double direction = Turn(from.Direction, step, isCounter), angle = direction * Math.PI / 180;
        (double wayX, double wayY) = step.Way(direction);
        double x = from.X + wayX, y = from.Y + wayY;
        var trail = new Trail(from, x, y, direction, isCounter, twirl, next.HasWordAbove, from.Cost)
            { IsBack = next.IsBack, Taken = step, Along = from.Along };
        if (next.IsBack) return trail;
        double cost = from.Cost + (twirl ? 0.5 : 0) - Onward * Math.Cos(angle - step.HeadDeg * Math.PI / 180) - 1.5 * step.Rise * Math.Sin(angle);
        cost += Levelling * Math.Abs(y - Height);
        if (Outline != null) (cost, trail) = KeepTo(Outline, trail, from, twirl);
        if (step.LeadDeg is { } lead) cost += Astray * (1 - Math.Cos(angle - lead * Math.PI / 180));
        if (trail.IsUnderWordOf(from)) cost += UnderWord;
        // The path may come near itself after a while, but not so close that players lose their way.
        Trail? other = from.Before;
        for (int back = 0; back < Lookback && other != null; back++, other = other.Before)
        {
            if (from.HasTurnedBackTo(other)) continue;
            double distance = other.DistanceTo(x, y);
            if (distance < Touching) cost += 200;
            else if (Outline != null && back > 2 && distance < Clear) cost += 8;
            else if (distance < Close) cost += back == 0 ? 0.5 : 4;
            // A word must not cover tiles that are still ahead. Those that the planets have passed matter less.
            if (trail.IsUnderWordOf(other)) cost += UnderWord;
            if (other.IsUnderWordOf(trail)) cost += UnderWord / 10;
        }
        return trail with { Cost = cost };
    }
}
