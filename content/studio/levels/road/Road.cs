namespace Tessaroon.Studio;

/// <summary>
/// Builds a path along a tune: each note is a tile, and the time to the next note determines the turn. Where twirls are allowed,
/// they are chosen so that the path, if possible, climbs with the tune, keeps its direction and doesn't cross itself. The path
/// follows the song's tempo automatically. This part of the class adds the notes; the others change them and write the tiles.
/// </summary>
public sealed partial class Road
{
    /// <summary>How many beats a press may be away from its note at the usual speed.</summary>
    public const double DefaultToleranceBeats = 1 / 3.0;

    /// <summary>Slope of a phrase for each semitone from its first to its last note, and the steepest slope.</summary>
    private const double TiltPerSemitoneDeg = 3, MaxSlopeDeg = 50;
    /// <summary>
    /// Where it can turn, the path follows the mean pitch of this many beats before and after a note. A change by a third counts
    /// as steep.
    /// </summary>
    private const double PitchWindowBeats = 4, SteepSemitones = 4;
    private const double FullTurnBeats = 2;

    /// <summary>
    /// How strongly the path prefers its general direction, usually to the right, where the view is widest. Higher values make it
    /// climb less.
    /// </summary>
    public double HeadingWeight { get; init; } = 0.6;
    /// <summary>
    /// Cost of each tile of distance from <see cref="TargetHeight"/>. Above 0, the path tends to return to that height.
    /// </summary>
    public double HeightWeight { get; init; }
    /// <summary>The height at which <see cref="HeightWeight"/> keeps the path, in tiles above the first one.</summary>
    public double TargetHeight { get; init; }
    /// <summary>The number of recent tiles that the path avoids crossing. Older ones have left the view.</summary>
    public int AvoidedTileCount { get; init; } = 48;
    /// <summary>
    /// The number of last tiles that are compared when several paths reach the same position in the same direction. Of those with
    /// the same last tiles, only the best path is continued. Set it where midspins are on several sides of a tile, because the
    /// best path may have blocked its own way out.
    /// </summary>
    public int ComparedTileCount { get; init; }
    /// <summary>Whether a ring closes around the tile on which a hold ends.</summary>
    public bool HasHoldLandingAnimation { get; init; }
    /// <summary>
    /// A fixed size for all tiles, relative to the usual one. Without it, tiles grow with their steps and leave no gaps.
    /// </summary>
    public (double Length, double Width)? TileSize { get; init; }
    /// <summary>The song's tempo.</summary>
    public TempoMap Tempo { get; init; } = 100;

    private readonly List<Step> steps = [];
    private int planets = 2;
    private double headingDeg, holdLengthScale = 1, toleranceBeats;
    /// <summary>The last tile before the mirror; 0 if there is none.</summary>
    private int mirrorTile;
    private Func<double, int>? halfTurnsFor;

    /// <summary>The tile of the next note. On tile 0, the planets wait for the start.</summary>
    public int NextTile => steps.Count + 1;
    /// <summary>The beat of the song on which the next note begins. Tile 1 is on beat 0.</summary>
    public double NextBeat { get; private set; }

    /// <summary>Continues the path along a tune, with a tile for each note, and two for a midspin.</summary>
    /// <param name="tune">The notes.</param>
    /// <param name="mayTwirl">Whether the planets may change their direction on these tiles.</param>
    /// <param name="paceFor">The planets' speed for a note's length. At double speed, half a beat is a straight line.</param>
    /// <param name="slopesWithTune">
    /// Whether the interval between the tune's first and last note determines the slope with which it begins. The path can only
    /// bend if the planets wait on the note before the tune.
    /// </param>
    /// <returns>The tile of the first note.</returns>
    public int AddTune(Phrase tune, bool mayTwirl = false, Func<double, double>? paceFor = null, bool slopesWithTune = false)
    {
        int first = NextTile;
        if (slopesWithTune) SetNextDirection(ClampSlope(TiltPerSemitoneDeg * (tune.Notes[^1].Key - tune.Notes[0].Key)));
        Note[] notes = [.. tune.PathNotes];
        if (notes[0].Beat > 0) throw new ArgumentException($"Tile {first} would lie on a rest: let the tune begin with a note");
        for (int i = 0; i < notes.Length; i++)
        {
            // Rests belong to the note before them.
            double beats = (i + 1 < notes.Length ? notes[i + 1].Beat : tune.Beats) - notes[i].Beat;
            if (Math.Abs(beats - notes[i].Beats) < 1e-6) beats = notes[i].Beats;
            AddStep(notes[i], beats, paceFor?.Invoke(beats) ?? 1, mayTwirl, FindPitchTrend(tune, notes[i].Beat));
        }
        NextBeat += tune.Beats;
        return first;
    }

    /// <summary>Makes the path continue in its general direction, if the planets wait on the last note so far.</summary>
    public void ResumeHeading() => SetNextDirection(headingDeg);

    /// <summary>Sets the number of planets, two to eight, from the next note on.</summary>
    public void SetPlanetCount(int count) => planets = count;

    /// <summary>Sets how the planets turn during holds, from the next note on.</summary>
    /// <param name="halfTurns">
    /// The number of half turns for a hold's length in beats. It must be odd: 1 is one slow step, 7 are three full turns and a
    /// step. Null for the speed of the song, unless the step at the end would turn too sharply.
    /// </param>
    /// <param name="lengthScale">Relative length of holds on the path. In shorter ones, the turns are closer together.</param>
    public void SetHoldTurns(Func<double, int>? halfTurns, double lengthScale = 1) => (halfTurnsFor, holdLengthScale) = (halfTurns, lengthScale);

