namespace Tessaroon.Studio;

/// <summary>How the road of a <see cref="WorldLevel"/> is laid along one line of its song, and how it looks there.</summary>
/// <param name="Look">None where the line before goes on.</param>
public sealed record Verse(Look? Look = null)
{
    // Where the road leads.

    /// <summary>The planets' pace for a note's length: at double pace half a beat is a straight line.</summary>
    public Func<double, double>? Pace { get; init; }
    /// <summary>How wide the planets circle from a beat of the line on, in tiles, which lie as far apart.</summary>
    public Func<double, double>? Circle { get; init; }
    public bool Twirls { get; init; } = true;
    /// <summary>The line's slope follows its first and last note.</summary>
    public bool Bends { get; init; }
    /// <summary>Where the road runs on the whole: 0 is right, 90 up.</summary>
    public double HeadDeg { get; init; }
    /// <summary>The road runs once round to the left: with twelve steps of 150 degrees it ends where it began.</summary>
    public bool IsRound { get; init; }
    /// <summary>All lines before it come back from here on, and so does their road, see <see cref="Road.Mirror"/>.</summary>
    public bool IsMirror { get; init; }
    /// <summary>It begins under the line before, as on a page.</summary>
    public LineBreak? Break { get; init; }

    // How one gets along it.

    public int Planets { get; init; } = 2;
    /// <summary>How often the planets turn under a held key, and how far that leads, see <see cref="Road.HoldAt"/>.</summary>
    public Func<double, int>? HalfTurns { get; init; }
    public double HoldReach { get; init; } = 1;
    /// <summary>
    /// A press counts up to so many beats beside its note. 0 leaves that to the pace, and then a ring that turns slowly takes presses that
    /// belong to other notes.
    /// </summary>
    public double ToleranceBeats { get; init; }
    public bool HasCheckpoint { get; init; }
    /// <summary>Something new comes here, and nobody fails.</summary>
    public bool IsTrial { get; init; }
    /// <summary>Opens on the line's last note, until the next line begins.</summary>
    public FieldPlan? Field { get; init; }
    /// <summary>The line begins in a boat.</summary>
    public Crossing? Crossing { get; init; }

    // What the player drums.

    /// <summary>On the strong beats, on the others, and between them, where it is not as in the rest of the level.</summary>
    public (string Strong, string Weak, string Between)? Steps { get; init; }
    public int Volume { get; init; } = 100;
    /// <summary>In beats: shorter notes of the tune are the band's alone.</summary>
    public double Shortest { get; init; }
    /// <summary>Beside the tune's notes: an x for each stroke, over and over. Held tones stay whole.</summary>
    public string Strokes { get; init; } = "";
    /// <summary>From one sign of the strokes to the next.</summary>
    public double StrokeBeats { get; init; } = 0.5;

    /// <summary>Strokes in some bars and one more, the last of the phrase, in which the tune rests, and the player does as well unless said.</summary>
    public static string InBars(string bar, int bars = 3, string? last = null) =>
        bar.Times(bars) + (last ?? new string('.', bar.Length));

    /// <summary>The ring rolls along the road like a wheel: the time of one of its sides is a straight step.</summary>
    public static Verse Roll(int planets, Look? look = null, double sideBeats = 1) =>
        new(look) { Planets = planets, Pace = _ => 2 / (planets * sideBeats), ToleranceBeats = Road.UsualToleranceBeats };

    /// <summary>The tune without its shortest notes and with the strokes between the others, as the road follows it.</summary>
    /// <param name="tune">Of the song's line.</param>
    /// <param name="isEnd">Its last note is the last of all, and rings.</param>
    public Phrase Walked(Phrase tune, bool isEnd)
    {
        Note[] notes = [.. tune.Steps.Where(note => note.Beats >= Shortest)];
        if (Strokes == "") return Shortest == 0 ? tune : new Phrase(notes, tune.Beats);
        return new Phrase([.. notes.SelectMany((note, i) =>
        {
            bool isWhole = note.Press == Press.Hold || isEnd && i == notes.Length - 1;
            double end = i + 1 < notes.Length ? notes[i + 1].Beat : tune.Beats;
            return isWhole ? [note] : Split(note, end);
        })], tune.Beats);
    }

    private IEnumerable<Note> Split(Note note, double end)
    {
        const double apart = 0.01;
        double[] strokes =
        [
            .. Enumerable.Range((int)Math.Floor(note.Beat / StrokeBeats), (int)Math.Ceiling((end - note.Beat) / StrokeBeats) + 1)
                .Where(step => Strokes[step % Strokes.Length] == 'x').Select(step => step * StrokeBeats)
                .Where(beat => beat > note.Beat + apart && beat < end - apart),
        ];
        double[] ends = [.. strokes, end];
        yield return note with { Beats = ends[0] - note.Beat };
        for (int i = 0; i < strokes.Length; i++) yield return new Note(strokes[i], ends[i + 1] - strokes[i], note.Key);
    }
}
