namespace Tessaroon;

/// <summary>
/// A staged level of one tempo that leaves neither grades nor medals: the short ones before a world's large level, which each show
/// one of its tricks without a word, and those of the islands.
/// </summary>
public abstract class UngradedLevel(string world) : StoryLevel(world, isExtra: false)
{
    public override SectionStats? Stats => null;
    public override LevelScore Score { get; } = new() { Tempo = scnGame.instance.levelData.bpm, Sections = [] };

    /// <summary>The song's beat on which a tile is reached, whatever pace the planets have there.</summary>
    public double BeatOf(scrFloor tile) => Score.Tempo.BeatAt(tile.entryTime - lm.listFloors[1].entryTime);

    /// <summary>The tile that is reached on a beat, or the next one.</summary>
    public int TileOn(double beat)
    {
        double time = lm.listFloors[1].entryTime + Score.Tempo.Seconds(0, beat);
        return lm.listFloors.FindIndex(1, tile => tile.entryTime > time - 0.01);
    }
}
