namespace Tessaroon;

/// <summary>The end of the night. It can be asked for again later, but not for a trial.</summary>
public sealed class Cutscene7d : LevelCutscene
{
    public override string Speaker => StoryFigures.Overseer;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene5_x;
    protected override bool isDue => 
        (Persistence.pemmelStoryProgress < 6 || GCS.enableCutsceneT5) && !GCS.practiceMode && !GCS.speedTrialMode;
    protected override IEnumerable<string> Keys => Numbered("T5.X", 5);
}
