using System.Globalization;

namespace Tessaroon.Studio;

/// <summary>
/// A chord progression, and the parts that a band plays to it. Written as "C Am7 F/A:2 G:2": root, kind, a bass note after the
/// slash, and the length in beats (default 4). The voices move little from chord to chord, so notes that neighbouring chords
/// share usually stay.
/// </summary>
public sealed class Harmony
{
    private static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["add9"] = [0, 2, 4, 7], ["dim"] = [0, 3, 6],
        ["5"] = [0, 7, 12],
    };

    private sealed record Chord(double Beat, double Beats, int Bass, int[] Tones, double[] Voices);

    private readonly List<Chord> chords = [];
    private readonly double lowest;

    private Harmony(double lowest) => this.lowest = lowest;

    public double Beats => chords[^1].Beat + chords[^1].Beats;

    /// <param name="text">The chords, in the notation above.</param>
    /// <param name="lowest">
    /// Lowest key of the chords, apart from their bass. All of their voices are at most an octave and a half above it.
    /// </param>
    public static Harmony Of(string text, string lowest = "G3")
    {
        var harmony = new Harmony(Note.KeyOf(lowest));
        double beat = 0;
        foreach (string written in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] timed = written.Split(':'), halves = timed[0].Split('/');
            double beats = timed.Length > 1 ? double.Parse(timed[1], CultureInfo.InvariantCulture) : 4;
            int nameLength = halves[0].Length > 1 && halves[0][1] is '#' or 'b' ? 2 : 1,
                root = Note.Letter(halves[0][..nameLength]);
            if (!kinds.TryGetValue(halves[0][nameLength..], out int[]? steps))
                throw new FormatException($"Unknown chord \"{written}\": its root may be followed by {string.Join(", ", kinds.Keys.Skip(1))}");
            int[] tones = Array.ConvertAll(steps, step => (root + step) % 12);
            int bass = halves.Length > 1 ? Note.Letter(halves[1]) : root;
            harmony.chords.Add(new Chord(beat, beats, bass, tones, harmony.Lead(tones.Distinct().ToArray())));
            beat += beats;
        }
        return harmony;
    }

    /// <summary>
    /// The chords in a repeating rhythm: "x" strikes a chord ("X" harder, "o" softer), "-" holds it, "." is a rest. Without a
    /// rhythm, each chord is struck once and held.
    /// </summary>
    public Phrase Strum(string rhythm = "", double stepBeats = 0.5) => Figure(rhythm, stepBeats, (chord, _) => chord.Voices);

    /// <summary>Each chord as a single arpeggio from the bottom up. All of its notes ring until the next chord.</summary>
    public Phrase Roll(int strings, double stepBeats = 0.25) =>
        new(chords.SelectMany(_ => Enumerable.Range(0, strings), (chord, i) =>
        new Note(chord.Beat + i * stepBeats, chord.Beats - i * stepBeats, VoiceKey(chord, i + 1))).ToArray(), Beats);

    /// <summary>
    /// The chords as arpeggios. Each digit is a voice of the chord, counted from the lowest; digits beyond the highest voice
    /// continue an octave higher.
    /// </summary>
    public Phrase Break(string figure, double stepBeats = 0.5) =>
        Figure(figure, stepBeats, (chord, voice) => [VoiceKey(chord, voice)]);

    /// <summary>
    /// A bass line: 1 is the chord's bass note, 5 its fifth (another note in inversions), 8 the octave, and 7 leads into the next
    /// chord from a semitone below.
    /// </summary>
    public Phrase Bass(string figure = "", double stepBeats = 0.5, string lowest = "E1") =>
        Figure(figure, stepBeats, (chord, step) => [BassKey(chord, step, Note.KeyOf(lowest))]);

    /// <summary>A second voice for a tune: under each of its notes a chord tone, preferably a third or a sixth lower.</summary>
    public Phrase Under(Phrase tune, double firstBeat = 0) => Beside(tune, firstBeat, [-3, -4, -8, -9, -5, -7, -6, -10]);

    /// <summary>The same as <see cref="Under"/>, but above the tune.</summary>
    public Phrase Over(Phrase tune, double firstBeat = 0) => Beside(tune, firstBeat, [3, 4, 8, 9, 5, 7, 6, 10]);

    /// <summary>
    /// The steps of a path along a tune: "x" is a step, "~" a midspin, "." continues the last step. Steps on a note of the tune
    /// have its key, those in between that of a chord tone below it.
    /// </summary>
    public Phrase Walk(string steps, Phrase tune, double firstBeat = 0, double stepBeats = 0.5)
    {
        var notes = new List<Note>();
        for (int i = 0; i < steps.Length; i++)
        {
            if (steps[i] == '.') continue;
            int end = i + 1;
            while (end < steps.Length && steps[end] == '.') end++;
            double beat = i * stepBeats;
            Note sung = tune.Notes.Last(note => note.Beat <= beat + 1e-6);
            bool isTune = Math.Abs(sung.Beat - beat) < 1e-6;
            double key = isTune ? sung.Key : Beside(new Phrase([sung with { Beat = beat }], 1), firstBeat,
                i % 4 < 2 ? [-3, -4, -8, -9, -5, -7, -6, -10] : [-8, -9, -7, -10, -5, -4, -3, -6]).Notes[0].Key;
            notes.Add(new Note(beat, (end - i) * stepBeats, key, isTune ? 1.1 : 0.8)
            {
                Press = steps[i] == '~' ? Press.Midspin : Press.Tap,
            });
        }
        return new Phrase(notes, steps.Length * stepBeats);
    }

    private Phrase Beside(Phrase tune, double firstBeat, int[] distances) => new(tune.Notes.Select(note =>
    {
        int[] tones = At(note.Beat + firstBeat).Tones;
        return note with { Key = note.Key + distances.First(distance => tones.Contains((int)(note.Key + distance) % 12)) };
    }).ToArray(), tune.Beats);

    private Chord At(double beat) => chords.LastOrDefault(chord => chord.Beat <= beat + 1e-6) ?? chords[0];

    private static double VoiceKey(Chord chord, int voice) =>
        chord.Voices[(voice - 1) % chord.Voices.Length] + 12 * ((voice - 1) / chord.Voices.Length);

    private double BassKey(Chord chord, int step, double low)
    {
        double root = low + (chord.Bass - low % 12 + 12) % 12;
        int fifth = chord.Tones.Select(tone => (tone - chord.Bass + 12) % 12).Where(step => step is >= 5 and <= 8)
            .DefaultIfEmpty(7).Last();
        if (step != 7) return step switch { 5 => root + fifth - (root + fifth > low + 13 ? 12 : 0), 8 => root + 12, _ => root };
        Chord next = chords[Math.Min(chords.IndexOf(chord) + 1, chords.Count - 1)];
        return low + (next.Bass - low % 12 + 12) % 12 - 1;
    }

    private Phrase Figure(string figure, double stepBeats, Func<Chord, int, double[]> keysFor)
    {
        if (figure == "")
            return new Phrase(chords.SelectMany(chord => keysFor(chord, 1),
                (chord, key) => new Note(chord.Beat, chord.Beats, key)).ToArray(), Beats);
        figure = figure.Replace(" ", "");
        var notes = new List<Note>();
        for (int i = 0; i * stepBeats < Beats - 1e-6; i++)
        {
            char sign = figure[i % figure.Length];
            if (sign is '.' or '-') continue;
            double beat = i * stepBeats;
            Chord chord = At(beat);
            int steps = 1;
            while (figure[(i + steps) % figure.Length] == '-'
                && beat + steps * stepBeats < chord.Beat + chord.Beats - 1e-6) steps++;
            foreach (double key in keysFor(chord, sign is >= '1' and <= '9' ? sign - '0' : 1))
                notes.Add(new Note(beat, steps * stepBeats, key, sign switch { 'X' => 1.25, 'o' => 0.6, _ => 1 }));
        }
        return new Phrase(notes, Beats);
    }

    /// <summary>
    /// Chooses the voicing that moves least from the previous chord, but avoids moving all voices in the same direction.
    /// </summary>
    private double[] Lead(int[] tones)
    {
        double[]? before = chords.Count > 0 ? chords[^1].Voices : null;
        return Layouts(tones, []).MinBy(voices =>
        {
            double cost = 0.15 * Math.Abs(voices.Average() - (lowest + 9));
            if (before == null) return cost;
            double[] moves = voices.Select(key => before.Min(old => Math.Abs(old - key))).ToArray();
            bool isBlock = voices.Length == before.Length
                && Math.Abs(voices.Zip(before, (key, old) => Math.Sign(key - old)).Sum()) == voices.Length;
            return cost + moves.Sum() + (isBlock ? 4 : 0);
        })!;
    }

    private IEnumerable<double[]> Layouts(int[] tones, double[] below)
    {
        if (below.Length == tones.Length)
        {
            yield return below;
            yield break;
        }
        // Voices that are too close sound muddy, and more than a sixth apart they don't sound like one chord.
        for (double key = below.Length == 0 ? lowest : below[^1] + (tones.Length > 3 ? 1 : 2); key <= lowest + 18; key++)
        {
            int tone = (int)key % 12;
            if (below.Length > 0 && key - below[^1] > 9) break;
            if (tones.Contains(tone) && !below.Any(other => (int)other % 12 == tone))
                foreach (double[] layout in Layouts(tones, [.. below, key])) yield return layout;
        }
    }
}
