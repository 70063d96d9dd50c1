namespace Tessaroon;

/// <summary>Dedezod sits in the drawer, and for once lets others go first.</summary>
public sealed class Cutscene6 : LevelCutscene
{
    public override string Speaker => StoryFigures.Dedezod;
    public override ref bool hasBeenSeen => ref GCS.seenCutsceneP_1;
    protected override bool isDue => Persistence.pemmelStoryProgress < 5;
    protected override IEnumerable<string> TextKeys => NumberedKeys("TP.1", 4);
}
