namespace Tessaroon;

/// <summary>
/// The tempo changes of a song. The studio, the path and the level's script all use them, so that their beats always agree.
/// </summary>
public sealed class TempoMap
{
    /// <summary>Tolerance for rounding errors. A note that is this close to a tempo change gets the new tempo.</summary>
    private const double Epsilon = 1e-6;

    private readonly (double Beat, double Bpm)[] changes;
    /// <summary>Time of each change, in seconds after the first one.</summary>
    private readonly double[] times;

    /// <param name="changes">
    /// The beat of each change, and the new tempo in beats per minute. The first tempo also applies before its beat.
    /// </param>
    public TempoMap(params (double Beat, double Bpm)[] changes)
    {
        this.changes = changes;
        times = new double[changes.Length];
        for (int i = 1; i < changes.Length; i++)
        {
            (double beat, double bpm) = changes[i - 1];
            if (changes[i].Beat <= beat) throw new ArgumentException($"The tempo change on beat {changes[i].Beat} must come after beat {beat}");
            times[i] = times[i - 1] + (changes[i].Beat - beat) * 60 / bpm;
        }
    }

    public static implicit operator TempoMap(double bpm) => new((0, bpm));

    public IReadOnlyList<(double Beat, double Bpm)> Changes => changes;

    public double BpmAt(double beat) => changes[IndexAt(beat)].Bpm;

    public double DurationSeconds(double beat, double beats) => IsTempoConstant(beat, beats)
        ? beats * 60 / BpmAt(beat)
        : TimeOf(beat + beats, IndexAt(beat + beats)) - TimeOf(beat, IndexAt(beat));

    /// <summary>The constant tempo at which these beats would take the same time.</summary>
    public double MeanBpm(double beat, double beats) =>
        IsTempoConstant(beat, beats) ? BpmAt(beat) : beats * 60 / DurationSeconds(beat, beats);

    /// <summary>The beat that is reached this many seconds after beat 0.</summary>
    public double BeatAt(double seconds)
    {
        double time = seconds + TimeOf(0, IndexAt(0));
        int i = Math.Max(0, Array.FindLastIndex(times, change => change <= time));
        return changes[i].Beat + (time - times[i]) * changes[i].Bpm / 60;
    }

    private double TimeOf(double beat, int i) => times[i] + (beat - changes[i].Beat) * 60 / changes[i].Bpm;

    /// <summary>A plain loop that doesn't allocate, because some levels call this in every frame.</summary>
    private int IndexAt(double beat)
    {
        int i = changes.Length - 1;
        while (i > 0 && changes[i].Beat > beat + Epsilon) i--;
        return i;
    }

    private bool IsTempoConstant(double beat, double beats) =>
        IndexAt(beat) is var i && (i + 1 == changes.Length || beat + beats <= changes[i + 1].Beat + Epsilon);
}
