namespace Tessaroon.Engine;

/// <summary>Particles that are born together, once in each round of their system.</summary>
public readonly record struct ParticleBurst(float AtSeconds, int Count);
