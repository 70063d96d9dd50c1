namespace Tessaroon.Engine;

/// <summary>An opacity at a time of a gradient; both are 0 to 1.</summary>
public readonly record struct GradientAlphaKey(float Alpha, float Time);
