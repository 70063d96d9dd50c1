/*
 * Supplies the speaker, condition and lines of the talk listed under T4-3.
 */
namespace Tessaroon;

/// <summary>Sef has seen something red fall past: Dedezod.</summary>
public sealed class Cutscene5c : LevelCutscene
{
    public override string Speaker => StoryFigures.Sef;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene4_6;
    protected override bool isDue => Persistence.pemmelStoryProgress < 4;
    /// <summary>
    /// Written out because NumberedKeys yields only whole numbers and can't place "T4.6.4b" between
    /// 4 and 5.
    /// </summary>
    protected override IEnumerable<string> TextKeys =>
        ["T4.6.1", "T4.6.2", "T4.6.3", "T4.6.4", "T4.6.4b", "T4.6.5", "T4.6.6"];
}
