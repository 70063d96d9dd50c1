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

    /// <summary>Play starts inside the song: what burst out by then has been flying for a while, or is gone.</summary>
    public override void ScrubToTime(float t)
    {
        if (startTime > t || BeginsWithRun(t)) return;
        foreach (scrParticleDecoration decoration in targets.Find<scrParticleDecoration>()) vfx.seekMotions.Fly(decoration);
        base.ScrubToTime(t);
    }

    public override void StartEffect()
    {
        foreach (scrParticleDecoration decoration in targets.Find<scrParticleDecoration>(onceForEachTag: true))
            decoration.particleSystem.Burst(count);
    }
}
