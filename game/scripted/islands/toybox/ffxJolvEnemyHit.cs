namespace Tessaroon;

/// <summary>Tells the toy that arrives on this tile when the planet lands there.</summary>
public sealed class ffxJolvEnemyHit : ffxPlusBase
{
    public Action? onHit;

    public override bool runOnHit => true;

    public override void StartEffect() => onHit?.Invoke();
}
