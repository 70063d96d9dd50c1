namespace Tessaroon;

/// <summary>
/// A short level before a world's large one: it shows one of its tricks without a word, first where nobody can get it wrong. It
/// keeps one tempo and leaves neither grades nor medals.
/// </summary>
public abstract class StoryLesson(string world) : StoryLevel(world, isExtra: false)
{
    public override SectionStats? Stats => null;
    public override LevelScore Score { get; } = new() { Tempo = scnGame.instance.levelData.bpm, Sections = [] };

    /// <summary>The tile that is reached on a beat, or the next one.</summary>
    public int TileOn(double beat)
    {
        double time = lm.listFloors[1].entryTime + Score.Tempo.Seconds(0, beat);
        return lm.listFloors.FindIndex(1, tile => tile.entryTime > time - 0.01);
    }
}
