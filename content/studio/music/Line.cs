using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A line of a <see cref="ShortSong"/>: its tune, which the path follows as well, its chords, and the instruments that play them.
/// <see cref="Harmony"/> and <see cref="Song.Beat"/> explain how the patterns are written.
/// </summary>
public sealed record Line(Phrase Tune, string Chords)
{
    public const string LowestChordKey = "E3";
    /// <summary>High enough to be heard on small speakers.</summary>
    private const string LowestBassKey = "C2";
    /// <summary>How many beats before the player's taps the same knocks are heard as an example.</summary>
    public const double KnockPreviewBeats = 3;

    public double BarBeats { get; init; } = 4;
    /// <summary>
    /// Tempo changes within the line: the tempo on each of these beats, in percent of the song's. It changes smoothly between
    /// them. A line should begin with the tempo in which the last one ended.
    /// </summary>
    public (double Beat, double Percent)[] TempoChanges { get; init; } = [];
    /// <summary>Length of a step in all patterns except the shaker's, in beats.</summary>
    public double StepBeats { get; init; } = 0.5;
    /// <summary>Volume of the line's instruments. Soft lines make the next ones more effective.</summary>
    public double Volume { get; init; } = 1;
    /// <summary>How hard the tune's notes are played at its beginning and at its end; 1 is normal.</summary>
    public (double From, double To) Velocity { get; init; } = (0.9, 1.1);
    public required Instrument[] Leads { get; init; }
    /// <summary>Plays a second voice, usually a third or a sixth below the tune.</summary>
    public Instrument? SecondVoice { get; init; }
    /// <summary>What another instrument plays, usually during a long note of the tune, and on which beat of the line.</summary>
    public (Instrument Instrument, double Beat, Phrase Phrase)? Answer { get; init; }
    /// <summary>
    /// Instruments that have a melody of their own, or join for a few notes. Their phrases begin with the line. In the song's
    /// last line they may continue into the last chord.
    /// </summary>
    public (Instrument Instrument, Phrase Phrase)[] ExtraParts { get; init; } = [];

    public Instrument Pad { get; init; } = Band.Pad;
    public string Bass { get; init; } = "1-------";
    public Instrument BassPlayer { get; init; } = Band.Bass;
    public (Instrument Instrument, string Figure)[] Arpeggios { get; init; } = [];
    public (Instrument Instrument, string Rhythm)[] Strums { get; init; } = [];

    public (Drum Drum, string Steps)[] Beat { get; init; } = [];
    public string Shaker { get; init; } = "";
    public double ShakerStepBeats { get; init; } = 0.25;
    public double BeatVolume { get; init; } = 0.9;
    public bool HasCrash { get; init; }
    /// <summary>Length of the rising noise that leads to the next line, in beats.</summary>
    public double RiserBeats { get; init; }
    /// <summary>For how many beats the accompaniment is silent at the end of the line, to prepare something new.</summary>
    public double SilentBeats { get; init; }

    /// <summary>The tempo on a beat of the line, relative to the song's.</summary>
    public double TempoFactorAt(double beat)
    {
        int next = Array.FindIndex(TempoChanges, point => point.Beat > beat);
        if (next <= 0) return TempoChanges.Length == 0 ? 1 : TempoChanges[next == 0 ? 0 : ^1].Percent / 100;
        (double from, double percent) = TempoChanges[next - 1];
        double progress = (beat - from) / (TempoChanges[next].Beat - from);
        return (percent + (TempoChanges[next].Percent - percent) * progress * progress * (3 - 2 * progress)) / 100;
    }

    /// <param name="song">The song to which the line is added.</param>
    /// <param name="beat">The beat of the song on which the line begins.</param>
    /// <param name="beats">
    /// Beats until the next line, or until the song's last chord, which comes with the tune's last note.
    /// </param>
    public void Play(Song song, double beat, double beats)
    {
        Harmony chords = Harmony.Of(Chords, LowestChordKey);
        Phrase tune = Tune.Swell(Velocity.From, Velocity.To).WithDynamics(0.7);
        // Halve the accents: players may have to step on any note, so none should be much softer than the others.
        foreach (Instrument instrument in Leads) PlayPart(instrument.Quantized with { Accent = instrument.Accent / 2 }, tune);
        if (SecondVoice != null)
            PlayPart(SecondVoice.Quantized, chords.VoiceBelow(new Phrase([.. tune.Notes.Where(note => note.Beat < beats)], beats)));
        foreach ((Instrument instrument, Phrase phrase) in ExtraParts) PlayPart(instrument, phrase);
        if (Answer is { } answer) song.Play(beat + answer.Beat, answer.Instrument, answer.Phrase, Volume);
        foreach (Note note in Tune.PathNotes.Where(static note => note.Taps > 1)) Knock(song, beat + note.Beat, note.Taps);

        double silenceBeat = Tune.Beats - SilentBeats;
        Accompany(Pad, chords.Strum());
        Accompany(BassPlayer, chords.Bass(Bass, StepBeats, lowestNote: LowestBassKey));
        foreach ((Instrument instrument, string figure) in Arpeggios) Accompany(instrument, chords.Arpeggio(figure, StepBeats));
        foreach ((Instrument instrument, string rhythm) in Strums) Accompany(instrument, chords.Strum(rhythm, StepBeats));

        double beatVolume = BeatVolume * Volume, beatBeats = Math.Min(beats, silenceBeat);
        if (HasCrash) song.Beat(beat, Drums.Crash, "x", 0, beatVolume);
        foreach ((Drum drum, string steps) in Beat) song.Beat(beat, drum, steps, beatBeats, beatVolume, StepBeats);
        if (Shaker != "") song.Beat(beat, Drums.Shaker, Shaker, beatBeats, beatVolume, ShakerStepBeats);
        if (RiserBeats > 0) song.AddRiser(beat + beats, RiserBeats);

        void PlayPart(Instrument instrument, Phrase phrase) => song.Play(beat, instrument, phrase, Volume);
        void Accompany(Instrument instrument, Phrase phrase) => PlayPart(instrument, phrase.SilentFrom(silenceBeat));
    }

    /// <summary>
    /// Plays a quick knock for each tap of the player, the last one on the note's beat. The same knocks are heard softly
    /// <see cref="KnockPreviewBeats"/> beats earlier, as an example; there, the first one is on the beat.
    /// </summary>
    private void Knock(Song song, double beat, int times)
    {
        const double intervalBeats = 0.2, previewVolume = 0.45;
        for (int i = 0; i < times; i++)
        {
            song.Beat(beat - intervalBeats * i, Drums.Knock, "x", 0, (i == 0 ? 1.1 : 0.75) * Volume);
            song.Beat(beat - KnockPreviewBeats + intervalBeats * i, Drums.Knock, "x", 0, previewVolume * Volume);
        }
    }
}
