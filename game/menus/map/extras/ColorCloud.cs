namespace Tessaroon;

/// <summary>A coloured cloud in the phone menu's colour picker. Gold and "overseer" have additional particles.</summary>
public sealed class ColorCloud : QuorBase
{
    public SceneObject? goldSparks, overseerParticles;
    public ParticleSystem particleSystem = null!;

    public override void OnCreate() => particleSystem = Get<ParticleSystem>()!;

    public void SetSortingOrder(int order) => particleSystem.SortingOrder = order;
}
