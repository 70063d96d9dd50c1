using System.Globalization;

namespace Tessaroon.Studio;

/// <summary>
/// Notes that belong together, free of instrument and place. Written as "C5 E5:.5 -:.5 C4+G4:2!": names with octaves, the
/// length in beats (1 unless said), "-" for a rest, "+" between notes that sound together, "!" for an accent. For the road "_"
/// behind a note holds it and "~" makes it a midspin: "C5:4_ E5:.5~!"; "=" lets it be tapped twice, "==" three times.
/// </summary>
public sealed class Phrase(IReadOnlyList<Note> notes, double beats)
{
    private const double Accent = 1.25;

    public IReadOnlyList<Note> Notes => notes;
    public double Beats => beats;
    /// <summary>What a road is laid along: of notes that sound together the first.</summary>
    public IEnumerable<Note> Steps => notes.Where((note, i) => i == 0 || note.Beat > notes[i - 1].Beat);

    public static implicit operator Phrase(string text)
    {
        var notes = new List<Note>();
        double beat = 0;
        foreach (string written in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = written.TrimEnd('!', '_', '~', '=').Split(':');
            double length = parts.Length > 1 ? double.Parse(parts[1], CultureInfo.InvariantCulture) : 1;
            double force = written.Contains('!') ? Accent : 1;
            int taps = 1 + written.Count(static sign => sign == '=');
            Press press = written.Contains('_') ? Press.Hold : written.Contains('~') ? Press.Midspin : Press.Tap;
            foreach (string name in parts[0].Split('+'))
                if (name != "-") notes.Add(new Note(beat, length, Note.KeyOf(name), force) { Press = press, Taps = taps });
            beat += length;
        }
        return new Phrase(notes, beat);
    }

    public Phrase Then(Phrase next) =>
        new([.. notes, .. next.Notes.Select(note => note with { Beat = note.Beat + beats })], beats + next.Beats);

    /// <summary>The same after a rest.</summary>
    public Phrase After(double beats) => new Phrase([], beats).Then(this);

    public Phrase Times(int times) => times == 1 ? this : Then(Times(times - 1));

    /// <summary>What begins from one beat until another.</summary>
    public Phrase Part(double from, double to) => new(
        notes.Where(note => note.Beat >= from && note.Beat < to).Select(note => note with { Beat = note.Beat - from }).ToArray(),
        Math.Min(beats, to) - from);

    /// <summary>From this beat on it is silent.</summary>
    public Phrase Until(double beat) => new(
        [.. notes.Where(note => note.Beat < beat).Select(note => note with { Beats = Math.Min(note.Beats, beat - note.Beat) })], beats);

    /// <summary>From its end to its beginning; each note is as long as before.</summary>
    public Phrase Backwards() =>
        new([.. notes.Select(note => note with { Beat = beats - note.Beat - note.Beats }).OrderBy(static note => note.Beat)], beats);

    public Phrase Up(double semitones) => Each(note => note with { Key = note.Key + semitones });

    /// <summary>
    /// As who sits on the other side of the sheet reads it: from its end to its beginning, and what was high is low. All lies as far on
    /// the other side of a key as before; G#5 and D5 leave white keys white.
    /// </summary>
    public Phrase TurnedAround(string key) => Backwards().Each(note => note with { Key = 2 * Note.KeyOf(key) - note.Key });

    /// <summary>Cuts notes short (under 1) or lets them overlap.</summary>
    public Phrase Held(double share) => Each(note => note with { Beats = note.Beats * share });

    /// <summary>Grows or fades evenly from one force to another.</summary>
    public Phrase Swell(double from, double to) =>
        Each(note => note with { Force = note.Force * (from + (to - from) * note.Beat / beats) });

    /// <summary>As one breath: it leans into its highest notes and comes back softer at its end.</summary>
    public Phrase Sung(double depth = 0.6)
    {
        double low = notes.Min(note => note.Key), span = Math.Max(1, notes.Max(note => note.Key) - low);
        return Each(note => note with { Force =
            note.Force * (1 - depth + depth * (0.75 * (note.Key - low) / span + 0.25 * (1 - note.Beat / beats))) });
    }

    /// <summary>The second half of each beat comes late and is short, see <see cref="Swing"/>.</summary>
    public Phrase Swung() => Each(static note =>
        note with { Beat = Swing.At(note.Beat), Beats = Swing.At(note.Beat + note.Beats) - Swing.At(note.Beat) });

    private Phrase Each(Func<Note, Note> change) => new(notes.Select(change).ToArray(), beats);
}
