namespace Tessaroon;

/// <summary>
/// When the letter is read, relative to the last press: its lines move together, then their first letters grow for a moment, word
/// by word. Other pieces take their timing from here.
/// </summary>
public sealed class ReadingSchedule : StoryPiece
{
    private const double StartLeadBeats = 9.5, MergedLeadBeats = 8, GrowthBeats = 1, NightStartDelayBeats = 0.5, NightEndDelayBeats = 3;

    /// <summary>
    /// For each word that the first letters form: the last line that belongs to it, and how long before the last press its
    /// letters grow.
    /// </summary>
    private static readonly (int LastLine, double BeatsBefore)[] words = [(5, 8), (7, 6), (9, 4), (12, 3)];

    public double LastPressBeat { get; private set; }
    public double StartBeat => LastPressBeat - StartLeadBeats;
    /// <summary>0 while the lines are as typed, 1 when they have moved together.</summary>
    public float MergeProgress => Motion.SmoothStep(songBeat, StartBeat, LastPressBeat - MergedLeadBeats);
    /// <summary>How dark it is, from 0 to 1. The light goes out when the letter has been read.</summary>
    public float Darkness => Motion.SmoothStep(songBeat, LastPressBeat + NightStartDelayBeats, LastPressBeat + NightEndDelayBeats);

    public override void SetUp() => LastPressBeat = level.BeatOf(lm.listFloors[^1]);

    /// <summary>
    /// How much a line's first letter is enlarged: 1 when the turn of its word comes, and back at 0 a beat later.
    /// </summary>
    public float GrowthAt(int line)
    {
        int word = 0;
        while (words[word].LastLine < line) word++;
        double growthStartBeat = LastPressBeat - words[word].BeatsBefore;
        return songBeat < growthStartBeat ? 0 : 1 - Motion.SmoothStep(songBeat, growthStartBeat, growthStartBeat + GrowthBeats);
    }
}
