namespace Tessaroon.Studio;

/// <summary>A short level before a world's large one: a tune, played softly and then by everybody.</summary>
/// <param name="Steps">The road along it, see <see cref="Harmony.Walk"/>. In a long rest the planets roam a field.</param>
internal sealed record Lesson(string Title, double Bpm, Harmony Chords, Phrase Tune, string[] Steps)
{
    /// <summary>When the new trick comes first: misses cost nothing there.</summary>
    public (double From, double To) Trial { get; init; }
    /// <summary>Between these beats the road leads back: the view stands on its head there.</summary>
    public (double From, double To) Turned { get; init; }

    /// <summary>The step on this beat has a pace of its own: the road bends there, where the tune alone would lead it out of sight.</summary>
    public double? Bend { get; init; }

    /// <summary>The last tile.</summary>
    public Phrase End { get; init; } = "D5:4!";

    /// <summary>Four seconds, in whole beats.</summary>
    private double RingBeats => Math.Round(Bpm / 15);

    public double Beats => Steps.Sum(static steps => steps.Length / 2.0);

    /// <summary>A song with its first voice: a marimba and a shaker strike each tile, more softly until the band is there.</summary>
    public Song Walk(double bandEnters)
    {
        var song = new Song(Bpm, Beats + RingBeats, countIn: 4);
        double beat = 0;
        foreach (Phrase steps in Road)
        {
            song.Play(beat, Band.Marimba, steps.Sung(0.7), beat < bandEnters ? 0.65 : 0.8);
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Force > 1 ? "X" : "o", 0, 0.7);
            beat += steps.Beats;
        }
        return song;
    }

    /// <summary>The last chord; a music box has the last word.</summary>
    public void Close(Song song, string chord, Phrase lastWord)
    {
        Band.Close(song, Beats, chord, RingBeats);
        song.Play(Beats + 2, Band.Box, lastWord, 0.8);
    }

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
