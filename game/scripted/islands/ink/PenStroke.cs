namespace Tessaroon;

/// <summary>When a line is drawn, in beats of the song.</summary>
public readonly record struct PenStroke(DrawnLine Line, double From, double To)
{
    /// <summary>For each line at least, of all that are drawn on one beat.</summary>
    private const double LeastShare = 0.1;

    /// <param name="lines">One after another.</param>
    /// <param name="beat">On which the pen begins.</param>
    /// <param name="beats">So long it takes for all of them.</param>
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
