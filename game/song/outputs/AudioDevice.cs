namespace Tessaroon;

public readonly record struct AudioDevice(string Name, AudioOutputType Type)
{
    /// <summary>"*" stands for a device whose name is unknown.</summary>
    public static readonly AudioDevice Default = new("*", AudioOutputType.Speaker);
}
