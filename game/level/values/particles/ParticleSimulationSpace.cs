namespace Tessaroon;

/// <summary>Whether existing particles move along with their decoration or stay in the world.</summary>
public enum ParticleSimulationSpace
{
    Local,
    World,
}
