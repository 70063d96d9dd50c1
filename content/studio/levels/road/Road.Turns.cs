namespace Tessaroon.Studio;

// Chooses the turns of the path: of many variants that keep the tune's time, the one with the lowest cost.
public sealed partial class Road
{
    /// <summary>
    /// Height of a word above its tile, and half the size of the area that it covers, in tiles; cost of a tile in this area.
    /// </summary>
    private const double WordOffsetY = 1.33, WordHalfWidth = 2, WordHalfHeight = 0.7, UnderWordCost = 40;
    /// <summary>
    /// Distances in tiles below which two tiles overlap, look crowded, or look crowded on a path that follows an outline.
    /// </summary>
    private const double OverlapDistance = 0.9, CrowdedDistance = 1.3, CrowdedOutlineDistance = 1.8;
    private const double WrongDirectionCost = 100;
    /// <summary>How many overlapping tiles the warnings list. Often a single note that turns back causes all of them.</summary>
    private const int MaxReportedOverlaps = 3;

    /// <summary>
    /// The direction in which the path leaves a tile, in degrees, not limited to 0 to 360. The planet's orbit begins over the
    /// previous tile and ends over the next one.
    /// </summary>
    private static double NextDirection(double direction, Step step, bool isCounterclockwise)
    {
        if (step.Press == Press.Midspin) return direction + 180;
        if (step.DirectionDeg is { } bend) return bend;
        double sweptDeg = 180 * (step.Beats - step.RestBeats) * step.Speed - 360 * step.HoldTurns;
        // After a rest, the path may continue anywhere, so don't lead it back to the previous tile.
        if (step.RestBeats > 0 && sweptDeg % 360 == 0) return direction;
        sweptDeg += step.EarlyArrivalDeg;
        double turn = 180 + (isCounterclockwise ? sweptDeg : -sweptDeg);
        return Math.Round(direction + turn - 360 * Math.Round(turn / 360), 4);
    }

    /// <summary>
    /// How many beats the planets turn from the previous tile to the next one: more than 0, and at most 2, a full turn.
    /// </summary>
    private static double TurnBeats(double direction, double next, bool isCounterclockwise, double earlyArrivalDeg)
    {
        double sweptDeg = 180 + (isCounterclockwise ? next - direction : direction - next) - earlyArrivalDeg;
        return (sweptDeg - 360 * Math.Ceiling(sweptDeg / 360 - 1)) / 180;
    }

    private sealed record PathNode(PathNode? Previous, double X, double Y, double Direction, bool IsCounterclockwise, bool Twirls,
        bool HasWordAbove, double Cost)
    {
        /// <summary>Whether the tile has the position of an earlier one, as after a midspin.</summary>
        public bool IsOnEarlierTile { get; init; }
        /// <summary>The step that led from the previous tile to this one.</summary>
        public Step? LastStep { get; init; }
        /// <summary>How far along the outline the path has come, in tiles.</summary>
        public double DistanceAlongOutline { get; init; }

        /// <summary>Whether this tile is at another one's position on purpose, which doesn't count as overlapping.</summary>
        public bool HasTurnedBackTo(PathNode other) => IsOnEarlierTile && other.DistanceTo(X, Y) < 0.01;

        /// <summary>Whether this tile is under the word that appears above another one.</summary>
        public bool IsUnderWordOf(PathNode other) => other.HasWordAbove
            && Math.Abs(X - other.X) < WordHalfWidth && Math.Abs(Y - other.Y - WordOffsetY) < WordHalfHeight;

        public (double, double, double, bool, double) StateKey =>
            (Math.Round(X, 2), Math.Round(Y, 2), (Direction % 360 + 360) % 360, IsCounterclockwise, LastStep?.OutlinePace ?? 1);

        /// <summary>
        /// Hash of the last tiles' positions, to distinguish paths that reach the same position in different ways.
        /// </summary>
        public int HashLastTiles(int count)
        {
            var hash = new HashCode();
            for (PathNode? node = this; count-- > 0 && node != null; node = node.Previous) hash.Add((Math.Round(node.X, 2), Math.Round(node.Y, 2)));
            return hash.ToHashCode();
        }

        public double DistanceTo(double x, double y) => Math.Sqrt((X - x) * (X - x) + (Y - y) * (Y - y));
    }

    private bool[] ChooseTwirls(List<string> warnings)
    {
        PathNode last = Outline == null ? FindBestPath() : FindBestAlong(Outline);
        if (mirrorTile > 0) last = MirrorPath(last);
        var twirls = new bool[steps.Count];
        int index = steps.Count - 2;
        for (PathNode? node = last; node?.Previous != null; node = node.Previous, index--)
            (twirls[index], steps[index]) = (node.Twirls, node.LastStep!);
        (int Tile, int Older)[] overlaps = [.. FindOverlaps(last)];
        foreach ((int tile, int older) in overlaps.Take(MaxReportedOverlaps))
        {
            string remedy = $": the note of tile {tile - 1} turns back sharply; at another pace it leads on, see SetPace, "
                + "and paceFor in AddTune";
            warnings.Add($"tile {tile} lies on tile {older}{(older == tile - 2 ? remedy : "")}");
        }
        if (overlaps.Length > MaxReportedOverlaps) warnings.Add($"so do {overlaps.Length - MaxReportedOverlaps} more");
        return twirls;
    }

