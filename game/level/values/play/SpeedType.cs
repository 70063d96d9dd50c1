namespace Tessaroon;

/// <summary>A new speed is given as beats per minute or as a factor.</summary>
public enum SpeedType
{
    Bpm,
    Multiplier,
}
