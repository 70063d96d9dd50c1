namespace Tessaroon.Engine;

/// <summary>The order in which particles are born along an arc. Level files name these values.</summary>
public enum ParticleArcMode
{
    Random,
    Loop,
    PingPong,
    BurstSpread,
}
