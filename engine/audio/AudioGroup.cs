namespace Tessaroon.Engine;

/// <summary>Sounds that share a volume control.</summary>
public sealed class AudioGroup(string name, AudioGroup? parent = null)
{
    private const float SilenceDb = -80;
    private float volumeDb;
    private volatile float ownGain = 1;

    public string Name { get; } = name;
    public AudioGroup? Parent { get; } = parent;

    /// <summary>In decibels; -80 and below is silence.</summary>
    public float VolumeDb
    {
        get => volumeDb;
        set
        {
            volumeDb = value;
            ownGain = value <= SilenceDb ? 0 : MathF.Pow(10, value / 20);
        }
    }

    /// <summary>Volume of the group and its ancestors, as a factor.</summary>
    internal float Gain => Parent == null ? ownGain : ownGain * Parent.Gain;
}
