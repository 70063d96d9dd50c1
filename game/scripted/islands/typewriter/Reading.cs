namespace Tessaroon;

/// <summary>
/// When the letter is read, relative to the last press: its lines move together, then their first letters grow for a moment, word
/// by word. Other pieces take their timing from here.
/// </summary>
public sealed class Reading : StoryPiece
{
    private const double BeginsBefore = 9.5, ClosedBefore = 8, StrokeBeats = 1, NightFrom = 0.5, NightTo = 3;

    /// <summary>
    /// For each word that the first letters form: the last line that belongs to it, and how long before the last press its
    /// letters grow.
    /// </summary>
    private static readonly (int LastLine, double BeatsBefore)[] words = [(5, 8), (7, 6), (9, 4), (12, 3)];

    public double LastBeat { get; private set; }
    public double Begins => LastBeat - BeginsBefore;
    /// <summary>0 while the lines are as typed, 1 when they have moved together.</summary>
    public float Closed => Motion.Share(songBeat, Begins, LastBeat - ClosedBefore);
    /// <summary>How dark it is, from 0 to 1. The light goes out when the letter has been read.</summary>
    public float Night => Motion.Share(songBeat, LastBeat + NightFrom, LastBeat + NightTo);

    public override void SetUp() => LastBeat = level.BeatOf(lm.listFloors[^1]);

    /// <summary>
    /// How much a line's first letter is enlarged: 1 when the turn of its word comes, and back at 0 a beat later.
    /// </summary>
    public float StruckAt(int line)
    {
        int word = 0;
        while (words[word].LastLine < line) word++;
        double struck = LastBeat - words[word].BeatsBefore;
        return songBeat < struck ? 0 : 1 - Motion.Share(songBeat, struck, struck + StrokeBeats);
    }
}
