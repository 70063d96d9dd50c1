namespace Tessaroon.Studio;

/// <summary>
/// Lays a path along a tune: each note is a tile, and the time to the next note decides the turn. The road climbs where the
/// tune climbs: where twirls are allowed they are chosen so, and so that the road runs on and never crosses itself. It follows
/// the song's tempo by itself. What is written here is laid by its other parts.
/// </summary>
public sealed partial class Road
{
    /// <summary>How far beside its note a press counts at the usual pace.</summary>
    public const double UsualToleranceBeats = 1 / 3.0;

    /// <summary>A straight phrase is tilted so much for each semitone from its first to its last note.</summary>
    private const double TiltPerSemitoneDeg = 3, SteepestDeg = 50;
    /// <summary>Where the road can turn it follows the tune's next bar; a third from bar to bar counts as steep.</summary>
    private const double LookBeats = 4, SteepSemitones = 4;
    private const double FullTurn = 2;

    /// <summary>How much a way to the right is worth, where the view is widest: more of it, and the road climbs less.</summary>
    public double Onward { get; init; } = 0.6;
    /// <summary>How much it costs to be a tile above or below <see cref="Height"/>: with some of it the road comes back there.</summary>
    public double Levelling { get; init; }
    /// <summary>In tiles above the first one.</summary>
    public double Height { get; init; }
    /// <summary>In tiles: what was walked longer ago has gone from the view, and the road may cross its place.</summary>
    public int Lookback { get; init; } = 48;
    /// <summary>
    /// In tiles: of the roads that come to one place only the best goes on, unless they differ in their last tiles. Some are needed
    /// where midspins lie on several sides of a tile, or the road finds its way out taken.
    /// </summary>
    public int Memory { get; init; }
    /// <summary>A ring closes around the tile where a key is let go.</summary>
    public bool HasLandings { get; init; }
    /// <summary>Of all tiles, in shares of the usual one: where steps are wider, gaps show it. Without it tiles grow with their steps.</summary>
    public (double Length, double Width)? TileSize { get; init; }
    /// <summary>The song's.</summary>
    public TempoMap Tempo { get; init; } = 100;

    private readonly List<Step> steps = [];
    private int planets = 2;
    private double headDeg, holdReach = 1, toleranceBeats;
    /// <summary>The last one before the mirror; 0 where there is none.</summary>
    private int mirrorTile;
    private Func<double, int>? halfTurnsFor;

    /// <summary>The tile that the next note will stand on; tile 0 is where the planets wait.</summary>
    public int NextTile => steps.Count + 1;
    /// <summary>Its beat in the song; tile 1 lies on beat 0.</summary>
    public double NextBeat { get; private set; }

    /// <summary>Continues with a tune: a tile for each note.</summary>
    /// <param name="tune">The notes.</param>
    /// <param name="mayTwirl">The planets may change their direction on any tile.</param>
    /// <param name="paceFor">The pace for a note's length: at double pace half a beat is a straight line.</param>
    /// <param name="bends">A straight phrase takes its slope from its first and last note; the road bends in the rest before
    /// it.</param>
    /// <returns>The tile of the first note.</returns>
    public int Follow(Phrase tune, bool mayTwirl = false, Func<double, double>? paceFor = null, bool bends = false)
    {
        int first = NextTile;
        if (bends) Bend(Tilt(TiltPerSemitoneDeg * (tune.Notes[^1].Key - tune.Notes[0].Key)));
        Note[] notes = [.. tune.Steps];
        if (notes[0].Beat > 0) throw new ArgumentException($"Tile {first} would lie on a rest: let the tune begin with a note");
        for (int i = 0; i < notes.Length; i++)
        {
            // Rests belong to the note before them.
            double beats = (i + 1 < notes.Length ? notes[i + 1].Beat : tune.Beats) - notes[i].Beat;
            if (Math.Abs(beats - notes[i].Beats) < 1e-6) beats = notes[i].Beats;
            Add(notes[i], beats, paceFor?.Invoke(beats) ?? 1, mayTwirl, Rise(tune, notes[i].Beat));
        }
        NextBeat += tune.Beats;
        return first;
    }

    /// <summary>In the rest that was last: the road leads straight to where it heads again, which is to the right unless
    /// said.</summary>
    public void Level() => Bend(headDeg);

    /// <summary>From now on the ring has so many planets, two to eight.</summary>
    public void UsePlanets(int count) => planets = count;

    /// <summary>From the next note on held keys have a pace of their own.</summary>
    /// <param name="halfTurns">An odd number for a tone's beats: 1 is one slow step, 7 are three rounds and a step. None where the song's
    /// pace is right.</param>
    /// <param name="reach">How much of its usual way a hold takes to the right: with half of it the rounds lie closer.</param>
    public void HoldAt(Func<double, int>? halfTurns, double reach = 1) => (halfTurnsFor, holdReach) = (halfTurns, reach);

