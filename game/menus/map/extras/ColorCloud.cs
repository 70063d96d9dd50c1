namespace Tessaroon;

/// <summary>A cloud of one colour in the phone's colour picker; two colours bring sparks of their own.</summary>
public sealed class ColorCloud : QuorBase
{
    public SceneObject? goldSparks, overseerParticles;
    public ParticleSystem particleSystem = null!;

    public override void OnCreate() => particleSystem = Get<ParticleSystem>()!;

    public void SetSortingOrder(int order) => particleSystem.SortingOrder = order;
}
