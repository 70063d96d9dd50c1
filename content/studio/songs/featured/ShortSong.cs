using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>A song for a short level: a bar to count in, some lines, and a last chord that rings.</summary>
public sealed record ShortSong(double BeatsPerMinute, string LastChord, params Line[] Lines)
{
    private const double RingBeats = 8, RingSeconds = 4;

    /// <summary>The bar that is counted in.</summary>
    public double UpbeatBeats => Lines[0].BarBeats;
    public Phrase[] Tunes => Array.ConvertAll(Lines, static line => line.Tune);

    public Song Write()
    {
        double end = UpbeatBeats + Lines.Sum(static line => line.Tune.Beats), beat = UpbeatBeats;
        var song = new Song(BeatsPerMinute, end);
        Harmony first = Harmony.Of(Lines[0].Chords, Line.LowestChordKey);
        song.Play(0, Pad, new Phrase([.. first.Strum().Notes.Where(static note => note.Beat == 0)], UpbeatBeats), 0.6);
        song.Beat(0, Drums.SoftKick, "x.", UpbeatBeats, 0.8);
        song.Beat(UpbeatBeats - 0.5, Drums.SoftKick, "o", 0, 0.8);
        foreach (Line line in Lines)
        {
            song.BarsFrom(beat, line.BarBeats);
            line.Play(song, beat, Math.Min(line.Tune.Beats, end - RingBeats - beat));
            beat += line.Tune.Beats;
        }
        Close(song, end - RingBeats, LastChord, Math.Round(RingSeconds * BeatsPerMinute / 60));
        return song;
    }
}