    /// <summary>
    /// From the next note on presses count up to so many beats beside it, at any pace; 0 leaves that to the pace. Keys are let go as usual.
    /// </summary>
    public void MeetWithin(double beats) => toleranceBeats = beats;

    /// <summary>From the next note on the road runs mostly in this direction, not to the right.</summary>
    public void Head(double directionDeg) => headDeg = directionDeg;

    /// <summary>
    /// The last note so far opens a field in which the planets go as they like until the next note. The road goes on to its
    /// right.
    /// </summary>
    public void OpenField(int columns, int rows, int row = 0, int outBeats = 4, int climb = 0) =>
        OpenFieldAt(NextTile - 1, columns, rows, row, outBeats, climb);

    /// <summary>At which the planets leave a tile, against the song's.</summary>
    public double PaceOf(int tile) => steps[Math.Max(0, Math.Min(tile, steps.Count - 1) - 1)].Speed;

    /// <summary>That the planets make on their way from one tile to another.</summary>
    public double HalfTurns(int from, int to) => steps[(from - 1)..(to - 1)].Sum(static step => step.Beats * step.Speed);

    /// <summary>The tile on which the planets stand at a beat of the song.</summary>
    public int TileOn(double beat)
    {
        int tile = 0;
        for (double next = 0; next <= beat + 1e-3 && tile < steps.Count; next += steps[tile++].Beats) { }
        return tile;
    }

    /// <summary>The beat of the song on which a tile lies.</summary>
    public double BeatOf(int tile) => steps.Take(tile - 1).Sum(static step => step.Beats);

    /// <summary>So many beats the planets wait before a tile; 0 where the tune runs on.</summary>
    public double RestBefore(int tile) => tile > 1 && steps[tile - 2] is { RestBeats: > 0 } rest ? rest.Beats : 0;

    private void Add(Note note, double beats, double speed, bool mayTwirl, double rise)
    {
        // A note longer than a full turn is a step after whole turns of waiting. At a quicker pace, a turn takes fewer beats.
        double turnBeats = FullTurn / speed;
        double rest = beats > turnBeats ? turnBeats * Math.Ceiling(beats / turnBeats - 1) : 0;
        var step = new Step(beats, speed, mayTwirl, rest, rise)
        {
            Bpm = Tempo.MeanBpm(NextBeat + note.Beat, beats), Press = note.Press, Planets = planets, HeadDeg = headDeg, Taps = note.Taps,
        };
        // The sign that tells how often has the tile to itself.
        if (note.Taps > 1) step = step with { MayTwirl = false };
        if (note.Press == Press.Midspin)
        {
            steps.Add(step with { Beats = 0, RestBeats = 0 });
            step = step with { Press = Press.Tap, IsBack = true, MayTwirl = false };
        }
        else if (note.Press == Press.Hold)
            step = (halfTurnsFor == null ? Held(step) : Wound(step, halfTurnsFor(beats))) with { HoldReach = holdReach };
        if (toleranceBeats > 0 && note.Press != Press.Hold) step = step with { Margin = toleranceBeats / UsualToleranceBeats * step.Speed };
        steps.Add(step);
    }

    /// <summary>
    /// A hold lasts whole turns and a step. Where that step would lead back, the planets go so much slower that it is a straight
    /// line.
    /// </summary>
    private static Step Held(Step step)
    {
        int turns = (int)Math.Ceiling(step.Beats / FullTurn - 1);
        if (step.Beats - FullTurn * turns is >= 0.5 and <= 1.5) return step with { Speed = 1, RestBeats = 0, HoldTurns = turns };
        turns = Math.Max(0, (int)((step.Beats - 1) / FullTurn));
        return step with { Speed = (1 + FullTurn * turns) / step.Beats, RestBeats = 0, HoldTurns = turns };
    }

    /// <summary>However long it lasts, the planets turn so often, and the line is straight.</summary>
    private static Step Wound(Step step, int halfTurns) =>
        step with { Speed = halfTurns / step.Beats, RestBeats = 0, HoldTurns = (halfTurns - 1) / 2, Margin = halfTurns / step.Beats };

    /// <summary>The notes that follow within a bar against those before.</summary>
    private static double Rise(Phrase tune, double beat)
    {
        double Mean(double from, double to) =>
            tune.Notes.Where(note => note.Beat >= from && note.Beat <= to).Average(note => note.Key);
        return Math.Clamp((Mean(beat, beat + LookBeats) - Mean(beat - LookBeats, beat)) / SteepSemitones, -1, 1);
    }

    private void Bend(double directionDeg) => BendAfter(steps.Count, directionDeg);

    private static double Tilt(double deg) => Math.Clamp(deg, -SteepestDeg, SteepestDeg);
}
