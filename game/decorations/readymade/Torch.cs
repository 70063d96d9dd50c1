namespace Tessaroon;

/// <summary>A torch that lights up when the planets land on its tile.</summary>
public sealed class Torch : scrPrefabDecoration
{
    private const float GrowthFactor = 5, GrowSeconds = 0.3f;

    public ParticleSystem flame = null!;
    /// <summary>The area that the torch lights.</summary>
    public Transform glowMask = null!;

    public override void HitFloor()
    {
        if (flame.IsEmitting) return;
        flame.Play();
        glowMask.ScaleTo(GrowthFactor * glowMask.LocalScale, GrowSeconds / conductor.song.Pitch, Ease.OutQuad);
    }
}
