namespace Tessaroon;

/// <summary>
/// A staged level of one tempo that leaves neither grades nor medals: the short ones before a world's large level, which each show
/// one of its tricks without a word, and those of the islands.
/// </summary>
public abstract class UngradedLevel(string world) : StoryLevel(world, isExtra: false)
{
    public override SectionStats? Stats => null;
    public override LevelScore Score { get; } = new() { Tempo = scnGame.instance.levelData.bpm, Sections = [] };
}
