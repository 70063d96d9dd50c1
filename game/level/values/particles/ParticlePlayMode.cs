namespace Tessaroon;

/// <summary>Whether an event starts or stops particles; Clear also removes the existing ones.</summary>
public enum ParticlePlayMode
{
    Start,
    Stop,
    Clear,
}
