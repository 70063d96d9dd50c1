namespace Tessaroon;

/// <summary>Tells whoever arrives on the tile that the planet has landed there as well.</summary>
public sealed class ffxJolvEnemyHit : ffxPlusBase
{
    public Action? onHit;

    public override bool runOnHit => true;

    public override void StartEffect() => onHit?.Invoke();
}
