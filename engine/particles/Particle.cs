using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// One particle of a system. Its seed determines its random values for its whole life, except its position and direction at
/// birth.
/// </summary>
internal struct Particle
{
    public Vector2 Position;
    /// <summary>The velocity at birth plus what gravity has added.</summary>
    public Vector2 Velocity;
    /// <summary>The fraction of the velocity that is left after drag.</summary>
    public float SpeedFactor;
    public float Age;
    public float Lifetime;
    public float Size;
    public float TurnDeg;
    public Color Color;
    public uint Seed;

    /// <summary>A random number from 0 to 1: different for each purpose, but always the same for this particle.</summary>
    public readonly float RandomFor(uint purpose)
    {
        uint hash = (Seed ^ purpose * 0x9E3779B9) * 0x85EBCA6B;
        hash = (hash ^ hash >> 13) * 0xC2B2AE35;
        return (hash >> 8) / (float)(1 << 24);
    }
}
