namespace Tessaroon;

/// <summary>A line, and the beats between which it is drawn.</summary>
public readonly record struct PenStroke(DrawnLine Line, double StartBeat, double EndBeat)
{
    /// <summary>The minimum fraction of the time that each line gets if several are drawn from one beat on.</summary>
    private const double MinTimeFraction = 0.1;

    /// <param name="lines">The lines, which are drawn one after another.</param>
    /// <param name="startBeat">The beat on which the pen begins.</param>
    /// <param name="totalBeats">How long all lines take together.</param>
    public static IEnumerable<PenStroke> Schedule(IReadOnlyList<DrawnLine> lines, double startBeat, double totalBeats)
    {
        double totalLength = lines.Sum(static line => line.Length), minBeats = MinTimeFraction * totalBeats,
            remainingBeats = totalBeats - minBeats * lines.Count;
        foreach (DrawnLine line in lines)
        {
            double endBeat = startBeat + minBeats + (totalLength > 0 ? remainingBeats * line.Length / totalLength : remainingBeats / lines.Count);
            yield return new PenStroke(line, startBeat, endBeat);
            startBeat = endBeat;
        }
    }

    public void Show(double beat, float wetness) => Line.Show((float)Math.Clamp((beat - StartBeat) / (EndBeat - StartBeat), 0, 1), wetness);
}
