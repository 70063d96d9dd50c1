namespace Tessaroon.Studio;

/// <summary>
/// Lays a path along a tune: each note is a tile, and the time to the next note decides the turn. Where twirls are
/// allowed they are chosen so that the road runs on to the right and never crosses itself.
/// </summary>
public sealed class Road
{
    private readonly record struct Step(double Beats, double Speed, bool MayTwirl, double PauseBeats, double Heading);

    private readonly List<Step> steps = [];

    /// <summary>The tile that the next note will stand on; tile 0 is where the planets wait.</summary>
    public int NextTile => steps.Count + 1;

    /// <summary>
    /// Continues with a tune: a tile for each note. <paramref name="speedFor"/> gives the pace for a note's length: at double
    /// pace half a beat is a straight line. Twirls are chosen to lead towards the heading, in degrees.
    /// </summary>
    /// <returns>The tile of the first note.</returns>
    public int Follow(Phrase tune, bool mayTwirl = false, Func<double, double>? speedFor = null, double heading = 0)
    {
        int first = NextTile;
        foreach (Note note in tune.Notes)
        {
            // Three beats are a step and one full turn of waiting.
            double speed = speedFor?.Invoke(note.Beats) ?? 1, pause = note.Beats * speed >= 3 ? 2 * Math.Floor((note.Beats - 1) / 2) : 0;
            steps.Add(new Step(note.Beats - pause, speed, mayTwirl, pause, heading * Math.PI / 180));
        }
        return first;
    }

    /// <summary>Writes the directions and the events that the road needs: pace, twirls and rests.</summary>
    public void Lay(LevelSheet sheet)
    {
        bool[] twirls = ChooseTwirls();
        double direction = 0, speed = 1;
        bool isCounter = false;
        sheet.Directions.Add(0);
        for (int i = 0; i < steps.Count - 1; i++)
        {
            Step step = steps[i];
            int tile = i + 1;
            if (twirls[i])
            {
                isCounter = !isCounter;
                sheet.Add(tile, "Twirl");
            }
            if (step.Speed != speed) sheet.Add(tile, "SetSpeed", ("speedType", "Multiplier"), ("bpmMultiplier", step.Speed / speed));
            // The rest is counted in, or nobody would know when it ends.
            if (step.PauseBeats > 0) sheet.Add(tile, "Pause", ("duration", step.PauseBeats), ("countdownTicks", step.PauseBeats + 1));
            speed = step.Speed;
            direction = Turn(direction, step, isCounter);
            sheet.Directions.Add(direction);
        }
    }

    /// <summary>The orbit starts over the tile before and ends over the one after.</summary>
    private static double Turn(double direction, Step step, bool isCounter)
    {
        double swept = 180 * step.Beats * step.Speed;
        return Math.Round(((direction + 180 + (isCounter ? swept : -swept)) % 360 + 360) % 360, 4);
    }

    private sealed record Trail(Trail? Before, double X, double Y, double Direction, bool IsCounter, bool Twirls, double Cost);

    /// <summary>Keeps the few hundred best roads at each step; the best of the last ones wins.</summary>
    private bool[] ChooseTwirls()
    {
        const int width = 400;
        var best = new List<Trail> { new(null, 1, 0, 0, false, false, 0) };
        for (int i = 0; i < steps.Count - 1; i++)
        {
            var next = new List<Trail>();
            foreach (Trail trail in best)
            {
                next.Add(Continue(trail, steps[i], twirl: false));
                if (steps[i].MayTwirl) next.Add(Continue(trail, steps[i], twirl: true));
            }
            best = next.OrderBy(trail => trail.Cost).Take(width).ToList();
        }
        var twirls = new bool[steps.Count];
        int at = steps.Count - 2;
        for (Trail? trail = best[0]; trail?.Before != null; trail = trail.Before) twirls[at--] = trail.Twirls;
        if (best[0].Cost > 400) Console.Error.WriteLine($"The road crosses itself (cost {best[0].Cost:0})");
        return twirls;
    }

    private static Trail Continue(Trail from, Step step, bool twirl)
    {
        bool isCounter = from.IsCounter ^ twirl;
        double direction = Turn(from.Direction, step, isCounter), angle = direction * Math.PI / 180;
        double x = from.X + Math.Cos(angle), y = from.Y + Math.Sin(angle);
        double cost = from.Cost + (twirl ? 0.7 : 0) - 0.6 * Math.Cos(angle - step.Heading);
        // A road may come near itself after a while, but never so close that the eye slips.
        Trail? other = from.Before;
        for (int back = 0; back < 48 && other != null; back++, other = other.Before)
        {
            double distance = Math.Sqrt((other.X - x) * (other.X - x) + (other.Y - y) * (other.Y - y));
            if (distance < 0.9) cost += 200;
            else if (distance < 1.3) cost += back == 0 ? 0.5 : 4;
        }
        return new Trail(from, x, y, direction, isCounter, twirl, cost);
    }
}
