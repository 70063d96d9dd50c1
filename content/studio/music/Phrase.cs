using System.Globalization;

namespace Tessaroon.Studio;

/// <summary>
/// A sequence of notes that any instrument can play on any beat. Written as "C5 E5:.5 -:.5 C4+G4:2!": note names with octaves,
/// the length in beats (default 1), "-" for a rest, "+" between simultaneous notes, "!" for an accent. Other signs concern the
/// path: "_" after a note makes it a hold, "~" a midspin, as in "C5:4_ E5:.5~!"; with "=" its tile is tapped twice, with "=="
/// three times.
/// </summary>
public sealed class Phrase(IReadOnlyList<Note> notes, double beats)
{
    private const double AccentVelocity = 1.25;

    public IReadOnlyList<Note> Notes => notes;
    public double Beats => beats;
    /// <summary>The notes that a path follows: only the first of simultaneous notes.</summary>
    public IEnumerable<Note> PathNotes => notes.Where((note, i) => i == 0 || note.Beat > notes[i - 1].Beat);

    public static implicit operator Phrase(string text)
    {
        var notes = new List<Note>();
        double beat = 0;
        foreach (string symbol in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = symbol.TrimEnd('!', '_', '~', '=').Split(':');
            double length = parts.Length > 1 ? double.Parse(parts[1], CultureInfo.InvariantCulture) : 1;
            double velocity = symbol.Contains('!') ? AccentVelocity : 1;
            int taps = 1 + symbol.Count(static character => character == '=');
            Press press = symbol.Contains('_') ? Press.Hold : symbol.Contains('~') ? Press.Midspin : Press.Tap;
            foreach (string name in parts[0].Split('+'))
                if (name != "-") notes.Add(new Note(beat, length, Note.KeyOf(name), velocity) { Press = press, Taps = taps });
            beat += length;
        }
        return new Phrase(notes, beat);
    }

    public Phrase Then(Phrase next) =>
        new([.. notes, .. next.Notes.Select(note => note with { Beat = note.Beat + beats })], beats + next.Beats);

    public Phrase AfterRest(double beats) => new Phrase([], beats).Then(this);

    public Phrase Times(int times) => times == 1 ? this : Then(Times(times - 1));

    /// <summary>The notes that begin between two beats.</summary>
    public Phrase Part(double from, double to) => new(
        notes.Where(note => note.Beat >= from && note.Beat < to).Select(note => note with { Beat = note.Beat - from }).ToArray(),
        Math.Min(beats, to) - from);

    /// <summary>The phrase up to a beat, followed by silence.</summary>
    public Phrase SilentFrom(double beat) => new(
        [.. notes.Where(note => note.Beat < beat).Select(note => note with { Beats = Math.Min(note.Beats, beat - note.Beat) })], beats);

    /// <summary>The phrase from its end to its beginning. The notes keep their lengths.</summary>
    public Phrase Backwards() =>
        new([.. notes.Select(note => note with { Beat = beats - note.Beat - note.Beats }).OrderBy(static note => note.Beat)], beats);

    public Phrase Transpose(double semitones) => Each(note => note with { Key = note.Key + semitones });

    /// <summary>
    /// The retrograde inversion: the phrase backwards and upside down, as if read from the other side of the sheet. The
    /// given key is the axis: with G#5 or D5, white keys stay white.
    /// </summary>
    public Phrase RetrogradeInversion(string axisNote) => Backwards().Each(note => note with { Key = 2 * Note.KeyOf(axisNote) - note.Key });

    /// <summary>Shortens the notes (below 1), or lets them overlap (above 1).</summary>
    public Phrase ScaleNoteLengths(double factor) => Each(note => note with { Beats = note.Beats * factor });

    /// <summary>A crescendo or diminuendo: the velocity changes evenly from one factor to the other.</summary>
    public Phrase Swell(double from, double to) =>
        Each(note => note with { Velocity = note.Velocity * (from + (to - from) * note.Beat / beats) });

    /// <summary>Shapes the phrase as a singer would: its highest notes are the loudest, and its end is softer.</summary>
    public Phrase WithDynamics(double depth = 0.6)
    {
        double low = notes.Min(note => note.Key), span = Math.Max(1, notes.Max(note => note.Key) - low);
        return Each(note => note with { Velocity =
            note.Velocity * (1 - depth + depth * (0.75 * (note.Key - low) / span + 0.25 * (1 - note.Beat / beats))) });
    }

    /// <summary>Delays and shortens the second half of each beat, see <see cref="Swing"/>.</summary>
    public Phrase Swung() => Each(static note =>
        note with { Beat = Swing.At(note.Beat), Beats = Swing.At(note.Beat + note.Beats) - Swing.At(note.Beat) });

    private Phrase Each(Func<Note, Note> change) => new(notes.Select(change).ToArray(), beats);
}
