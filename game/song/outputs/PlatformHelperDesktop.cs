namespace Tessaroon;

/// <summary>For Windows, macOS and Linux: notifies the conductor when another device plays the sound.</summary>
public sealed class PlatformHelperDesktop : IPlatformHelper
{
    private const double SecondsBetweenChecks = 1;

    private string lastDeviceName = AudioDevice.Default.Name;
    private double nextCheckTime;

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
        if (Time.RealNow < nextCheckTime) return;
        nextCheckTime = Time.RealNow + SecondsBetweenChecks;
        string name = Audio.DeviceName;
        // The first device name that becomes known doesn't count as a change.
        if (name != lastDeviceName && lastDeviceName != AudioDevice.Default.Name) scrConductor.isAudioOutputDeviceChanged = true;
        lastDeviceName = name;
    }
}
