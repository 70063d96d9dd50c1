/*
 * Gives LevelCutscene the speaker, seen flag, story condition and four text keys for the talk that
 * LevelCutscenes lists under T4-1.
 */
namespace Tessaroon;

/// <summary>Under the bed, the planets meet Sef.</summary>
public sealed class Cutscene5a : LevelCutscene
{
    public override string Speaker => StoryFigures.Sef;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene4_2;
    protected override bool isDue => Persistence.pemmelStoryProgress < 4;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T4.2", 4);
}
