namespace Tessaroon.Engine;

/// <summary>Sounds that are turned up and down together.</summary>
public sealed class AudioGroup(string name, AudioGroup? parent = null)
{
    public string Name { get; } = name;
    public AudioGroup? Parent { get; } = parent;
    /// <summary>In decibels; -80 and below is silence.</summary>
    public float VolumeDb { get; set; }
}
