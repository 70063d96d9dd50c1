namespace Tessaroon.Studio;

/// <summary>
/// A piece on its way to the record: instruments are written in at beats, then mixed. Tempo is exact to the sample, so
/// that a level's tiles can stand on the notes.
/// </summary>
public sealed class Song
{
    private static readonly Dictionary<(Voice, double, double), Track> notes = [];
    private readonly Track music, drums, sent;
    private readonly List<double> kicks = [];

    public Song(double beatsPerMinute, double beats)
    {
        BeatsPerMinute = beatsPerMinute;
        Beats = beats;
        music = new Track(At(beats));
        drums = new Track(At(beats));
        sent = new Track(At(beats));
    }

    public double BeatsPerMinute { get; }
    public double Beats { get; }

    public double At(double beat) => beat * 60 / BeatsPerMinute;

    /// <summary>
    /// Notes such as "C5:1 E5:.5 -:.5": name, octave and length in beats; "-" is a rest, "!" behind the name an accent,
    /// "+" joins notes of a chord.
    /// </summary>
    /// <returns>The beat after the last note.</returns>
    public double Play(double beat, Voice voice, string line, double gain = 1, double pan = 0, double room = 0.15, int octaves = 0)
    {
        foreach (string note in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = note.Split(':');
            double length = parts.Length > 1 ? Number(parts[1]) : 1;
            foreach (string name in parts[0].Split('+'))
            {
                if (name == "-") continue;
                double accent = name.EndsWith('!') ? 1.25 : 1;
                Put(Note(voice, Pitch(name.TrimEnd('!')) + 12 * octaves, At(length)), beat, gain * accent, pan, room);
            }
            beat += length;
        }
        return beat;
    }

    /// <summary>A pattern of steps: "x" a hit, "X" a strong one, "o" a soft one, anything else none.</summary>
    public void Drum(double beat, Track drum, string steps, double stepBeats = 0.25, double gain = 1, double pan = 0, double room = 0.05)
    {
        foreach (char step in steps)
        {
            if (step is '|' or ' ') continue;
            double level = step switch { 'X' => 1.2, 'x' => 0.9, 'o' => 0.5, _ => 0 };
            if (level > 0)
            {
                drums.Mix(drum.Panned(pan), gain * level, At(beat));
                sent.Mix(drum, gain * level * room, At(beat));
                if (drum == Drums.Kick) kicks.Add(beat);
            }
            beat += stepBeats;
        }
    }

    public void Put(Track sound, double beat, double gain = 1, double pan = 0, double room = 0.15)
    {
        music.Mix(sound.Panned(pan), gain, At(beat));
        sent.Mix(sound, gain * room, At(beat));
    }

    /// <summary>The finished record: the music makes way for each kick, the room is laid under, the peaks are held.</summary>
    public Track Finish(double loudnessDb = -14, double roomSeconds = 1.6)
    {
        Duck();
        var record = new Track(music.Seconds);
        record.Mix(music, 0.8).Mix(Sparkle(music), 0.55).Mix(drums, 1.55).Mix(Room.Reverb(sent, roomSeconds, 6500).HighPass(260), 0.8);
        record.HighPass(28).Treble(1800, 3.5).Treble(6000, 3);
        for (int pass = 0; pass < 3; pass++) record.Normalise(loudnessDb, Loudness.OfSong).Limit(0.8);
        return record.Shape(t => Math.Min(1, (record.Seconds - t) / 0.6));
    }

    public static double Pitch(string name)
    {
        int letter = "C.D.EF.G.A.B".IndexOf(name[0]);
        int sharp = name.Contains('#') ? 1 : name.Contains('b') ? -1 : 0;
        return 12 * (name[^1] - '0' + 1) + letter + sharp;
    }

    /// <summary>Overtones that soft instruments lack, so that the tune stays clear on small loudspeakers.</summary>
    private static Track Sparkle(Track source) =>
        new Track(source.Seconds).Mix(source).HighPass(700).Gain(3).Saturate(2.5).HighPass(1800).Gain(0.35);

    private static Track Note(Voice voice, double pitch, double seconds)
    {
        if (!notes.TryGetValue((voice, pitch, seconds), out Track? note)) notes[(voice, pitch, seconds)] = note = voice(pitch, seconds);
        return note;
    }

    private void Duck()
    {
        var level = new float[music.Frames];
        Array.Fill(level, 1f);
        foreach (double kick in kicks)
        {
            int start = Track.FrameAt(At(kick)), length = Track.FrameAt(0.16);
            for (int i = 0; i < length && start + i < level.Length; i++)
                level[start + i] = Math.Min(level[start + i], 0.62f + 0.38f * i / length);
        }
        for (int i = 0; i < level.Length; i++)
        {
            music.Left[i] *= level[i];
            music.Right[i] *= level[i];
        }
    }

    private static double Number(string text) => double.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
}
