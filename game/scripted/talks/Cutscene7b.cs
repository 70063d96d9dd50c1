namespace Tessaroon;

/// <summary>Dedezod has caught up, and runs ahead at once.</summary>
public sealed class Cutscene7b : LevelCutscene
{
    public override string Speaker => StoryFigures.Dedezod;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene5_3;
    protected override bool isDue => Persistence.pemmelStoryProgress < 6;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T5.3", 2);
}
