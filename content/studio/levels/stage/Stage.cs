using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// What stands around the road of a short level, and happens there while the road is walked; the level's scene writes it. What hangs in the
/// view is measured by the screen, which is twenty units high and has its middle at 0, 0, what stands beside the road in tiles.
/// </summary>
public sealed partial class Stage(LevelSheet sheet, IReadOnlyList<Stage.Step> steps)
{
    public const float UnitsPerTile = 1.5f;

    /// <summary>A tile and the note that it stands on, by the beats of its line.</summary>
    public readonly record struct Step(int Tile, int Line, Note Note)
    {
        public double BarBeats { get; init; } = 4;
        /// <summary>Changes that begin here count their beats at it: a beat of the song is so many of them.</summary>
        public double Pace { get; init; } = 1;
        /// <summary>How long the note lasts, as what begins here counts it.</summary>
        public double Lasts => Note.Beats * Pace;
        /// <summary>Since the first tile.</summary>
        public double SongBeat { get; init; }

        public bool IsOn(double everyBeats) => Math.Abs(Math.IEEERemainder(Note.Beat, everyBeats)) < 0.01;
    }

    public IReadOnlyList<Step> Steps => steps;
    /// <summary>Of the song.</summary>
    public TempoMap Tempo { get; init; } = 100;

    /// <summary>Those of a song's lines, one after the other, each from its first tile on.</summary>
    public static IEnumerable<Step> StepsOf(Road road, IEnumerable<(int Tile, Phrase Tune, double BarBeats)> lines)
    {
        double begin = 0;
        foreach ((int line, (int tile, Phrase tune, double barBeats)) in lines.Index())
        {
            int next = tile;
            foreach (Note note in tune.Steps)
            {
                yield return new Step(next, line, note) { BarBeats = barBeats, Pace = road.PaceOf(next), SongBeat = begin + note.Beat };
                next += note.Tiles;
            }
            begin += tune.Beats;
        }
    }

    /// <summary>Where somebody knocks.</summary>
    public IEnumerable<Step> Doors => steps.Where(static step => step.Note.Taps > 1);
    public IEnumerable<Step> Bars => steps.Where(static step => step.IsOn(step.BarBeats));

    /// <summary>From here on the planets circle the other way.</summary>
    public IEnumerable<Step> Twirls => steps.Where(step => sheet.Has(step.Tile, "Twirl"));

    /// <summary>Each held tone with the step on which the key is let go.</summary>
    public IEnumerable<(Step Held, Step Released)> Holds => steps.Zip(steps.Skip(1)).Where(static pair => pair.First.Note.Press == Press.Hold);

    /// <summary>Where a tile lies, in tiles from the first one. Holds count as single steps.</summary>
    public Vector2 PlaceOf(int tile) => sheet.Directions.Take(tile).Select(static deg => deg * Math.PI / 180)
        .Aggregate(Vector2.Zero, static (place, way) => place + new Vector2((float)Math.Cos(way), (float)Math.Sin(way)));

    /// <summary>
    /// The last step up to a beat of the song, and how long after it that is, as changes there count it; below 0 while the song is counted in.
    /// </summary>
    public (Step Before, double AfterBeats) At(double songBeat)
    {
        Step before = steps.LastOrDefault(step => step.SongBeat <= songBeat + 0.01, steps[0]);
        double afterBeats = songBeat - before.SongBeat;
        return (before, (before == steps[0] ? afterBeats : Math.Max(0, afterBeats)) * before.Pace);
    }

    public int TileOf(int line) => steps.First(step => step.Line == line).Tile;

    /// <summary>How long a line lasts, for what begins on its first tile.</summary>
    public double BeatsOf(int line)
    {
        Step first = steps.First(step => step.Line == line), last = steps.Last(step => step.Line == line);
        return first.Pace * (last.Note.Beat + last.Note.Beats);
    }

    /// <summary>
    /// So many beats apart through the whole song, also where no note is: the step before each, the beat of its line, and how long after the
    /// step that is.
    /// </summary>
    public IEnumerable<(Step Before, double Beat, double AfterBeats)> Every(double beats)
    {
        foreach (IGrouping<int, Step> line in steps.GroupBy(static step => step.Line))
        {
            double end = line.Last().Note.Beat + line.Last().Note.Beats;
            for (double beat = 0; beat < end; beat += beats)
            {
                Step before = line.Last(step => step.Note.Beat <= beat + 0.01);
                yield return (before, beat, Math.Max(0, beat - before.Note.Beat) * before.Pace);
            }
        }
    }
}
