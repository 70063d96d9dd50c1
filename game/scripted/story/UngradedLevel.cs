namespace Tessaroon;

/// <summary>
/// A level with a script and a single tempo, but without grades and medals. Among them are the short levels before a large level
/// of the story, which introduce its tricks, and the levels of the islands.
/// </summary>
public abstract class UngradedLevel(string world) : StoryLevel(world, isExtra: false)
{
    public override SectionStats? Stats => null;
    public override LevelScore Score { get; } = new() { Tempo = scnGame.instance.levelData.bpm, Sections = [] };
}
