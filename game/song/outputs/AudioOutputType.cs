namespace Tessaroon;

/// <summary>What the player hears through; each kind has its own delay. Saved by name.</summary>
public enum AudioOutputType
{
    Speaker = 0,
    Wired = 1,
    Bluetooth = 2,
    Other = 3,
    NotSet = -1,
    /// <summary>Only in the shipped calibration table.</summary>
    Any = -2,
}
