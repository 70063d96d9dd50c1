namespace Tessaroon;

/// <summary>A line, and the beats between which it is drawn.</summary>
public readonly record struct PenStroke(DrawnLine Line, double From, double To)
{
    /// <summary>The least share of the time that each line gets if several are drawn from one beat on.</summary>
    private const double LeastShare = 0.1;

    /// <param name="lines">The lines, which are drawn one after another.</param>
    /// <param name="beat">The beat on which the pen begins.</param>
    /// <param name="beats">How long all lines take together.</param>
    public static IEnumerable<PenStroke> Draw(IReadOnlyList<DrawnLine> lines, double beat, double beats)
    {
        double whole = lines.Sum(static line => line.Length), least = LeastShare * beats, left = beats - least * lines.Count;
        foreach (DrawnLine line in lines)
        {
            double to = beat + least + (whole > 0 ? left * line.Length / whole : left / lines.Count);
            yield return new PenStroke(line, beat, to);
            beat = to;
        }
    }

    public void Show(double beat, float wet) => Line.Show((float)Math.Clamp((beat - From) / (To - From), 0, 1), wet);
}
