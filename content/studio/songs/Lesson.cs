namespace Tessaroon.Studio;

/// <summary>A short level before a world's large one: a tune, played softly and then by everybody.</summary>
/// <param name="Steps">The road along it, see <see cref="Harmony.Walk"/>. In a long rest the planets roam a field.</param>
internal sealed record Lesson(string Title, double Bpm, Harmony Chords, Phrase Tune, string[] Steps)
{
    /// <summary>When the new trick comes first: misses cost nothing there.</summary>
    public (double From, double To) Trial { get; init; }
    /// <summary>Between these beats the road leads back: the view stands on its head there.</summary>
    public (double From, double To) Turned { get; init; }

    /// <summary>The last tile.</summary>
    public Phrase End { get; init; } = "D5:4!";

    public double Beats => Steps.Sum(static steps => steps.Length / 2.0);

    /// <summary>Each note is a tile, the last one the end.</summary>
    public Phrase[] Road
    {
        get
        {
            Phrase tune = Tune;
            while (tune.Beats < Beats) tune = tune.Then(Tune);
            var road = new List<Phrase>();
            double beat = 0;
            foreach (string steps in Steps)
            {
                road.Add(Chords.Walk(steps, tune.Part(beat, beat + steps.Length / 2.0), beat % Chords.Beats));
                beat += road[^1].Beats;
            }
            return [.. road, End];
        }
    }
}
