namespace Tessaroon.Engine;

/// <summary>An opacity at a place of a gradient, from 0 to 1.</summary>
public readonly record struct GradientAlphaKey(float Alpha, float Time);
