namespace Tessaroon.Studio;

/// <summary>
/// Lays a path along a tune: each note is a tile, and the time to the next note decides the turn. The road climbs where the
/// tune climbs: where twirls are allowed they are chosen so, and so that the road runs on and never crosses itself.
/// </summary>
public sealed class Road
{
    /// <summary>A straight phrase is tilted so much for each semitone from its first to its last note.</summary>
    private const double TiltPerSemitoneDeg = 3, SteepestDeg = 50;
    /// <summary>Where the road can turn it follows the tune's next bar; a third from bar to bar counts as steep.</summary>
    private const double LookBeats = 4, SteepSemitones = 4;
    private const double FullTurn = 2;
    /// <summary>In tiles: so far above its tile a word shows, and what it would touch lies so near its middle.</summary>
    private const double WordAbove = 1.33, WordReachX = 2, WordReachY = 0.7, UnderWord = 40;

    /// <param name="Beats">Until the next note.</param>
    /// <param name="Speed">The pace: at 2 the planets turn twice as fast.</param>
    /// <param name="MayTwirl">The planets may change their direction here.</param>
    /// <param name="RestBeats">Whole turns of waiting within the beats.</param>
    /// <param name="Rise">Where the tune leads: from -1, steeply down, to 1.</param>
    private sealed record Step(double Beats, double Speed, bool MayTwirl, double RestBeats, double Rise)
    {
        /// <summary>After a rest the road may bend: the direction of the next phrase, in degrees.</summary>
        public double? BendDeg { get; init; }
        public bool HasWordAbove { get; init; }
    }

    /// <summary>How much a way to the right is worth, where the view is widest: more of it, and the road climbs less.</summary>
    public double Onward { get; init; } = 0.6;

    private readonly List<Step> steps = [];
    private readonly List<(double X, double Y)> places = [(0, 0)];

    /// <summary>The tile that the next note will stand on; tile 0 is where the planets wait.</summary>
    public int NextTile => steps.Count + 1;

    /// <summary>Continues with a tune: a tile for each note.</summary>
    /// <param name="tune">The notes.</param>
    /// <param name="mayTwirl">The planets may change their direction on any tile.</param>
    /// <param name="speedFor">The pace for a note's length: at double pace half a beat is a straight line.</param>
    /// <param name="bends">A straight phrase takes its slope from its first and last note; the road bends in the rest before
    /// it.</param>
    /// <returns>The tile of the first note.</returns>
    public int Follow(Phrase tune, bool mayTwirl = false, Func<double, double>? speedFor = null, bool bends = false)
    {
        int first = NextTile;
        if (bends) Bend(Tilt(TiltPerSemitoneDeg * (tune.Notes[^1].Key - tune.Notes[0].Key)));
        foreach (Note note in tune.Notes)
        {
            // Three beats are a step and one full turn of waiting.
            double speed = speedFor?.Invoke(note.Beats) ?? 1,
                rest = note.Beats * speed >= 3 ? FullTurn * Math.Ceiling(note.Beats / FullTurn - 1) : 0;
            steps.Add(new Step(note.Beats, speed, mayTwirl, rest, Rise(tune, note.Beat)));
        }
        return first;
    }

    /// <summary>In the rest that was last: the road leads straight to the right again.</summary>
    public void Level() => Bend(0);

    /// <summary>A word will show over this tile: where the road can, it stays clear of it.</summary>
    public void LeaveRoomAbove(int tile) => steps[tile - 1] = steps[tile - 1] with { HasWordAbove = true };

    /// <summary>Writes the directions and the events that the road needs: pace, twirls and rests.</summary>
    public void Lay(LevelSheet sheet)
    {
        bool[] twirls = ChooseTwirls();
        double direction = 0, speed = 1;
        bool isCounter = false;
        Add(sheet, 0);
        for (int i = 0; i < steps.Count - 1; i++)
        {
            Step step = steps[i];
            int tile = i + 1;
            if (twirls[i])
            {
                isCounter = !isCounter;
                sheet.Add(tile, "Twirl");
            }
            if (step.Speed != speed)
                sheet.Add(tile, "SetSpeed", ("speedType", "Multiplier"), ("bpmMultiplier", step.Speed / speed));
            speed = step.Speed;
            double next = Turn(direction, step, isCounter);
            // What the planets don't need for the turn is waited for, and counted in, or nobody would know when it ends.
            if (step.RestBeats > 0)
                sheet.Add(tile, "Pause", ("duration", Math.Round(step.Beats * speed - TurnBeats(direction, next, isCounter), 4)),
                    ("countdownTicks", (int)step.RestBeats + 1));
            Add(sheet, direction = next);
        }
    }

    /// <summary>So many beats the planets wait before a tile; 0 where the tune runs on.</summary>
    public double RestBefore(int tile) => tile > 1 && steps[tile - 2] is { RestBeats: > 0 } rest ? rest.Beats : 0;

    private void Add(LevelSheet sheet, double direction)
    {
        sheet.Directions.Add((direction % 360 + 360) % 360);
        double angle = direction * Math.PI / 180;
        places.Add((places[^1].X + Math.Cos(angle), places[^1].Y + Math.Sin(angle)));
    }

