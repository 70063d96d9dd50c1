namespace Tessaroon.Studio;

/// <summary>Describes how the path of a <see cref="WorldLevel"/> follows one line of its song, and how it looks there.</summary>
/// <param name="Style">Null to keep the style of the previous line.</param>
public sealed record Verse(LevelStyle? Style = null)
{
    // The shape of the path.

    /// <summary>The planets' speed for a note's length. At double speed, half a beat is a straight line.</summary>
    public Func<double, double>? Pace { get; init; }
    /// <summary>
    /// Radius of the planets' orbit from a beat of the line on, and distance between the tiles there, in tiles.
    /// </summary>
    public Func<double, double>? OrbitRadius { get; init; }
    public bool Twirls { get; init; } = true;
    /// <summary>Whether the interval between the line's first and last note determines the slope with which it begins.</summary>
    public bool SlopesWithTune { get; init; }
    /// <summary>The general direction of the path: 0 is right, 90 up.</summary>
    public double HeadingDeg { get; init; }
    /// <summary>
    /// Whether the path turns once round to the left. With twelve steps of 150 degrees, it ends where it began.
    /// </summary>
    public bool IsCircle { get; init; }
    /// <summary>
    /// Whether the song repeats all previous lines backwards from here on. The path then mirrors the way so far, see
    /// <see cref="Road.Mirror"/>.
    /// </summary>
    public bool IsMirror { get; init; }
    /// <summary>Makes the line begin under the previous one, as on a page.</summary>
    public LineBreak? LineBreak { get; init; }

    // How the path is played.

    public int Planets { get; init; } = 2;
    /// <summary>Number of half turns during a hold, and how far the hold leads; see <see cref="Road.SetHoldTurns"/>.</summary>
    public Func<double, int>? HoldHalfTurns { get; init; }
    public double HoldLengthScale { get; init; } = 1;
    /// <summary>
    /// How many beats a press may be away from its note. With 0, this depends on the speed, and a slow ring accepts presses that
    /// are meant for other notes.
    /// </summary>
    public double ToleranceBeats { get; init; }
    public bool HasCheckpoint { get; init; }
    /// <summary>Whether misses are forgiven, because the line introduces something new.</summary>
    public bool ForgivesMisses { get; init; }
    /// <summary>Opens on the line's last note, and lasts until the next line begins.</summary>
    public FieldPlan? Field { get; init; }
    /// <summary>Makes the line begin in a boat.</summary>
    public BoatRide? BoatRide { get; init; }

    // The sounds of the player's steps.

    /// <summary>The sounds on strong beats, on weak beats and between them. Null for those of the level.</summary>
    public (string Strong, string Weak, string Between)? HitSounds { get; init; }
    public int HitVolume { get; init; } = 100;
    /// <summary>Notes of the tune that are shorter than this, in beats, are only played by the band.</summary>
    public double MinStepBeats { get; init; }
    /// <summary>
    /// Additional steps between the notes of the tune: a repeated pattern, in which "x" is a step. Holds and the song's last note
    /// aren't divided.
    /// </summary>
    public string ExtraSteps { get; init; } = "";
    /// <summary>Beats from one character of <see cref="ExtraSteps"/> to the next.</summary>
    public double ExtraStepBeats { get; init; } = 0.5;

    /// <summary>
    /// A pattern for <see cref="ExtraSteps"/>: some equal bars, then the last bar of the phrase, which gets no additional steps
    /// unless <paramref name="last"/> is given.
    /// </summary>
    public static string InBars(string bar, int bars = 3, string? last = null) =>
        bar.Times(bars) + (last ?? new string('.', bar.Length));

    /// <summary>
    /// The ring of planets rolls along the path like a wheel: a note as long as one of its sides is a straight step.
    /// </summary>
    public static Verse Roll(int planets, LevelStyle? style = null, double sideBeats = 1) =>
        new(style) { Planets = planets, Pace = _ => 2 / (planets * sideBeats), ToleranceBeats = Road.DefaultToleranceBeats };

    /// <summary>
    /// The tune as the path follows it, without its shortest notes and with <see cref="ExtraSteps"/> between the others.
    /// </summary>
    /// <param name="tune">The tune of the song's line.</param>
    /// <param name="isLastLine">Whether this is the last line. Its last note rings, and isn't divided.</param>
    public Phrase ToPathSteps(Phrase tune, bool isLastLine)
    {
        Note[] notes = [.. tune.PathNotes.Where(note => note.Beats >= MinStepBeats)];
        if (ExtraSteps == "") return MinStepBeats == 0 ? tune : new Phrase(notes, tune.Beats);
        return new Phrase([.. notes.SelectMany((note, i) =>
        {
            bool isWhole = note.Press == Press.Hold || isLastLine && i == notes.Length - 1;
            double end = i + 1 < notes.Length ? notes[i + 1].Beat : tune.Beats;
            return isWhole ? [note] : Split(note, end);
        })], tune.Beats);
    }

    private IEnumerable<Note> Split(Note note, double end)
    {
        const double tolerance = 0.01;
        double[] extraBeats =
        [
            .. Enumerable.Range((int)Math.Floor(note.Beat / ExtraStepBeats), (int)Math.Ceiling((end - note.Beat) / ExtraStepBeats) + 1)
                .Where(step => ExtraSteps[step % ExtraSteps.Length] == 'x').Select(step => step * ExtraStepBeats)
                .Where(beat => beat > note.Beat + tolerance && beat < end - tolerance),
        ];
        double[] ends = [.. extraBeats, end];
        yield return note with { Beats = ends[0] - note.Beat };
        for (int i = 0; i < extraBeats.Length; i++) yield return new Note(extraBeats[i], ends[i + 1] - extraBeats[i], note.Key);
    }
}
