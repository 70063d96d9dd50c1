namespace Tessaroon;

/// <summary>In the harder world Sef hears somebody snore behind the sky.</summary>
public sealed class Cutscene5e : LevelCutscene
{
    public override string Speaker => StoryFigures.Sef;
    public override ref bool hasBeenSeen => ref GCS.seenCutscene4b_1;
    protected override bool isDue => !Persistence.IsWorldComplete("T4EX");
    protected override IEnumerable<string> TextKeys => NumberedKeys("T4EX.1", 4);
}
