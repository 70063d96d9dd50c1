namespace Tessaroon;

/// <summary>Makes particle decorations emit a burst of particles (EmitParticle events).</summary>
public sealed class ffxEmitParticlePlus : ffxPlusBase
{
    private TaggedDecorations targets;

    public int count;

    public override void Decode(LevelEvent evnt)
    {
        targets = TaggedDecorations.Of(evnt);
        count = evnt.GetInt("count");
    }

    /// <summary>
    /// In a run that starts in the middle of the song, fast-forwards the particles of earlier bursts. A burst at the start itself
    /// is left to the scheduler.
    /// </summary>
    public override void ScrubToTime(float t)
    {
        if (startTime > t || StartsInMidSongRun(t)) return;
        foreach (scrParticleDecoration decoration in targets.Find<scrParticleDecoration>()) vfx.seekSimulation.FastForward(decoration);
        base.ScrubToTime(t);
    }

    public override void StartEffect()
    {
        foreach (scrParticleDecoration decoration in targets.Find<scrParticleDecoration>(onceForEachTag: true))
            decoration.particleSystem.Burst(count);
    }
}
