namespace Tessaroon;

/// <summary>Edits one particle decoration while its particles run.</summary>
public sealed class ParticleEditor : QuorBase
{
    public void SetEvent(LevelEvent evnt) { }
    /// <summary>A value has changed: its tabs and the running particles follow.</summary>
    public void UpdatePreview(bool restart) { }
}
