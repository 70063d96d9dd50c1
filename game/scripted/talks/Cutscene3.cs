namespace Tessaroon;

/// <summary>The Overseer shows the same two midspins again, now lying on their sides. They leave when the talk ends.</summary>
public sealed class Cutscene3 : MidspinCutscene
{
    public override ref bool hasBeenSeen => ref GCS.seenCutscene2_1b;
    protected override bool isDue => Persistence.pemmelStoryProgress < 2;
    protected override IEnumerable<string> TextKeys => NumberedKeys("T2.3", 5);
    protected override int InitialFrame => 1;
    protected override float LeanDeg => 90;

    public override void FinishCutscene()
    {
        HideMidspins();
        base.FinishCutscene();
    }
}
