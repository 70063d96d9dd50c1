namespace Tessaroon;

/// <summary>Lets particle decorations burst (EmitParticle events). Keeps its place in the schedule; shows nothing yet.</summary>
public sealed class ffxEmitParticlePlus : ffxPlusBase
{
    public override void StartEffect() { }
}
