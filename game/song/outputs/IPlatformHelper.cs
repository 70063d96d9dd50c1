namespace Tessaroon;

/// <summary>What the operating system knows about the sound output.</summary>
public interface IPlatformHelper
{
    string GetActiveAudioDeviceName();
    AudioOutputType GetActiveAudioDeviceType();
    /// <summary>Called once a frame by the conductor.</summary>
    void Update();
}
