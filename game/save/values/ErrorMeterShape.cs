namespace Tessaroon;

/// <summary>Saved as a number, so the values must not change.</summary>
public enum ErrorMeterShape
{
    Curved = 0,
    Straight = 1,
}