    /// <summary>
    /// Sets how many beats a press may be away from its note at any speed, from the note after the next one on. With 0, this
    /// depends on the speed. Releasing a key isn't affected.
    /// </summary>
    public void SetTolerance(double beats) => toleranceBeats = beats;

    /// <summary>Sets the general direction of the path from the next note on: 0 is right, 90 up.</summary>
    public void SetHeading(double directionDeg) => headingDeg = directionDeg;

    /// <summary>
    /// Opens a field on the last note so far, in which the planets move freely until shortly before the next note. The path
    /// continues on its right.
    /// </summary>
    public void OpenField(int columns, int rows, int entryRow = 0, int returnBeats = 4, int exitRise = 0) =>
        OpenFieldAt(NextTile - 1, columns, rows, entryRow, returnBeats, exitRise);

    /// <summary>The speed at which the planets leave a tile, relative to the song's tempo.</summary>
    public double PaceOf(int tile) => steps[Math.Max(0, Math.Min(tile, steps.Count - 1) - 1)].Speed;

    /// <summary>The number of half turns that the planets make from one tile to another.</summary>
    public double CountHalfTurns(int from, int to) => steps[(from - 1)..(to - 1)].Sum(static step => step.Beats * step.Speed);

    /// <summary>The tile on which the planets are at a beat of the song.</summary>
    public int TileOn(double beat)
    {
        int tile = 0;
        for (double next = 0; next <= beat + 1e-3 && tile < steps.Count; next += steps[tile++].Beats) { }
        return tile;
    }

    /// <summary>The beat of the song on which the planets reach a tile.</summary>
    public double BeatOf(int tile) => steps.Take(tile - 1).Sum(static step => step.Beats);

    /// <summary>Length of the note before a tile in beats, if the planets wait on it; otherwise 0.</summary>
    public double RestBeatsBefore(int tile) => tile > 1 && steps[tile - 2] is { RestBeats: > 0 } rest ? rest.Beats : 0;

    private void AddStep(Note note, double beats, double speed, bool mayTwirl, double pitchTrend)
    {
        // A note that lasts longer than a full turn is a step and full turns of waiting. At a quicker pace, a turn takes fewer beats.
        double turnBeats = FullTurnBeats / speed;
        double rest = beats > turnBeats ? turnBeats * Math.Ceiling(beats / turnBeats - 1) : 0;
        var step = new Step(beats, speed, mayTwirl, rest, pitchTrend)
        {
            Bpm = Tempo.MeanBpm(NextBeat + note.Beat, beats), Press = note.Press, Planets = planets, HeadingDeg = headingDeg, Taps = note.Taps,
        };
        // The sign for several taps needs the tile to itself, so don't twirl there.
        if (note.Taps > 1) step = step with { MayTwirl = false };
        if (note.Press == Press.Midspin)
        {
            steps.Add(step with { Beats = 0, RestBeats = 0 });
            step = step with { Press = Press.Tap, IsOnEarlierTile = true, MayTwirl = false };
        }
        else if (note.Press == Press.Hold)
            step = (halfTurnsFor == null ? WithWholeTurns(step)
                : WithHalfTurns(step, halfTurnsFor(beats))) with { HoldLengthScale = holdLengthScale };
        if (toleranceBeats > 0 && note.Press != Press.Hold) step = step with { MarginScale = toleranceBeats / DefaultToleranceBeats * step.Speed };
        steps.Add(step);
    }

    /// <summary>
    /// Divides a hold into whole turns and a step. If that step would turn too sharply, the speed is changed so that it is a
    /// straight line.
    /// </summary>
    private static Step WithWholeTurns(Step step)
    {
        int turns = (int)Math.Ceiling(step.Beats / FullTurnBeats - 1);
        if (step.Beats - FullTurnBeats * turns is >= 0.5 and <= 1.5) return step with { Speed = 1, RestBeats = 0, HoldTurns = turns };
        turns = Math.Max(0, (int)((step.Beats - 1) / FullTurnBeats));
        return step with { Speed = (1 + FullTurnBeats * turns) / step.Beats, RestBeats = 0, HoldTurns = turns };
    }

    /// <summary>Gives a hold a fixed number of half turns, however long it lasts. The path runs straight on.</summary>
    private static Step WithHalfTurns(Step step, int halfTurns) =>
        step with { Speed = halfTurns / step.Beats, RestBeats = 0, HoldTurns = (halfTurns - 1) / 2, MarginScale = halfTurns / step.Beats };

    /// <summary>Compares the pitch of the next four beats with that of the last four: -1 is steeply down, 1 steeply up.</summary>
    private static double FindPitchTrend(Phrase tune, double beat)
    {
        double Mean(double from, double to) =>
            tune.Notes.Where(note => note.Beat >= from && note.Beat <= to).Average(note => note.Key);
        return Math.Clamp((Mean(beat, beat + PitchWindowBeats) - Mean(beat - PitchWindowBeats, beat)) / SteepSemitones, -1, 1);
    }

    private void SetNextDirection(double directionDeg) => SetDirectionAfterWait(steps.Count, directionDeg);

    private static double ClampSlope(double deg) => Math.Clamp(deg, -MaxSlopeDeg, MaxSlopeDeg);
}
