namespace Tessaroon;

/// <summary>The Overseer has met Dedezod, who asked him where the Overseer was.</summary>
public sealed class Cutscene7c : LevelCutscene
{
    public override string Speaker => StoryFigures.Overseer;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene5_4;
    protected override bool isDue => Persistence.pemmelStoryProgress < 6;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T5.4", 3);
}
