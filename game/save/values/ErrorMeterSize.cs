namespace Tessaroon;

/// <summary>Saved by number: the order stays.</summary>
public enum ErrorMeterSize
{
    Off = 0,
    Small = 1,
    Normal = 2,
    Large = 3,
    ExtraLarge = 4,
}
