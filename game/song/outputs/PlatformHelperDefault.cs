namespace Tessaroon;

/// <summary>For systems that provide no information about their sound output.</summary>
public sealed class PlatformHelperDefault : IPlatformHelper
{
    public string GetActiveAudioDeviceName() => AudioDevice.Default.Name;
    public AudioOutputType GetActiveAudioDeviceType() => AudioDevice.Default.Type;
    public void Update() { }
}
