namespace Tessaroon.Studio;

/// <summary>
/// A short level before the main level of a story world. It plays a tune softly first, then with the whole band.
/// </summary>
/// <param name="Steps">
/// The steps along the tune, in the format of <see cref="Harmony.StepsAlong"/>. A phrase that is a single long step opens a field.
/// </param>
internal sealed record Lesson(string Title, double Bpm, Harmony Chords, Phrase Tune, string[] Steps)
{
    /// <summary>The beats in which the player tries something new. Misses are forgiven there.</summary>
    public (double From, double To) Trial { get; init; }
    /// <summary>
    /// The beats between which the path heads to the left. For most of that time the view is upside down, so that this is still
    /// to the right on the screen.
    /// </summary>
    public (double From, double To) LeftwardBeats { get; init; }

    /// <summary>The beat of a step at another speed. It bends a path that would otherwise lead out of view.</summary>
    public double? BendBeat { get; init; }

    /// <summary>The note of the last tile.</summary>
    public Phrase LastNote { get; init; } = "D5:4!";

    /// <summary>How long the last chord rings: about four seconds, in whole beats.</summary>
    private double RingBeats => Math.Round(Bpm / 15);

    public double Beats => Steps.Sum(static steps => steps.Length / 2.0);

    /// <summary>
    /// Creates the song with a marimba and a shaker, which play each step. The marimba is softer until the band enters.
    /// </summary>
    public Song CreateSong(double bandEntryBeat)
    {
        var song = new Song(Bpm, Beats + RingBeats, countInBeats: 4);
        double beat = 0;
        foreach (Phrase steps in PathPhrases)
        {
            song.Play(beat, Band.Marimba, steps.WithDynamics(0.7), beat < bandEntryBeat ? 0.65 : 0.8);
            foreach (Note step in steps.Notes) song.Beat(beat + step.Beat, Drums.Shaker, step.Velocity > 1 ? "X" : "o", 0, 0.7);
            beat += steps.Beats;
        }
        return song;
    }

    /// <summary>Adds the last chord, followed by a phrase on the music box.</summary>
    public void PlayEnding(Song song, string chord, Phrase finalPhrase)
    {
        Band.PlayLastChord(song, Beats, chord, RingBeats);
        song.Play(Beats + 2, Band.MusicBox, finalPhrase, 0.8);
    }

    /// <summary>The phrases that the path follows, a step for each note.</summary>
    public Phrase[] PathPhrases
    {
        get
        {
            Phrase tune = Tune;
            while (tune.Beats < Beats) tune = tune.Then(Tune);
            var phrases = new List<Phrase>();
            double beat = 0;
            foreach (string steps in Steps)
            {
                phrases.Add(Chords.StepsAlong(steps, tune.Part(beat, beat + steps.Length / 2.0), beat % Chords.Beats));
                beat += phrases[^1].Beats;
            }
            return [.. phrases, LastNote];
        }
    }
}
