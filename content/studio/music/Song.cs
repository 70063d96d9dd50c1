namespace Tessaroon.Studio;

/// <summary>
/// A song in the making: instruments play phrases on certain beats, and in the end all of it is mixed. Beats are exact to the
/// sample, so that the notes match the level's tiles.
/// </summary>
/// <param name="tempo">In beats per minute, or a map of tempo changes. Everything else is counted in beats.</param>
/// <param name="beats">The beat on which the last note ends. The recording has room for it to ring.</param>
/// <param name="firstBar">The beat of the first bar line; what comes before is an upbeat.</param>
/// <param name="countIn">The number of beats before beat 0, for songs whose beats are counted as in their level.</param>
public sealed class Song(TempoMap tempo, double beats, double firstBar = 0, double countIn = 0)
{
    /// <summary>
    /// How much the volume varies at random from note to note: enough to sound played by hand, too little to sound like accents.
    /// </summary>
    private const double Chance = 0.1;
    private const double TailSeconds = 6, DuckSeconds = 0.17;

    private readonly Dictionary<(Voice, double, double, double), Track> notes = [];
    private readonly Noise chance = new(11);
    private readonly Track steady = Blank(tempo, countIn, beats), ducked = Blank(tempo, countIn, beats);
    private readonly Track drums = Blank(tempo, countIn, beats), sent = Blank(tempo, countIn, beats);
    private readonly List<double> kicks = [];
    private readonly List<(double Beat, double Beats)> bars = [(firstBar, 4)];

    /// <summary>Changes the keys of all notes, for example to play a whole song in minor.</summary>
    public Func<double, double> Mode { get; init; } = static key => key;

    public bool IsSwung { get; init; }

    /// <summary>The time of a beat, in seconds from the beginning of the recording.</summary>
    public double At(double beat) => tempo.Seconds(-countIn, countIn + (IsSwung ? Swing.At(beat) : beat));

    /// <summary>
    /// Restarts the count of bars on this beat. Songs with several tempos may have incomplete bars between them.
    /// </summary>
    public void BarsFrom(double beat, double barBeats = 4) => bars.Add((beat, barBeats));

    private double Last(double beat, double beats) => IsSwung ? At(beat + beats) - At(beat) : tempo.Seconds(beat, beats);

    /// <returns>The beat after the phrase.</returns>
    public double Play(double beat, Instrument instrument, Phrase phrase, double level = 1)
    {
        foreach (Note note in phrase.Notes)
        {
            double force = note.Force * Lean(instrument.Lean, beat + note.Beat);
            double key = Mode(note.Key) + 12 * instrument.Octaves, seconds = Last(beat + note.Beat, note.Beats);
            Track sound = Sound(instrument.Voice, key, seconds, force).Panned(instrument.Pan);
            double at = At(beat + note.Beat) + Stray(instrument.LooseMs), gain = instrument.Level * level * force;
            steady.Mix(sound, gain * (1 - instrument.Duck), at);
            ducked.Mix(sound, gain * instrument.Duck, at);
            sent.Mix(sound, gain * instrument.Room, at);
        }
        return beat + phrase.Beats;
    }

    /// <summary>
    /// Plays a drum pattern, in steps of half a beat unless given: "x" is a stroke, "X" a strong one, "o" a soft one, "," a very
    /// soft one, "." none. It repeats for the given number of beats; without any, it is played once.
    /// </summary>
    public void Beat(double beat, Drum drum, string steps, double beats = 0, double level = 1, double stepBeats = 0.5)
    {
        steps = steps.Replace(" ", "");
        int count = beats > 0 ? (int)Math.Round(beats / stepBeats) : steps.Length;
        for (int i = 0; i < count; i++)
        {
            double force = steps[i % steps.Length] switch { 'X' => 1.25, 'x' => 1, 'o' => 0.55, ',' => 0.28, _ => 0 };
            if (force == 0) continue;
            double now = beat + i * stepBeats, at = At(now) + Stray(drum.LooseMs);
            double gain = drum.Level * level * force * Lean(drum.Lean, now);
            drums.Mix(drum.Sound.Panned(drum.Pan), gain, at);
            sent.Mix(drum.Sound, gain * drum.Room, at);
            if (drum == Drums.Kick) kicks.Add(now);
        }
    }

