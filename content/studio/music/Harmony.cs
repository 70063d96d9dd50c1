using System.Globalization;

namespace Tessaroon.Studio;

/// <summary>
/// A chord progression, and the parts that a band plays to it. Written as "C Am7 F/A:2 G:2": root, kind, a bass note after the
/// slash, and the length in beats (default 4). The voices move little from chord to chord, so notes that neighbouring chords
/// share usually stay.
/// </summary>
public sealed class Harmony
{
    private static readonly Dictionary<string, int[]> chordTypes = new()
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
    /// <param name="lowestNote">
    /// Lowest key of the chords, apart from their bass. All of their voices are at most an octave and a half above it.
    /// </param>
    public static Harmony Of(string text, string lowestNote = "G3")
    {
        var harmony = new Harmony(Note.KeyOf(lowestNote));
        double beat = 0;
        foreach (string symbol in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = symbol.Split(':'), names = parts[0].Split('/');
            double beats = parts.Length > 1 ? double.Parse(parts[1], CultureInfo.InvariantCulture) : 4;
            int nameLength = names[0].Length > 1 && names[0][1] is '#' or 'b' ? 2 : 1,
                root = Note.SemitonesAboveC(names[0][..nameLength]);
            if (!chordTypes.TryGetValue(names[0][nameLength..], out int[]? steps))
                throw new FormatException($"Unknown chord \"{symbol}\": its root may be followed by {string.Join(", ", chordTypes.Keys.Skip(1))}");
            int[] tones = Array.ConvertAll(steps, step => (root + step) % 12);
            int bass = names.Length > 1 ? Note.SemitonesAboveC(names[1]) : root;
            harmony.chords.Add(new Chord(beat, beats, bass, tones, harmony.ChooseVoicing(tones.Distinct().ToArray())));
            beat += beats;
        }
        return harmony;
    }

    /// <summary>
    /// The chords in a repeating rhythm: "x" strikes a chord ("X" harder, "o" softer), "-" holds it, "." is a rest. Without a
    /// rhythm, each chord is struck once and held.
    /// </summary>
    public Phrase Strum(string rhythm = "", double stepBeats = 0.5) => MakePhrase(rhythm, stepBeats, (chord, _) => chord.Voices);

    /// <summary>Each chord as a single arpeggio from the bottom up. All of its notes ring until the next chord.</summary>
    public Phrase Roll(int noteCount, double stepBeats = 0.25) =>
        new(chords.SelectMany(_ => Enumerable.Range(0, noteCount), (chord, i) =>
        new Note(chord.Beat + i * stepBeats, chord.Beats - i * stepBeats, VoiceKey(chord, i + 1))).ToArray(), Beats);

    /// <summary>
    /// The chords as arpeggios. Each digit is a voice of the chord, counted from the lowest; digits beyond the highest voice
    /// continue an octave higher.
    /// </summary>
    public Phrase Arpeggio(string pattern, double stepBeats = 0.5) =>
        MakePhrase(pattern, stepBeats, (chord, voice) => [VoiceKey(chord, voice)]);

    /// <summary>
    /// A bass line: 1 is the chord's bass note, 5 its fifth (another note in inversions), 8 the octave, and 7 leads into the next
    /// chord from a semitone below.
    /// </summary>
    public Phrase Bass(string pattern = "", double stepBeats = 0.5, string lowestNote = "E1") =>
        MakePhrase(pattern, stepBeats, (chord, step) => [BassKey(chord, step, Note.KeyOf(lowestNote))]);

    /// <summary>A second voice for a tune: under each of its notes a chord tone, preferably a third or a sixth lower.</summary>
    public Phrase VoiceBelow(Phrase tune, double firstBeat = 0) => SecondVoice(tune, firstBeat, [-3, -4, -8, -9, -5, -7, -6, -10]);

    /// <summary>The same as <see cref="VoiceBelow"/>, but above the tune.</summary>
    public Phrase VoiceAbove(Phrase tune, double firstBeat = 0) => SecondVoice(tune, firstBeat, [3, 4, 8, 9, 5, 7, 6, 10]);

