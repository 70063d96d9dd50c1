namespace Tessaroon;

/// <summary>Saved as a number, so the values must not change.</summary>
public enum ErrorMeterSize
{
    Off = 0,
    Small = 1,
    Normal = 2,
    Large = 3,
    ExtraLarge = 4,
}
