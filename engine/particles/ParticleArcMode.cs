namespace Tessaroon.Engine;

/// <summary>In which order particles are born along an arc. Level files name these values.</summary>
public enum ParticleArcMode
{
    Random,
    Loop,
    PingPong,
    BurstSpread,
}
