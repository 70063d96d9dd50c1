using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

// What becomes of the tune from stall to stall.
public static partial class Fair
{
    private static Phrase Plain(Phrase phrase) => phrase;

    /// <summary>What falls between the strong beats comes late, as in a waltz that cannot count.</summary>
    private static Phrase Dotted(Phrase phrase) => Each(phrase, static note => note.Beat % 2 == 1 ? note with { Beat = note.Beat + 0.5, Beats = 0.5 }
        : note);

    /// <summary>A long one, then two quick ones: as the road goes round its corners.</summary>
    private static Phrase Cornered(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => note.Beat % 2 == 0
        ? new[] { note with { Beats = 0.75 } }
        : [note with { Beat = note.Beat - 0.25, Beats = 0.5 }, note with { Beat = note.Beat + 0.25, Beats = 0.75, Force = 0.9 }])], phrase.Beats);

    /// <summary>It cannot wait for the beat.</summary>
    private static Phrase Pushed(Phrase phrase) => Each(phrase, static note => note.Beat % 4 is 2 or 3 ? note with { Beat = note.Beat - 0.5 } : note);

    /// <summary>Each note is said twice.</summary>
    private static Phrase Counting(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => new[]
    {
        note with { Beats = 0.5 }, note with { Beat = note.Beat + 0.5, Beats = 0.5, Force = 0.7, Key = note.Key + (note.Beat % 2 == 0 ? 0 : 12) },
    })], phrase.Beats);

    private static Phrase Galloping(Phrase phrase) => new([.. phrase.Notes.SelectMany(static note => new[]
    {
        note with { Beats = 0.5 }, note with { Beat = note.Beat + 0.5, Beats = 0.25, Force = 0.8 },
        note with { Beat = note.Beat + 0.75, Beats = 0.25, Force = 0.8, Key = note.Key - 12 },
    })], phrase.Beats);

    /// <summary>Three of its notes lie about on the floor.</summary>
    private static Phrase Missing(Phrase phrase) =>
        new([.. phrase.Notes.Where(static note => note.Beat is not (3 or 11 or 19))], phrase.Beats);

    private static Phrase ToMinor(Phrase phrase) =>
        Each(phrase, static note => (note.Key % 12) is 4 or 9 or 11 ? note with { Key = note.Key - 1 } : note);

    private static Phrase Stretch(Phrase phrase, double factor) => factor == 1 ? phrase
        : new([.. phrase.Notes.Select(note => note with { Beat = note.Beat * factor, Beats = note.Beats * factor })], phrase.Beats * factor);

    private static Phrase Each(Phrase phrase, Func<Note, Note> change) => new([.. phrase.Notes.Select(change)], phrase.Beats);
}
