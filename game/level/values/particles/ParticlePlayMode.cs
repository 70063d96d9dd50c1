namespace Tessaroon;

/// <summary>What an event does with running particles; Clear also removes the existing ones.</summary>
public enum ParticlePlayMode
{
    Start,
    Stop,
    Clear,
}
