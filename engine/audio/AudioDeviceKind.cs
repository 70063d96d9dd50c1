namespace Tessaroon.Engine;

/// <summary>What the player listens with; each kind has its own delay.</summary>
public enum AudioDeviceKind
{
    Speaker,
    Wired,
    Bluetooth,
    Other,
}
