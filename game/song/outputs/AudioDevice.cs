namespace Tessaroon;

public readonly record struct AudioDevice(string Name, AudioOutputType Type)
{
    /// <summary>"*" stands for a device that nobody knows the name of.</summary>
    public static readonly AudioDevice Default = new("*", AudioOutputType.Speaker);
}
