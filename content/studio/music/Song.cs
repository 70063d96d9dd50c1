namespace Tessaroon.Studio;

/// <summary>
/// A song in the making: instruments play phrases on certain beats, and in the end all of it is mixed. Beats are exact to the
/// sample, so that the notes match the level's tiles.
/// </summary>
/// <param name="tempo">In beats per minute, or a map of tempo changes. Everything else is counted in beats.</param>
/// <param name="beats">The beat on which the last note ends. The recording has room for it to ring.</param>
/// <param name="firstBar">The beat of the first bar line; what comes before is an upbeat.</param>
/// <param name="countInBeats">The number of beats before beat 0, for songs whose beats are counted as in their level.</param>
public sealed class Song(TempoMap tempo, double beats, double firstBar = 0, double countInBeats = 0)
{
    /// <summary>
    /// How much the volume varies at random from note to note: enough to sound played by hand, too little to sound like accents.
    /// </summary>
    private const double VolumeVariation = 0.1;
    private const double TailSeconds = 6, DuckSeconds = 0.17;

    private readonly Dictionary<(Voice, double, double, double), Track> soundCache = [];
    private readonly Noise random = new(11);
    private readonly Track steady = CreateTrack(tempo, countInBeats, beats), ducked = CreateTrack(tempo, countInBeats, beats);
    private readonly Track drums = CreateTrack(tempo, countInBeats, beats), reverbSend = CreateTrack(tempo, countInBeats, beats);
    private readonly List<double> kickBeats = [];
    private readonly List<(double Beat, double Beats)> barStarts = [(firstBar, 4)];

    /// <summary>Changes the keys of all notes, for example to play a whole song in minor.</summary>
    public Func<double, double> KeyMap { get; init; } = static key => key;

    public bool IsSwung { get; init; }

    /// <summary>The time of a beat, in seconds from the beginning of the recording.</summary>
    public double SecondsAt(double beat) => tempo.DurationSeconds(-countInBeats, countInBeats + (IsSwung ? Swing.At(beat) : beat));

    /// <summary>
    /// Restarts the count of bars on this beat. Songs with several tempos may have incomplete bars between them.
    /// </summary>
    public void RestartBars(double beat, double barBeats = 4) => barStarts.Add((beat, barBeats));

    private double DurationSeconds(double beat, double beats) =>
        IsSwung ? SecondsAt(beat + beats) - SecondsAt(beat) : tempo.DurationSeconds(beat, beats);

    /// <returns>The beat after the phrase.</returns>
    public double Play(double beat, Instrument instrument, Phrase phrase, double volume = 1)
    {
        foreach (Note note in phrase.Notes)
        {
            double velocity = note.Velocity * AccentFactor(instrument.Accent, beat + note.Beat);
            double key = KeyMap(note.Key) + 12 * instrument.OctaveShift, seconds = DurationSeconds(beat + note.Beat, note.Beats);
            Track sound = GetSound(instrument.Voice, key, seconds, velocity).Panned(instrument.Pan);
            double startSeconds = SecondsAt(beat + note.Beat) + RandomOffset(instrument.HumanizeMs), gain = instrument.Volume * volume * velocity;
            steady.Mix(sound, gain * (1 - instrument.Ducking), startSeconds);
            ducked.Mix(sound, gain * instrument.Ducking, startSeconds);
            reverbSend.Mix(sound, gain * instrument.Reverb, startSeconds);
        }
        return beat + phrase.Beats;
    }

    /// <summary>
    /// Plays a drum pattern, in steps of half a beat unless given: "x" is a stroke, "X" a strong one, "o" a soft one, "," a very
    /// soft one, "." none. It repeats for the given number of beats; without any, it is played once.
    /// </summary>
    public void Beat(double beat, Drum drum, string pattern, double beats = 0, double volume = 1, double stepBeats = 0.5)
    {
        pattern = pattern.Replace(" ", "");
        int count = beats > 0 ? (int)Math.Round(beats / stepBeats) : pattern.Length;
        for (int i = 0; i < count; i++)
        {
            double velocity = pattern[i % pattern.Length] switch { 'X' => 1.25, 'x' => 1, 'o' => 0.55, ',' => 0.28, _ => 0 };
            if (velocity == 0) continue;
            double strokeBeat = beat + i * stepBeats, startSeconds = SecondsAt(strokeBeat) + RandomOffset(drum.HumanizeMs);
            double gain = drum.Volume * volume * velocity * AccentFactor(drum.Accent, strokeBeat);
            drums.Mix(drum.Sound.Panned(drum.Pan), gain, startSeconds);
            reverbSend.Mix(drum.Sound, gain * drum.Reverb, startSeconds);
            if (drum == Drums.Kick) kickBeats.Add(strokeBeat);
        }
    }

