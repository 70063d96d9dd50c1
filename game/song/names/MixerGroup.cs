namespace Tessaroon;

/// <summary>The groups of the <see cref="MasterMixer"/> by name.</summary>
public enum MixerGroup
{
    Fallback, ConductorMusic, ConductorHitsounds, SfxParent, ConductorSfx, ConductorPlaySound, InterfaceParent,
}
