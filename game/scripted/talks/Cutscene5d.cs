namespace Tessaroon;

/// <summary>Sef says goodbye: he would come along, but the way goes uphill.</summary>
public sealed class Cutscene5d : LevelCutscene
{
    public override string Speaker => StoryFigures.Sef;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene4_12;
    protected override bool isDue => Persistence.pemmelStoryProgress < 4;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T4.12", 4);
}
