namespace Tessaroon;

/// <summary>
/// Where a song changes its tempo. Its studio plays by it, the road and the level's staging count by it: beats are the same
/// everywhere, and nobody else knows seconds.
/// </summary>
public sealed class TempoMap
{
    /// <summary>Sums of beats miss by less; a note that misses a change by so little still begins on it.</summary>
    private const double Epsilon = 1e-6;

    private readonly (double Beat, double Bpm)[] changes;
    /// <summary>When each change comes, counted from the first.</summary>
    private readonly double[] times;

    /// <param name="changes">From which beat on how many beats a minute; the first tempo also holds before its beat.</param>
    public TempoMap(params (double Beat, double Bpm)[] changes)
    {
        this.changes = changes;
        times = new double[changes.Length];
        for (int i = 1; i < changes.Length; i++)
        {
            (double beat, double bpm) = changes[i - 1];
            if (changes[i].Beat <= beat) throw new ArgumentException($"The tempo of beat {changes[i].Beat} stands after beat {beat}");
            times[i] = times[i - 1] + (changes[i].Beat - beat) * 60 / bpm;
        }
    }

    public static implicit operator TempoMap(double bpm) => new((0, bpm));

    public IReadOnlyList<(double Beat, double Bpm)> Changes => changes;

    public double BpmAt(double beat) => changes[IndexAt(beat)].Bpm;

    /// <summary>How long some beats last that begin on a beat.</summary>
    public double Seconds(double beat, double beats) => IsSteady(beat, beats)
        ? beats * 60 / BpmAt(beat)
        : TimeOf(beat + beats, IndexAt(beat + beats)) - TimeOf(beat, IndexAt(beat));

    /// <summary>The one tempo at which these beats last as long.</summary>
    public double MeanBpm(double beat, double beats) =>
        IsSteady(beat, beats) ? BpmAt(beat) : beats * 60 / Seconds(beat, beats);

    /// <summary>The beat that comes so many seconds after beat 0.</summary>
    public double BeatAt(double seconds)
    {
        double time = seconds + TimeOf(0, IndexAt(0));
        int i = Math.Max(0, Array.FindLastIndex(times, change => change <= time));
        return changes[i].Beat + (time - times[i]) * changes[i].Bpm / 60;
    }

    private double TimeOf(double beat, int i) => times[i] + (beat - changes[i].Beat) * 60 / changes[i].Bpm;

    /// <summary>Levels ask in each frame.</summary>
    private int IndexAt(double beat)
    {
        int i = changes.Length - 1;
        while (i > 0 && changes[i].Beat > beat + Epsilon) i--;
        return i;
    }

    private bool IsSteady(double beat, double beats) =>
        IndexAt(beat) is var i && (i + 1 == changes.Length || beat + beats <= changes[i + 1].Beat + Epsilon);
}
