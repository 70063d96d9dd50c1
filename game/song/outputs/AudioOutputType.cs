namespace Tessaroon;

/// <summary>Kinds of sound output, which have different delays. Saved by name.</summary>
public enum AudioOutputType
{
    Speaker = 0,
    Wired = 1,
    Bluetooth = 2,
    Other = 3,
    NotSet = -1,
    /// <summary>Matches every kind of output. Only used in the shipped calibration table.</summary>
    Any = -2,
}
