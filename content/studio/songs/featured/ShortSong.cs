using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A song of four lines for a short level: the tune nearly alone, then in company, a look aside, and home with everybody. Its
/// tune, its rhythms and who plays make it one of its own.
/// </summary>
public sealed record ShortSong(double BeatsPerMinute, string LastChord)
{
    private const double UpbeatBeats = 4, RingBeats = 8;

    /// <summary>Each with the chords below it.</summary>
    public required (Phrase Tune, string Chords)[] Lines { get; init; }
    /// <summary>Sings the first two lines and the last; somebody else sings the third.</summary>
    public required Instrument Voice { get; init; }
    public required Instrument Other { get; init; }
    /// <summary>Plays broken chords.</summary>
    public required Instrument Company { get; init; }

    /// <summary>In steps of half a beat; see <see cref="Harmony"/> and <see cref="Song.Beat"/>.</summary>
    public required string Bass { get; init; }
    public required string Figure { get; init; }
    public required string Chops { get; init; }
    public required string Kick { get; init; }
    public required string Clap { get; init; }
    public required string Hat { get; init; }

    public Phrase[] Tunes => Array.ConvertAll(Lines, static line => line.Tune);

    public Song Write()
    {
        Harmony[] chords = Array.ConvertAll(Lines, static line => Harmony.Of(line.Chords, "E3"));
        double length = Lines.Sum(static line => line.Tune.Beats);
        var song = new Song(BeatsPerMinute, UpbeatBeats + length);
        song.Play(0, Pad, new Phrase([.. chords[0].Strum().Notes.Where(static note => note.Beat == 0)], 4), 0.6);
        song.Beat(0, Drums.SoftKick, "x.x.x.xo", 0, 0.8);

        double beat = UpbeatBeats;
        beat = First(song, beat, Lines[0].Tune, chords[0]);
        beat = Second(song, beat, Lines[1].Tune, chords[1]);
        beat = Aside(song, beat, Lines[2].Tune, chords[2]);
        Home(song, beat, Lines[3].Tune, chords[3]);
        Close(song, UpbeatBeats + length - RingBeats, LastChord, RingBeats + 4);
        return song;
    }

    private double First(Song song, double beat, Phrase tune, Harmony chords)
    {
        song.Play(beat, Voice.Exact, tune.Swell(0.85, 1).Sung(0.6), 0.85);
        song.Play(beat, Pad, chords.Strum(), 0.55);
        song.Play(beat, Band.Bass, chords.Bass("1---5---"), 0.45);
        song.Play(beat + 8, Company, Later(chords.Break(Figure), 8), 0.6);
        song.Beat(beat, Drums.SoftKick, "x...o...", 14, 0.9);
        song.Beat(beat + 8, Drums.Shaker, "x,o,", 8, 0.8, 0.25);
        return beat + tune.Beats;
    }

    private double Second(Song song, double beat, Phrase tune, Harmony chords)
    {
        song.Play(beat, Voice.Exact, tune.Swell(0.9, 1.15).Sung(0.8));
        song.Play(beat, Pad, chords.Strum(), 0.8);
        song.Play(beat, Company, chords.Break(Figure), 0.8);
        song.Play(beat, Keys, chords.Strum(Chops), 0.8);
        Rhythm(song, beat, 13, chords, 0.85);
        return beat + tune.Beats;
    }

    private double Aside(Song song, double beat, Phrase tune, Harmony chords)
    {
        song.Play(beat, Other.Exact, tune.Swell(0.8, 1.25).Sung(0.8), 1.1);
        // Steps need a stroke on each note, which long voices lack.
        song.Play(beat, Harp.Exact, tune.Sung(0.6), 0.8);
        song.Play(beat, Box.Exact, tune.Up(12).Sung(0.4), 0.35);
        song.Play(beat, Pad, chords.Strum(), 0.85);
        song.Play(beat, Company, chords.Break("1-3-2-3-"), 0.8);
        song.Play(beat, Band.Bass, chords.Bass("1---1---", lowest: "G1"), 0.9);
        song.Beat(beat, Drums.SoftKick, "x.......", 12, 0.9);
        song.Beat(beat, Drums.Rim, "....x..o", 12, 0.7);
        song.Beat(beat, Drums.Shaker, "x,o,", 14, 0.7, 0.25);
        song.Beat(beat + 14, Drums.HighTom, "oxxX", 0, 0.8);
        song.RiseTo(beat + tune.Beats, 4, 1.1);
        return beat + tune.Beats;
    }

    private void Home(Song song, double beat, Phrase tune, Harmony chords)
    {
        double beats = tune.Beats - RingBeats;
        Phrase second = chords.Under(new Phrase([.. tune.Notes.Take(tune.Notes.Count - 1)], beats));
        song.Beat(beat, Drums.Crash, "x");
        song.Play(beat, Voice.Exact, tune.Swell(1.1, 1.3).Sung(0.75), 1.15);
        song.Play(beat, Other.Exact, second.Sung(0.75), 0.7);
        song.Play(beat, Pad, chords.Strum(), 1);
        song.Play(beat, Company, chords.Break(Figure));
        song.Play(beat, Keys, chords.Strum(Chops));
        Rhythm(song, beat, beats, chords, 1.05);
        song.Beat(beat, Drums.Shaker, "x,o,", beats, 0.9, 0.25);
    }

    private void Rhythm(Song song, double beat, double beats, Harmony chords, double level)
    {
        song.Play(beat, Band.Bass, chords.Bass(Bass), level);
        song.Beat(beat, Drums.Kick, Kick, beats, level);
        song.Beat(beat, Drums.Clap, Clap, beats, 0.9 * level);
        song.Beat(beat, Drums.Hat, Hat, beats, 0.9 * level);
    }

    private static Phrase Later(Phrase phrase, double fromBeat) =>
        new([.. phrase.Notes.Where(note => note.Beat >= fromBeat).Select(note => note with { Beat = note.Beat - fromBeat })],
            phrase.Beats - fromBeat);
}
