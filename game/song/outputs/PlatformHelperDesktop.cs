namespace Tessaroon;

/// <summary>Windows, macOS and Linux: tells the conductor when the sound goes to another device.</summary>
public sealed class PlatformHelperDesktop : IPlatformHelper
{
    private const double SecondsBetweenChecks = 1;

    private string lastName = AudioDevice.Default.Name;
    private double nextCheck;

    public string GetActiveAudioDeviceName() => Audio.DeviceName;

    public AudioOutputType GetActiveAudioDeviceType() => Audio.DeviceKind switch
    {
        AudioDeviceKind.Speaker => AudioOutputType.Speaker,
        AudioDeviceKind.Wired => AudioOutputType.Wired,
        AudioDeviceKind.Bluetooth => AudioOutputType.Bluetooth,
        _ => AudioOutputType.Other,
    };

    public void Update()
    {
        if (Time.RealNow < nextCheck) return;
        nextCheck = Time.RealNow + SecondsBetweenChecks;
        string name = Audio.DeviceName;
        // The first name that is learned is no change.
        if (name != lastName && lastName != AudioDevice.Default.Name) scrConductor.isAudioOutputDeviceChanged = true;
        lastName = name;
    }
}