    /// <summary>
    /// Beam search: keeps the best paths at each step, up to a few thousand, and returns the best of the last ones.
    /// </summary>
    private PathNode FindBestPath()
    {
        int beamWidth = (Outline == null ? 400 : 1200) * (1 + ComparedTileCount);
        var best = new List<PathNode> { new(null, 1, 0, 0, false, false, false, 0) };
        for (int i = 0; i < (mirrorTile > 0 ? mirrorTile : steps.Count - 1); i++)
        {
            var next = new List<PathNode>();
            foreach (PathNode node in best)
            foreach (Step step in FindVariants(steps[i], node))
            {
                next.Add(Continue(node, step, steps[i + 1], twirls: false));
                if (step.MayTwirl) next.Add(Continue(node, step, steps[i + 1], twirls: true));
            }
            // Continue only the best of the paths that reach the same position in the same direction, or their variants would
            // displace all others.
            best = next.OrderBy(node => node.Cost).DistinctBy(node => (node.StateKey, node.HashLastTiles(ComparedTileCount))).Take(beamWidth)
                .ToList();
        }
        return best[0];
    }

    /// <summary>
    /// Continues the path after the mirror. On each tile, the planets turn the same way as on its mirror image.
    /// </summary>
    private PathNode MirrorPath(PathNode middle)
    {
        var nodes = new List<PathNode>();
        for (PathNode? node = middle; node?.Previous != null; node = node.Previous) nodes.Add(node);
        PathNode last = middle;
        for (int i = mirrorTile; i < steps.Count - 1; i++)
        {
            bool isCounterclockwise = i - mirrorTile < nodes.Count ? nodes[i - mirrorTile].IsCounterclockwise : last.IsCounterclockwise;
            last = Continue(last, steps[i], steps[i + 1], twirls: isCounterclockwise != last.IsCounterclockwise);
        }
        return last;
    }

    private IEnumerable<(int Tile, int Older)> FindOverlaps(PathNode last)
    {
        var nodes = new List<PathNode>();
        for (PathNode? node = last; node != null; node = node.Previous) nodes.Insert(0, node);
        for (int i = 2; i < nodes.Count; i++)
        {
            if (nodes[i].IsOnEarlierTile) continue;
            int older = nodes.FindLastIndex(i - 2, Math.Min(i - 1, AvoidedTileCount), other =>
                other.DistanceTo(nodes[i].X, nodes[i].Y) < OverlapDistance && !nodes[i - 1].HasTurnedBackTo(other));
            if (older >= 0) yield return (i + 1, older + 1);
        }
    }

    private PathNode Continue(PathNode from, Step step, Step next, bool twirls)
    {
        bool isCounterclockwise = from.IsCounterclockwise ^ twirls;
        double direction = NextDirection(from.Direction, step, isCounterclockwise), angle = direction * Math.PI / 180;
        (double offsetX, double offsetY) = step.OffsetToNext(direction);
        double x = from.X + offsetX, y = from.Y + offsetY;
        var node = new PathNode(from, x, y, direction, isCounterclockwise, twirls, next.HasWordAbove, from.Cost)
            { IsOnEarlierTile = next.IsOnEarlierTile, LastStep = step, DistanceAlongOutline = from.DistanceAlongOutline };
        if (next.IsOnEarlierTile) return node;
        double cost = from.Cost + (twirls ? 0.5 : 0) - HeadingWeight * Math.Cos(angle - step.HeadingDeg * Math.PI / 180)
            - 1.5 * step.PitchTrend * Math.Sin(angle);
        cost += HeightWeight * Math.Abs(y - TargetHeight);
        if (Outline != null) (cost, node) = CalculateOutlineCost(Outline, node, from, twirls);
        if (step.PreferredDeg is { } lead) cost += WrongDirectionCost * (1 - Math.Cos(angle - lead * Math.PI / 180));
        if (node.IsUnderWordOf(from)) cost += UnderWordCost;
        // The path may come near itself after a while, but not so close that players lose their way.
        PathNode? other = from.Previous;
        for (int back = 0; back < AvoidedTileCount && other != null; back++, other = other.Previous)
        {
            if (from.HasTurnedBackTo(other)) continue;
            double distance = other.DistanceTo(x, y);
            if (distance < OverlapDistance) cost += 200;
            else if (Outline != null && back > 2 && distance < CrowdedOutlineDistance) cost += 8;
            else if (distance < CrowdedDistance) cost += back == 0 ? 0.5 : 4;
            // A word must not cover tiles that are still ahead. Those that the planets have passed matter less.
            if (node.IsUnderWordOf(other)) cost += UnderWordCost;
            if (other.IsUnderWordOf(node)) cost += UnderWordCost / 10;
        }
        return node with { Cost = cost };
    }
}
