namespace Tessaroon.Engine;

/// <summary>What a player hears through; each kind is late by its own time.</summary>
public enum AudioDeviceKind
{
    Speaker,
    Wired,
    Bluetooth,
    Other,
}
