namespace Tessaroon;

/// <summary>The Overseer finds lamps before him that he had cut off.</summary>
public sealed class Cutscene7a : LevelCutscene
{
    public override string Speaker => StoryFigures.Overseer;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene5_1;
    protected override bool isDue => Persistence.pemmelStoryProgress < 6;
    protected override IEnumerable<string> Keys => Numbered("T5.1", 3);
}
