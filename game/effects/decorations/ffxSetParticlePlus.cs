namespace Tessaroon;

/// <summary>Changes particle decorations (SetParticle events). Keeps its place in the schedule; shows nothing yet.</summary>
public sealed class ffxSetParticlePlus : ffxPlusBase
{
    public override void StartEffect() { }
}