    /// <summary>Adds a rising noise that leads to a beat on which something new begins.</summary>
    public void RiseTo(double beat, double beats, double level = 1)
    {
        Track air = Drums.Rise(tempo.Seconds(beat - beats, beats));
        steady.Mix(air, 0.25 * level, At(beat - beats));
        sent.Mix(air, 0.05 * level, At(beat - beats));
    }

    /// <summary>Mixes the song, and lets its end ring out.</summary>
    public Track Finish(double loudnessDb = -14, double roomSeconds = 1.8) =>
        Master(Blend(roomSeconds), loudnessDb).Trim(0.4);

    /// <summary>Mixes the song as a seamless loop: what rings on after its end is heard over its beginning.</summary>
    public Track FinishRound(double loudnessDb = -14, double roomSeconds = 1.8) =>
        Master(Blend(roomSeconds).Folded(At(beats)), loudnessDb);

    /// <summary>Mixes all instruments, makes the band quieter on each kick, and adds reverberation.</summary>
    private Track Blend(double roomSeconds)
    {
        // The cached notes of a long song take a lot of memory, and mixing needs more.
        notes.Clear();
        Track band = new Track(steady.Seconds).Mix(ducked.Shape(Duck())).Mix(steady);
        var record = new Track(steady.Seconds);
        record.Mix(band).Mix(Sparkle(band), 0.5).Mix(drums)
            .Mix(Room.Reverb(sent, roomSeconds, 6500, tailSeconds: 0).HighPass(260), 0.9);
        return record.HighPass(32).Treble(4500, 6);
    }

    /// <summary>Brings the song to the given loudness, and limits its peaks.</summary>
    private static Track Master(Track record, double loudnessDb)
    {
        for (int pass = 0; pass < 3; pass++) record.Normalise(loudnessDb, Loudness.OfSong).Limit(0.85);
        return record;
    }

    private static Track Blank(TempoMap tempo, double countIn, double beats) =>
        new(tempo.Seconds(-countIn, countIn + beats) + TailSeconds);

    /// <summary>
    /// Volume of a stroke by its position in the bar. The first beat is the loudest, then the one in the middle (the third of
    /// four, the fourth of five), then the others, and last what is between beats.
    /// </summary>
    private double Lean(double depth, double beat)
    {
        (double bar, double beats) = bars[Math.Max(0, bars.FindLastIndex(start => start.Beat <= beat + 0.01))];
        double place = ((beat - bar) % beats + beats) % beats, within = place % 1, parting = beats < 4 ? 0 : Math.Ceiling(beats / 2);
        double weight = within is > 0.01 and < 0.99
            ? Math.Abs(within - 0.5) < 0.01 ? 0.45
            : 0.3 : Math.Round(place) % beats == 0 ? 1 : Math.Round(place) == parting ? 0.8 : 0.62;
        return (1 - depth * (1 - weight)) * (1 + Chance * chance.Next());
    }

    private double Stray(double looseMs) => looseMs == 0 ? 0 : looseMs / 1000 * chance.Next();

    /// <summary>Overtones that soft instruments lack, so that the tune stays clear on small loudspeakers.</summary>
    private static Track Sparkle(Track source) =>
        new Track(source.Seconds).Mix(source).HighPass(500).LowPass(2500).Gain(3).Saturate(2).HighPass(1000).Gain(0.3);

    private Track Sound(Voice voice, double key, double seconds, double force)
    {
        // The force is rounded, so that notes can be reused. A few versions of each are enough for the ear.
        double shade = Math.Clamp(Math.Round(force * 4) / 4, 0.25, 1.5);
        if (!notes.TryGetValue((voice, key, seconds, shade), out Track? note))
            notes[(voice, key, seconds, shade)] = note = voice(key, seconds, shade);
        return note;
    }

    /// <summary>The volume of the band's ducked part over time: silent at each kick, and back soon after.</summary>
    private Func<double, double> Duck()
    {
        double[] times = kicks.Select(At).Order().ToArray();
        int next = 0;
        return seconds =>
        {
            while (next < times.Length && times[next] <= seconds) next++;
            return next == 0 ? 1 : Math.Min(1, (seconds - times[next - 1]) / DuckSeconds);
        };
    }
}
