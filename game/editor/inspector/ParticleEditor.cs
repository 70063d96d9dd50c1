namespace Tessaroon;

/// <summary>Edits one particle decoration while its particles run.</summary>
public sealed class ParticleEditor : QuorBase
{
    public void SetEvent(LevelEvent evnt) { }
}
