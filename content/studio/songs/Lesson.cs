namespace Tessaroon.Studio;

/// <summary>One of the short levels before a world's large one: a tune that is played twice, softly and then by everybody.</summary>
/// <param name="Steps">The road along it, in phrases of eight beats, see <see cref="Harmony.Walk"/>.</param>
internal sealed record Lesson(string Title, double Bpm, Harmony Chords, Phrase Tune, string[] Steps)
{
    /// <summary>When the new trick comes first: misses cost nothing there.</summary>
    public (double From, double To) Trial { get; init; }
    /// <summary>Between these beats the road leads back: the view stands on its head there.</summary>
    public (double From, double To) Turned { get; init; }

    /// <summary>The last tile.</summary>
    public Phrase End { get; init; } = "D5:4!";

    public double Beats => 8 * Steps.Length;

    /// <summary>Each note is a tile, the last one the end.</summary>
    public Phrase[] Road
    {
        get
        {
            Phrase tune = Tune;
            while (tune.Beats < Beats) tune = tune.Then(Tune);
            return [.. Steps.Select((steps, i) => Chords.Walk(steps, tune.Part(8 * i, 8 * i + 8), 8 * i % Chords.Beats)), End];
        }
    }
}
