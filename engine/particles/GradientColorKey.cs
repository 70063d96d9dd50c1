namespace Tessaroon.Engine;

/// <summary>A colour at a place of a gradient, from 0 to 1. Its opacity does not count.</summary>
public readonly record struct GradientColorKey(Color Color, float Time);
