namespace Tessaroon;

/// <summary>The Overseer is surprised to see the planets again, because he had cut them loose.</summary>
public sealed class Cutscene7a : LevelCutscene
{
    public override string Speaker => StoryFigures.Overseer;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene5_1;
    protected override bool isDue => Persistence.pemmelStoryProgress < 6;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T5.1", 3);
}
