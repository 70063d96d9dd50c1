using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>One of many; where it is left to chance, its seed decides for good.</summary>
internal struct Particle
{
    public Vector2 Position;
    /// <summary>What it was born with and what gravity added.</summary>
    public Vector2 Velocity;
    /// <summary>The share of its motion that drag has left.</summary>
    public float Momentum;
    public float Age;
    public float Lifetime;
    public float Size;
    public float TurnDeg;
    public Color Color;
    public uint Seed;

    /// <summary>From 0 to 1, a different one for each purpose.</summary>
    public readonly float Pick(uint purpose)
    {
        uint mixed = (Seed ^ purpose * 0x9E3779B9) * 0x85EBCA6B;
        mixed = (mixed ^ mixed >> 13) * 0xC2B2AE35;
        return (mixed >> 8) / (float)(1 << 24);
    }
}
