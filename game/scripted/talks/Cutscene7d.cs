namespace Tessaroon;

/// <summary>
/// The Overseer's last words before the final level, never in practice or speed trials. Once the level is won, they are only
/// shown if the player chooses it with its cutscenes.
/// </summary>
public sealed class Cutscene7d : LevelCutscene
{
    public override string Speaker => StoryFigures.Overseer;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene5_x;
    protected override bool isDue =>
        (Persistence.pemmelStoryProgress < 6 || GCS.enableCutsceneT5) && !GCS.practiceMode && !GCS.speedTrialMode;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T5.X", 5);
}
