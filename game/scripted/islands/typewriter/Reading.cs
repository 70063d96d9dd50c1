namespace Tessaroon;

/// <summary>
/// When the finished letter is read, counted from the last press: its lines close up, and word by word their first letters are struck.
/// The other pieces ask it.
/// </summary>
public sealed class Reading : StoryPiece
{
    private const double BeginsBefore = 9.5, ClosedBefore = 8, StrokeBeats = 1, NightFrom = 0.5, NightTo = 3;

    /// <summary>Up to which line the first letters are one word, and how long before the last press it is struck, as in the song.</summary>
    private static readonly (int LastLine, double BeatsBefore)[] words = [(5, 8), (7, 6), (9, 4), (12, 3)];

    public double LastBeat { get; private set; }
    public double Begins => LastBeat - BeginsBefore;
    /// <summary>From 0, as typed, to 1, as a letter of close lines.</summary>
    public float Closed => Motion.Share(songBeat, Begins, LastBeat - ClosedBefore);
    /// <summary>Who has read it puts out the light.</summary>
    public float Night => Motion.Share(songBeat, LastBeat + NightFrom, LastBeat + NightTo);

    public override void SetUp() => LastBeat = level.BeatOf(lm.listFloors[^1]);

    /// <summary>1 when the word of a line's first letter is struck, and soon 0 again.</summary>
    public float StruckAt(int line)
    {
        int word = 0;
        while (words[word].LastLine < line) word++;
        double struck = LastBeat - words[word].BeatsBefore;
        return songBeat < struck ? 0 : 1 - Motion.Share(songBeat, struck, struck + StrokeBeats);
    }
}
