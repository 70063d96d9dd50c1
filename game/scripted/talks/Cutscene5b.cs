namespace Tessaroon;

/// <summary>Sef wonders about a bed that never creaks.</summary>
public sealed class Cutscene5b : LevelCutscene
{
    public override string Speaker => StoryFigures.Sef;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene4_4;
    protected override bool isDue => Persistence.pemmelStoryProgress < 4;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T4.4", 7);
}
