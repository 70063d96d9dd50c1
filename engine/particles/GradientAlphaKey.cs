namespace Tessaroon.Engine;

/// <summary>An opacity at a time of a gradient; both are usually 0 to 1.</summary>
public readonly record struct GradientAlphaKey(float Alpha, float Time);
