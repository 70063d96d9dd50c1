namespace Tessaroon.Engine;

/// <summary>A colour at a time of a gradient, usually 0 to 1. The colour's opacity is ignored.</summary>
public readonly record struct GradientColorKey(Color Color, float Time);
