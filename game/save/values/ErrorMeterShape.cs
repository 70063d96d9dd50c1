namespace Tessaroon;

/// <summary>Saved by number: the order stays.</summary>
public enum ErrorMeterShape
{
    Curved = 0,
    Straight = 1,
}
