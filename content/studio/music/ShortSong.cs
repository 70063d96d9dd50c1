using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>A song for a short level: a bar as the count-in, some lines, and a last chord that rings.</summary>
public sealed record ShortSong(double BeatsPerMinute, string LastChord, params Line[] Lines)
{
    private const double RingBeats = 8, RingSeconds = 4;
    /// <summary>Gradual tempo changes are made in steps of this length, too small to be noticed.</summary>
    private const double TempoStepBeats = 0.25;

    /// <inheritdoc cref="Song.IsSwung"/>
    public bool IsSwung { get; init; }
    /// <summary>Whether the last chord is played without drum and cymbal.</summary>
    public bool EndsSoftly { get; init; }
    public double LastChordVolume { get; init; } = 1;

    /// <summary>Length of the count-in: one bar.</summary>
    public double CountInBeats => Lines[0].BarBeats;
    public Phrase[] Tunes => Array.ConvertAll(Lines, static line => line.Tune);

    /// <summary>Beat 0 is the level's first tile, after the count-in.</summary>
    public TempoMap Tempo
    {
        get
        {
            List<(double Beat, double Bpm)> changes = [];
            double start = 0;
            foreach (Line line in Lines)
            {
                for (double beat = 0; beat < line.Tune.Beats; beat += TempoStepBeats)
                {
                    double bpm = BeatsPerMinute * line.TempoFactorAt(beat + TempoStepBeats / 2);
                    if (changes.Count == 0 || changes[^1].Bpm != bpm) changes.Add((start + beat, bpm));
                }
                start += line.Tune.Beats;
            }
            return new TempoMap([.. changes]);
        }
    }

    public Song Write()
    {
        double end = Lines.Sum(static line => line.Tune.Beats), beat = 0;
        var song = new Song(Tempo, end, firstBar: -CountInBeats, countInBeats: CountInBeats) { IsSwung = IsSwung };
        Harmony first = Harmony.Of(Lines[0].Chords, Line.LowestChordKey);
        song.Play(-CountInBeats, Pad, new Phrase([.. first.Strum().Notes.Where(static note => note.Beat == 0)], CountInBeats), 0.6);
        song.Beat(-CountInBeats, Drums.SoftKick, "x.", CountInBeats, 0.8);
        song.Beat(-0.5, Drums.SoftKick, "o", 0, 0.8);
        foreach (Line line in Lines)
        {
            song.RestartBars(beat, line.BarBeats);
            line.Play(song, beat, Math.Min(line.Tune.Beats, end - RingBeats - beat));
            beat += line.Tune.Beats;
        }
        PlayLastChord(song, end - RingBeats, LastChord, Math.Round(RingSeconds * BeatsPerMinute / 60), LastChordVolume, EndsSoftly);
        return song;
    }
}