    /// <summary>Adds a rising noise that leads to a beat on which something new begins.</summary>
    public void AddRiser(double beat, double beats, double volume = 1)
    {
        Track riser = Drums.Riser(tempo.DurationSeconds(beat - beats, beats));
        steady.Mix(riser, 0.25 * volume, SecondsAt(beat - beats));
        reverbSend.Mix(riser, 0.05 * volume, SecondsAt(beat - beats));
    }

    /// <summary>Mixes the song, and lets its end ring out.</summary>
    public Track Finish(double loudnessDb = -14, double reverbSeconds = 1.8) =>
        Master(MixTracks(reverbSeconds), loudnessDb).Trim(0.4);

    /// <summary>Mixes the song as a seamless loop: what rings on after its end is heard over its beginning.</summary>
    public Track FinishLoop(double loudnessDb = -14, double reverbSeconds = 1.8) =>
        Master(MixTracks(reverbSeconds).WrapAround(SecondsAt(beats)), loudnessDb);

    /// <summary>Mixes all instruments, makes the band quieter on each kick, and adds reverberation.</summary>
    private Track MixTracks(double reverbSeconds)
    {
        // The cached notes of a long song take a lot of memory, and mixing needs more.
        soundCache.Clear();
        Track band = new Track(steady.Seconds).Mix(ducked.Envelope(MakeDuckingGain())).Mix(steady);
        var mix = new Track(steady.Seconds);
        mix.Mix(band).Mix(MakeOvertones(band), 0.5).Mix(drums)
            .Mix(DelayEffects.Reverb(reverbSend, reverbSeconds, 6500, tailSeconds: 0).HighPass(260), 0.9);
        return mix.HighPass(32).HighShelf(4500, 6);
    }

    /// <summary>Brings the song to the given loudness, and limits its peaks.</summary>
    private static Track Master(Track mix, double loudnessDb)
    {
        for (int pass = 0; pass < 3; pass++) mix.Normalise(loudnessDb, Loudness.OfSong).Limit(0.85);
        return mix;
    }

    private static Track CreateTrack(TempoMap tempo, double countInBeats, double beats) =>
        new(tempo.DurationSeconds(-countInBeats, countInBeats + beats) + TailSeconds);

    /// <summary>
    /// Volume of a stroke by its position in the bar. The first beat is the loudest, then the one in the middle (the third of
    /// four, the fourth of five), then the others, and last what is between beats.
    /// </summary>
    private double AccentFactor(double depth, double beat)
    {
        (double bar, double beats) = barStarts[Math.Max(0, barStarts.FindLastIndex(start => start.Beat <= beat + 0.01))];
        double beatInBar = ((beat - bar) % beats + beats) % beats, beatFraction = beatInBar % 1, middleBeat = beats < 4 ? 0 : Math.Ceiling(beats / 2);
        double weight = beatFraction is > 0.01 and < 0.99
            ? Math.Abs(beatFraction - 0.5) < 0.01 ? 0.45 : 0.3
            : Math.Round(beatInBar) % beats == 0 ? 1 : Math.Round(beatInBar) == middleBeat ? 0.8 : 0.62;
        return (1 - depth * (1 - weight)) * (1 + VolumeVariation * random.Next());
    }

    private double RandomOffset(double humanizeMs) => humanizeMs == 0 ? 0 : humanizeMs / 1000 * random.Next();

    /// <summary>Overtones that soft instruments lack, so that the tune stays clear on small loudspeakers.</summary>
    private static Track MakeOvertones(Track source) =>
        new Track(source.Seconds).Mix(source).HighPass(500).LowPass(2500).Gain(3).Saturate(2).HighPass(1000).Gain(0.3);

    private Track GetSound(Voice voice, double key, double seconds, double velocity)
    {
        // Round the velocity, so that notes can be reused. A few versions of each are enough for the ear.
        double roundedVelocity = Math.Clamp(Math.Round(velocity * 4) / 4, 0.25, 1.5);
        if (!soundCache.TryGetValue((voice, key, seconds, roundedVelocity), out Track? note))
            soundCache[(voice, key, seconds, roundedVelocity)] = note = voice(key, seconds, roundedVelocity);
        return note;
    }

    /// <summary>The volume of the band's ducked part over time: silent at each kick, and back soon after.</summary>
    private Func<double, double> MakeDuckingGain()
    {
        double[] kickSeconds = kickBeats.Select(SecondsAt).Order().ToArray();
        int next = 0;
        return seconds =>
        {
            while (next < kickSeconds.Length && kickSeconds[next] <= seconds) next++;
            return next == 0 ? 1 : Math.Min(1, (seconds - kickSeconds[next - 1]) / DuckSeconds);
        };
    }
}
