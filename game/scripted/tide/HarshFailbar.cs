namespace Tessaroon;

/// <summary>
/// In the part with the <see cref="Cubicle"/>, very early and very late presses damage the fail bar more than elsewhere, once for
/// each tile.
/// </summary>
public sealed class HarshFailbar : StoryPiece
{
    private const float Damage = 0.2f;

    public int lastCheckedFloor;

    public override void Update()
    {
        if (songBeat is not (> 34 and < 80) || controller.currentSeqID <= lastCheckedFloor) return;
        if (controller.currFloor?.grade is not (HitMargin.VeryEarly or HitMargin.VeryLate)) return;
        controller.ApplyDamage(Damage);
        lastCheckedFloor = controller.currentSeqID;
    }
}
