namespace Tessaroon;

/// <summary>Sets the speed of the things that move around the path.</summary>
public sealed class ffxSpeed : ffxPlusBase
{
    public float speed = 1;

    public override bool runOnHit => true;

    public override void StartEffect() => d_speed = speed;
}
