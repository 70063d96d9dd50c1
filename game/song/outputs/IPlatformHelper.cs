namespace Tessaroon;

/// <summary>What the game asks of the system about its sound output.</summary>
public interface IPlatformHelper
{
    string GetActiveAudioDeviceName();
    AudioOutputType GetActiveAudioDeviceType();
    /// <summary>Called once a frame by the conductor.</summary>
    void Update();
}
