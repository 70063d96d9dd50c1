namespace Tessaroon;

/// <summary>Sets the speed of some scenery and decorations that move by themselves.</summary>
public sealed class ffxSpeed : ffxPlusBase
{
    public float speed = 1;

    public override bool runOnHit => true;

    public override void StartEffect() => d_speed = speed;
}
