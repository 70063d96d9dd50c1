namespace Tessaroon;

/// <summary>Whether a new speed is given in beats per minute or as a factor.</summary>
public enum SpeedType
{
    Bpm,
    Multiplier,
}
