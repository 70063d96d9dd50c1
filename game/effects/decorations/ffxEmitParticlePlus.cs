namespace Tessaroon;

/// <summary>Lets particle decorations burst (EmitParticle events).</summary>
public sealed class ffxEmitParticlePlus : ffxPlusBase
{
    private TaggedDecorations targets;

    public int count;

    public override void Decode(LevelEvent evnt)
    {
        targets = TaggedDecorations.Of(evnt);
        count = evnt.GetInt("count");
    }

    public override void StartEffect()
    {
        foreach (scrParticleDecoration decoration in targets.Find<scrParticleDecoration>(onceForEachTag: true))
            decoration.particleSystem.Burst(count);
    }
}