    /// <summary>After <see cref="Lay"/>: from one tile to another, in tiles.</summary>
    public (double X, double Y) Way(int from, int to)
    {
        to = Math.Min(to, places.Count - 1);
        return (places[to].X - places[from].X, places[to].Y - places[from].Y);
    }

    /// <summary>The notes that follow within a bar against those before.</summary>
    private static double Rise(Phrase tune, double beat)
    {
        double Mean(double from, double to) =>
            tune.Notes.Where(note => note.Beat >= from && note.Beat <= to).Average(note => note.Key);
        return Math.Clamp((Mean(beat, beat + LookBeats) - Mean(beat - LookBeats, beat)) / SteepSemitones, -1, 1);
    }

    private void Bend(double directionDeg)
    {
        if (steps.Count > 0 && steps[^1].RestBeats > 0) steps[^1] = steps[^1] with { BendDeg = directionDeg };
    }

    private static double Tilt(double deg) => Math.Clamp(deg, -SteepestDeg, SteepestDeg);

    /// <summary>
    /// The orbit starts over the tile before and ends over the one after. In degrees, near the direction before.
    /// </summary>
    private static double Turn(double direction, Step step, bool isCounter)
    {
        if (step.BendDeg is { } bend) return bend;
        double swept = 180 * (step.Beats - step.RestBeats) * step.Speed, turn = 180 + (isCounter ? swept : -swept);
        return Math.Round(direction + turn - 360 * Math.Round(turn / 360), 4);
    }

    /// <summary>So many beats the planets take from the tile before to the one after: up to a full turn of two.</summary>
    private static double TurnBeats(double direction, double next, bool isCounter)
    {
        double swept = 180 + (isCounter ? next - direction : direction - next);
        return (swept - 360 * Math.Ceiling(swept / 360 - 1)) / 180;
    }

    private sealed record Trail(Trail? Before, double X, double Y, double Direction, bool IsCounter, bool Twirls,
        bool HasWordAbove, double Cost)
    {
        /// <summary>Whether a tile lies under the word that shows over another one.</summary>
        public bool IsUnderWordOf(Trail other) => other.HasWordAbove
            && Math.Abs(X - other.X) < WordReachX && Math.Abs(Y - other.Y - WordAbove) < WordReachY;

        public (double, double, double, bool) Here =>
            (Math.Round(X, 2), Math.Round(Y, 2), (Direction % 360 + 360) % 360, IsCounter);
    }

    /// <summary>Keeps the few hundred best roads at each step; the best of the last ones wins.</summary>
    private bool[] ChooseTwirls()
    {
        const int width = 400;
        var best = new List<Trail> { new(null, 1, 0, 0, false, false, false, 0) };
        for (int i = 0; i < steps.Count - 1; i++)
        {
            var next = new List<Trail>();
            foreach (Trail trail in best)
            {
                next.Add(Continue(trail, steps[i], steps[i + 1], twirl: false));
                if (steps[i].MayTwirl) next.Add(Continue(trail, steps[i], steps[i + 1], twirl: true));
            }
            // Of those that came to the same place only the best goes on, or they would soon be all there is.
            best = next.OrderBy(trail => trail.Cost).DistinctBy(trail => trail.Here).Take(width).ToList();
        }
        var twirls = new bool[steps.Count];
        int at = steps.Count - 2;
        for (Trail? trail = best[0]; trail?.Before != null; trail = trail.Before) twirls[at--] = trail.Twirls;
        if (best[0].Cost > 400) Console.Error.WriteLine($"The road crosses itself (cost {best[0].Cost:0})");
        return twirls;
    }

    private Trail Continue(Trail from, Step step, Step next, bool twirl)
    {
        bool isCounter = from.IsCounter ^ twirl;
        double direction = Turn(from.Direction, step, isCounter), angle = direction * Math.PI / 180;
        double x = from.X + Math.Cos(angle), y = from.Y + Math.Sin(angle);
        double cost = from.Cost + (twirl ? 0.5 : 0) - Onward * Math.Cos(angle) - 1.5 * step.Rise * Math.Sin(angle);
        var trail = new Trail(from, x, y, direction, isCounter, twirl, next.HasWordAbove, 0);
        if (trail.IsUnderWordOf(from)) cost += UnderWord;
        // A road may come near itself after a while, but never so close that the eye slips.
        Trail? other = from.Before;
        for (int back = 0; back < 48 && other != null; back++, other = other.Before)
        {
            double distance = Math.Sqrt((other.X - x) * (other.X - x) + (other.Y - y) * (other.Y - y));
            if (distance < 0.9) cost += 200;
            else if (distance < 1.3) cost += back == 0 ? 0.5 : 4;
            // What still lies ahead must be seen; what has been walked matters less.
            if (trail.IsUnderWordOf(other)) cost += UnderWord;
            if (other.IsUnderWordOf(trail)) cost += UnderWord / 10;
        }
        return trail with { Cost = cost };
    }
}
