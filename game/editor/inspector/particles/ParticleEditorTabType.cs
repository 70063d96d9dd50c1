namespace Tessaroon;

/// <summary>The pages of the particle editor.</summary>
public enum ParticleEditorTabType { General, Shape, Transform }
