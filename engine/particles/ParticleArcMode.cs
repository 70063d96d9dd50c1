namespace Tessaroon.Engine;

/// <summary>How the places where particles are born follow each other along an arc. Level files name these values.</summary>
public enum ParticleArcMode
{
    Random,
    Loop,
    PingPong,
    BurstSpread,
}