    /// <summary>
    /// The steps of a path along a tune: "x" is a step, "~" a midspin, "." continues the last step. Steps on a note of the tune
    /// have its key, those in between that of a chord tone below it.
    /// </summary>
    public Phrase StepsAlong(string pattern, Phrase tune, double firstBeat = 0, double stepBeats = 0.5)
    {
        var notes = new List<Note>();
        for (int i = 0; i < pattern.Length; i++)
        {
            if (pattern[i] == '.') continue;
            int end = i + 1;
            while (end < pattern.Length && pattern[end] == '.') end++;
            double beat = i * stepBeats;
            Note tuneNote = tune.Notes.Last(note => note.Beat <= beat + 1e-6);
            bool isTuneNote = Math.Abs(tuneNote.Beat - beat) < 1e-6;
            double key = isTuneNote ? tuneNote.Key : SecondVoice(new Phrase([tuneNote with { Beat = beat }], 1), firstBeat,
                i % 4 < 2 ? [-3, -4, -8, -9, -5, -7, -6, -10] : [-8, -9, -7, -10, -5, -4, -3, -6]).Notes[0].Key;
            notes.Add(new Note(beat, (end - i) * stepBeats, key, isTuneNote ? 1.1 : 0.8)
            {
                Press = pattern[i] == '~' ? Press.Midspin : Press.Tap,
            });
        }
        return new Phrase(notes, pattern.Length * stepBeats);
    }

    private Phrase SecondVoice(Phrase tune, double firstBeat, int[] intervals) => new(tune.Notes.Select(note =>
    {
        int[] tones = ChordAt(note.Beat + firstBeat).Tones;
        return note with { Key = note.Key + intervals.First(interval => tones.Contains((int)(note.Key + interval) % 12)) };
    }).ToArray(), tune.Beats);

    private Chord ChordAt(double beat) => chords.LastOrDefault(chord => chord.Beat <= beat + 1e-6) ?? chords[0];

    private static double VoiceKey(Chord chord, int voice) =>
        chord.Voices[(voice - 1) % chord.Voices.Length] + 12 * ((voice - 1) / chord.Voices.Length);

    private double BassKey(Chord chord, int step, double lowestKey)
    {
        double root = lowestKey + (chord.Bass - lowestKey % 12 + 12) % 12;
        int fifth = chord.Tones.Select(tone => (tone - chord.Bass + 12) % 12).Where(step => step is >= 5 and <= 8)
            .DefaultIfEmpty(7).Last();
        if (step != 7) return step switch { 5 => root + fifth - (root + fifth > lowestKey + 13 ? 12 : 0), 8 => root + 12, _ => root };
        Chord next = chords[Math.Min(chords.IndexOf(chord) + 1, chords.Count - 1)];
        return lowestKey + (next.Bass - lowestKey % 12 + 12) % 12 - 1;
    }

    private Phrase MakePhrase(string pattern, double stepBeats, Func<Chord, int, double[]> keysFor)
    {
        if (pattern == "")
            return new Phrase(chords.SelectMany(chord => keysFor(chord, 1),
                (chord, key) => new Note(chord.Beat, chord.Beats, key)).ToArray(), Beats);
        pattern = pattern.Replace(" ", "");
        var notes = new List<Note>();
        for (int i = 0; i * stepBeats < Beats - 1e-6; i++)
        {
            char character = pattern[i % pattern.Length];
            if (character is '.' or '-') continue;
            double beat = i * stepBeats;
            Chord chord = ChordAt(beat);
            int steps = 1;
            while (pattern[(i + steps) % pattern.Length] == '-'
                && beat + steps * stepBeats < chord.Beat + chord.Beats - 1e-6) steps++;
            foreach (double key in keysFor(chord, character is >= '1' and <= '9' ? character - '0' : 1))
                notes.Add(new Note(beat, steps * stepBeats, key, character switch { 'X' => 1.25, 'o' => 0.6, _ => 1 }));
        }
        return new Phrase(notes, Beats);
    }

    /// <summary>
    /// Chooses the voicing that moves least from the previous chord, but avoids moving all voices in the same direction.
    /// </summary>
    private double[] ChooseVoicing(int[] tones)
    {
        double[]? previous = chords.Count > 0 ? chords[^1].Voices : null;
        return FindVoicings(tones, []).MinBy(voices =>
        {
            double cost = 0.15 * Math.Abs(voices.Average() - (lowest + 9));
            if (previous == null) return cost;
            double[] moves = voices.Select(key => previous.Min(old => Math.Abs(old - key))).ToArray();
            bool isParallel = voices.Length == previous.Length
                && Math.Abs(voices.Zip(previous, (key, old) => Math.Sign(key - old)).Sum()) == voices.Length;
            return cost + moves.Sum() + (isParallel ? 4 : 0);
        })!;
    }

    private IEnumerable<double[]> FindVoicings(int[] tones, double[] below)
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
                foreach (double[] voicing in FindVoicings(tones, [.. below, key])) yield return voicing;
        }
    }
}
