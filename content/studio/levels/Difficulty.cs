namespace Tessaroon.Studio;

/// <summary>
/// Rates a level's difficulty, from 1 to 10 stars, by how evenly the player has to press. It is calculated from the hit windows
/// and the checkpoints, because nobody can judge the difficulty of a path that they have built themselves.
/// </summary>
internal static class Difficulty
{
    private const int MaxStars = 10;
    /// <summary>
    /// Spread of a player's presses around the notes, in milliseconds. A level gets one star if players with a spread of 78 need
    /// two attempts on average, and another star for every 5 less. Ten stars need practised players.
    /// </summary>
    private const double OneStarSpreadMs = 78, SpreadMsPerStar = 5;

    public static int Of(LevelData level)
    {
        List<List<double>> sections = FindTolerances(level);
        int stars = MaxStars;
        while (stars > 1 && AverageAttempts(sections, OneStarSpreadMs - SpreadMsPerStar * (stars - 1.5)) < 2) stars--;
        return stars;
    }

    /// <summary>The tolerance of each press in milliseconds, grouped by the sections between checkpoints.</summary>
    private static List<List<double>> FindTolerances(LevelData level)
    {
        ILookup<int, LevelEvent> events = level.levelEvents.ToLookup(static one => one.floor);
        List<List<double>> sections = [[]];
        double bpm = level.bpm, margin = 1;
        bool isSafe = false, isNextAutomatic = false;
        for (int tile = 0; tile <= level.angleData.Count; tile++)
        {
            // The press that leads onto a tile is judged at the speed of the previous tile.
            (double pace, bool needsPress, int taps) = (bpm, tile > 0 && !isSafe && !isNextAutomatic, 1);
            isNextAutomatic = tile < level.angleData.Count && level.angleData[tile] == PathLetters.MidspinAngle;
            bool hasCheckpoint = false;
            foreach (LevelEvent one in events[tile])
                switch (one.eventType)
                {
                    case LevelEventType.SetSpeed when one.Get<SpeedType>("speedType") == SpeedType.Bpm: bpm = one.GetFloat("beatsPerMinute"); break;
                    case LevelEventType.SetSpeed: bpm *= one.GetFloat("bpmMultiplier"); break;
                    case LevelEventType.ScaleMargin: margin = one.GetFloat("scale") / 100; break;
                    case LevelEventType.AutoPlayTiles: isSafe = one.GetBool("safetyTiles"); break;
                    case LevelEventType.Multitap: taps = one.GetInt("taps"); break;
                    case LevelEventType.FreeRoam: isNextAutomatic = true; break;
                    case LevelEventType.Checkpoint: hasCheckpoint = true; break;
                }
            if (needsPress) sections[^1].AddRange(Enumerable.Repeat(Tolerance(pace, margin), taps));
            if (hasCheckpoint) sections.Add([]);
        }
        return sections;
    }

    private static double Tolerance(double bpm, double margin)
    {
        const double msPerMinute = 60_000, degPerBeat = 180;
        return scrMisc.GetAdjustedAngleBoundaryInDeg(HitMarginGeneral.Counted, bpm, 1, margin) / degPerBeat * msPerMinute / bpm;
    }

    /// <summary>The average number of attempts until the level is won, if each miss leads back to the last checkpoint.</summary>
    private static double AverageAttempts(List<List<double>> sections, double spread) =>
        1 + sections.Sum(section => 1 / section.Aggregate(1.0, (chance, tolerance) => chance * HitChance(tolerance / spread)) - 1);

    /// <summary>Chance that a press is within this many spreads: the normal distribution in Hastings' approximation.</summary>
    private static double HitChance(double spreads)
    {
        double x = spreads / Math.Sqrt(2), t = 1 / (1 + 0.3275911 * x);
        double tail = ((((1.061405429 * t - 1.453152027) * t + 1.421413741) * t - 0.284496736) * t + 0.254829592) * t * Math.Exp(-x * x);
        return Math.Max(1e-9, 1 - tail);
    }
}
